import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, filter, map } from 'rxjs';
import type { CommunityAdvert } from '../../../../../contract/common/general';
import type { GroupRoleTask } from '../../../../../contract/community/group_member';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { SignWeekComponent } from '../../../components/rewards/sign-week.component';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { roleLabel } from '../../../service/groups/roles';
import { HttpService } from '../../../service/http.service';
import { sendOnce } from '../../../service/request-id';
import { SignInService } from '../../../service/sign-in.service';
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { APP_MODE } from '../../../utils/constants';
import { today } from '../../../utils/dates';
import { whenGrownOld } from '../../../utils/grown-old';
import { inView } from '../../../utils/in-view';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import { complete, type Gesture } from '../../../utils/paged-list';
import { quietly } from '../../../utils/quietly';
import { stored } from '../../../utils/stored';
import { noteDeed } from '../../../utils/up-to-date';
import { TaskBlocks } from './task-blocks';
import { TaskRowComponent } from './task-row.component';

/** Where one does a task, by its number. */
const places: Record<string, readonly number[]> = {
  'tabs/ucenter/edit-userinfo': [22, 23, 93, 95],
  task: [28],
  'tabs/home': [71, 73, 74, 75, 76, 77],
  'community/submit-weitie-v2': [72, 96, 97],
  'tabs/ucenter/trade/trade-account/bind': [94],
};
const noSecondTapWithin = 1500;
/** From here on a level bar is full. */
const highestExperience = 225_000;

/** Signs its reader in for the day, and tells what brings points and experience. */
@Component({
  selector: 'app-task-center',
  imports: [
    GroupedPipe,
    IconDirective,
    IonContent,
    IonHeader,
    LevelBadgeComponent,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    SignInFirstComponent,
    SignWeekComponent,
    TaskRowComponent,
    TranslatePipe,
  ],
  templateUrl: './task-center.page.html',
  styleUrl: './task-center.page.css',
})
export class TaskCenterPage {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly signIn = inject(SignInService);
  protected readonly blocks = inject(TaskBlocks);
  protected readonly token = stored('token');

  /** A make-up card that was chosen among the orders; "null" is none. */
  private cardId = inject(ActivatedRoute).snapshot.queryParamMap.get('cardId') || 'null';
  private readonly isSeen = inView();
  /** A task may have been done on another phone, and a friend may have come; another day has tasks of its own. */
  private readonly isNew = whenGrownOld(
    () => quietly(() => this.renew()),
    () => true,
  );
  private wasLeft = false;
  private isMakingUp = false;
  private madeUpAt = 0;

  protected readonly percentage = computed(() => Math.min(1, this.blocks.empiricalValue() / highestExperience));
  protected readonly roleTasks = computed(() => [
    ...this.blocks.groupCreatorTask().map((task) => this.roleTask(task, 'owner_level')),
    ...this.blocks.groupManagerTask().map((task) => this.roleTask(task, 'admin_level')),
  ]);

  constructor() {
    this.open();
    whenUserChanges(() => this.open());
    whenOnline(() => this.blocks.isFailed() && this.open());
    // An invited friend has come, or a task was done on another phone. What was done here has loaded them by then.
    // The message before leaves with an event of its own.
    const prizes = this.events.getToastEvent().pipe(
      map(({ data }) => data && data.extras.prize),
      filter(Boolean),
      debounceTime(500),
    );
    listening()(prizes, ({ current_total }) => {
      if (current_total !== this.blocks.current_score() && this.isSeen()) this.blocks.load();
    });
    loadAhead(
      () => import('../level/user-level.page'),
      () => import('../gains/integral-details.page'),
    );
  }

  ionViewWillLeave(): void {
    this.wasLeft = true;
  }

  /** Back from a page where something was done for a task. */
  ionViewWillEnter(): void {
    if (this.wasLeft) this.renew();
  }

  private renew(): void {
    if (!this.token() || !this.signIn.isSignedToday()) return this.open();
    this.isNew();
    this.blocks.load();
  }

  protected open(gesture?: Gesture): void {
    complete(gesture);
    if (!this.token()) return;
    this.isNew();
    this.blocks.load();
    this.blocks.loadRest();
    this.signIn.loadSignData(() => {
      this.signToday();
      this.explainCard();
    });
  }

  /** With the date of a tapped day: once today is signed, an earlier one is made up. */
  protected doSignToday(day: string): void {
    if (!this.http.getToken()) return this.common.openLoginPage();
    const isThisWeek = this.signIn.signintasks().some(({ date }) => date === today());
    // After midnight on Sunday the week on the screen is last week's.
    if (!isThisWeek) this.signIn.loadSignData(() => this.signToday());
    else if (!this.signIn.isSignedToday()) this.signToday();
    else if (day <= today()) this.makeUp(day);
    else this.blocks.load();
  }

