import { Component, model, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordFieldComponent } from './password-field.component';

/** A new password and its repetition; `passwordComplaint` says what is wrong with them. */
@Component({
  selector: 'app-new-password',
  imports: [PasswordFieldComponent, TranslatePipe],
  template: `
    <app-password-field
      name="password1"
      isNew
      [placeholder]="'ucenter.label.setNewPsd_placeholder_password_setting' | translate"
      [(value)]="password1"
      [(isShown)]="showPassword1"
    />
    <app-password-field
      name="password2"
      isNew
      [placeholder]="'ucenter.label.setNewPsd_placeholder_password_setting_again' | translate"
      [(value)]="password2"
      [(isShown)]="showPassword2"
    />
  `,
})
export class NewPasswordComponent {
  readonly password1 = model.required<string>();
  readonly password2 = model.required<string>();
  protected readonly showPassword1 = signal(false);
  protected readonly showPassword2 = signal(false);
}
