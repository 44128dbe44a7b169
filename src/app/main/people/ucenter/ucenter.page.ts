import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import type { CreatorAllData } from '../../../../../contract/members/my_publish';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { SignWeekComponent } from '../../../components/rewards/sign-week.component';
import { UserPages } from '../../../components/people/user-pages';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { ifSignedIn } from '../../../service/own-record';
import { SignInService } from '../../../service/sign-in.service';
import { ThemeSwitch } from '../../../service/theme-switch';
import { UcenterService } from '../../../service/ucenter.service';
import { listening } from '../../../utils/listening';
import { type Gesture, renewAfterPull } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';

interface Entry {
  icon: IconName;
  label: string;
  path: string;
  value?: string;
  /** It has a bar also within a host application. */
  hasBar?: true;
}

/** Two requests for the same figures within this time are one. */
const sameMoment = 1000;

/** One's own tab: who one is to the others, today's sign-in, and the ways to what is one's own. */
@Component({
  selector: 'app-ucenter',
  imports: [
    GroupedPipe,
    IconDirective,
    IonContent,
    IonHeader,
    LevelBadgeComponent,
    PageBarComponent,
    PullComponent,
    SignWeekComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './ucenter.page.html',
  styleUrl: './ucenter.page.css',
})
export class UcenterPage {
  protected readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();
  private readonly pages = inject(UserPages);
  private readonly signIn = inject(SignInService);
  private readonly ucenterService = inject(UcenterService);
  protected readonly theme = inject(ThemeSwitch);

  protected readonly userinfo = stored('userinfo');
  private readonly myCreatorData = new SingleRecord(() => this.http.post('?route=members/my_publish/my_all_data', {}));
  private readonly drafts = new SingleRecord(() =>
    ifSignedIn(() => this.http.post('?route=community/draft/get_draft_list', { page: 1, pageSize: 1 })).pipe(
      map((answer) => ({ ...answer, data: answer.extras?.total ?? '' })),
    ),
  );
  private readonly unread = this.eventService.getUnreadChatMsg().pipe(map((count) => Number(count) || 0));
  protected readonly totalChatUnread = toSignal(this.unread, { requireSync: true });
  private loadedAt = 0;
  /** Whose figures they are. */
  private session = this.http.getToken();

  protected readonly entries = computed((): Entry[] => {
    const level = String(this.userinfo()?.exp_level ?? '');
    const copies: Entry = {
      icon: 'copy',
      label: 'ucenter.title.subscribeOrders',
      path: 'tabs/ucenter/trade/subscribe-orders',
    };
    return [
      { icon: 'gift', label: 'ucenter.text.taskCenter', path: 'task', hasBar: true },
      { icon: 'rank', label: 'ucenter.text.myLevel', path: 'userlevel', value: level, hasBar: true },
      { icon: 'medal', label: 'achievement.title.achievementwall', path: 'achievement', hasBar: true },
      { icon: 'order', label: 'ucenter.text.myOrders', path: 'tabs/ucenter/my-order' },
      ...(this.userinfo()?.has_trade_account === '1' ? [copies] : []),
      { icon: 'trend', label: 'ucenter.text.creatorCenter', path: 'creator', hasBar: true },
      { icon: 'invite', label: 'invitation.title.index', path: 'invitation/index' },
      { icon: 'doc', label: 'ucenter.my-draft.title', path: 'tabs/ucenter/my-draft', value: this.drafts.record() },
    ];
  });

  constructor() {
    this.theme.keep();
    this.loadCreatorData();
    this.vtOnListenEvent();
    for (const page of ['ucenter/wallet', 'task', 'creator']) this.common.prepare(page);
  }

  /** Whoever hears that the record is there asks for what else may have changed. */
  ionViewWillEnter(): void {
    if (this.http.getToken()) this.ucenterService.getUserdata().catch(() => undefined);
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => {
      this.ionViewWillEnter();
      this.loadCreatorData();
    });
  }

  protected doSignToday(): void {
    this.signIn.doSignToday(() => this.open('task'));
  }

  /** Before the first answer nobody knows it. */
  protected figure(name: keyof CreatorAllData['my_data']): string {
    const data = this.myCreatorData.record();
    return data ? data.my_data[name] || '0' : '–';
  }

  /** One button leads home; the level on it leads to what it means. */
  protected tapFace({ target }: Event): void {
    const user = this.userinfo();
    if ((target as Element).closest('.lv')) this.open('userlevel');
    else if (user) this.pages.gotoUserHome(user);
  }

  protected gotoMyWallet(): void {
    this.open('ucenter/wallet', 'ucenter.text.wallet');
  }

  protected gotochat(): void {
    this.eventService.setUnreadToastMsg(0);
    this.common.gotoDetail('chat', { isNewWebView: true }, { needlogin: true, fullscreen: true });
  }

  /** A host application shows the title above a page; without one the page fills the screen. */
  protected open(path: string, title = '', needlogin = true): void {
    const name = title && this.common.getLangByPath(title);
    this.common.gotoDetail(path, null, { needlogin, fullscreen: !title, name });
  }

  private loadCreatorData(): void {
    if (Date.now() - this.loadedAt < sameMoment) return;
    this.loadedAt = Date.now();
    this.myCreatorData.load();
    this.drafts.load();
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getAuthorize(), ({ type, data }) => {
      if (this.session !== this.http.getToken()) {
        this.session = this.http.getToken();
        this.loadedAt = 0;
        this.myCreatorData.forget();
        this.drafts.forget();
      }
      if (type === 'login' && data) this.loadCreatorData();
    });
  }
}