  /** With the week that the server knows: a phone whose clock is wrong doesn't find its own day there, ask as it may. */
  private signToday(): void {
    if (!this.signIn.isSignedToday()) this.signIn.doSignToday(() => this.signed());
  }

  protected goPage(id: number): void {
    const place = Object.keys(places).find((path) => places[path]?.includes(id));
    if (!place) return;
    if (APP_MODE === 'H5') return this.common.gotoBack();
    this.common.gotoBack(`/${place}`, { animationDirection: 'back' });
    // Another column of the home tab may have nothing to read, like or share.
    const column = { code: 'community' };
    if (place === 'tabs/home') this.events.setTakeEvent({ code: 0, page: 'home', type: 'root', data: column });
  }

  protected goGroupTask({ group_id, group_role, label }: ReturnType<TaskCenterPage['roleTask']>): void {
    const query = { group_id, group_role, identity_level: encodeURIComponent(label) };
    const name = label + this.text('task.text.task');
    this.common.gotoDetail('group-task', query, { needlogin: true, name, fullscreen: true });
  }

  protected gotoIntegralDetails(): void {
    const name = this.text('task.title.integralDetails');
    this.common.gotoDetail('/integral-details', null, { needlogin: true, name });
  }

  protected gotoShop(): void {
    this.common.gotoDetail('/shop/index', null, { name: this.text('shop.title.shoppingMall') });
  }

  protected gotoUserlevel(): void {
    this.common.gotoDetail('/userlevel', null, { needlogin: true, fullscreen: true });
  }

  protected gotoCmsDetailByCode(code: string): void {
    const name = this.text('cms.title.details');
    this.common.gotoDetail(`tabs/cms/detail-by-code/${code}`, null, { needlogin: true, name });
  }

  protected openAdvert({ internal_page, params, fullscreen }: CommunityAdvert): void {
    const query = this.common.checkStr(params) ? (JSON.parse(params) as Record<string, string>) : null;
    this.common.gotoDetail(internal_page, query, { fullscreen: fullscreen === '1' });
  }

  private signed(): void {
    this.blocks.load();
    const title = this.text('task.text.weekNum') + this.signIn.totalsigned() + this.text('task.text.weekNum2');
    this.events.setNotificationData({ data: [{ btns: [], code: 'sign_in', content: '', order_by: '', title }] });
  }

  /** Whoever comes with a make-up card learns when he has missed nothing. */
  private explainCard(): void {
    const hasMissed = this.signIn.signintasks().some(({ date, sign_in }) => date < today() && sign_in !== '1');
    if (this.cardId !== 'null' && !hasMissed) this.common.openWarningToast(this.text('task.text.noMissedDay'));
  }

  private makeUp(date_time: string): void {
    if (this.isMakingUp || Date.now() - this.madeUpAt < noSecondTapWithin) return;
    this.isMakingUp = true;
    this.madeUpAt = Date.now();
    const card = this.cardId === 'null' ? {} : { user_goods_id: this.cardId };
    sendOnce(`make-up of ${date_time}`, (request_id) =>
      this.http.post('?route=members/sign_in/complement_sign', { date_time, ...card, request_id }),
    ).subscribe({
      next: ({ errcode, msg }) => {
        this.isMakingUp = false;
        if (errcode === '0') this.madeUp();
        else this.sayWhy(msg);
      },
      error: () => (this.isMakingUp = false),
    });
  }

  private madeUp(): void {
    noteDeed();
    this.cardId = 'null';
    this.signIn.loadSignData();
    this.blocks.load();
    this.common.openSuccessToast(this.text('task.text.resignSuccess'));
    this.events.setTakeEvent({ code: 0, page: 'task', type: 'sup-sign' });
  }

  private sayWhy(msg: string): void {
    const leadsToShop = msg.includes('商城') || msg.includes('buy');
    if (leadsToShop) this.offerShop();
    else if (msg) this.common.openErrToast(msg);
    this.signIn.loadSignData();
  }

  private offerShop(): void {
    this.common.openConfirmWithHeader(
      ' ',
      this.text('task.text.noResignCard'),
      () => this.common.gotoDetail('/shop/index'),
      undefined,
      this.text('common.button.cancel'),
      this.text('ucenter.label.immediately'),
    );
  }

  private roleTask(task: GroupRoleTask, member: 'owner_level' | 'admin_level') {
    const level = Number((task.group_admin_level || task.group_owner_level).slice(-1));
    const group_role = level ? (member === 'owner_level' ? 'creator' : 'manager') : 'newbie_creator';
    const label = roleLabel({ group_role, owner_level: level }, (key) => this.text(key), ' ');
    return { ...task, label, isFinished: level === 5 && Number(task.is_finish) === 1 };
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
