import { Component, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../common/icon/icon.directive';

/** A row with a price in gold coins: `<app-coin-field [label]="…" [(price)]="price" />`. */
@Component({
  selector: 'app-coin-field',
  imports: [FormsModule, IconDirective, TranslatePipe],
  template: `
    <label class="row grow">
      <span class="grow">{{ label() }}</span>
      <span class="price">
        <svg icon="coin" class="i-16"></svg>
        <input
          type="text"
          inputmode="numeric"
          maxlength="4"
          [placeholder]="'groupSetting.label.notSet' | translate"
          [ngModel]="price()"
          (ngModelChange)="price.set($event.trim())"
          (blur)="left.emit()"
        />
      </span>
      @if (per()) {
        <span class="per small ink-050">/{{ per() }}</span>
      }
    </label>
  `,
  styles: `
    :host {
      --from: 12px;
    }
    label {
      gap: 8px;
      min-height: 52px;
    }
    .price {
      flex: none;
      width: 112px;
    }
    .price:focus-within {
      box-shadow: inset 0 0 0 1.5px var(--vt-accent-fill);
    }
    .per {
      flex: none;
      min-width: 2.5rem;
    }
    input {
      width: 100%;
      min-width: 0;
      outline: 0;
      text-align: right;
    }
  `,
  host: { class: 'cell' },
})
export class CoinFieldComponent {
  readonly label = input.required<string>();
  /** The period that it pays. */
  readonly per = input('');
  readonly price = model('');
  readonly left = output<void>();
}
