/*
 * Prepares an account's grade for display, as two lists of figures and the share of its buy
 * orders. The lists hold pairs of a translation key and a field name, and the values are to be
 * looked up in the `details` of the grade. The grade is handed in from outside and not requested
 * here, whereas the charts it imports load their own figures by the account's id.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AccountGrade } from '../../../../../contract/trade/account';
import { BalanceChartComponent, GainChartComponent, OpenTimeChartComponent } from './account-charts';
import { KindChartComponent } from './kind-chart.component';
import { TradeProfitChartComponent } from './profit-chart.component';

/**
 * Ties the lists below to the fields of `details`, so a misspelt name does not compile.
 */
type Detail = keyof AccountGrade['details'];

/**
 * The same field can have another label in the longer list: `total_true_profit` is `netProfit`
 * here and `total_net_worth` there.
 */
const keyFigures: readonly [label: string, name: Detail][] = [
  ['ucenter.label.number_of_transactions', 'total_orders'],
  ['ucenter.label.total_revenue', 'total_profit'],
  ['ucenter.label.averageProfit', 'profit_average'],
  ['ucenter.label.win_rate', 'profit_percent'],
  ['ucenter.label.netProfit', 'total_true_profit'],
  ['ucenter.label.profit_coefficient', 'profit_factor'],
];
const allFigures: readonly [label: string, name: Detail][] = [
  ['ucenter.label.always_singular', 'total_orders'],
  ['ucenter.label.total_profit', 'total_profit'],
  ['ucenter.label.total_net_worth', 'total_true_profit'],
  ['ucenter.label.total_loss', 'total_lost'],
  ['ucenter.label.averageProfit', 'profit_average'],
  ['ucenter.label.more_singular', 'buy_count'],
  ['ucenter.label.empty_singular', 'sell_count'],
  ['ucenter.label.profit_coefficient', 'profit_factor'],
  ['ucenter.label.expected_profit', 'expected_profit'],
  ['ucenter.label.net_interest_rate', 'profit_percent'],
];

/** What an account has come to, in figures and charts. The charts have colours of their own for gains and losses. */
@Component({
  selector: 'app-trade-statistics',
  imports: [
    BalanceChartComponent,
    GainChartComponent,
    KindChartComponent,
    OpenTimeChartComponent,
    TradeProfitChartComponent,
    TranslatePipe,
  ],
  templateUrl: './statistics.component.html',
  styleUrl: './statistics.component.css',
})
export class StatisticsComponent {
  /** Of the account. */
  readonly id = input.required<string>();
  readonly grade = input.required<AccountGrade>();

  protected readonly keyFigures = keyFigures;
  protected readonly allFigures = allFigures;
  /**
   * A percentage, worked out again with each new grade.
   */
  protected readonly longShare = computed(() => {
    const { buy_count, total_orders } = this.grade().details;
    // 30 buy orders out of 120 give 25. With no orders the divisor becomes 1, so the share is 0
    // and not NaN.
    return (Number(buy_count) / (Number(total_orders) || 1)) * 100;
  });
}
