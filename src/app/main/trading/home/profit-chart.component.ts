/*
 * Charts an account's daily profit and loss as stacked bars over 7, 30 or 60 days. The selected
 * period and the account go into the request, and Figures loads again when one of them changes.
 * The rows then give three lists of equal length: full dates, short labels that may be blank, and
 * the values of the two bars.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AccountProfitStat } from '../../../../../contract/trade/account_analysis';
import { TrendComponent } from '../../../components/charts/trend.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Figures } from './figures';
import { lastDays, shortDay } from './periods';
import { only } from '../../../utils/only';

/**
 * In the same order as the `ranges` in the template, because only the position of the choice comes
 * back. Change both together.
 */
const periods = [7, 30, 60];
/** With more of them there is no room for their dates. */
const mostDates = 8;

/** What each day has brought an account, and below that what it has cost. */
@Component({
  selector: 'app-profit-chart',
  imports: [TranslatePipe, TrendComponent],
  template: `
    <app-trend
      kind="bar"
      isStacked
      [title]="'ucenter.label.income_statistics' | translate"
      [ranges]="[
        'ucenter.label.past7d' | translate,
        'ucenter.label.past30d' | translate,
        'ucenter.label.past60d' | translate,
      ]"
      [(selected)]="period"
      [labels]="labels()"
      [dates]="dates()"
      [lines]="lines()"
      [state]="figures.state()"
      [msg]="'ucenter.label.chartEmpty' | translate"
      (retry)="figures.retry()"
    />
  `,
})
export class TradeProfitChartComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly id = input.required<string>();
  protected readonly period = signal(1);
  protected readonly figures = new Figures<AccountProfitStat>(() => {
    // The selection counts from 1: 2 reads periods[1], which is 30 days. A position outside the
    // list falls back to 7. The dates are worked out for each request, so the range ends on the
    // day it is sent.
    const query = { account_id: this.id(), time_type: 'day', ...lastDays(periods[this.period() - 1] ?? 7) };
    return this.http.post('?route=trade/account_analysis/profit_and_loss', query).pipe(only(({ list }) => list));
  });
  /**
   * Cuts off a time of day: "2026-03-05 00:00:00" becomes "2026-03-05".
   */
  protected readonly dates = computed(() =>
    this.figures.rows().map(({ time_value }) => time_value.split(' ')[0] ?? ''),
  );
  /**
   * Up to eight dates, every second one is labelled: eight give labels at 0, 2, 4 and 6. Nine or
   * more give none. Blanks stay in the list so that the labels keep their places beside the
   * values.
   */
  protected readonly labels = computed(() =>
    this.dates().map((date, index) => (this.dates().length > mostDates || index % 2 ? '' : shortDay(date))),
  );
  protected readonly lines = computed(() => {
    const rows = this.figures.rows();
    const name = (key: string) => this.common.getLangByPath(key);
    // The loss is negated, so a loss of 12 becomes -12 and its bar goes the other way from the
    // profit.
    return [
      { label: name('ucenter.label.profit'), colour: '--vt-bar-win', values: rows.map(({ profit }) => profit) },
      { label: name('ucenter.label.loss'), colour: '--vt-bar-loss', values: rows.map(({ loss }) => -loss) },
    ];
  });
}
