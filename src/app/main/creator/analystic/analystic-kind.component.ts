import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContentStatItem } from '../../../../../contract/members/content_count';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { AskedTogether } from '../../../utils/asked-together';
import { PagedList } from '../../../utils/paged-list';
import { AnalysticChartComponent } from '../parts/analystic-chart.component';
import { AnalysticDataComponent } from '../parts/analystic-data.component';
import { FiguresHelpComponent } from '../parts/figures-help.component';
import { countedKinds } from './analystic-kinds';
import { SingleAnalysticComponent } from './single-analystic.component';

/** One kind of content: its figures, its curve, and the latest ones with theirs. */
@Component({
  selector: 'app-analystic-kind',
  imports: [
    AnalysticChartComponent,
    AnalysticDataComponent,
    FiguresHelpComponent,
    IconDirective,
    ListStateComponent,
    SingleAnalysticComponent,
    TranslatePipe,
  ],
  template: `
    <app-analystic-data [type]="type()" />
    <app-analystic-chart [type]="type()" />
    <section class="group">
      <h2 class="title">
        <span class="cut">{{ 'creator.analystic.singleArticleContentAnalysis' | translate }}</span>
        <app-figures-help />
        <button type="button" class="side" (click)="goSingleAnalystic()">
          {{ 'creator.analystic.checkAll' | translate }}<svg icon="next" class="i-12"></svg>
        </button>
      </h2>
      @for (item of list.items(); track item.id) {
        <app-single-analystic [data]="item" />
      } @empty {
        <app-list-state shape="media" [rows]="3" [list]="list" />
      }
    </section>
  `,
  styles: `
    .title {
      height: 52px;
      padding: 0 12px;
    }
    .side {
      flex: none;
      gap: 2px;
      min-height: var(--vt-tap);
    }
    app-single-analystic {
      --vt-edge: 12px;
      display: block;
      border-top: var(--vt-hair) solid var(--vt-line);
    }
  `,
})
export class AnalysticKindComponent implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly type = input.required<ContentStatItem['type']>();

  /** The first page alone: the full lists have a page of their own. */
  protected readonly list = new PagedList<ContentStatItem>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=members/content_count/content_list', { type: this.type(), page, pageSize: 10 }),
  });

  constructor() {
    inject(AskedTogether, { optional: true })?.add({ state: this.list.state, load: () => this.list.start() });
  }

  ngOnInit(): void {
    this.list.start();
  }

  protected goSingleAnalystic(): void {
    const index = String(countedKinds.findIndex(({ type }) => type === this.type()));
    const name = this.common.getLangByPath('common.pageTitle.singleArticleAnalysis');
    this.common.gotoDetail('creator/analystic/analystic-single', { index }, { name });
  }
}
