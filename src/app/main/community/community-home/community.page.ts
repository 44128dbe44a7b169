import { afterRenderEffect, Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import type { CommunityArticle } from '../../../../../contract/community/article';
import type { ImportantMessageBundle, Strategy } from '../../../../../contract/common/general';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CommunityItemComponent } from '../../../components/community/community-item/community-item.component';
import { AdvertComponent } from '../../../components/home/advert/advert.component';
import { ChallengeActivityComponent } from '../../../components/home/challenge-activity/challenge-activity.component';
import { bundleQuery, firstPageQuery } from '../../../components/home/first-queries';
import { FlashNewsBoxComponent } from '../../../components/home/flash-news-box/flash-news-box.component';
import { HotTopicsComponent } from '../../../components/home/hot-topics/hot-topics.component';
import { RecommendLiveComponent } from '../../../components/home/recommend-live/recommend-live.component';
import { RecommendTradingCentralComponent } from '../../../components/home/recommend-trading-central/recommend-trading-central.component';
import { RecommendUserComponent } from '../../../components/home/recommend-user/recommend-user.component';
import { recommendedPeople } from '../../../components/home/recommend-user/recommended-people';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { EventService } from '../../../service/event.service';
import { followUser } from '../../../service/follow-user';
import { HttpService } from '../../../service/http.service';
import { whenLanguageChanges } from '../../../service/language-changes';
import { followPosts } from '../../../service/posts/follow-posts';
import { isPost, type Post, PostService } from '../../../service/posts/post.service';
import { taking } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { isTimeFor } from '../../../utils/first-screen';
import { whenGrownOld } from '../../../utils/grown-old';
import { keepForNextStart, lastScreen } from '../../../utils/last-screen';
import { PagedList } from '../../../utils/paged-list';
import { quietly } from '../../../utils/quietly';
import { upToDate } from '../../../utils/up-to-date';
import { keepPicture } from './home-picture';
import { type LiveEntry, LiveStream } from './live-stream';

type Entry = Post | LiveEntry;

