import { Component, effect, inject, signal, viewChild } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Platform } from '@ionic/angular/platform';
import { filter } from 'rxjs';
import type { UserInfo } from '../../contract/members/userinfo';
import { SideMenuComponent } from './components/common/side-menu/side-menu.component';
import { OverlaysComponent } from './components/overlays/overlays.component';
import { CommonService } from './service/common.service';
import type { AuthorizeEvent, TitleMessage } from './service/event-payloads';
import { EventService } from './service/event.service';
import { loadHostList } from './service/host-list';
import { HttpService, ofThisSession } from './service/http.service';
import { JpushService } from './service/jpush.service';
import { MainSocket } from './service/main-socket';
import { DevicePort } from './service/platform/device.port';
import { judgeDeviceType } from './service/platform/host-bridge';
import { SignInService } from './service/sign-in.service';
import { showTheme, updateThemeMode } from './service/theme';
import { UcenterService } from './service/ucenter.service';
import { APP_MODE } from './utils/constants';
import { afterFirstScreen, isTimeFor } from './utils/first-screen';
import { insist } from './utils/insist';
import { listening } from './utils/listening';
import type { PrivacyAgreement } from './utils/records';
import { sideMenuWishes } from './utils/side-menu';
import { storage } from './utils/storage';

/** Addresses on which other media pause. */
const airplayPauseUrlList = [
  'tabs/education/history-video',
  'tabs/education/course-home',
  'tabs/education/course-list',
  'education/live/live-room',
];
const menuSettles = 300;
const askAgainAfter = 5000;
type Agreement = Pick<PrivacyAgreement, 'agree'>;
type Counter = 'article' | 'attention' | 'collect_article' | 'collect_edu_course';

