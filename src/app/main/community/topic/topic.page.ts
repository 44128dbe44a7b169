import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap, timer } from 'rxjs';
import type { Topic } from '../../../../../contract/community/topic';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LoopSliderComponent } from '../../../components/home/loop-slider/loop-slider.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { setBackground } from '../../../components/cover-page/set-background';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { listening } from '../../../utils/listening';
import { PagedList } from '../../../utils/paged-list';
import { whenUserChanges } from '../../../service/user-changes';

const answersAfter = 1500;
const inSlider = 3;
const thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_360,h_240/quality,q_90';

/** The topics of the community, the newest three as a slider, and those that the reader has written in. */
@Component({
  selector: 'app-topic',
  imports: [
    CalmSrcDirective,
    EvenTabsComponent,
    IconDirective,
    IonContent,
    LongListComponent,
    LoopSliderComponent,
    TranslatePipe,
  ],
  templateUrl: './topic.page.html',
  styleUrl: './topic.page.css',
})
export class TopicPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();

  readonly pageIndex = input<number>();

  protected readonly hotTopicList = new PagedList<Topic>({
    idOf: ({ id }) => id,
    load: (page) => this.getHotTopicList(page),
    refreshDelay: answersAfter,
  });
  protected readonly myTopicList = new PagedList<Topic>({
    idOf: ({ id }) => id,
    load: (page) => this.getMyTopicList(page),
    refreshDelay: answersAfter,
  });
  /** The slider begins anew when its topics do, not with every further page. */
  protected readonly topList = computed(() => this.hotTopicList.items().slice(0, inSlider), { equal: areSame });
  protected readonly tab = signal(0);
  protected readonly activeList = computed(() => (this.tab() ? this.myTopicList : this.hotTopicList));
  protected readonly setBackground = setBackground;
  protected readonly thumbnail = thumbnail;
  protected readonly inSlider = inSlider;

  constructor() {
    whenUserChanges(() => this.forgetUser());
  }

  ngOnInit(): void {
    this.listen(this.eventService.getActiveIndexOfHome(), () => this.loadWhenShown());
  }

  protected topicToListDetail({ title }: Topic): void {
    const name = encodeURIComponent(title);
    this.common.gotoDetail('topic-detail', { name }, { needlogin: false, fullscreen: true });
  }

  protected openLoginPage(): void {
    this.common.openLoginPage();
  }

  protected isGuest(): boolean {
    return !this.http.getToken();
  }

  /** Both tabs are filled at once, whichever is open. */
  private loadWhenShown(): void {
    const isShown = this.eventService.activeIndexOfHome.activeIndex === (this.pageIndex() || undefined);
    const lists = [this.myTopicList, this.hotTopicList];
    if (!isShown || lists.some((list) => list.items().length || list.state() === 'loading')) return;
    for (const list of lists) list.start();
  }

  private getHotTopicList(page: number) {
    const hotTopicParam = { order_by: 'new', title: '', keyword: '', page, pageSize: 30 };
    return later(page).pipe(switchMap(() => this.http.post('?route=community/topic/get', hotTopicParam)));
  }

  private getMyTopicList(page: number) {
    if (this.isGuest()) return of({ errcode: '0', msg: '', data: [] });
    const myTopicParam = { page, pageSize: 30 };
    return later(page).pipe(switchMap(() => this.http.post('?route=community/topic/my_topics', myTopicParam)));
  }

  private forgetUser(): void {
    const wasFilled = this.myTopicList.state() !== 'waiting';
    this.myTopicList.clear();
    if (wasFilled) this.myTopicList.start();
  }
}

/** Further pages take their time, as a pulled refresh does. */
const later = (page: number) => (page > 1 ? timer(answersAfter) : of(0));

const areSame = (one: readonly Topic[], other: readonly Topic[]): boolean =>
  one.length === other.length && one.every((topic, index) => topic === other[index]);
