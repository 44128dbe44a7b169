import { Component, inject, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';

/** The number that was read from a card, to be compared with it. Closes with `{ cardNum }`, as it was typed. */
@Component({
  selector: 'app-edit-bankcard-num',
  imports: [FormsModule, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'wallet.text.confirmBankNum' | translate" />
    <form class="form" (ngSubmit)="confirm()">
      <p class="small ink-050">{{ 'wallet.text.clickEditNum' | translate }}</p>
      <label class="input">
        <input
          class="grow num"
          name="number"
          inputmode="numeric"
          autocomplete="off"
          [attr.aria-label]="'wallet.text.cardNum' | translate"
          [(ngModel)]="number"
        />
      </label>
    </form>
    <div class="foot">
      <button type="button" class="btn wide" (click)="confirm()">{{ 'wallet.text.doubleConfirm' | translate }}</button>
    </div>
  `,
  styleUrl: '../sheet-form.css',
  styles: `
    input {
      min-width: 0;
      font-size: var(--vt-text-title);
    }
  `,
})
export class EditBankcardNumPage {
  private readonly common = inject(CommonService);
  readonly cardNum = input('');
  protected readonly number = linkedSignal(() => this.cardNum());

  protected confirm(): void {
    void this.common.closeModal({ cardNum: this.number() });
  }
}
