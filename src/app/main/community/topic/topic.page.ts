import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap, timer } from 'rxjs';
import type { Topic } from '../../../../../contract/community/topic';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { TopicRowComponent } from '../../../components/topics/topic-row.component';
import { areSame, TopicSlidesComponent } from '../../../components/topics/topic-slides.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { loadWhenShown } from '../../../service/shown-columns';
import { whenUserChanges } from '../../../service/user-changes';
import { PagedList } from '../../../utils/paged-list';

const answersAfter = 1500;
const inSlider = 3;

/** The topics of the community, the newest three as a slider, and those that the reader has written in. */
@Component({
  selector: 'app-topic',
  imports: [
    CountedPipe,
    EvenTabsComponent,
    IonContent,
    LongListComponent,
    RowOfDirective,
    TopicRowComponent,
    TopicSlidesComponent,
    TranslatePipe,
  ],
  templateUrl: './topic.page.html',
  styleUrl: './topic.page.css',
})
export class TopicPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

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
  protected readonly topList = computed(() => this.hotTopicList.items().slice(0, inSlider), { equal: areSame });
  protected readonly tab = signal(0);
  protected readonly activeList = computed(() => (this.tab() ? this.myTopicList : this.hotTopicList));
  protected readonly inSlider = inSlider;

  constructor() {
    loadWhenShown(this.pageIndex, this.myTopicList, this.hotTopicList);
    whenUserChanges(() => this.forgetUser());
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
