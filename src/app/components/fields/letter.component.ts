import { booleanAttribute, Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { KeptForm } from '../../service/kept-form';
import { GrowingDirective } from '../common/growing/growing.directive';

/**
 * A field for some sentences, which wait in a `KeptForm` until they are sent. `--room` is its height while it is empty.
 *   <app-letter [form]="form" [at]="0" [longest]="500" [placeholder]="…" [isHeld]="sending.isOn()" />
 */
@Component({
  selector: 'app-letter',
  imports: [FormsModule, GrowingDirective],
  template: `
    <label>
      <textarea
        appGrowing
        [maxlength]="longest()"
        [placeholder]="placeholder()"
        [attr.aria-label]="name() || null"
        [disabled]="isHeld()"
        [ngModel]="form().field(at())"
        (ngModelChange)="form().set(at(), $event)"
      ></textarea>
      @if (hasCount()) {
        <span class="left">{{ form().field(at()).length }}/{{ longest() }}</span>
      }
    </label>
  `,
  styles: `
    label {
      flex: 1;
      display: flex;
      flex-direction: column;
      margin: -12px;
      padding: 12px;
    }
    textarea {
      min-height: var(--room, 120px);
      resize: none;
      font: inherit;
      color: inherit;
    }
  `,
  host: { class: 'letter' },
})
export class LetterComponent {
  readonly form = input.required<KeptForm>();
  /** Which field of the form it is. */
  readonly at = input(0);
  readonly longest = input.required<number>();
  readonly hasCount = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  /** For screen readers, where there is no placeholder. */
  readonly name = input('');
  readonly isHeld = input(false);
}
