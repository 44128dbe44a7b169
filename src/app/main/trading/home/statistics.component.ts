import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AccountGrade } from '../../../../../contract/trade/account';
import { BalanceChartComponent, GainChartComponent, OpenTimeChartComponent } from './account-charts';
import { KindChartComponent } from './kind-chart.component';
import { TradeProfitChartComponent } from './profit-chart.component';

type Detail = keyof AccountGrade['details'];

/** Figures that rise and fall; the others only count. */
const movers: readonly Detail[] = [
  'total_profit',
  'total_true_profit',
  'total_lost',
  'profit_average',
  'expected_profit',
];

const keyFigures: readonly [label: string, name: Detail][] = [
  ['number_of_transactions', 'total_orders'],
  ['total_revenue', 'total_profit'],
  ['averageProfit', 'profit_average'],
  ['win_rate', 'profit_percent'],
  ['netProfit', 'total_true_profit'],
  ['profit_coefficient', 'profit_factor'],
];
const allFigures: readonly [label: string, name: Detail][] = [
  ['always_singular', 'total_orders'],
  ['total_profit', 'total_profit'],
  ['total_net_worth', 'total_true_profit'],
  ['total_loss', 'total_lost'],
  ['averageProfit', 'profit_average'],
  ['more_singular', 'buy_count'],
  ['empty_singular', 'sell_count'],
  ['profit_coefficient', 'profit_factor'],
  ['expected_profit', 'expected_profit'],
  ['net_interest_rate', 'profit_percent'],
];

/** What an account has come to, in figures and charts. */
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
  protected readonly longShare = computed(() => {
    const { buy_count, total_orders } = this.grade().details;
    return (Number(buy_count) / (Number(total_orders) || 1)) * 100;
  });

  protected isUp(name: Detail): boolean {
    return movers.includes(name) && Number(this.grade().details[name]) > 0;
  }

  protected isDown(name: Detail): boolean {
    return movers.includes(name) && Number(this.grade().details[name]) < 0;
  }
}
