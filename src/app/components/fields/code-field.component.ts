import { Component, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import { ComplaintOfDirective } from './complaints';

/** The six characters of an SMS code. A button that asks for one may stand between the tags. */
@Component({
  selector: 'app-code-field',
  imports: [ComplaintOfDirective, FormsModule, IconDirective, TranslatePipe],
  template: `
    <div class="input" complaintOf="code">
      <svg icon="shield" class="i-20"></svg>
      <input
        name="sms_code"
        class="num"
        inputmode="numeric"
        autocomplete="one-time-code"
        maxlength="6"
        [(ngModel)]="value"
        [placeholder]="'ucenter.label.inputVericationCode6' | translate"
        [attr.aria-label]="'ucenter.label.inputVericationCode6' | translate"
      />
      <ng-content />
    </div>
  `,
  styleUrl: './field.css',
  styles: `
    /* With large letters the button at the end takes a line of its own. */
    .input {
      flex-wrap: wrap;
      column-gap: 12px;
      row-gap: 0;
    }
    .input input {
      flex-basis: 6em;
    }
  `,
})
export class CodeFieldComponent {
  readonly value = model.required<string>();
}
