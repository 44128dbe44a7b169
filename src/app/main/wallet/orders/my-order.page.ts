import { Component, type ElementRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { MyOrder } from '../../../../../contract/members/my_order';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { TabDirective } from '../../../components/common/tab/tab.directive';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { whenBackWithChanges } from '../../../service/purse-changes';
import { Sending } from '../../../service/sending';
import { listening } from '../../../utils/listening';
import { openLink } from '../../../utils/open-link';
import { whenLaidOut } from '../../../utils/when-laid-out';
import { CardUse } from './card-use';
import { type OrderDeed, OrderRowComponent } from './order-row.component';
import { OrderList } from './order-list';
import { LogisticsInfoPopoverComponent } from './popover-logistics-info.component';
import { UseCardPopoverComponent } from './popover-use-card.component';

/** In the order of the strip; the index is what the address of the page counts. */
const tabs = [
  { index: 0, label: 'ucenter.my-order.all' },
  { index: 7, label: 'shop.title.shoppingMall' },
  { index: 1, label: 'ucenter.my-order.reward' },
  { index: 2, label: 'ucenter.my-order.haowen' },
  { index: 3, label: 'ucenter.my-order.wenda' },
  { index: 4, label: 'ucenter.my-order.group' },
  { index: 5, label: 'ucenter.my-order.course' },
  { index: 6, label: 'ucenter.my-order.xuanshang' },
] as const;

/** Everything that the reader has paid for, and what he can still do with it. */
@Component({
  selector: 'app-my-order',
  imports: [
    IonContent,
    IonHeader,
    LogisticsInfoPopoverComponent,
    LongListComponent,
    OrderRowComponent,
    PageBarComponent,
    RowOfDirective,
    TabDirective,
    TranslatePipe,
    UseCardPopoverComponent,
  ],
  templateUrl: './my-order.page.html',
  styleUrl: './my-order.page.css',
})
export class MyOrderPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly http = inject(HttpService);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  /** "1" to "8", as the server counts the kinds. */
  readonly type = input<string>();
  protected readonly tabs = tabs;
  protected readonly selected = signal(0);
  protected readonly list = new OrderList();
  protected readonly cardUse = new CardUse(() => this.list.refreshByPage());
  protected readonly logistics = signal<{ company: string; number: string } | undefined>(undefined);
  private readonly deleting = new Sending();

  constructor() {
    const loaded = whenBackWithChanges(() => this.list.refreshByPage());
    listening()(inject(EventService).nextTakeEvent(), ({ code, page, type }) => {
      const isSpent = `${page} ${type}` === 'task sup-sign' || `${page} ${type}` === 'edit-userinfo edit-username';
      if (String(code) !== '0' || !isSpent) return;
      this.list.orders.start();
      loaded();
    });
  }

  ngOnInit(): void {
    const index = Number(this.type()) - 1;
    this.selectMenu(tabs.some((tab) => tab.index === index) ? index : 0);
  }

  protected selectMenu(index: number): void {
    this.selected.set(index);
    this.list.show(String(index + 1));
    const strip = this.strip().nativeElement;
    whenLaidOut(strip, () => {
      const first = index === 7 ? undefined : (strip.children[index] as HTMLElement | undefined);
      strip.scrollTo({ left: first?.offsetLeft ?? 0, behavior: 'smooth' });
    });
  }

  protected act(order: MyOrder, deed: OrderDeed): void {
    if (deed === 'open') this.communityService.gotoQuoteDetail(order);
    else if (deed === 'logistics')
      this.logistics.set({ company: order.logistics_company ?? '', number: order.logistics ?? '' });
    else if (deed === 'download') this.saveImage(order);
    else if (deed === 'use') this.cardUse.open(order);
    else if (deed === 'refund') this.doRefund(order);
    else this.deleteOrder(order);
  }

  /** The phone opens the picture, and keeps it where its reader wants. */
  private saveImage({ illustration }: MyOrder): void {
    if (illustration) openLink(illustration, { isSaved: true });
  }

  private doRefund({ type, association_id }: MyOrder): void {
    const text = (key: string) => this.common.getLangByPath(key);
    if (type === '8') return this.common.openAlertNoHeader(text('ucenter.my-order.refundForCustomer'));
    const isGroup = type === '5';
    const gotoGroup = () =>
      this.common.gotoDetail('group-detail-new', { id: association_id ?? '' }, { fullscreen: true });
    this.common.openConfirm(
      text(isGroup ? 'ucenter.my-order.groupRefundMsg' : 'ucenter.my-order.qaRefundMsg'),
      isGroup ? gotoGroup : undefined,
      undefined,
      text(isGroup ? 'ucenter.my-order.cancelRefund' : 'common.button.cancel'),
      text(isGroup ? 'ucenter.my-order.gotoGroup' : 'common.button.defind'),
      text('ucenter.my-order.refundTips'),
    );
  }

  private deleteOrder({ id, type }: MyOrder): void {
    const text = (key: string) => this.common.getLangByPath(key);
    if (!id || !type) return this.common.openErrToast(text('ucenter.my-order.insufficientInformation'));
    this.common.openDeleteConfirm('', text('ucenter.my-order.isDelOrder'), async () => {
      const request = this.http.post('?route=members/my_order/delete_order', { id, type });
      const answer = await this.deleting.ask(request);
      // Why something was refused the API client has said, if there was a reason.
      if (answer && answer.errcode !== '0' && !answer.msg)
        this.common.openErrToast(text('ucenter.my-order.operationFail'));
      if (answer?.errcode !== '0') return;
      this.common.openSuccessToast(text('ucenter.my-order.operationSuccessful'));
      this.list.orders.remove((order) => order.id === id);
    });
  }
}
