import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProposalDetails } from '../../../../../../contract/cms/proposal';
import { timeOf } from '../../../../components/contest/contest-document';
import { CountedPipe } from '../../../../pipes/counted.pipe';
import { formatDate } from '../../../../utils/dates';

const day = 86_400_000;

/** How far a contest has come: sign-up, warm-up, contest, awards. */
@Component({
  selector: 'app-contest-steps',
  imports: [CountedPipe, TranslatePipe],
  template: `
    <ol class="steps">
      @for (step of steps(); track step.label) {
        <li [class.past]="step.isPast" [class.now]="step.isNow" [attr.aria-current]="step.isNow ? 'step' : null">
          {{ step.label | translate }}
          <small>{{
            step.daysLeft ? (step.daysLeft | counted: ' ' + ('tradeMatch.step.daysLeft' | translate)) : step.date
          }}</small>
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
    const daysLeft = Math.max(0, Math.ceil((next - this.now()) / day));
    return known.map(([label, time], index) => ({
      label,
      date: formatDate(new Date(time), 'MM-dd'),
      isPast: index < current,
      isNow: index === current,
      daysLeft: index === current ? daysLeft : 0,
    }));
  });
}
