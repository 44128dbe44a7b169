import { booleanAttribute, Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import { ComplaintOfDirective } from './complaints';

/** A password that can be shown while it is typed. Further buttons stand between the tags. */
@Component({
  selector: 'app-password-field',
  imports: [ComplaintOfDirective, FormsModule, IconDirective, TranslatePipe],
  template: `
    <div class="input" [complaintOf]="name()">
      <svg icon="lock" class="i-20"></svg>
      <input
        [attr.name]="name()"
        [autocomplete]="isNew() ? 'new-password' : 'current-password'"
        [type]="isShown() ? 'text' : 'password'"
        [(ngModel)]="value"
        [placeholder]="placeholder()"
        [attr.aria-label]="placeholder()"
      />
      <button
        type="button"
        class="tap"
        (click)="isShown.set(!isShown())"
        [attr.aria-pressed]="isShown()"
        [attr.aria-label]="'ucenter.label.showPassword' | translate"
      >
        <svg [icon]="isShown() ? 'eye' : 'hidden'" class="i-20"></svg>
      </button>
      <ng-content />
    </div>
  `,
  styleUrl: './field.css',
})
export class PasswordFieldComponent {
  readonly name = input('password');
  readonly placeholder = input.required<string>();
  readonly isNew = input(false, { transform: booleanAttribute });
  readonly value = model.required<string>();
  readonly isShown = model.required<boolean>();
}
