import { booleanAttribute, Component, effect, inject, input, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { FollowOrder } from '../../../../../contract/trade/follow_order';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenNoticed } from '../../../service/new-notices';
import { ownList } from '../../../service/own-list';
import { Sending } from '../../../service/sending';
import { whenUserChanges } from '../../../service/user-changes';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { FollowOrderComponent } from './follow-order.component';

/** Whom the reader copies, has copied and no longer copies, and what that has brought. */
@Component({
  selector: 'app-subscribe-orders',
  imports: [
    EvenTabsComponent,
    FollowOrderComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    SignInFirstComponent,
    TranslatePipe,
  ],
  templateUrl: './subscribe-orders.page.html',
  styleUrl: './subscribe-orders.page.css',
})
export class SubscribeOrdersPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly cancelling = new Sending();
  /** The page stands inside another one that has a head. */
  readonly isHideHead = input(false, { transform: booleanAttribute });

  /** The subscription for which the reader comes stands first, with its rules. */
  private readonly meant = inject(ActivatedRoute, { optional: true })?.snapshot.queryParams['id'] as string | undefined;
  private isSought = !!this.meant;
  protected readonly token = stored('token');
  /** "1" runs, "2" is over, "3" was cancelled. */
  protected readonly status = signal(1);
  protected readonly summary = new SingleRecord(() => this.http.post('?route=trade/follow_order/count_follow', {}));
  protected readonly list = new PagedList<FollowOrder>({
    idOf: ({ id }) => id,
    load: (page) => {
      // Of the same moment: both count what is still open at the price of today.
      this.summary.load();
      return this.http
        .post('?route=trade/follow_order/search_my_order', { page, pageSize: 15, status: String(this.status()) })
        .pipe(only(({ list }) => list));
    },
    arrange: (orders) => [
      ...orders.filter(({ id }) => id === this.meant),
      ...orders.filter(({ id }) => id !== this.meant),
    ],
    refreshDelay: 1500,
  });
  /** Whose rules are unfolded. */
  protected readonly showRulse = signal<ReadonlySet<string>>(new Set(this.meant ? [this.meant] : []));

  constructor() {
    whenUserChanges(() => this.summary.record.set(undefined));
    ownList(this.list);
    // A trade was copied or closed, or a subscription has ended.
    whenNoticed(() => this.list.lookAgain());
    effect(() => {
      if (this.list.state() === 'shown') untracked(() => this.isSought && this.seek());
    });
  }

  protected selectTopic(index: number): void {
    this.isSought = false;
    this.showRulse.set(new Set());
    this.show(index + 1);
  }

  protected showRules({ id }: FollowOrder): void {
    const others = [...this.showRulse()].filter((other) => other !== id);
    this.showRulse.set(new Set(this.showRulse().has(id) ? others : [...others, id]));
  }

  /** What is still open goes on with the reader's money: he hears of it before. */
  protected cancel({ id, order_number, open_orders = '0' }: FollowOrder): void {
    const question = this.common.getLangByPath('ucenter.tips.whetherCancel').replace('{{number}}', order_number);
    const cancel = () =>
      this.cancelling.run(this.http.post('?route=trade/follow_order/close', { id }), () =>
        this.common.openSuccessToast(this.common.getLangByPath('ucenter.tips.operationDone')),
      );
    if (open_orders === '0') return this.common.openConfirm(question, cancel);
    const rest = this.common.getLangByPath('ucenter.tips.openCopies').replace('{{count}}', open_orders);
    this.common.openConfirmWithHeader(question, rest, cancel);
  }

  /** The subscription for which the reader comes may be over by now: it stands under another tab then. */
  private seek(): void {
    const isHere = this.list.items().some(({ id }) => id === this.meant);
    this.isSought = !isHere && this.status() < 3;
    if (!isHere) this.show((this.status() % 3) + 1);
  }

  private show(status: number): void {
    this.status.set(status);
    this.list.start({ clear: true });
  }
}
