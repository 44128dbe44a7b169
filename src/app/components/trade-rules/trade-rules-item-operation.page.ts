import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FollowOperator } from '../../../../contract/trade/follow_order';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';
import { type FollowRuleRow, operatorLabels } from './subscription';

/** A small menu of the ways in which a rule can compare; it closes with the tapped one. */
@Component({
  selector: 'app-trade-rules-item-operation',
  imports: [IconDirective, TranslatePipe],
  template: `
    <div role="radiogroup" [attr.aria-label]="'ucenter.label.operator' | translate">
      @for (operation of data().operations; track operation) {
        @if (labels[operation]; as label) {
          @let isCurrent = operation === data().operate;
          <button type="button" class="cell" role="radio" [attr.aria-checked]="isCurrent" (click)="choose(operation)">
            <span class="grow" [class.accent]="isCurrent">{{ label | translate }}</span>
            <i class="tick" [class.on]="isCurrent"><svg icon="check" class="i-12"></svg></i>
          </button>
        }
      }
    </div>
  `,
  styles: '.cell { --from: 12px; }',
})
export class TradeRulesItemOperationPage {
  private readonly common = inject(CommonService);
  readonly data = input.required<Pick<FollowRuleRow, 'operations' | 'operate'>>();
  protected readonly labels: Partial<Record<string, string>> = operatorLabels;

  protected choose(operation: FollowOperator): void {
    void this.common.closePopover(operation);
  }
}
