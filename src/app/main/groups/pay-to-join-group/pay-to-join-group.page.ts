import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CircleCoverComponent } from '../../../components/groups/circle-cover.component';
import { OfferComponent } from '../../../components/groups/offer.component';
import { BalanceComponent } from '../../../components/paying/balance.component';
import { PayBarComponent } from '../../../components/paying/pay-bar.component';
import { Paying } from '../../../components/paying/paying';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { CircleRecord } from '../../../service/groups/circle-record';
import { Circles, whyNotJoin } from '../../../service/groups/circles';
import { type GroupPayOption, isFeeBased, payOptions } from '../../../service/groups/prices';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';

const permanent = 1;
/** How long each period lasts, as keys. */
const validities = {
  1: 'payment.group.label.for_ever',
  2: 'payment.group.label.one_month',
  3: 'payment.group.label.one_quarter',
  4: 'payment.group.label.one_year',
};

/** Where one joins a circle: for a period that one pays, or free, with the consent of its owner. */
@Component({
  selector: 'app-pay-to-join-group',
  imports: [
    BalanceComponent,
    ChoiceRowComponent,
    CircleCoverComponent,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    OfferComponent,
    PageBarComponent,
    PayBarComponent,
    CountedPipe,
    TranslatePipe,
  ],
  templateUrl: './pay-to-join-group.page.html',
  styleUrl: './pay-to-join-group.page.css',
})
export class PayToJoinGroupPage {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();

  protected readonly record = new CircleRecord(String(inject(ActivatedRoute).snapshot.params['id']));
  protected readonly paying = new Paying();

  protected readonly isFeeBasedGroup = computed(() => isFeeBased(this.record.circle()));
  protected readonly payment_list = computed(() => {
    const circle = this.record.circle();
    return circle && this.isFeeBasedGroup() ? payOptions(circle) : [];
  });
  /** The chosen period, also when its owner begins to offer others. */
  protected readonly selectedPayTypeIndex = linkedSignal<GroupPayOption[], number>({
    source: this.payment_list,
    computation: (options, before) => {
      const chosen = before?.source[before.value]?.subscription_type;
      return Math.max(
        0,
        options.findIndex(({ subscription_type }) => subscription_type === chosen),
      );
    },
  });
  protected readonly selectedPayItem = computed(() => this.payment_list()[this.selectedPayTypeIndex()]);
  protected readonly validity = computed(() => validities[this.selectedPayItem()?.subscription_type ?? permanent]);
  protected readonly isPermanent = computed(() => this.selectedPayItem()?.subscription_type === permanent);
  protected readonly renew = signal(false);
  protected readonly isAgree = signal(false);
  /**
   * Key of the reason why there is nothing to do here. A payment under way is none, though the server may have let him in
   * already: its answer, or the second tap after a lost one, ends it.
   */
  protected readonly settled = computed(() => {
    const circle = this.record.circle();
    return circle && !this.paying.isFixed() ? whyNotJoin(circle) : '';
  });
  protected readonly isReady = computed(
    () => this.isAgree() && !this.settled() && (!this.isFeeBasedGroup() || !!this.selectedPayItem()),
  );

  constructor() {
    this.record.load();
  }

  protected goTORulesPage(code: string): void {
    this.common.gotoDetail(`tabs/cms/detail-by-code/${code}`);
  }

  protected gotoRefundConditions(): void {
    const name = this.common.getLangByPath('community.group.label.refund_conditions');
    this.common.gotoDetail('refund-conditions', null, { name });
  }

  protected doJoinGroup(): void {
    const circle = this.record.circle();
    if (circle && !this.isFeeBasedGroup()) this.circles.join(circle);
    else void this.pay();
  }

  /** A refusal may be about a price that has changed: the page then shows the new one. */
  private async pay(): Promise<void> {
    const [circle, item] = [this.record.circle(), this.selectedPayItem()];
    if (!circle || !item) return;
    const { subscription_type, pay_number } = item;
    const renew = this.renew() && !this.isPermanent() ? 1 : 0;
    const order = { group_id: circle.id, subscription_type, pay_number, renew };
    const answer = await this.paying.pay({
      what: `group ${order.group_id}`,
      coins: pay_number,
      withPassword: true,
      send: (request_id, password) =>
        this.http.post('?route=community/group/pay_to_join', { ...order, password, request_id }),
      done: 'community.group.tips.joined',
    });
    if (answer) {
      this.circles.enter(circle);
      this.leaving.goBack();
    } else if (!this.paying.isUnanswered()) this.record.load();
  }
}
