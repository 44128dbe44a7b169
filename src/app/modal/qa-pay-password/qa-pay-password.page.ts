import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';

/** Asks for the login password before coins move. Closes with it, or with nothing. */
@Component({
  selector: 'app-qa-pay-password',
  imports: [FormsModule, TranslatePipe],
  template: `
    <form (ngSubmit)="submit()">
      <p>{{ 'qa.label.inputPsdOnFinishPay' | translate }}</p>
      <div class="input">
        <input
          type="password"
          name="password"
          maxlength="80"
          autocomplete="current-password"
          [placeholder]="'qa.label.inputLoginPsd' | translate"
          [attr.aria-label]="'qa.label.inputLoginPsd' | translate"
          [(ngModel)]="password"
        />
      </div>
      <div class="row">
        <button type="button" class="btn plain" (click)="cancel()">{{ 'qa.label.cancel' | translate }}</button>
        <button class="btn">{{ 'qa.label.sure' | translate }}</button>
      </div>
    </form>
  `,
  styles: `
    :host {
      background: var(--vt-raised);
    }
    form {
      display: grid;
      gap: 16px;
      padding: 24px var(--vt-edge);
      text-align: center;
    }
    .row {
      gap: 12px;
    }
    .btn {
      flex: 1;
    }
  `,
})
export class QaPayPasswordPage {
  private readonly common = inject(CommonService);
  protected readonly password = signal('');

  protected cancel(): void {
    void this.common.closeModal();
  }

  protected submit(): void {
    if (this.password()) void this.common.closeModal(this.password());
    else this.common.openErrToast(this.common.getLangByPath('qa.label.inputRightLoginPsd'));
  }
}
