import { booleanAttribute, Component, input, output } from '@angular/core';
import { IconDirective } from '../common/icon/icon.directive';

/** A row of a picker: what it shows stands between its tags, and a mark at its end says whether it is chosen. */
@Component({
  selector: 'app-picker-row',
  imports: [IconDirective],
  template: `
    <button
      type="button"
      class="cell"
      [attr.role]="isSingle() ? 'radio' : 'checkbox'"
      [attr.aria-checked]="isChosen()"
      (click)="chosen.emit()"
    >
      <ng-content />
      <span class="tick" [class.on]="isChosen()"><svg icon="check" class="i-16"></svg></span>
    </button>
  `,
  styles: `
    :host {
      /* Where the line between rows begins: after a face. */
      --from: 68px;
      display: block;
    }
    .cell {
      padding-inline: var(--vt-edge);
    }
    :host(:not(:first-child)) .cell::before {
      content: '';
      position: absolute;
      top: 0;
      left: var(--from);
      right: 0;
      border-top: var(--vt-hair) solid var(--vt-line);
    }
  `,
})
export class PickerRowComponent {
  readonly isChosen = input(false, { transform: booleanAttribute });
  readonly isSingle = input(false, { transform: booleanAttribute });
  readonly chosen = output<void>();
}
