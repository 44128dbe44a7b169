/*
 * Pages through a contest's orders, `pageSize` at a time, and stops asking the server after
 * `mostPages` pages. The contest code is taken from the route when the page is built, and both the
 * order requests and the activity object use it. The constructor starts the list. The remaining
 * state serves the detail popover, whose order and visibility are kept in two separate signals,
 * and the choice between cards and table.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import type { ContestOrder } from '../../../../../contract/cms/plan_join';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { ActivityWay } from '../../../components/contest/activity-way';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';
import { OrderDetailComponent } from './order-detail.component';

const pageSize = 50;
/**
 * With 50 orders a page, at most 10 × 50 = 500 orders are requested.
 */
const mostPages = 10;

/** The latest orders of a contest, as cards or as a table. */
@Component({
  selector: 'app-trade-match-orders',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    OrderDetailComponent,
    MomentFormatPipe,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './trade-match-orders.page.html',
  styleUrl: './trade-match-orders.page.css',
})
export class TradeMatchOrdersPage {
  private readonly http = inject(HttpService);
  private readonly proposal_code = String(inject(ActivatedRoute).snapshot.params['code'] ?? '');

  protected readonly orderList: PagedList<ContestOrder> = new PagedList<ContestOrder>({
    // The account is part of the id, so equal order numbers of two accounts stay apart: account 7
    // and order 12 give "7 12".
    idOf: ({ trade_account, order_id }) => `${trade_account} ${order_id}`,
    // Page 10 still goes to the server. Page 11 is answered on the spot with an empty list, and no
    // request is sent.
    load: (page) =>
      page > mostPages
        ? of({ errcode: '0', msg: '', data: [] })
        : this.http.post('?route=cms/plan_join/trade_orders', { page, pageSize, proposal_code: this.proposal_code }),
  });
  /**
   * Depends on the page number alone: a list that runs out before page 10 leaves this false.
   */
  protected readonly isAtEnd = computed(() => this.orderList.page() >= mostPages);
  /** "0" shows cards, "1" a table. */
  protected readonly TabValue = signal<'0' | '1'>('0');
  protected readonly showPopover = signal(false);
  protected readonly targetData = signal<ContestOrder | undefined>(undefined);
  protected readonly activity = new ActivityWay(this.proposal_code);

  constructor() {
    this.orderList.start();
  }

  protected showOrderDetail(order: ContestOrder): void {
    // The order stays here after `hidePopover`, until another one replaces it.
    this.targetData.set(order);
    this.showPopover.set(true);
  }

  protected hidePopover(): void {
    this.showPopover.set(false);
  }

  protected isGain({ profit }: ContestOrder): boolean {
    // Zero is no gain, and neither is text that is not a number, since NaN > 0 is false.
    return Number(profit) > 0;
  }
}
