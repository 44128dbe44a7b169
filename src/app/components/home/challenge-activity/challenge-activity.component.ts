import {
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  type OnInit,
  output,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ImportantMessageBundle } from '../../../../../contract/common/general';
import type { ContestOrder, LeaderboardRow } from '../../../../../contract/cms/plan_join';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { afterFirstScreen, isTimeFor } from '../../../utils/first-screen';
import { inView } from '../../../utils/in-view';
import { listening } from '../../../utils/listening';
import { upToDate } from '../../../utils/up-to-date';
import { IconDirective } from '../../common/icon/icon.directive';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { RowOfDirective } from '../../long-list/row-of.directive';
import { bundleQuery } from '../first-queries';
import { RollingComponent } from '../rolling/rolling.component';

const rolledOrders = 10;
/** The server counts the places that often. */
const countedEvery = 60_000;

/** The trading contest that runs now: its latest orders, as they come, and its best three. */
@Component({
  selector: 'app-challenge-activity',
  imports: [IconDirective, RollingComponent, RowOfDirective, TranslatePipe, UserAvatarComponent],
  templateUrl: './challenge-activity.component.html',
  styleUrl: './challenge-activity.component.css',
})
export class ChallengeActivityComponent implements OnInit {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();

  readonly leaderboardData = input.required<readonly LeaderboardRow[]>();
  readonly tradeOrdersData = input.required<readonly ContestOrder[]>();
  readonly code = input.required<string>();
  /** What has become of it meanwhile, for the page to keep. */
  readonly renewed = output<ImportantMessageBundle>();
  /** True while a finger is on the orders. */
  readonly isDisableRefresher = output<boolean>();

  /** The ranking begins out of sight, beside the orders. */
  protected readonly isTimeFor = isTimeFor;
  protected readonly isTouched = signal(false);
  protected readonly tradeOrders = computed(() => this.tradeOrdersData().slice(0, rolledOrders));
  protected readonly best = computed(() =>
    this.leaderboardData()
      .slice(0, 3)
      .map((row, index) => ({ ...row, medal: `assets/images/challenge_top${index + 1}.png` })),
  );

  private readonly isInView = inView();
  /** There were orders that the places don't know of. */
  private readonly isDue = signal(false);
  private counting?: ReturnType<typeof setTimeout>;

  constructor() {
    effect(() => {
      if (this.isDue() && this.isInView()) untracked(() => this.renewLeaders());
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.counting));
    for (const page of ['rank', 'orders'])
      void afterFirstScreen().then(() => this.common.prepare(`activity/trade-match/${page}/:code`));
  }

  ngOnInit(): void {
    this.listen(this.eventService.getProposalTradeOrders(), ({ code, data }) => {
      if (code === '0' && Array.isArray(data)) this.add(data);
    });
  }

  protected refresh(): void {
    const request = this.http.post('?route=common/general/get_inportant_msg', bundleQuery);
    request.pipe(upToDate()).subscribe({
      next: ({ errcode, data }) => {
        // Without them the contest is over, or over for the reader.
        if (errcode === '0' && data) this.renewed.emit({ leaderboard_data: [], trade_orders_data: [], ...data });
      },
      error: () => undefined,
    });
  }

  protected gotoOrders(): void {
    this.common.gotoDetail(`activity/trade-match/orders/${this.code()}`, null, { fullscreen: true });
  }

  protected gotoRank(): void {
    const name = this.common.getLangByPath('common.pageTitle.leaderboard');
    this.common.gotoDetail(`activity/trade-match/rank/${this.code()}`, null, { fullscreen: false, name });
  }

  protected startTouching(): void {
    this.isTouched.set(true);
    this.isDisableRefresher.emit(true);
  }

  protected endTouching(): void {
    this.isTouched.set(false);
    this.isDisableRefresher.emit(false);
  }

  protected isGain({ profit }: ContestOrder): boolean {
    return Number(profit) > 0;
  }

  /** The newest first, of this contest alone; an order that is known already comes once. */
  private add(orders: readonly ContestOrder[]): void {
    const known = this.tradeOrdersData();
    const isSame = (one: ContestOrder, other: ContestOrder) =>
      one.order_id === other.order_id && one.trade_account === other.trade_account;
    const fresh = orders.filter(
      (order) => order.proposal_code === this.code() && !known.some((one) => isSame(one, order)),
    );
    if (!fresh.length) return;
    this.renewed.emit({ trade_orders_data: [...fresh, ...known] });
    this.counting ??= setTimeout(() => {
      this.counting = undefined;
      this.isDue.set(true);
    }, countedEvery);
  }

  private renewLeaders(): void {
    this.isDue.set(false);
    const query = { proposal_code: this.code(), page: 1, pageSize: 3 };
    this.http.post('?route=cms/plan_join/leaderboard', query).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data?.length) this.renewed.emit({ leaderboard_data: data });
      },
      error: () => undefined,
    });
  }
}
