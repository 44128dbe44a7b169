import { Component, computed, input } from '@angular/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';

interface Star {
  /** How much of it is lit, in percent, and from where on it isn't. */
  lit: number;
  dark: number;
}

/** A score from 0 to 5 as five stars; the last one is lit in part. */
@Component({
  selector: 'app-score-star',
  imports: [IconDirective],
  template: `
    @for (star of stars(); track $index) {
      <span class="star">
        <svg icon="star" class="i-16 outline"></svg>
        @if (star.lit) {
          <svg icon="star" class="i-16 fill" [style.--lit.%]="star.lit" [style.--dark.%]="star.dark"></svg>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      color: var(--vt-score);
    }
    .star {
      position: relative;
      display: flex;
    }
    .outline {
      stroke-width: 1.5;
    }
    .fill {
      position: absolute;
      inset: 0;
      mask: linear-gradient(to right, #000 var(--lit), transparent max(var(--lit), var(--dark)));
    }
  `,
  host: {
    role: 'img',
    '[attr.aria-label]': 'label()',
    '[class]': 'fontSize()',
  },
})
export class ScoreStarComponent {
  readonly score = input<number | string>(0);
  readonly fontSize = input('font_16');

  protected readonly label = computed(() => `${Number(this.score()) || 0} / 5`);
  protected readonly stars = computed<Star[]>(() => starsOf(Number(this.score()) || 0));
}

/** Below one half a part fades out; from there on it has a hard edge. */
export function starsOf(score: number): Star[] {
  return [1, 2, 3, 4, 5].map((place) => {
    if (place <= score) return { lit: 100, dark: 100 };
    const part = place - score < 1 ? (score % 1) * 100 : 0;
    return { lit: part, dark: part && 100 - part };
  });
}
