import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { PayChannel } from '../../../../../contract/members/deposit';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { WholeNumberDirective } from '../../../components/fields/whole-number.directive';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { inView } from '../../../utils/in-view';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import { openLink } from '../../../utils/open-link';
import { SingleRecord } from '../../../utils/single-record';
import { PaymentWatch } from './payment-watch';

const limits = { least: 10, most: 50_000 };
const pickChannel = () => import('../../../modal/pay-channel-select/pay-channel-select.page');

/** Gold coins for money. One pays outside of the client; the coins are there when one is back. */
@Component({
  selector: 'app-wallet-recharge',
  imports: [
    FormsModule,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    TranslatePipe,
    WholeNumberDirective,
  ],
  templateUrl: './wallet-recharge.page.html',
  styleUrl: './wallet-recharge.page.css',
})
export class WalletRechargePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly amounts = ['100', '500', '1000', '2000', '5000', '10000'];
  protected readonly amount = signal('500');
  /** What was typed in place of a choice. */
  protected readonly other = signal('');
  protected readonly price = computed(() => (Number(this.amount()) / 10).toFixed(2));
  protected readonly channels = new SingleRecord(() => this.http.post('?route=members/deposit/get_channels', {}));
  private readonly chosen = signal<PayChannel | undefined>(undefined);
  protected readonly channel = computed(() => this.chosen() ?? this.channels.record()?.[0]);
  protected readonly sending = new Sending();
  protected readonly payment = inject(PaymentWatch);

  constructor() {
    this.channels.load();
    const isSeen = inView();
    listening()(this.payment.paid, () => isSeen() && this.common.gotoBack());
    loadAhead(pickChannel);
  }

  protected choose(amount: string): void {
    this.amount.set(amount);
    this.other.set('');
  }

  protected type(amount: string): void {
    this.amount.set(amount);
    this.other.set(amount);
  }

  protected async selectChannel(): Promise<void> {
    const { PayChannelSelectPage } = await pickChannel();
    const componentProps = { list: this.channels.record() ?? [], selected: this.channel() };
    await this.common.openModal(
      { component: PayChannelSelectPage, componentProps, cssClass: 'modal-40 no-safe-area-top' },
      ({ data }: DialogAnswer<{ selected?: PayChannel }>) => data?.selected && this.chosen.set(data.selected),
    );
  }

  protected pay(): void {
    const [value, payid] = [this.amount(), this.channel()?.payid ?? ''];
    if (!(Number(value) >= limits.least && Number(value) <= limits.most)) {
      this.common.openErrToast(this.common.getLangByPath('wallet.text.rechargeLimits'));
      return;
    }
    const request = sendOnce('recharge', (request_id) =>
      this.http.post('?route=members/deposit/recharge', { value, payid, request_id }),
    );
    this.sending.run(request, (order) => {
      if (!order) return;
      this.payment.follow(order);
      // A browser may open nothing so long after the tap: the link stays on the page.
      openLink(order.pay_url);
    });
  }
}
