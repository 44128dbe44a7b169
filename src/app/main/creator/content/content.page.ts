import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import { shownLanguage } from '../../../utils/shown-language';
import { whenDeleted } from '../parts/deletions';
import { ListTabsComponent } from '../parts/list-tabs.component';
import { type ContentKind, contentKinds, type ShownContent } from './content-kinds';
import { ContentRowComponent } from './content-row.component';

/** All that the reader has published, one list for each kind. */
@Component({
  selector: 'app-creator-content',
  imports: [ContentRowComponent, ListTabsComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-list-tabs
      [title]="'common.pageTitle.contentMangement' | translate"
      [labels]="labels()"
      [lists]="lists"
      [msg]="'creator.text.nothingPublished' | translate"
      [next]="begin()?.label"
      [(selected)]="selected"
      (nextStep)="write()"
    >
      <ng-template [rowOf]="lists[0]!" let-item><app-content-row [item]="item" /></ng-template>
    </app-list-tabs>
  `,
})
export class CreatorContentPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly selected = signal(0);
  protected readonly labels = computed(() => {
    shownLanguage();
    return contentKinds.map(({ label }) => this.common.getLangByPath(label));
  });
  protected readonly begin = computed(() => contentKinds[this.selected()]?.begin);
  protected readonly lists = contentKinds.map((kind) => this.listOf(kind));

  constructor() {
    whenDeleted((content_type, id) =>
      this.lists.forEach((list) => list.remove((item) => item.id === id && item.content_type === content_type)),
    );
  }

  /** Something may have been published above, or read meanwhile. */
  ionViewWillEnter(): void {
    for (const list of this.lists) list.lookAgain();
  }

  protected write(): void {
    const begin = this.begin();
    if (begin) this.common.gotoDetail(begin.path, null, { needlogin: true, fullscreen: true });
  }

  private listOf(kind: ContentKind): PagedList<ShownContent> {
    const query = { pageSize: 20, keyword: '', status: '', btime: '', etime: '', type: kind.type };
    return new PagedList<ShownContent>({
      idOf: ({ id }) => id,
      load: (page) =>
        this.http
          .post('?route=members/my_publish/get', { ...query, page })
          .pipe(only((items) => items.map((item) => ({ ...item, kind })))),
      refreshDelay: 1500,
    });
  }
}
