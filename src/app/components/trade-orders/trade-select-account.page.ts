/*
 * Turns a list of trading accounts into the choices of an `app-choice-menu` and closes the popover
 * with the account that was tapped. `kindOf` picks the text key for practice or real money, and
 * the note under each account uses it. Whoever opens the popover passes the accounts and, if one
 * is selected, an object with its `id`.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { TradeAccount } from '../../../../contract/trade/account';
import { CommonService } from '../../service/common.service';
import { ChoiceMenuComponent } from '../common/choice-menu/choice-menu.component';

/** Whether it's for practice or holds money. */
export const kindOf = ({ is_simulate_account }: Pick<TradeAccount, 'is_simulate_account'>): string =>
  is_simulate_account === '1' ? 'ucenter.label.simulateAccount' : 'ucenter.label.realMoney';

/**
 * A small menu of one's trading accounts; it closes with the tapped one.
 *   common.openPopover<TradeAccount>(TradeSelectAccountPage, event, { data: account, accountList })
 */
@Component({
  selector: 'app-trade-select-account',
  imports: [ChoiceMenuComponent],
  template: '<app-choice-menu [choices]="choices()" [current]="current()" (chosen)="common.closePopover($event)" />',
})
export class TradeSelectAccountPage {
  protected readonly common = inject(CommonService);
  readonly data = input<Pick<TradeAccount, 'id'>>();
  readonly accountList = input.required<readonly TradeAccount[]>();

  /**
   * Looked up by `id`, so the result is the very object that one of the choices has as its value,
   * even if `data` is a copy. It is undefined where no account has that `id`.
   */
  protected readonly current = computed(() => this.accountList().find(({ id }) => id === this.data()?.id));
  protected readonly choices = computed(() =>
    this.accountList().map((value) => ({ value, label: value.account, note: this.noteOn(value) })),
  );

  private noteOn(account: TradeAccount): string {
    return `${account.trade_company_code} · ${this.common.getLangByPath(kindOf(account))}`;
  }
}
