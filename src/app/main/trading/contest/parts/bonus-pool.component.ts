import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BonusPool } from '../../../../../../contract/cms/plan_join';
import { CommonService } from '../../../../service/common.service';
import { HttpService } from '../../../../service/http.service';
import { SingleRecord } from '../../../../utils/single-record';
import { poolGrade, poolIsFull, poolSteps, setFloatIconPostion } from './pool-progress';

/** The marker moves once the bar has been seen. */
const marksAfter = 400;

/** The prizes of a contest, which grow with the number of people who sign up. */
@Component({
  selector: 'app-bonus-pool',
  imports: [TranslatePipe],
  template: `
    <section class="sect">
      <h2>
        <img src="assets/images/contest/gift.svg" alt="" />{{ 'tradeMatch.title.prizeMoney' | translate }}
        @if (poolData(); as pool) {
          <span class="side when num">{{ 'tradeMatch.text.poolNum' | translate: { count: pool.join_num } }}</span>
        }
      </h2>
      <p class="small ink-050">{{ 'tradeMatch.text.upTo' | translate }}</p>
      <div class="prize">
        69000<small>{{ 'tradeMatch.text.usd' | translate }}</small>
        @if (prizeGrade(); as grade) {
          <img [src]="'assets/images/contest/guess-' + grade + '.svg'" alt="" />
        }
      </div>
      <p class="small ink-050">{{ 'tradeMatch.text.unlocked' | translate }}</p>
      <div class="pool" [class.moving]="poolProgres() > 0">
        @for (step of steps(); track step.prize) {
          <button [class.open]="step.isOpen" (click)="clickProgressbar($index)">
            <i [style.--done.%]="step.done"></i>{{ step.prize }}
          </button>
        }
      </div>
      <p class="small ink-050 state">
        @if (poolData(); as pool) {
          {{ (pool.status === '1' ? 'tradeMatch.text.poolClosed' : 'tradeMatch.text.poolGrows') | translate }} ·
          {{ (pool.join_num < full ? 'tradeMatch.text.poolNext' : 'tradeMatch.text.poolFull') | translate }}
        } @else {
          &nbsp;
        }
      </p>
    </section>
  `,
  styles: `
    .pool {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: 4px;
      margin-top: 4px;
      text-align: right;
      font-size: var(--vt-text-badge);
      line-height: var(--vt-lead-badge);
      color: var(--vt-font-color-050);
      font-variant-numeric: tabular-nums;
    }
    .pool button {
      text-align: right;
      padding: 8px 0;
    }
    .pool i {
      display: block;
      height: 8px;
      margin-bottom: 4px;
      border-radius: 4px;
      transition: --done var(--vt-slow);
      background: linear-gradient(to right, var(--vt-coin-fill) var(--done, 0%), var(--vt-sunken) var(--done, 0%));
    }
    .pool .open {
      color: var(--vt-coin);
      font-weight: var(--vt-weight-strong);
    }
    .prize img {
      align-self: center;
      width: 40px;
      height: 40px;
      margin-left: 8px;
    }
    .state {
      padding: 4px 0 12px;
    }
  `,
})
export class BonusPoolComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly code = input.required<string>();
  /** Counts up when the page wants it anew. */
  readonly turn = input(0);

  protected readonly full = poolIsFull;
  private readonly pool = new SingleRecord<BonusPool>(() =>
    this.http.post('?route=cms/plan_join/bonus_pool', { proposal_code: this.code() }),
  );
  protected readonly poolData = this.pool.record;
  protected readonly prizeGrade = signal(0);
  protected readonly poolProgres = signal(0);
  protected readonly steps = computed(() =>
    poolSteps.map(({ prize }, index) => ({
      prize,
      isOpen: index < this.prizeGrade(),
      done: Math.min(1, Math.max(0, this.poolProgres() * poolSteps.length - index)) * 100,
    })),
  );

  constructor() {
    effect(() => {
      this.turn();
      untracked(() => this.pool.load());
    });
    effect(() => {
      const pool = this.poolData();
      if (pool) untracked(() => this.setGrade(Number(pool.join_num)));
    });
  }

  protected clickProgressbar(segment: number): void {
    const step = poolSteps[segment];
    if (!step) return;
    const words = this.common.getLangByPath('tradeMatch.text.poolStep');
    this.common.openSuccessToast(words.replace('{{count}}', String(step.until)).replace('{{prize}}', step.prize));
  }

  private setGrade(joined: number): void {
    const { grade, progress } = poolGrade(joined);
    this.poolProgres.set(0);
    this.prizeGrade.set(grade);
    setTimeout(() => this.poolProgres.set(setFloatIconPostion(grade, progress)), marksAfter);
  }
}
