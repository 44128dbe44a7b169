import { Component, computed, effect, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { PostListComponent } from '../../../components/community/post-list.component';
import { TabListsDirective } from '../../../components/cover-page/tab-lists.directive';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { Blocking } from '../../../components/people/blocking';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { type Figure, figures } from '../../../components/profile/figures';
import { MoodComponent } from '../../../components/profile/mood.component';
import { ProfilePageComponent } from '../../../components/profile/profile-page.component';
import { ProfileRecord } from '../../../components/profile/profile-record';
import { PublishButtonsComponent } from '../../../components/profile/publish-buttons.component';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { postList, postsFrom } from '../../../service/posts/post-list';
import { UcenterService } from '../../../service/ucenter.service';
import { whenUserChanges } from '../../../service/user-changes';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import { only } from '../../../utils/only';
import { shortCount } from '../../../utils/short-count';
import { stored } from '../../../utils/stored';
import { BanList } from '../my-ban-list/ban-list';
import { BannedRowComponent } from '../my-ban-list/banned-row.component';

const refreshDelay = 1500;
const myFans = () => import('../follows/my-fans.page');
const myAttentionList = () => import('../follows/my-attention-list.page');
const fansList = () => import('../follows/fans-list.page');
const attentionList = () => import('../follows/attention-list.page');

/** Everybody's home: who he is, what he has written and kept. One's own also lists whom one has blocked. */
@Component({
  selector: 'app-user-home',
  imports: [
    BannedRowComponent,
    FollowButtonComponent,
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    LongListComponent,
    MoodComponent,
    PageBarComponent,
    PostListComponent,
    ProfilePageComponent,
    PublishButtonsComponent,
    RowOfDirective,
    SignInFirstComponent,
    TabListsDirective,
    TranslatePipe,
  ],
  templateUrl: './user-home.page.html',
  styleUrl: './user-home.page.css',
})
export class UserHomePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();
  private readonly viewer = stored('userinfo');

  /** "" where the address names nobody: the page is about its reader then. */
  private readonly routeUid = String(inject(ActivatedRoute).snapshot.params['uid'] ?? '');
  protected readonly uid = computed(() => this.routeUid || (this.viewer()?.uid ?? ''));
  protected readonly profile = new ProfileRecord(this.uid);
  protected readonly named = computed(() => ({ uid: this.uid(), nickname: this.profile.user().nickname ?? '' }));
  protected readonly blocking = inject(Blocking);
  /** He has a trading home. */
  protected readonly isTrader = computed(() => this.profile.isOwn() || this.profile.user().is_signal === '1');
  protected readonly isBlocked = computed(() => this.profile.user().is_blocked === '1');
  /** What an empty list of posts says, a key. */
  protected readonly whatIsMissing = computed(() => {
    if (this.isBlocked()) return 'ucenter.label.blockedHere';
    return this.profile.isOwn() ? 'ucenter.text.ownPostsWait' : 'common.tips.nothingYet';
  });

  private readonly postListAll = this.postsOfKind();
  private readonly postListPost = this.postsOfKind('1');
  private readonly postListArticle = this.postsOfKind('2');
  private readonly postListCollect = postsFrom(
    (page) =>
      this.http
        .post('?route=community/collect/get', { uid: this.uid(), page, pageSize: 30 })
        .pipe(only(({ list }) => list)),
    { refreshDelay, isPersonal: () => !this.routeUid },
  );
  protected readonly postListBlack = new BanList({
    question: 'ucenter.label.unshielded',
    cancel: '取消',
    done: 'ucenter.label.operationSuccessful',
  });
  protected readonly postLists = [this.postListAll, this.postListPost, this.postListArticle, this.postListCollect];
  private readonly lists = computed(() =>
    this.profile.isOwn() ? [...this.postLists, this.postListBlack] : this.postLists,
  );
  /** Who signs out leaves the tab that was his alone. */
  protected readonly tabActive = linkedSignal<number, number>({
    source: () => this.lists().length,
    computation: (count, before) => (before && before.value < count ? before.value : 0),
  });
  protected readonly figures = computed(() => (this.profile.isOwn() ? figures : figures.slice(0, 4)));
  protected readonly shortCount = shortCount;
  /** Until a host application's user is signed in, nobody knows whether there is one. */
  protected readonly isBegun = signal(false);
  /** The lists are drawn while the page slides in. Any earlier they would hold it up. */
  protected readonly isMoving = signal(false);

  constructor() {
    const query = inject(ActivatedRoute).snapshot.queryParams as Record<string, string>;
    if (query['mode'] === 'multiple') void inject(UcenterService).authorization(query, () => this.begin());
    else this.begin();
    this.vtOnListenEvent();
    if (this.profile.isOwn()) loadAhead(myFans, myAttentionList);
    else loadAhead(fansList, attentionList);
    effect(() => this.isTrader() && this.common.prepare('tabs/ucenter/trade-home/:uid'));
  }

  /** Whoever comes back from a page above finds the record renewed, and the list longer. */
  ionViewWillEnter(): void {
    if (this.isMoving()) {
      this.profile.load();
      this.lists()[this.tabActive()]?.next();
    } else requestAnimationFrame(() => setTimeout(() => this.isMoving.set(true)));
  }

  protected begin(): void {
    this.isBegun.set(true);
    this.profile.load();
    if (this.uid() && !this.postListAll.items().length) this.postListAll.start();
  }

  protected open(figure: Figure): void {
    const isOwn = this.profile.isOwn();
    // These pages leave their title to a host application.
    const go = (page: string, title: string) =>
      this.common.gotoDetail(`tabs/ucenter/${page}`, null, { name: this.common.getLangByPath(title) });
    if (figure === 'article') this.tabActive.set(0);
    if (figure === 'collect_article') this.tabActive.set(3);
    if (figure === 'attention' && isOwn) go('my-attention-list', 'ucenter.title.myAttentionList');
    if (figure === 'attention' && !isOwn) go(`attention-list/${this.uid()}`, 'ucenter.title.attentionList');
    if (figure === 'fans' && isOwn) go('my-fans', 'ucenter.title.myFans');
    if (figure === 'fans' && !isOwn) go(`fans-list/${this.uid()}`, 'ucenter.title.fansList');
    if (figure === 'collect_edu_course') {
      this.common.gotoDetail('tabs/ucenter/my-course-list', null, { fullscreen: true });
    }
  }

  protected goTradePage(): void {
    const config = { needlogin: false, fullscreen: true };
    this.common.gotoDetail(`tabs/ucenter/trade-home/${this.uid()}`, null, config);
  }

  /** Short posts are of type "1", long articles of type "2". */
  private postsOfKind(type?: '1' | '2') {
    const query = () => ({ sort: 'new', author_uid: this.uid(), ...(type && { type }) });
    return postList(query, { refreshDelay, isPersonal: () => !this.routeUid });
  }

  private vtOnListenEvent(): void {
    whenUserChanges(() => {
      this.profile.load();
      this.postListBlack.clear();
    });
    const events = inject(EventService);
    this.listen(events.nextBanuser(), ({ code, method, uid }) => {
      if (code !== '0' || uid !== this.uid()) return;
      this.profile.load();
      // His posts are there again: the one in front is asked for at once.
      if (method === 'del_ban') for (const list of this.postLists) list.clear();
    });
    this.listen(events.nextDeleteArticle(), () => this.profile.isOwn() && this.profile.load());
  }
}
