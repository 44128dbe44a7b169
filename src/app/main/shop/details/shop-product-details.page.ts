import { Component, computed, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { ShippingAddress } from '../../../../../contract/members/address';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SlidesComponent } from '../../../components/common/slides/slides.component';
import { Paying } from '../../../components/paying/paying';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService, ofThisSession } from '../../../service/http.service';
import { tellPurseChanged, whenBackWithChanges, whenPurseMayDiffer } from '../../../service/purse-changes';
import { whenUserChanges } from '../../../service/user-changes';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import { only } from '../../../utils/only';
import { openLink } from '../../../utils/open-link';
import { SingleRecord } from '../../../utils/single-record';
import { priceOf } from '../price';
import { ExchangeBarComponent } from './exchange-bar.component';
import { GoodsCostComponent } from './goods-cost.component';
import { PayComfirmPopoverComponent, type PayConfirmInfo } from './popover-pay-comfirm.component';
import { PaySuccessPopoverComponent } from './popover-pay-success.component';

const chooseAddress = () => import('../../../modal/shop-choose-address/shop-choose-address.page');

/** Goods of the points shop, and the way to get them. */
@Component({
  selector: 'app-shop-product-details',
  imports: [
    ExchangeBarComponent,
    GoodsCostComponent,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PayComfirmPopoverComponent,
    PaySuccessPopoverComponent,
    SafeHtmlPipe,
    SlidesComponent,
    TranslatePipe,
  ],
  templateUrl: './shop-product-details.page.html',
  styleUrl: './shop-product-details.page.css',
})
export class ShopProductDetailsPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly page = inject(DestroyRef);

  readonly id = input.required<string>();
  protected readonly goods = new SingleRecord(() =>
    this.http.post('?route=achievement/score_goods/get', { score_goods_id: this.id() }).pipe(
      only(([first]) => first),
      tap(({ data }) => data?.cate_id === '2' && this.settleAddress()),
    ),
  );
  protected readonly sections = computed(() => {
    const one = this.goods.record();
    return [
      { title: 'shop.label.description', html: one?.description },
      { title: 'shop.label.exchangeNotes', html: one?.exchange_desc },
      { title: 'shop.label.useNotes', html: one?.use_desc },
    ].filter(({ html }) => html);
  });
  protected readonly slide = signal(0);
  protected readonly address = signal<ShippingAddress | undefined>(undefined);
  protected readonly asked = signal<PayConfirmInfo | undefined>(undefined);
  protected readonly isDone = signal(false);
  protected readonly paying = new Paying();

  constructor() {
    whenUserChanges(() => {
      this.address.set(undefined);
      this.goods.load();
    });
    // Whether he has enough for it, or has it already.
    whenBackWithChanges(() => this.goods.load());
    whenPurseMayDiffer(() => this.goods.lookAgain());
    loadAhead(chooseAddress);
    listening()(inject(EventService).nextTakeEvent(), ({ page, type, data }) => {
      if (page !== 'shop-choose-address') return;
      if (type === 'save-address') this.address.set(data as ShippingAddress);
      else if (type === 'del-address' && data?.id === this.address()?.id) this.address.set(undefined);
    });
  }

  ngOnInit(): void {
    this.goods.load();
  }

  protected async chooseAddress(): Promise<void> {
    if (!this.http.getToken()) return this.common.openLoginPage();
    const { ShopChooseAddressPage } = await chooseAddress();
    await this.common.openModal(
      {
        component: ShopChooseAddressPage,
        componentProps: { address: this.address() },
        cssClass: 'modal-80 no-safe-area-top',
      },
      ({ data }: DialogAnswer<ShippingAddress>) => data && this.address.set(data),
    );
  }

  protected openPopoverPayComfirm(label: PayConfirmInfo['label']): void {
    const one = this.goods.record();
    if (!one) return;
    if (!this.http.getToken()) return this.common.openLoginPage();
    if (one.cate_id === '2' && !this.address()) return void this.chooseAddress();
    const { score, dianquan } = priceOf(one);
    this.asked.set({ name: one.name, exchange_type: one.exchange_type, label, score, dianquan });
  }

  /** After a lost answer he may have it already. */
  protected cancel(): void {
    this.asked.set(undefined);
    if (this.paying.isUnanswered()) this.goods.load();
  }

  protected async payComfirmNext(): Promise<void> {
    const info = this.asked();
    if (!info) return;
    const way = { '1': 'score', '2': 'dianquan', '3': 'both', '4': info.label }[info.exchange_type];
    const body = {
      score_goods_id: this.id(),
      pay_type: info.label,
      score: way === 'dianquan' ? 0 : info.score,
      dianquan: way === 'score' ? 0 : info.dianquan,
      address_id: this.address()?.id,
    };
    const answer = await this.paying.pay({
      what: `goods ${this.id()}`,
      coins: body.dianquan,
      done: '',
      send: (request_id) => this.http.post('?route=achievement/score_goods/exchange', { ...body, request_id }),
    });
    // Without an answer the same question stays: only the very same exchange can be sent again.
    if (this.paying.isUnanswered()) return;
    this.asked.set(undefined);
    if (answer && this.page.destroyed) return this.sayDone();
    this.isDone.set(!!answer);
    this.goods.load();
    // Refused: the price, the stock or the purse is another one, also in the list beneath.
    if (!answer) tellPurseChanged({ isOutside: this.page.destroyed });
  }

  /** For who has gone on before the answer came. */
  private sayDone(): void {
    const text = (key: string) => this.common.getLangByPath(key);
    this.common.openSuccessToast(text('shop.label.exchange') + text('shop.label.success'));
  }

  protected paySuccess(): void {
    this.isDone.set(false);
    const name = this.common.getLangByPath('shop.label.purchasedOrders');
    this.common.gotoDetail('tabs/ucenter/my-order', { type: 8 }, { needlogin: true, name });
  }

  /** The phone opens the picture, and keeps it where its reader wants. */
  protected saveImage(): void {
    const { illustration } = this.goods.record() ?? {};
    if (illustration) openLink(illustration, { isSaved: true });
  }

  /** The chosen address as it is now, if this reader still has it; else his default one. */
  private settleAddress(): void {
    if (!this.http.getToken()) return;
    const before = this.address();
    const addresses = this.http.post('?route=members/address/get_address', {}).pipe(ofThisSession());
    addresses.subscribe(({ data }) => {
      if (!data || this.address() !== before) return;
      this.address.set(data.find(({ id }) => id === before?.id) ?? data.find(({ is_default }) => is_default === '1'));
    });
  }
}
