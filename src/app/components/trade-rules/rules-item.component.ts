/*
 * Shows one rule row and reports what its reader changes, without ever changing the row itself.
 * Controls for options, range, text and products all end in `change`, which emits a `RuleChange`
 * for `changedRule`; another operator goes out by `operated`. The parent has to pass the new row
 * back in through `data`, from which label, position and percentage are then computed again.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FollowCategoryOption } from '../../../../contract/trade/follow_category';
import type { FollowOperator } from '../../../../contract/trade/follow_order';
import { CommonService } from '../../service/common.service';
import type { DialogAnswer } from '../../service/common-dialogs';
import { ChoicePopoverPage } from '../common/choice-menu/choice-popover.page';
import { IconDirective } from '../common/icon/icon.directive';
import { type FollowRuleRow, operatorLabels, positionOf, type RuleChange, valueAt } from './subscription';
import { TradeRulesItemOperationPage } from './trade-rules-item-operation.page';

/** One rule of a subscription: what it is about, how it compares, and with what. */
@Component({
  selector: 'app-rules-item',
  imports: [IconDirective, TranslatePipe],
  templateUrl: './rules-item.component.html',
  styleUrl: './rules-item.component.css',
})
export class RulesItemComponent {
  private readonly common = inject(CommonService);
  readonly data = input.required<FollowRuleRow>();
  readonly dataCallback = output<RuleChange>();
  /** Another way to compare. */
  readonly operated = output<FollowOperator>();

  protected readonly operatorLabel = computed(() => operatorLabels[this.data().operate]);
  protected readonly position = computed(() => positionOf(this.data().value));
  /** How far the range's handle has gone, in percent. */
  protected readonly done = computed(() => {
    // Rules without a range fall back to 0 and 1, so the division still has a divisor of 1. With
    // ends 1 and 1000, the value "1.5" is at position 150, and (150 - 1) / 999 gives about 14.9
    // percent.
    const { min = 0, max = 1 } = this.data().scp ?? {};
    return ((this.position() - min) / (max - min)) * 100;
  });
  protected readonly valueAt = valueAt;

  protected async onOperations(event: Event): Promise<void> {
    const { data }: DialogAnswer<FollowOperator> = await this.common.openPopover(TradeRulesItemOperationPage, event, {
      data: this.data(),
    });
    // A menu closed without a choice brings no data, and the operator stays. A `RuleChange` can
    // only carry a value, hence the output of its own.
    if (data) this.operated.emit(data);
  }

  /**
   * The `id` becomes the rule's value and the name its `showVal`.
   */
  protected radioOnClick({ id, option_name }: FollowCategoryOption): void {
    this.change(id, option_name);
  }

  protected rangeChange(event: Event): void {
    // The handle counts in hundredths: position 150 is sent as "1.5".
    this.change(valueAt((event.target as HTMLInputElement).valueAsNumber));
  }

  /** The handle goes over too many values for a finger to meet one of them. */
  protected step(by: number): void {
    // Adds in whole hundredths, which keeps fractions from drifting: from "0.29", a step of 1 goes
    // from 29 to 30 and sends "0.3".
    this.change(valueAt(this.position() + by));
  }

  protected inputOnChange(event: Event): void {
    this.change((event.target as HTMLInputElement).value);
  }

  protected async selectOnChange(event: Event): Promise<void> {
    // For products `value` is a JSON list such as `["XAUUSD"]`, while `showVal` is the bare code.
    // Only the latter can equal the value of a choice.
    const { showVal, symbols } = this.data();
    const choices = symbols.map(({ code, name }) => ({ value: code, label: name }));
    const { data }: DialogAnswer<string> = await this.common.openPopover(ChoicePopoverPage, event, {
      choices,
      current: showVal,
    });
    if (data) this.change(data);
  }

  private change(val: string, option_name?: string): void {
    // Without a name the member is left out, and `changedRule` then empties `showVal`, so that no
    // words of an earlier option remain. For products it puts the code there instead.
    this.dataCallback.emit({ code: this.data().code, type: 'value', val, ...(option_name && { option_name }) });
  }
}
