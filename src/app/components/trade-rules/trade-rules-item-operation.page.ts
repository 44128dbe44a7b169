/*
 * Offers the operators of a rule, with their translated labels, in an `app-choice-menu`, and
 * closes the popover with the chosen one. `RulesItemComponent` opens it with its whole row, of
 * which only `operations` and `operate` are read here.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { ChoiceMenuComponent } from '../common/choice-menu/choice-menu.component';
import { type FollowRuleRow, operatorLabels } from './subscription';

/** A small menu of the ways in which a rule can compare; it closes with the tapped one. */
@Component({
  selector: 'app-trade-rules-item-operation',
  imports: [ChoiceMenuComponent, TranslatePipe],
  template: `
    <app-choice-menu
      [label]="'ucenter.label.operator' | translate"
      [choices]="choices()"
      [current]="data().operate"
      (chosen)="common.closePopover($event)"
    />
  `,
})
export class TradeRulesItemOperationPage {
  protected readonly common = inject(CommonService);
  readonly data = input.required<Pick<FollowRuleRow, 'operations' | 'operate'>>();
  /**
   * The operators were parsed from the server's text without a check of their names. One that has
   * no label is dropped here: of `["gt","xx"]` only "gt" is offered.
   */
  protected readonly choices = computed(() =>
    this.data()
      .operations.filter((operation) => operation in operatorLabels)
      .map((value) => ({ value, label: this.common.getLangByPath(operatorLabels[value]) })),
  );
}
