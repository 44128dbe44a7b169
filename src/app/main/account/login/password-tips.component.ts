import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What a password must be like. */
@Component({
  selector: 'app-password-tips',
  imports: [TranslatePipe],
  template: `
    <p class="accent">{{ 'ucenter.text.security' | translate }}</p>
    <p>{{ 'ucenter.text.password' | translate }}</p>
  `,
  styles:
    ':host { display: block; padding: 12px 16px; font-size: var(--vt-text-small); line-height: var(--vt-lead-small); }',
})
export class PasswordTipsComponent {}
