import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { NewsItemComponent } from '../../../components/news/news-item/news-item.component';
import { HttpService } from '../../../service/http.service';
import { type News, NewsArticles } from '../../../service/news-articles';
import { taking } from '../../../service/shared-records';
import { loadWhenShown } from '../../../service/shown-columns';
import { loadAhead } from '../../../utils/load-ahead';
import { PagedList } from '../../../utils/paged-list';
import type { HomeColumn } from '../../../utils/records';

/** The articles of one column of the news, or of all, as a column of the home tab. */
@Component({
  selector: 'app-news',
  imports: [IonContent, LongListComponent, NewsItemComponent, PullComponent, RowOfDirective],
  template: `
    <ion-content>
      <app-pull (pulled)="list.refresh($event)" />
      @if (!list.isEmpty()) {
        <app-long-list shape="media" [list]="list" [pull]="false">
          <ng-template [rowOf]="list" let-article><app-news-item [data]="article" /></ng-template>
        </app-long-list>
      }
    </ion-content>
  `,
  styles: 'app-long-list { --from: var(--vt-edge); }',
})
export class NewsPage {
  private readonly articles = inject(NewsArticles);
  private readonly http = inject(HttpService);

  readonly pageIndex = input<number>();
  readonly data = input<HomeColumn['params']>(null);

  protected readonly list = new PagedList<News>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http
        .post('?route=news/article/get', { ...this.query(), page })
        .pipe(taking((rows) => rows.map(this.articles.take))),
    refreshDelay: 1500,
  });
  /** A column without articles stays empty. */

  constructor() {
    loadAhead(() => import('./news-detail.page'));
    loadWhenShown(this.pageIndex, this.list);
  }

  private query() {
    const { column = '' } = this.data() || {};
    const all = { cat: '', excellent: '', article_id: '', specialtopic_id: '', word: '', origin: '' };
    return { order_by: 'new', pageSize: 30, keyword: '', column_id: column, ...all };
  }
}
