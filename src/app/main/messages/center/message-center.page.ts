import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { type Observable } from 'rxjs';
import type {
  ArticleMessageCounts,
  CommunityMessage,
  MessageModule,
  SystemMessage,
  TradeMessage,
} from '../../../../../contract/common/message';
import type { ApiResponse } from '../../../../../contract/define';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { whenNoticed } from '../../../service/new-notices';
import { ifSignedIn } from '../../../service/own-record';
import { Unread } from '../../../service/unread';
import { listening } from '../../../utils/listening';
import { complete, type Gesture, PagedList } from '../../../utils/paged-list';
import { isAskedQuietly } from '../../../utils/quietly';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { whenOwnerChanges } from '../owner';
import { ReadMarks } from '../read-marks';
import { CommunityNoticeComponent } from './community-notice.component';
import { SystemNoticeComponent } from './system-notice.component';
import { TradeNoticeComponent } from './trade-notice.component';

const pageSize = 30;
type Notice = SystemMessage | CommunityMessage | TradeMessage;
const listOf = <Kind extends Notice>(load: (page: number) => Observable<ApiResponse<Kind[]>>) =>
  new PagedList<Kind>({ idOf: ({ id }) => id, load, refreshDelay: 1500 });

type Category = keyof ArticleMessageCounts;

interface Door {
  /** The list that it leads to. */
  type: '1' | '2' | '3';
  icon: IconName;
  label: string;
  name: string;
  count: Category;
}
const doors: readonly Door[] = [
  { type: '1', icon: 'at', label: 'ucenter.label.@My', name: 'ucenter.label.@MyMessage', count: 'my_message' },
  { type: '2', icon: 'talk', label: 'news.text.comment', name: 'ucenter.label.comment', count: 'repy_message' },
  {
    type: '3',
    icon: 'people',
    label: 'ucenter.label.CircleNews',
    name: 'ucenter.label.CircleNews',
    count: 'group_message',
  },
];

/** All notices in three tabs, each with a list of its own, and the ways to the three lists that sort them. */
@Component({
  selector: 'app-message-center',
  imports: [
    CommunityNoticeComponent,
    EvenTabsComponent,
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    NoDataComponent,
    PageBarComponent,
    PullComponent,
    RowOfDirective,
    SystemNoticeComponent,
    TradeNoticeComponent,
    TranslatePipe,
  ],
  templateUrl: './message-center.page.html',
  styles: `
    /* An English word begins small where it follows another one. */
    .label::first-letter {
      text-transform: uppercase;
    }
  `,
})
export class MessageCenterPage {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();
  private readonly marks = inject(ReadMarks);
  private readonly unread = inject(Unread);

  /** "1" has a way back, where another page or a push notification has led here. */
  readonly needback = input('0');

  private readonly system = listOf((page) =>
    this.http.post('?route=common/message/system_message', { page, pageSize }),
  );
  private readonly community = listOf((page) => {
    // What is asked for again brings its counts by itself.
    if (page === 1 && !isAskedQuietly()) this.unraedMessageData.load();
    return this.http.post('?route=common/message/community_type_message', { page, pageSize });
  });
  private readonly trade = listOf((page) =>
    this.http.post('?route=common/message/trade_message', { page, pageSize, follow_order_id: '' }),
  );

  protected readonly tabs = [
    { module: 'system_message', list: this.system },
    { module: 'community_message', list: this.community },
    { module: 'trade_message', list: this.trade },
  ] as const satisfies readonly { module: MessageModule; list: unknown }[];
  protected readonly activeIndex = signal(0);
  /** Tabs are built when they are first chosen. */
  protected readonly seen = signal<ReadonlySet<number>>(new Set([0]));
  protected readonly activeTab = computed(() => this.tabs[this.activeIndex()] ?? this.tabs[0]);
  protected readonly marked = computed(() => this.tabs.map(({ module }) => this.unread.counts()[module] > 0));

  protected readonly doors = doors;
  protected readonly token = stored('token');
  private readonly unraedMessageData = new SingleRecord(() =>
    ifSignedIn(() => this.http.post('?route=common/message/count_article_msg', {})),
  );
  /** Another page has marked notices that stand here. */
  private isOutdated = false;
  private isComplete = false;

  constructor() {
    this.system.start();
    this.vtOnListenEvent();
    whenNoticed(() => {
      this.community.addNewest();
      this.trade.addNewest();
    });
  }

  ionViewWillEnter(): void {
    if (this.isOutdated && this.token()) this.community.start();
    this.isOutdated = false;
  }

  /** What nobody sees yet comes when the page stands. */
  ionViewDidEnter(): void {
    if (this.isComplete) return;
    this.isComplete = true;
    void import('../my/message-my.page').catch(() => undefined);
    if (!this.token()) return;
    for (const list of [this.community, this.trade]) if (list.state() === 'waiting') list.start();
    this.unread.getUnreadMsg();
  }

  protected selectMenu(index: number): void {
    this.activeIndex.set(index);
    this.seen.update((seen) => new Set([...seen, index]));
    if (!this.activeTab().list.items().length) this.loadData();
  }

  /** The open tab from its first page. What is the user's own asks guests to sign in. */
  protected loadData(gesture?: Gesture): void {
    const { module, list } = this.activeTab();
    if (module !== 'system_message' && !this.token()) {
      complete(gesture);
      this.common.openLoginPage();
      return;
    }
    if (gesture) list.refresh(gesture);
    else list.start();
    if (this.token()) this.unread.getUnreadMsg();
  }

  protected doRefresh(gesture: Gesture): void {
    this.loadData(gesture);
  }

  protected async readAll(): Promise<void> {
    if (!this.token()) {
      this.common.openLoginPage();
      return;
    }
    const { module, list } = this.activeTab();
    const isRead = await this.marks.readAll(module, list.items());
    if (isRead && module === 'community_message') this.unraedMessageData.renew();
  }

  protected countOf(category: Category): number {
    return parseInt(this.unraedMessageData.record()?.[category] ?? '', 10) || 0;
  }

  protected gotoMessage({ type, name }: Door): void {
    const config = { needlogin: true, fullscreen: true, name: this.common.getLangByPath(name) };
    this.common.gotoDetail(`tabs/ucenter/message-my/${type}`, null, config);
  }

  private vtOnListenEvent(): void {
    // What was read before this page opened is in the counts that it has just asked for.
    this.listen(this.eventService.nextTakeEvent(), ({ code, page, type, data }) => {
      if (page !== 'message' || code !== 0 || type !== 'read' || !data?.type) return;
      this.isOutdated = true;
      const category = doors.find((door) => door.type === data.type)?.count;
      if (!category) return this.unraedMessageData.load();
      const left = String(Math.max(0, this.countOf(category) - 1));
      this.unraedMessageData.record.update((counts) => counts && { ...counts, [category]: left });
    });
    whenOwnerChanges(() => {
      this.community.clear();
      this.trade.clear();
      this.unraedMessageData.forget();
      // Everybody's announcements, with the marks of whoever is here now.
      this.system.start();
    });
  }
}
