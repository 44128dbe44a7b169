import { Component, input } from '@angular/core';
import { YearlyChartComponent } from './yearly-chart.component';

/** The balance of an account, day by day. */
@Component({
  selector: 'app-balance-chart',
  imports: [YearlyChartComponent],
  template: '<app-yearly-chart of="growth" [id]="id()" />',
})
export class BalanceChartComponent {
  readonly id = input.required<string>();
}

/** What each month has brought. */
@Component({
  selector: 'app-gain-chart',
  imports: [YearlyChartComponent],
  template: '<app-yearly-chart of="monthly_performance" [id]="id()" />',
})
export class GainChartComponent {
  readonly id = input.required<string>();
}

/** In which hours the account opens its orders. */
@Component({
  selector: 'app-open-time-chart',
  imports: [YearlyChartComponent],
  template: '<app-yearly-chart of="open_time" [id]="id()" />',
})
export class OpenTimeChartComponent {
  readonly id = input.required<string>();
}
