import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CoverPageComponent } from '../../../components/cover-page/cover-page.component';
import { TabListsDirective } from '../../../components/cover-page/tab-lists.directive';
import { RollingComponent } from '../../../components/home/rolling/rolling.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { TopicRowComponent } from '../../../components/topics/topic-row.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { type News, NewsArticles } from '../../../service/news-articles';
import { taking } from '../../../service/shared-records';
import { PagedList } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';

const isOfTheWeb = (url: string) => /^https?:\/\//i.test(url);

/** One theme: what it is about, what people say of it, where to read on, and its latest articles. */
@Component({
  selector: 'app-special-topic-detail',
  imports: [
    CountedPipe,
    CoverPageComponent,
    IconDirective,
    LongListComponent,
    MyDateTimePipe,
    RollingComponent,
    RowOfDirective,
    TabListsDirective,
    TopicRowComponent,
    TranslatePipe,
  ],
  templateUrl: './special-topic-detail.page.html',
  styleUrl: './special-topic-detail.page.css',
})
export class SpecialTopicDetailPage {
  private readonly articles = inject(NewsArticles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  private readonly specialTopicId = String(inject(ActivatedRoute).snapshot.queryParams['id'] ?? '');
  private readonly topics = new SingleRecord(() => {
    const query = { order_by: 'new', page: 1, pageSize: 1, specialtopic_id: this.specialTopicId };
    return this.http.post('?route=news/specialtopic/get', query);
  });
  protected readonly specialTopicData = computed(() => this.topics.record()?.[0]);
  protected readonly hotWords = computed(() => this.specialTopicData()?.topics ?? []);
  protected readonly links = computed(() =>
    (this.specialTopicData()?.outlinks ?? []).filter(({ url }) => isOfTheWeb(url)),
  );
  /** Who comes back finds the first hot word again. */
  protected readonly slideReload = signal(true);

  /** The first thirty; there are no further pages here. */
  protected readonly list = new PagedList<News>({
    idOf: ({ id }) => id,
    load: (page) => {
      if (page > 1) return of({ errcode: '0', msg: '', data: [] });
      const query = { page, pageSize: 30, specialtopic_id: this.specialTopicId, order_by: 'new' };
      return this.http.post('?route=news/article/get', query).pipe(taking((rows) => rows.map(this.articles.take)));
    },
    refreshDelay: 1500,
  });

  constructor() {
    this.topics.load();
  }

  ionViewWillEnter(): void {
    this.slideReload.set(true);
  }

  ionViewDidLeave(): void {
    this.slideReload.set(false);
  }

  protected goTopicDetail({ title }: { title: string }): void {
    const name = encodeURIComponent(title);
    this.common.gotoDetail('topic-detail', { name }, { needlogin: false, fullscreen: true });
  }

  protected toDetail(article: News): void {
    this.articles.gotoDetail(article, this.common.getLangByPath('common.pageTitle.columnDetail'));
  }
}
