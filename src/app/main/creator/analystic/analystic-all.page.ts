import { Component, inject } from '@angular/core';
import type { ContentDailyRow } from '../../../../../contract/members/content_count';
import { HttpService } from '../../../service/http.service';
import { RangedFigures } from '../../../utils/ranged-figures';
import { AnalysticChartComponent } from '../parts/analystic-chart.component';
import { AnalysticDataComponent } from '../parts/analystic-data.component';
import { type DaysColumn, DaysTableComponent } from '../parts/days-table.component';

/** All that the reader has published together, and what each day brought. */
@Component({
  selector: 'app-analystic-all',
  imports: [AnalysticChartComponent, AnalysticDataComponent, DaysTableComponent],
  template: `
    <app-analystic-data />
    <app-analystic-chart />
    <app-days-table [figures]="days" [columns]="columns" />
  `,
})
export class AnalysticAllPage {
  private readonly http = inject(HttpService);
  protected readonly days = new RangedFigures((time_type) =>
    this.http.post('?route=members/content_count/content_count_list', { page: 1, pageSize: 200, time_type }),
  );
  protected readonly columns: readonly DaysColumn<ContentDailyRow>[] = [
    { name: 'total_readnum', label: 'creator.analystic.numberOfReads' },
    { name: 'total_likenum', label: 'creator.analystic.likes' },
    { name: 'total_replynum', label: 'creator.analystic.comments' },
    { name: 'total_sharenum', label: 'creator.analystic.shares' },
  ];
}
