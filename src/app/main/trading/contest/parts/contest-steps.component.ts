import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProposalDetails } from '../../../../../../contract/cms/proposal';
import { timeOf } from '../../../../components/contest/contest-document';
import { CountedPipe } from '../../../../pipes/counted.pipe';
import { formatDate } from '../../../../utils/dates';

/** A contest ends in so many of the largest that fits. */
const units: readonly [length: number, label: string][] = [
  [86_400_000, 'tradeMatch.step.daysLeft'],
  [3_600_000, 'tradeMatch.step.hoursLeft'],
  [60_000, 'tradeMatch.step.minutesLeft'],
];

/** Nothing once it has passed. */
export function leftOf(time: number): { count: number; label: string } | undefined {
  const unit = units.find(([length]) => time >= length) ?? units.at(-1);
  return time > 0 && unit ? { count: Math.max(1, Math.round(time / unit[0])), label: unit[1] } : undefined;
}

/** How far a contest has come: sign-up, warm-up, contest, awards. */
@Component({
  selector: 'app-contest-steps',
  imports: [CountedPipe, TranslatePipe],
  template: `
    <ol class="steps">
      @for (step of steps(); track step.label) {
        <li [class.past]="step.isPast" [class.now]="step.isNow" [attr.aria-current]="step.isNow ? 'step' : null">
          {{ step.label | translate }}
          <small>{{ step.left ? (step.left.count | counted: ' ' + (step.left.label | translate)) : step.date }}</small>
        </li>
      }
    </ol>
  `,
})
export class ContestStepsComponent {
  readonly plan = input.required<ProposalDetails>();
  /** Of the contest's file. */
  readonly warmTime = input<string>();
  readonly now = input.required<number>();

  protected readonly steps = computed(() => {
    const { join_btime, btime, etime } = this.plan();
    const times: [label: string, time: number][] = [
      ['tradeMatch.step.signUp', Number(join_btime) * 1000],
      ['tradeMatch.step.warmUp', timeOf(this.warmTime())],
      ['tradeMatch.step.contest', Number(btime) * 1000],
      ['tradeMatch.step.awards', Number(etime) * 1000],
    ];
    const known = times.filter(([, time]) => !Number.isNaN(time));
    const current = known.findLastIndex(([, time]) => time <= this.now());
    const [, next = 0] = known[current + 1] ?? [];
    const left = leftOf(next - this.now());
    return known.map(([label, time], index) => ({
      label,
      date: formatDate(new Date(time), 'MM-dd'),
      isPast: index < current,
      isNow: index === current,
      left: index === current ? left : undefined,
    }));
  });
}
