import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { listening } from '../../../utils/listening';
import { PagedList } from '../../../utils/paged-list';
import { shownLanguage } from '../../../utils/shown-language';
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
      [(selected)]="selected"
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
  protected readonly lists = contentKinds.map((kind) => this.listOf(kind));

  constructor() {
    const [listen, events] = [listening(), inject(EventService)];
    const remove = (deletion: ContentKind['deletion'], gone?: string) =>
      contentKinds.forEach((kind, index) => {
        if (kind.deletion === deletion) this.lists[index]?.remove(({ id }) => id === gone);
      });
    listen(events.getDeleteArticle(), ({ code, aid }) => code === '0' && remove('deleteArticle', aid));
    listen(events.getDeleteQuestion(), ({ code, id }) => code === '0' && remove('deleteQuestion', id));
    // A question that is cancelled on its own page says so there.
    listen(
      events.getQaEvent(),
      ({ code, type, aid }) => code === '0' && type === 'question-del' && remove('deleteQuestion', aid),
    );
    listen(events.getDeleteAnswer(), ({ code, id }) => code === '0' && remove('deleteAnswer', id));
    listen(events.getDeleteCourse(), ({ code, id }) => code === '0' && remove('deleteCourse', id));
  }

  private listOf(kind: ContentKind): PagedList<ShownContent> {
    const query = { pageSize: 20, keyword: '', status: '', btime: '', etime: '', type: kind.type };
    return new PagedList<ShownContent>({
      idOf: ({ id }) => id,
      load: (page) =>
        this.http
          .post('?route=members/my_publish/get', { ...query, page })
          .pipe(map((answer) => ({ ...answer, data: answer.data?.map((item) => ({ ...item, kind })) ?? null }))),
      refreshDelay: 1500,
    });
  }
}
