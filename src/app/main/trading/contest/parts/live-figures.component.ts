import { Component, DestroyRef, effect, inject, input, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContestBroadcast } from '../../../../../../contract/cms/plan_join';
import { VersusComponent } from '../../../../components/contest/versus.component';
import { UserPages } from '../../../../components/people/user-pages';
import { DateFormatPipe } from '../../../../pipes/date-format.pipe';
import { EventService } from '../../../../service/event.service';
import { HttpService } from '../../../../service/http.service';
import { grouped } from '../../../../utils/grouped';
import { inView } from '../../../../utils/in-view';
import { listening } from '../../../../utils/listening';
import { SingleRecord } from '../../../../utils/single-record';

/** Orders come in all the time; the figures are asked for anew no sooner than that. */
const restsFor = 10_000;

/** When the contest takes place, and how it stands at this moment. */
@Component({
  selector: 'app-live-figures',
  imports: [DateFormatPipe, TranslatePipe, VersusComponent],
  template: `
    <section class="sect">
      <h2>{{ (isOver() ? 'tradeMatch.text.figures' : 'tradeMatch.text.now') | translate }}</h2>
      @if (broadcastData(); as now) {
        <p class="small ink-070 num">
          {{ 'tradeMatch.text.period' | translate }} {{ now.btime | dateFormat: 'yyyy年MM月dd日 hh:mm' }} -
          {{ now.etime | dateFormat: 'yyyy年MM月dd日 hh:mm' }}
        </p>
        <div class="sums">
          <div>
            <b>{{ grouped(now.funds) }}</b>
            <span>{{ (isOver() ? 'tradeMatch.text.endValue' : 'tradeMatch.text.newValue') | translate }}</span>
          </div>
          <div>
            <b>{{ grouped(now.close_num) }}</b>
            <span>{{ 'tradeMatch.text.closeOrders' | translate }}</span>
          </div>
        </div>
        @if (now.max_profit; as best) {
          <button class="best" (click)="gotoUserHome(best.uid)">
            <b class="small">{{ 'tradeMatch.text.maxProfit' | translate }}</b>
            <span
              >&#64;{{ best.nickname }} {{ 'tradeMatch.text.maxProfit1' | translate }}
              <b class="up num">{{ grouped(best.profit) }}</b> {{ 'tradeMatch.text.usd' | translate }}!</span
            >
          </button>
        }
        @let long = 'tradeMatch.text.long' | translate;
        @let short = 'tradeMatch.text.short' | translate;
        <app-versus [title]="'tradeMatch.text.lsGold' | translate" [counts]="now.XAU" [long]="long" [short]="short" />
        <app-versus [title]="'tradeMatch.text.lsSilver' | translate" [counts]="now.XAG" [long]="long" [short]="short" />
      } @else {
        <i class="bone"></i>
      }
    </section>
  `,
  styles: `
    .sect {
      padding-bottom: 12px;
    }
    .sums {
      --n: 2;
      margin: 12px 0;
    }
    .best {
      display: block;
      width: 100%;
      margin-bottom: 4px;
      padding: 8px 12px;
      border-radius: var(--vt-radius);
      background: var(--vt-sunken);
      text-align: left;
      overflow-wrap: anywhere;
    }
    .best > b {
      display: block;
      font-weight: var(--vt-weight);
      color: var(--vt-font-color-050);
    }
    .bone {
      height: 262px;
    }
  `,
})
export class LiveFiguresComponent {
  private readonly http = inject(HttpService);
  private readonly pages = inject(UserPages);
  readonly code = input.required<string>();
  readonly isOver = input.required<boolean>();
  /** Counts up when the page wants it anew. */
  readonly turn = input(0);

  private readonly moment = new SingleRecord<ContestBroadcast>(() =>
    this.http.post('?route=cms/plan_join/broadcast', { proposal_code: this.code() }),
  );
  protected readonly broadcastData = this.moment.record;
  protected readonly grouped = grouped;
  private readonly isInView = inView();
  private readonly isDue = signal(false);
  private askedAt = 0;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const orders = inject(EventService).nextProposalTradeOrders();
    listening()(orders, ({ code }) => code === '0' && this.isDue.set(true));
    effect(() => {
      this.turn();
      untracked(() => this.load());
    });
    // Only the page in front asks.
    effect(() => {
      if (this.isDue() && this.isInView()) untracked(() => this.askSoon());
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected gotoUserHome(uid: string): void {
    this.pages.gotoPerson({ uid });
  }

  private askSoon(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.isInView() && this.load(), this.askedAt + restsFor - Date.now());
  }

  private load(): void {
    this.askedAt = Date.now();
    this.isDue.set(false);
    this.moment.load();
  }
}
