import { booleanAttribute, Component, input } from '@angular/core';
import type { SubmitGuard } from './submit-guard';

/** The button that ends a form; its text stands between the tags. */
@Component({
  selector: 'app-submit-button',
  template: `
    <button class="btn wide" [class.danger]="isDanger()" [disabled]="guard().isSet()">
      @if (guard().isWaiting()) {
        <i class="spin"></i>
      }
      <ng-content />
    </button>
  `,
  styles: ':host { display: block; margin-top: 24px; } .danger:enabled { background: var(--vt-badge); }',
})
export class SubmitButtonComponent {
  /** For what can't be undone. */
  readonly isDanger = input(false, { transform: booleanAttribute });
  readonly guard = input.required<SubmitGuard>();
}
