import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PostListComponent } from '../../../components/community/post-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { EventService } from '../../../service/event.service';
import { type ArticleListQuery, postList } from '../../../service/posts/post-list';
import type { Post } from '../../../service/posts/post.service';
import { loadWhenShown } from '../../../service/shown-columns';
import { whenUserChanges } from '../../../service/user-changes';
import type { HomeColumn } from '../../../utils/records';
import { hasRelatedPosts } from '../../../utils/related-posts';
import { keepNewMarks } from './new-marks';
import { Suggestions } from './suggestions/suggestions';
import { SuggestionsComponent } from './suggestions/suggestions.component';

/** The posts of one column of the home tab: of followed authors, the newest, long articles, or those of a group. */
@Component({
  selector: 'app-article-list',
  imports: [IonContent, ListStateComponent, PostListComponent, PullComponent, SuggestionsComponent],
  providers: [Suggestions],
  templateUrl: './article-list.page.html',
})
export class ArticleListPage {
  private readonly eventService = inject(EventService);
  protected readonly suggestions = inject(Suggestions);

  readonly pageIndex = input<number>();
  readonly code = input('');
  readonly data = input<HomeColumn['params']>(null);

  protected readonly list = postList(() => this.query(), {
    arrange: (posts, page) => {
      if (page === 1) this.takeFirstPage(posts);
      return posts;
    },
    refreshDelay: 1500,
    isPersonal: () => this.isFollowFeed(),
  });
  protected readonly isFollowFeed = computed(() => this.code() === 'attention');
  private readonly isWithoutPosts = computed(() => this.isFollowFeed() && !this.list.items().length);
  /** Whom to follow, as long as nobody's posts are there. */
  protected readonly isSuggesting = computed(() => this.isWithoutPosts() && this.suggestions.isWorthShowing());
  protected readonly isLookingForSuggestions = computed(() => this.isWithoutPosts() && this.suggestions.isAsking());

  constructor() {
    whenUserChanges(() => this.suggestions.clear());
    loadWhenShown(this.pageIndex, this.list);
  }

  private query(): ArticleListQuery {
    const { sort, type, group_id, category } = this.data() || {};
    const related = hasRelatedPosts() ? '0' : '1';
    const no_atac = sort === 'attention' ? related : '';
    const all = { keyword: '', topic_title: '', public_group: '', author_uid: '' };
    return { ...all, sort, type, group_id, category, no_atac };
  }

  private takeFirstPage(posts: readonly Post[]): void {
    if (this.isFollowFeed() && !posts.length) this.suggestions.fill();
    const badge = keepNewMarks(this.code(), posts);
    if (badge) this.eventService.setHomeTabBadge({ code: '0', type: badge });
  }
}
