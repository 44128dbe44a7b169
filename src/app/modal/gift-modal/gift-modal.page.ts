import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, switchMap, tap } from 'rxjs';
import type { LiveRoom } from '../../../../contract/live/room';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { Paying } from '../../components/paying/paying';
import { topUpOffer } from '../../components/paying/top-up';
import { CountedPipe } from '../../pipes/counted.pipe';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { UcenterService } from '../../service/ucenter.service';
import { SingleRecord } from '../../utils/single-record';
import { stored } from '../../utils/stored';

const presets = [99, 66, 6, 1];

/** A gift for the teacher of a live room, paid in gold coins. */
@Component({
  selector: 'app-gift-modal',
  imports: [CountedPipe, FormsModule, GroupedPipe, IconDirective, ListStateComponent, PageBarComponent, TranslatePipe],
  templateUrl: './gift-modal.page.html',
  styleUrl: './gift-modal.page.css',
})
export class GiftModalPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  private readonly user = stored('userinfo');

  readonly roomData = input.required<Pick<LiveRoom, 'id'>>();

  protected readonly presets = presets;
  /** The balance first: they come for that user. */
  protected readonly gifts = new SingleRecord(() =>
    defer(() => this.ucenterService.fetchUserdata()).pipe(
      switchMap(({ uid }) => this.http.post('?route=live/gift/get_giftgroup', { page: 1, pageSize: 20, uid })),
      tap(({ data }) => this.selectedItem.set(data?.[0]?.id ?? '')),
    ),
  );
  protected readonly selectedItem = signal('');
  protected readonly giftAmount = signal<number | null>(1);
  protected readonly isShowPopover = signal(false);
  protected readonly giftBalance = computed(() => this.user()?.dianquan || '0');
  protected readonly paying = new Paying();
  private readonly offerTopUp = topUpOffer();

  constructor() {
    const ends = new AbortController();
    const beside = (event: Event) => this.closePresets(event);
    document.addEventListener('click', beside, { capture: true, signal: ends.signal });
    inject(DestroyRef).onDestroy(() => ends.abort());
    this.gifts.load();
  }

  protected choose(amount: number): void {
    this.giftAmount.set(amount);
    this.isShowPopover.set(false);
  }

  protected async gotoWallet(): Promise<void> {
    await this.common.closeModal();
    const name = this.common.getLangByPath('ucenter.text.wallet');
    this.common.gotoDetail('ucenter/wallet', null, { needlogin: true, name });
  }

  /** Every answer closes the dialog; without one the same gift can be sent again, and is paid once. */
  protected async send(): Promise<void> {
    const { id: rid } = this.roomData();
    const gift = { rid, gift_id: this.selectedItem(), num: this.giftAmount() ?? 0 };
    await this.paying.pay({
      what: `live gift ${rid}`,
      send: (request_id) => this.http.post('?route=live/gift/send', { ...gift, request_id }),
      done: '',
    });
    if (this.paying.isUnanswered()) return;
    this.paying.close(undefined);
    if (this.paying.lacksCoins) await this.offerTopUp();
  }

  /** A tap beside the open amounts only closes them. */
  private closePresets(event: Event): void {
    if (!this.isShowPopover() || (event.target as Element).closest('.amounts')) return;
    event.stopPropagation();
    event.preventDefault();
    this.isShowPopover.set(false);
  }
}
