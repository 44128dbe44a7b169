import { Component, computed, input, output } from '@angular/core';
import type { LeaderboardRow } from '../../../../contract/cms/plan_join';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';

const places = ['first', 'second', 'third'] as const;

/** The first three of a ranking; a place without somebody stays empty. */
@Component({
  selector: 'app-podium',
  imports: [UserAvatarComponent],
  template: `
    @for (step of steps(); track step.place) {
      <button [class]="step.place" [disabled]="!step.row?.uid" (click)="step.row && detail.emit(step.row)">
        <app-user-avatar
          [width]="$first ? 84 : 72"
          [height]="$first ? 84 : 72"
          [avatar]="step.row?.mzqheadimg"
          [avatarFrame]="$first && step.row?.uid ? 'assets/images/contest/laurel.svg' : ''"
        />
        <img class="medal" [src]="step.medal" [alt]="$index + 1" />
        <b class="cut">{{ step.row?.nickname ?? '–' }}</b>
        <span class="figure">{{ step.figure }}</span>
      </button>
    }
  `,
  host: { class: 'podium' },
})
export class PodiumComponent {
  /** The best first; up to three. */
  readonly rows = input.required<readonly Partial<LeaderboardRow>[]>();
  /** What stands beneath the names instead of the scores. */
  readonly figures = input<readonly string[]>();
  readonly detail = output<Partial<LeaderboardRow>>();

  protected readonly steps = computed(() =>
    places.map((place, index) => {
      const row = this.rows()[index];
      const figure = this.figures()?.[index] ?? row?.orderby_value ?? '';
      return { place, row, figure, medal: `assets/images/challenge_top${index + 1}.png` };
    }),
  );
}
