import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Leaves only the important rows of a list. */
@Component({
  selector: 'app-important-switch',
  imports: [TranslatePipe],
  template: `
    <button type="button" role="switch" [disabled]="isDisabled()" [attr.aria-checked]="isOn()" (click)="toggled.emit()">
      {{ label() | translate }}
      <i class="switch" [class.on]="isOn()"></i>
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 8px;
      height: var(--vt-tap);
      padding: 0 var(--vt-edge);
      font-size: var(--vt-text-small);
      color: var(--vt-font-color-070);
    }
    .switch {
      margin-left: -10px;
      transform: scale(0.8);
      transform-origin: right;
    }
    [disabled] .switch {
      opacity: 0.5;
    }
  `,
})
export class ImportantSwitchComponent {
  readonly label = input('news.text.look_importance');
  readonly isOn = input(false);
  readonly isDisabled = input(false);
  readonly toggled = output<void>();
}
