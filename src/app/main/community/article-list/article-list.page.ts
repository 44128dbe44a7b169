import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { CommunityListComponent } from '../../../components/community-list/community-list.component';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { followPosts } from '../../../service/posts/follow-posts';
import { type Post, PostService } from '../../../service/posts/post.service';
import { listening } from '../../../utils/listening';
import { type Gesture, PagedList } from '../../../utils/paged-list';
import type { HomeColumn } from '../../../utils/records';
import { storage } from '../../../utils/storage';
import { keepNewMarks } from './new-marks';
import { Suggestions } from './suggestions/suggestions';
import { SuggestionsComponent } from './suggestions/suggestions.component';
import { whenUserChanges } from './user-changes';

/** The posts of one column of the home tab: of followed authors, the newest, long articles, or those of a group. */
@Component({
  selector: 'app-article-list',
  imports: [
    CommunityListComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    ListStateComponent,
    SuggestionsComponent,
    TranslatePipe,
  ],
  providers: [Suggestions],
  templateUrl: './article-list.page.html',
})
export class ArticleListPage implements OnInit {
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();
  private readonly posts = inject(PostService);
  protected readonly suggestions = inject(Suggestions);

  readonly pageIndex = input<number>();
  readonly code = input('');
  readonly data = input<HomeColumn['params']>(null);

  protected readonly list = new PagedList<Post>({
    idOf: ({ id }) => id,
    load: (page) => this.loadData(page),
    arrange: (posts, page) => {
      if (page === 1) this.takeFirstPage(posts);
      return posts;
    },
    refreshDelay: 1500,
  });
  protected readonly isFollowFeed = computed(() => this.code() === 'attention');
  private readonly isWithoutPosts = computed(() => this.isFollowFeed() && !this.list.items().length);
  /** Whom to follow, as long as nobody's posts are there. */
  protected readonly isSuggesting = computed(() => this.isWithoutPosts() && this.suggestions.isWorthShowing());
  protected readonly isLookingForSuggestions = computed(() => this.isWithoutPosts() && this.suggestions.isAsking());

  constructor() {
    followPosts(this.list.items);
    whenUserChanges(() => this.forgetUser());
  }

  ngOnInit(): void {
    this.vtOnListenEvent();
  }

  protected doRefresh(gesture: Gesture): void {
    this.list.refresh(gesture);
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getActiveIndexOfHome(), () => this.loadWhenShown());
    this.listen(this.eventService.getTakeEvent(), ({ code, page, type, data }) => {
      const isMeant = String(code) === '0' && page === 'article-list' && type === 'root' && data?.code === 'attention';
      if (isMeant && data.id) this.suggestions.markAsApplied(data.id);
    });
  }

  /** A column that has posts keeps them until the reader pulls. */
  private loadWhenShown(): void {
    const isShown = this.eventService.activeIndexOfHome.activeIndex === (this.pageIndex() || undefined);
    if (isShown && !this.list.items().length && this.list.state() !== 'loading') this.list.start();
  }

  private loadData(page: number) {
    const { sort, type, group_id, category } = this.data() || {};
    const no_atac = sort === 'attention' ? storage.read('setting').related_search || '0' : '';
    const query = { page, pageSize: 30, keyword: '', sort, topic_title: '', public_group: '', author_uid: '' };
    return this.http
      .post('?route=community/article/get_article', { ...query, group_id, type, category, no_atac })
      .pipe(map((answer) => ({ ...answer, data: answer.data && this.posts.take(answer.data) })));
  }

  private takeFirstPage(posts: readonly Post[]): void {
    if (this.isFollowFeed() && !posts.length) this.suggestions.fill();
    const badge = keepNewMarks(this.code(), posts);
    if (badge) this.eventService.setHomeTabBadge({ code: '0', type: badge });
  }

  /** Whom somebody follows is nobody else's business. */
  private forgetUser(): void {
    if (!this.isFollowFeed()) return;
    this.list.clear();
    this.suggestions.clear();
    this.loadWhenShown();
  }
}
