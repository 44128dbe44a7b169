import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ConnectionTest } from './connection-test';

/** Offers to try an account with its password, and says how that went. */
@Component({
  selector: 'app-connection-line',
  imports: [TranslatePipe],
  template: `
    <div class="input">
      <span class="grow ink-070">{{ hint() | translate }}</span>
      <button type="button" class="btn mini soft" [disabled]="test().isOn()" (click)="tried.emit()">
        {{ test().label() | translate }}
      </button>
    </div>
  `,
  styleUrl: './account-form.css',
})
export class ConnectionLineComponent {
  readonly test = input.required<ConnectionTest>();
  /** When one can try it. */
  readonly hint = input('ucenter.label.tryConnection');
  readonly tried = output<void>();
}