/** The community's home: recommended posts, with what else goes on above and between them. */
@Component({
  selector: 'app-community',
  imports: [
    AdvertComponent,
    ChallengeActivityComponent,
    CommunityItemComponent,
    FlashNewsBoxComponent,
    HotTopicsComponent,
    IconDirective,
    IonContent,
    LongListComponent,
    RecommendLiveComponent,
    RecommendTradingCentralComponent,
    RecommendUserComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './community.page.html',
  styleUrl: './community.page.css',
})
export class CommunityPage {
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly posts = inject(PostService);
  private readonly content = viewChild.required(IonContent);
  private readonly rows = viewChild.required<LongListComponent<Entry>>(LongListComponent);

  protected readonly isTimeFor = isTimeFor;
  protected readonly isPost = isPost;
  protected readonly stream = new LiveStream();
  protected readonly list: PagedList<Entry> = new PagedList<Entry>({
    idOf: (entry) => (isPost(entry) ? entry.id : `live ${entry.id}`),
    load: (page) => this.loadData(page),
    renews: 'feed',
    arrange: (entries, page, isRefresh): Entry[] => {
      if (isRefresh) this.stream.drawPlaces();
      const arranged = this.stream.insert(entries, page);
      // Who reads on in the posts of the last time keeps them.
      return this.isReadingOn() ? [...this.list.items(), ...arranged] : arranged;
    },
  });
  protected readonly bundle = signal<ImportantMessageBundle>({});
  protected readonly trade_match_code = computed(() => this.bundle().trade_match?.code);
  /** Only while the contest is among the plans that are open. */
  protected readonly isContestOn = computed(() => {
    const { proposal = [], leaderboard_data, trade_orders_data } = this.bundle();
    const hasData = !!leaderboard_data?.length || !!trade_orders_data?.length;
    return hasData && proposal.some(({ code }) => code === this.trade_match_code());
  });
  /** What the cards between the posts show; they are built anew when the reader comes back to them. */
  protected readonly recommended = recommendedPeople();
  protected readonly tcList = signal<readonly Strategy[]>([]);
  protected readonly isDisableRefresher = signal(false);
  protected readonly isFarDown = computed(() => this.list.page() > 1 || this.list.more() === 'loading');
  /** Heights of the boxes above the posts, while they are far from the screen and taken out. */
  protected readonly gaps = signal<{ contest: number; topics: number } | undefined>(undefined);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isPulled = false;
  /** It never arrived: whoever starts without a network has a whole first screen later all the same. */
  private isBundleLost = false;
  private asked?: Subscription;
  /** They say "tomorrow" and "tonight", and have the places of the contest. */
  private readonly isNew = whenGrownOld(() => quietly(() => this.init()));
  private hasToldNews = false;

  constructor() {
    followPosts(this.list);
    followUser(this.list);
    const { posts, bundle } = lastScreen();
    if (posts) this.list.items.set(this.posts.take(posts));
    if (bundle) this.bundle.set(bundle);
    this.list.start();
    this.init();
    keepPicture(this.list.items, () => !this.rows().isScrolled());
    afterRenderEffect(() => this.takeOutWhenFar(this.rows().isFarDown()));
    whenOnline(() => this.isBundleLost && this.init());
    // Another user has other boxes above his posts. Whoever reads further down keeps his place instead.
    whenUserChanges(() => this.rows().isScrolled() || this.init());
    // The house speaks the reader's language.
    whenLanguageChanges(() => this.init());
  }

  protected doRefresh(): void {
    this.isPulled = true;
  }

  protected gotoTop(): void {
    void this.content().scrollToTop(1000);
  }

  protected scrollDisableRefersher(isDisabled: boolean): void {
    this.isDisableRefresher.set(isDisabled);
  }

  protected renew(part: ImportantMessageBundle): void {
    this.bundle.update((bundle) => ({ ...bundle, ...part }));
  }

  private takeOutWhenFar(isFar: boolean): void {
    const heightOf = (box: string) => this.element.querySelector<HTMLElement>(box)?.offsetHeight ?? 0;
    const heights = () => ({ contest: heightOf('app-challenge-activity'), topics: heightOf('app-hot-topics') });
    this.gaps.set(isFar ? heights() : undefined);
  }

  /** A pulled refresh shuffles the recommendations anew. */
  private loadData(page: number) {
    if (this.isBundleLost) this.init();
    const update_data = this.isPulled ? '1' : '';
    this.isPulled = false;
    return this.http
      .post('?route=community/article/get_article', { ...firstPageQuery, page, update_data })
      .pipe(taking((posts) => this.takePosts(posts, page)));
  }

  private takePosts(posts: CommunityArticle[], page: number): Post[] {
    if (page === 1) keepForNextStart({ posts });
    return this.posts.take(posts);
  }

  private isReadingOn(): boolean {
    return this.list.page() === 0 && this.list.items().length > 0 && this.rows().isScrolled();
  }

  private init(): void {
    this.isBundleLost = false;
    // What was asked for another reader has his contest in it.
    this.asked?.unsubscribe();
    const request = this.http.post('?route=common/general/get_inportant_msg', bundleQuery);
    this.asked = request.pipe(upToDate()).subscribe({
      next: ({ errcode, data }) => {
        if (errcode !== '0' || !data) return;
        this.isNew();
        keepForNextStart({ bundle: data });
        this.takeBundle(data);
      },
      error: () => (this.isBundleLost = true),
    });
  }

  private takeBundle(bundle: ImportantMessageBundle): void {
    this.bundle.set(bundle);
    const { alert_data = [], msg_data = [], course_data = [] } = bundle;
    const message = msg_data.at(-1);
    // What the house tells everybody comes once, however many sign in: it may have been put away for good.
    const notices = alert_data.filter(({ code }) => !this.hasToldNews || code === 'birth_date_gift');
    this.hasToldNews = true;
    if (notices.length) {
      const code = this.trade_match_code();
      this.eventService.setNotificationData({ data: notices, ...(code && { code }) });
    }
    if (message) this.eventService.setInportantMsg({ code: '0', data: message });
    this.stream.streamList = course_data.map((course) => ({ ...course, liveItem: true }));
  }
}
