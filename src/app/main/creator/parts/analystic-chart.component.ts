import { Component, computed, inject, input } from '@angular/core';
import type { ContentKind, ContentTrendEntry } from '../../../../../contract/members/content_count';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { RangedFigures } from '../../../utils/ranged-figures';
import { shownLanguage } from '../../../utils/shown-language';
import { RangedTrendComponent } from './ranged-trend.component';

/** By the server's names. */
const series: readonly { name: ContentTrendEntry['cn_name']; label: string }[] = [
  { name: '阅读数', label: 'creator.analystic.amountReading' },
  { name: '点赞数', label: 'creator.analystic.amountLikes' },
  { name: '评论数', label: 'creator.analystic.amountComments' },
  { name: '分享数', label: 'creator.analystic.amountShares' },
];

/** How the reader's content was received on each of the last days; with an `id` one piece of it. */
@Component({
  selector: 'app-analystic-chart',
  imports: [RangedTrendComponent],
  template: '<app-ranged-trend isSmooth [figures]="figures" [labels]="days()" [lines]="lines()" />',
})
export class AnalysticChartComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly type = input<ContentKind>('');
  readonly id = input('');

  protected readonly figures = new RangedFigures((time_type) => {
    const id = this.id();
    const query = { time_type, type: this.type(), ...(id && { id }) };
    return this.http.post('?route=members/content_count/trend_chart_data', query);
  });
  protected readonly days = computed(() => Object.keys(this.figures.data() ?? {}));
  protected readonly lines = computed(() => {
    shownLanguage();
    const days = Object.values(this.figures.data() ?? {});
    return series.map(({ name, label }, index) => ({
      label: this.common.getLangByPath(label),
      colour: `--vt-series-${index + 1}`,
      values: days.flatMap((entries) => entries.filter(({ cn_name }) => cn_name === name).map(({ count }) => count)),
    }));
  });
}
