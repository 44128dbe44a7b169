import { Component, input, model, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';

/** The trading password of an account. It is kept nowhere but here. */
@Component({
  selector: 'app-password-line',
  imports: [FormsModule, IconDirective, TranslatePipe],
  template: `
    <label class="input">
      <span class="label">{{ 'ucenter.label.password' | translate }}</span>
      <input
        name="trade-password"
        autocomplete="off"
        [type]="isShown() ? 'text' : 'password'"
        [placeholder]="placeholder()"
        [(ngModel)]="value"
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
    </label>
  `,
  styleUrl: './account-form.css',
})
export class PasswordLineComponent {
  readonly placeholder = input.required<string>();
  readonly value = model.required<string>();
  protected readonly isShown = signal(false);
}
