import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContentStatItem } from '../../../../../contract/members/content_count';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';
import { shownLanguage } from '../../../utils/shown-language';
import { ListTabsComponent } from '../parts/list-tabs.component';
import { countedKinds, dropsDeleted } from './analystic-kinds';
import { SingleAnalysticComponent } from './single-analystic.component';

/** All content with its figures, one list for each kind. */
@Component({
  selector: 'app-analystic-single',
  imports: [ListTabsComponent, RowOfDirective, SingleAnalysticComponent, TranslatePipe],
  template: `
    <app-list-tabs
      [title]="'creator.analystic.singleArticleContentAnalysis' | translate"
      [labels]="labels()"
      [lists]="lists"
      [(selected)]="menuIndex"
    >
      <ng-template [rowOf]="lists[0]!" let-item><app-single-analystic [data]="item" /></ng-template>
    </app-list-tabs>
  `,
})
export class AnalysticSinglePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  /** The tab that is open first. */
  readonly index = input('0');
  protected readonly menuIndex = linkedSignal(() => (countedKinds[Number(this.index())] ? Number(this.index()) : 0));
  protected readonly labels = computed(() => {
    shownLanguage();
    return countedKinds.map(({ label }) => this.common.getLangByPath(label));
  });
  protected readonly lists = countedKinds.map(
    ({ type }) =>
      new PagedList<ContentStatItem>({
        idOf: ({ id }) => id,
        load: (page) => this.http.post('?route=members/content_count/content_list', { type, page, pageSize: 20 }),
        refreshDelay: 1500,
      }),
  );

  constructor() {
    dropsDeleted(this.lists);
  }
}
