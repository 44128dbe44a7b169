import { Component, computed, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { Group } from '../../../../../../contract/community/group';
import { ChoiceRowComponent } from '../../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { CoinFieldComponent } from '../../../../components/groups/manage/coin-field.component';
import { FeeFieldsComponent } from '../../../../components/groups/manage/fee-fields.component';
import { feePeriods } from '../../../../components/groups/manage/fees';
import type { CircleEditor } from './circle-editor';

/** What the owner of a fee-based circle asks for: prices that stay once they are set, and for a while a lower one. */
@Component({
  selector: 'app-fee-editor',
  imports: [ChoiceRowComponent, CoinFieldComponent, FeeFieldsComponent, FormsModule, IconDirective, TranslatePipe],
  template: `
    <h2 class="heading">{{ 'groupSetting.label.fees' | translate }}</h2>
    <div class="group">
      @if (editChargeAble()) {
        <button
          type="button"
          class="cell"
          [attr.aria-expanded]="showEditCharge()"
          (click)="showEditCharge.set(!showEditCharge())"
        >
          <span class="grow">{{ 'groupSetting.label.modify_charges' | translate }}</span>
          <svg class="i-16 go" [icon]="showEditCharge() ? 'up' : 'down'"></svg>
        </button>
      }
      @if (!editChargeAble() || showEditCharge()) {
        <app-fee-fields class="below" [present]="circle()" [(typed)]="editor().fees" />
      }
    </div>
    <div class="group">
      <button choice="switch" [on]="editor().salesmode()" (click)="editor().salesmode.set(!editor().salesmode())">
        {{ 'groupSetting.label.promotion' | translate }}
      </button>
      @if (editor().salesmode()) {
        <app-coin-field
          [label]="'groupSetting.label.promotion_price' | translate"
          [(price)]="editor().sales_payvalue"
        />
        <label class="cell">
          <span class="grow">{{ 'groupSetting.label.promotion_begin' | translate }}</span>
          <input
            type="datetime-local"
            class="num"
            [ngModel]="editor().btime()"
            (ngModelChange)="editor().btime.set($event)"
          />
        </label>
        <label class="cell">
          <span class="grow">{{ 'groupSetting.label.promotion_end' | translate }}</span>
          <input
            type="datetime-local"
            class="num"
            [ngModel]="editor().etime()"
            (ngModelChange)="editor().etime.set($event)"
          />
        </label>
      }
    </div>
  `,
  styles: `
    .cell {
      --from: 12px;
    }
    .below {
      border-top: var(--vt-hair) solid var(--vt-line);
    }
    input {
      min-width: 0;
      outline: 0;
      color: inherit;
      color-scheme: inherit;
      text-align: right;
    }
  `,
})
export class FeeEditorComponent {
  readonly circle = input.required<Group>();
  readonly editor = input.required<CircleEditor>();
  /** Some period has no price yet. */
  protected readonly editChargeAble = computed(() => feePeriods.some(({ name }) => !Number(this.circle()[name])));
  protected readonly showEditCharge = signal(true);
}
