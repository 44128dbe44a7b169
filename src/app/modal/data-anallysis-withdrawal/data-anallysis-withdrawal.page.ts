import { Component, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import type { GroupWithdrawalData } from '../../components/groups/manage/withdrawal';
import { PayBarComponent } from '../../components/paying/pay-bar.component';
import { Paying } from '../../components/paying/paying';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { HttpService } from '../../service/http.service';

/** Moves the income of a circle to its owner's wallet. Closes with `{ data }`, its input, once that is done. */
@Component({
  selector: 'app-data-anallysis-withdrawal',
  imports: [FormsModule, GroupedPipe, IconDirective, PageBarComponent, PayBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'groupSetting.title.transfer_wallet' | translate" />
    <div class="form">
      <p class="small ink-050 num">
        {{ 'groupSetting.label.transferable_amount' | translate }}{{ 'common.label.colon' | translate
        }}{{ data().groupdate.cash_out_gold | grouped }}
        {{ 'groupSetting.label.species' | translate }}
      </p>
      <label class="payout">
        <svg icon="coin"></svg>
        <input
          type="text"
          inputmode="numeric"
          maxlength="8"
          [placeholder]="'groupSetting.label.enter_the_amount' | translate"
          [attr.aria-label]="'groupSetting.label.enter_the_amount' | translate"
          [disabled]="paying.isFixed()"
          [ngModel]="payvalue()"
          (ngModelChange)="payvalue.set($event)"
        />
        <button type="button" class="btn text" [disabled]="paying.isFixed()" (click)="all()">
          {{ 'groupSetting.label.all' | translate }}
        </button>
      </label>
    </div>
    <app-pay-bar isBare [paying]="paying" [isDisabled]="!payvalue()" (pay)="onConfirm()">
      {{ 'groupSetting.label.confirm_transfer' | translate }}
    </app-pay-bar>
  `,
  styles: `
    :host {
      background: var(--vt-card);
    }
    .form {
      padding: 0 var(--vt-edge) 16px;
    }
    input {
      flex: 1;
      min-width: 0;
      outline: 0;
    }
    input::placeholder {
      font-size: var(--vt-text-body);
      font-weight: var(--vt-weight);
    }
  `,
})
export class DataAnallysisWithdrawalPage {
  private readonly http = inject(HttpService);
  readonly data = input.required<GroupWithdrawalData>();

  protected readonly paying = new Paying();
  protected readonly payvalue = signal('');

  protected all(): void {
    this.payvalue.set(this.data().groupdate.cash_out_gold);
  }

  protected async onConfirm(): Promise<void> {
    const order = { group_id: this.data().group_id, gold_num: this.payvalue().trim() };
    const answer = await this.paying.pay({
      what: `income ${order.group_id}`,
      send: (request_id) => this.http.post('?route=community/group/tixian_group', { ...order, request_id }),
      done: 'groupSetting.label.transferred',
    });
    if (answer) this.paying.close({ data: this.data() });
  }
}
