import { booleanAttribute, Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * A row of stars. `<app-stars [value]="4.5" />` shows a rating, in whole stars; with `[of]="3"` it weighs news and dates,
 * and the heaviest are blue. `<app-stars takes [(value)]="rate" />` lets one choose; 0 stands for no choice yet.
 */
@Component({
  selector: 'app-stars',
  imports: [TranslatePipe],
  template: `
    @if (takes()) {
      <div class="drawn" role="radiogroup" [attr.aria-label]="'common.label.rating' | translate">
        @for (star of all(); track star) {
          <button
            type="button"
            role="radio"
            [attr.aria-checked]="star === +value()"
            [attr.aria-label]="'common.label.stars' | translate: { value: star, of: of() }"
            (click)="value.set(star)"
          ></button>
        }
      </div>
    } @else {
      <div
        class="drawn"
        role="img"
        [attr.aria-label]="'common.label.stars' | translate: { value: value(), of: of() }"
      ></div>
    }
  `,
  styleUrl: './stars.component.css',
  host: {
    '[style.--of]': 'of()',
    '[style.--full]': 'full()',
    '[class.heaviest]': 'of() === 3 && full() === 3',
    '[class.score]': 'of() === 5',
    '[class.big]': 'takes()',
  },
})
export class StarsComponent {
  readonly value = model<number | string>(0);
  readonly of = input(5);
  readonly takes = input(false, { transform: booleanAttribute });
  protected readonly all = computed(() => Array.from({ length: this.of() }, (_, index) => index + 1));
  protected readonly full = computed(() => Math.min(Math.floor(Number(this.value()) || 0), this.of()));
}
