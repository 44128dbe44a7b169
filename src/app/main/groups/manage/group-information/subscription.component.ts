import { Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupFeeSettings } from '../../../../../../contract/community/group';
import { ChoiceRowComponent } from '../../../../components/common/choice-row/choice-row.component';
import { DateFormatPipe } from '../../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../../pipes/grouped.pipe';

const kinds: Record<string, string> = {
  '1': 'groupSetting.label.permanent',
  '2': 'groupSetting.label.monthly',
  '3': 'groupSetting.label.quarter',
  '4': 'groupSetting.label.year',
};

/** What a member has paid, for how long, and whether it goes on by itself. */
@Component({
  selector: 'app-subscription',
  imports: [ChoiceRowComponent, DateFormatPipe, GroupedPipe, TranslatePipe],
  template: `
    <h2 class="heading">{{ 'groupSetting.label.my_subscription' | translate }}</h2>
    <div class="group">
      <div class="cell">
        <span class="grow">{{ 'groupSetting.label.participationFee' | translate }}</span>
        <span class="value num">
          {{ settings().pay_value || permanent() | grouped }} {{ 'groupSetting.label.species' | translate }}
        </span>
      </div>
      <div class="cell two">
        <span class="grow">{{ 'groupSetting.label.validity_type' | translate }}</span>
        <span class="value num">
          {{ 'groupSetting.label.according' | translate }}{{ kind() | translate
          }}{{ 'groupSetting.label.pay' | translate }}
          @if (hasEnd()) {
            <small>{{ 'groupSetting.label.until' | translate }} {{ settings().endtime | dateFormat }}</small>
          }
        </span>
      </div>
      @if (hasEnd()) {
        <button choice="switch" [on]="renew()" (click)="renew.set(!renew())">
          {{ 'groupSetting.label.auto_pay' | translate }}
          <small>{{ (renew() ? 'payment.group.label.renew_on' : 'payment.group.label.renew_off') | translate }}</small>
        </button>
      }
    </div>
  `,
  styles: `
    .cell {
      --from: 12px;
    }
    .value {
      text-align: right;
    }
  `,
})
export class SubscriptionComponent {
  readonly settings = input.required<GroupFeeSettings>();
  /** Of the circle, where it isn't known what was paid. */
  readonly permanent = input('');
  readonly renew = model(false);
  protected readonly kind = computed(() => kinds[this.settings().subscription_type] ?? '');
  protected readonly hasEnd = computed(() => Number(this.settings().endtime) > 0);
}
