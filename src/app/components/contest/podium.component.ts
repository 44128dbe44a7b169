/*
 * Turns up to three rows, best first, into three steps with medal, name and figure, and emits the
 * row of a tapped step. There are three steps however few rows come, so the layout holds its
 * shape. In the document they stand by rank, while the `order` of the styles puts the second on
 * the left and the first in the middle.
 */
import { Component, computed, input, output } from '@angular/core';
import type { LeaderboardRow } from '../../../../contract/cms/plan_join';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';

/**
 * The index is the rank less one, and each word is also the CSS class of its step, so order and
 * spelling must agree with the styles.
 */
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
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      align-items: end;
      gap: 8px;
      padding: 8px var(--vt-edge) 0;
      text-align: center;
    }
    button {
      display: grid;
      justify-items: center;
      min-width: 0;
      padding-bottom: 12px;
      border-radius: var(--vt-radius-card) var(--vt-radius-card) 0 0;
      background: linear-gradient(transparent 36px, var(--vt-sunken) 36px);
    }
    .first {
      order: 0;
      padding-bottom: 28px;
    }
    .second {
      order: -1;
    }
    .third {
      order: 1;
      padding-bottom: 4px;
    }
    .medal {
      width: 28px;
      height: 28px;
      margin-top: -12px;
      position: relative;
    }
    b {
      max-width: 100%;
      padding: 4px 4px 0;
    }
    .figure {
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-070);
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class PodiumComponent {
  /** The best first; up to three. */
  readonly rows = input.required<readonly Partial<LeaderboardRow>[]>();
  /** What stands beneath the names instead of the scores. */
  readonly figures = input<readonly string[]>();
  readonly detail = output<Partial<LeaderboardRow>>();

  protected readonly steps = computed(() =>
    places.map((place, index) => {
      // Undefined beyond the last row; it may also be an empty object, which is why the template
      // asks for the uid and not just for the row.
      const row = this.rows()[index];
      // Falls back place by place: with one entry in `figures`, the second and third still show
      // their scores. An empty text counts as a figure and hides the score.
      const figure = this.figures()?.[index] ?? row?.orderby_value ?? '';
      return { place, row, figure, medal: `assets/images/challenge_top${index + 1}.png` };
    }),
  );
}