/** Starts the client and lives for the whole run, with the side menu beside all pages and the overlays above them. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonMenu, IonRouterOutlet, OverlaysComponent, SideMenuComponent],
  templateUrl: './app.component.html',
})
export class AppComponent {
  private readonly common = inject(CommonService);
  private readonly device = inject(DevicePort);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly jpushService = inject(JpushService);
  private readonly listen = listening();
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly signIn = inject(SignInService);
  private readonly ucenterService = inject(UcenterService);
  private readonly vtSocket = inject(MainSocket);

  protected readonly userinfo = signal<Partial<UserInfo>>(this.http.getUserinfo() ?? {});
  protected readonly isTimeFor = isTimeFor;
  /** The menu is drawn when it first opens. */
  protected readonly isMenuSeen = signal(false);
  protected readonly totalmessage = signal(0);
  protected readonly totalChatUnread = signal(0);
  /** True while the side menu moves. */
  protected readonly debounce = signal(true);
  /** The newly awarded title, for the achievement overlay. */
  protected readonly store = signal<Partial<TitleMessage>>({});
  private readonly overlays = viewChild<OverlaysComponent>('overlays');
  private readonly menu = viewChild<IonMenu>('menu');
  private lastCourseEvent = '';

  constructor() {
    void afterFirstScreen().then(loadHostList);
    void this.agreePrivacy();
    effect(() => {
      if (sideMenuWishes()) void this.menu()?.open();
    });
  }

  protected menuWillClose(): void {
    this.debounce.set(true);
  }

  protected menuDidOpen(): void {
    this.signIn.initSignInData();
    this.loadData();
    this.getUnreadMsg();
    setTimeout(() => this.debounce.set(false), menuSettles);
  }

  /** Without consent nothing further starts. A lost line must not leave a client behind that never asked. */
  private async agreePrivacy(): Promise<void> {
    if (APP_MODE !== 'APP' || storage.read('setting').agree_privacy?.agree === '0') return this.platformInit();
    await insist(() => this.askForConsent(), askAgainAfter);
  }

  private async askForConsent(): Promise<void> {
    const { AgreePrivacyPage } = await import('./modal/agree-privacy/agree-privacy.page');
    const isAgreed = (answer?: Agreement) => answer?.agree === '0';
    await this.common.openModal<Agreement>(
      {
        component: AgreePrivacyPage,
        componentProps: {},
        canDismiss: (data?: Agreement) => Promise.resolve(isAgreed(data)),
      },
      ({ data }) => {
        if (isAgreed(data)) void this.platformInit();
      },
    );
  }

  private async platformInit(): Promise<void> {
    await this.platform.ready();
    if (APP_MODE === 'APP') {
      updateThemeMode(this.device.isDarkMode());
      void afterFirstScreen().then(() => this.startShell());
    }
    if (judgeDeviceType().isIOS) {
      document.body.classList.add('thin');
      document.addEventListener('focusout', () => window.scrollTo(0, 0));
    }
    this.vtSocket.connectVtSoceket();
    this.init();
  }

  private init(): void {
    storage.write('nowChatting', 'null');
    storage.write('nowChatPage', 'false');
    this.vtOnListenEvent();
    this.initRouterListen();
    if (APP_MODE === 'H5') this.followHostTheme();
    // First, because it asks for a new login when the session is over; the counter is silent about that.
    void afterFirstScreen().then(() => this.signIn.loadSignData());
    void afterFirstScreen().then(() => this.getUnreadMsg());
  }

  private startShell(): void {
    void this.device.info().then((info) => info.uuid && storage.write('device_info', info));
    this.jpushService.init();
  }

  private loadData(): void {
    const show = () => this.userinfo.set(this.http.getUserinfo() ?? {});
    show();
    if (this.http.getToken()) this.ucenterService.updateUserinfo(show);
  }

  private getUnreadMsg(): void {
    const counts = this.http.post('?route=common/message/count_unread', {});
    counts.pipe(ofThisSession()).subscribe(({ errcode, data }) => {
      if (errcode !== '0' || !data) return;
      this.totalmessage.set(parseInt(data.count_all, 10) || 0);
      this.eventService.setUnreadMsg(this.totalmessage());
      this.eventService.setUnreadChatMsg(parseInt(data.wchat_chats, 10) || 0);
    });
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getAuthorize(), (event) => this.onAuthorize(event));
    this.listen(this.eventService.getCollect(), ({ code, method }) => {
      if (code === '0') this.count('collect_article', method === 'collect' ? 1 : -1);
    });
    this.listen(this.eventService.getCollectCourse(), ({ code, method, course_id }) => {
      // Course pages and the actions service both publish one and the same change.
      const event = `${method} ${course_id}`;
      if (code !== '0' || event === this.lastCourseEvent) return;
      this.lastCourseEvent = event;
      this.count('collect_edu_course', method === 'collect_edu_course' ? 1 : -1);
    });
    this.listen(this.eventService.getAttention(), ({ code, method }) => {
      if (code === '0') this.count('attention', method === 'attention' ? 1 : -1);
    });
    this.listen(this.eventService.getNewArticle(), (post) => {
      if (post && Object.keys(post).length) this.count('article', 1);
    });
    this.listen(this.eventService.getSignIn(), ({ code, data }) => {
      if (code === '0' && data) this.signIn.take(data);
    });
    this.listen(this.eventService.getAnimationData(), (message) => this.store.set(message));
    this.listen(this.eventService.getUnreadChatMsg(), (count) => this.totalChatUnread.set(Number(count) || 0));
  }

  private onAuthorize(event: AuthorizeEvent): void {
    if (event.type === 'login' && event.data) {
      this.userinfo.set(event.data);
      this.vtSocket.followSession();
      this.signIn.loadSignData();
      this.getUnreadMsg();
    } else if (event.type === 'logout') {
      storage.write('develeper_getLogout', { desc: '监听退出事件', date: Date.now(), data: event });
      if (event.code === '0') this.forgetUser();
    }
  }

  private abortAnimation(): void {
    this.overlays()?.abortToast();
  }

  private forgetUser(): void {
    this.abortAnimation();
    this.userinfo.set({});
    this.signIn.forget();
    this.totalmessage.set(0);
    this.eventService.setUnreadMsg(0);
    this.eventService.setUnreadChatMsg(0);
    this.eventService.setUnreadToastMsg(0);
    this.vtSocket.followSession();
  }

  /** Counters arrive as texts. */
  private count(counter: Counter, step: 1 | -1): void {
    this.userinfo.update((user) => ({ ...user, [counter]: String(Math.max(0, (Number(user[counter]) || 0) + step)) }));
  }

  private initRouterListen(): void {
    this.listen(
      this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
      ({ urlAfterRedirects: url }) => {
        if (airplayPauseUrlList.some((address) => url.indexOf(address) > 0))
          this.eventService.setAirplayPause({ code: '0' });
        if (url === '/tabs/ucenter') {
          this.ucenterService.updateUserinfo(() => this.eventService.setUserOperation({ code: 'tabs/ucenter' }));
        }
      },
    );
  }

  /** The page around a browser build may switch the theme at any time. */
  private followHostTheme(): void {
    const setThemeMode = (mode: string) => {
      storage.change('URL_PARAMS', { theme_mode: mode });
      if (mode === 'especial') document.body.classList.add('especial');
      else showTheme(mode === 'night' ? 'night' : 'day');
    };
    Object.assign(window, { setThemeMode });
  }
}
