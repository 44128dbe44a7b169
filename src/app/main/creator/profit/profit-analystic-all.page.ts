import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HttpService } from '../../../service/http.service';
import { RangedFigures } from '../../../utils/ranged-figures';
import { DaysTableComponent } from '../parts/days-table.component';
import { ProfitChartComponent } from './profit-chart.component';
import { ProfitDataComponent } from './profit-data.component';
import { profitColumns } from './profit-types';

/** What all content has earned together. */
@Component({
  selector: 'app-profit-analystic-all',
  imports: [DaysTableComponent, ProfitChartComponent, ProfitDataComponent, TranslatePipe],
  template: `
    <app-profit-data profitType="all" />
    <app-profit-chart type="all" />
    <app-days-table [unit]="'creator.analystic.unitGoldCoins' | translate" [figures]="days" [columns]="columns" />
  `,
})
export class ProfitAnalysticAllPage {
  private readonly http = inject(HttpService);
  protected readonly columns = profitColumns;
  protected readonly days = new RangedFigures((time_type) =>
    this.http.post('?route=members/profit_count/profit_count_list', { page: 1, pageSize: 200, time_type }),
  );
}
