import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { Topic } from '../../../../../contract/community/topic';
import type { NewsArticle } from '../../../../../contract/news/article';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { RecommendUserComponent } from '../../../components/home/recommend-user/recommend-user.component';
import { recommendedPeople } from '../../../components/home/recommend-user/recommended-people';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { postList } from '../../../service/posts/post-list';
import { listening } from '../../../utils/listening';
import { PagedList } from '../../../utils/paged-list';
import type { HotWord } from '../../../utils/records';
import { storage } from '../../../utils/storage';
import { SectionComponent } from '../results/section.component';

const hotPostParam = { pageSize: '5', sort: 'hot', type: 2 };
const hotTopicParam = { order_by: 'hot', title: '', keyword: '', page: 1, pageSize: 6 };
const hotInfoParam = { page: 1, pageSize: '3', order_by: 'hot' };
const idOf = ({ id }: { id: string }) => id;

/** What the search begins with: recent and popular words, and what many people read. */
@Component({
  selector: 'app-init-page',
  imports: [IconDirective, IonContent, ListStateComponent, RecommendUserComponent, SectionComponent, TranslatePipe],
  templateUrl: './init-page.page.html',
  styleUrl: './init-page.page.css',
})
export class SearchInitPage {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);

  /** None when the page is opened by its own address: the router then gives `undefined`. */
  readonly hotWords = input([], { transform: (words?: readonly HotWord[]) => words ?? [] });
  protected readonly searchHistory = signal(storage.read('search_history'));
  protected readonly recommended = recommendedPeople();

  protected readonly postListHot = postList(() => hotPostParam);
  protected readonly hotTopic = new PagedList<Topic>({
    idOf,
    load: () => this.http.post('?route=community/topic/get', hotTopicParam),
  });
  protected readonly hotInfo = new PagedList<NewsArticle>({
    idOf,
    load: () => this.http.post('?route=news/article/get', hotInfoParam),
  });
  private readonly lists = [this.postListHot, this.hotTopic, this.hotInfo];
  /** One that is missing leaves its place to the others; without any there must be a way on. */
  protected readonly isFailed = computed(() => this.lists.every((list) => list.state() === 'failed'));

  private searchStatus = { isBlur: false, index: 0, unsub: false };

  constructor() {
    this.getList();
    // Results write the history, so it is read again when the box has been emptied.
    listening()(this.eventService.getSearchInput(), ({ input: word }) => {
      if (!word) this.searchHistory.set(storage.read('search_history'));
    });
  }

  protected setSearchInput(word: string): void {
    this.eventService.setSearchInput({ index: 0, input: word, mode: 'cache' });
  }

  protected clearSearchHistory(): void {
    storage.remove('search_history');
    this.searchHistory.set([]);
  }

  protected goCommunityDetail(id: string): void {
    this.common.gotoDetail(`community/detail/${id}`, null, { name: '详情' });
  }

  protected goInfoDetail(id: string): void {
    this.common.gotoDetail(`tabs/news/detail/${id}`, null, {
      name: this.common.getLangByPath('common.pageTitle.detail'),
    });
  }

  protected goTopicDetail(title: string): void {
    const query = { name: encodeURIComponent(title) };
    this.common.gotoDetail('topic-detail', query, { needlogin: false, fullscreen: true });
  }

  /** The first scrolling takes the keyboard away. */
  protected logScrolling(): void {
    if (this.searchStatus.isBlur) return;
    this.searchStatus = { ...this.searchStatus, isBlur: true };
    this.eventService.setSearchStatus(this.searchStatus);
  }

  protected getList(): void {
    for (const list of this.lists) list.start();
  }
}
