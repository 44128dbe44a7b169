import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { RangedFigures } from '../../../utils/ranged-figures';
import { DaysTableComponent } from '../parts/days-table.component';
import { FiguresHelpComponent } from '../parts/figures-help.component';
import { ProfitChartComponent } from './profit-chart.component';
import { ProfitDataComponent } from './profit-data.component';
import { earningsOf } from './profit-lists';
import { ProfitSingleComponent } from './profit-single.component';
import { profitColumns, type ProfitType, profitTypes } from './profit-types';

/** What each kind of content has earned. Every kind keeps its own rows: none ever stand under another one's heading. */
@Component({
  selector: 'app-profit-analystic-content',
  imports: [
    DaysTableComponent,
    FiguresHelpComponent,
    IconDirective,
    ListStateComponent,
    ProfitChartComponent,
    ProfitDataComponent,
    ProfitSingleComponent,
    TranslatePipe,
  ],
  templateUrl: './profit-analystic-content.page.html',
  styleUrl: './profit-analystic-content.page.css',
})
export class ProfitAnalysticContentPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly types = profitTypes;
  protected readonly columns = profitColumns;
  protected readonly selected = signal(0);
  protected readonly type = computed(() => profitTypes[this.selected()]?.profitType ?? 'all');
  protected readonly days = new RangedFigures((time_type) =>
    this.http.post('?route=members/profit_count/profit_count_list', { page: 1, pageSize: 200, time_type }),
  );
  private readonly lists = profitTypes.map(({ profitType }) => earningsOf(profitType));
  protected readonly list = computed(() => this.lists[this.selected()]);

  /** Asks anew with every tap, also for the kind that is shown. */
  protected select(index: number): void {
    this.selected.set(index);
    if (index) this.lists[index]?.start();
    else this.days.load();
  }

  protected checkAll(): void {
    const { label, profitType, listType } = profitTypes[this.selected()] ?? profitTypes[0]!;
    const row: ProfitType = { label: this.common.getLangByPath(label), profitType, listType };
    const name = this.common.getLangByPath('common.pageTitle.singleArticleAnalysis');
    const type = encodeURIComponent(JSON.stringify(row));
    this.common.gotoDetail('creator/profit-analystic/profit-analystic-single', { type }, { name });
  }
}
