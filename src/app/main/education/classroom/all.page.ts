import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { DataOf } from '../../../../../contract';
import type { WatchHistoryItem } from '../../../../../contract/cms/creator_course';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { LessonCardComponent } from '../../../components/education/lesson-card.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { CommonService } from '../../../service/common.service';
import { HttpService, ofThisSession } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { complete, type Gesture } from '../../../utils/paged-list';

const refreshDelay = 1500;
/** The classroom asks for the history whenever it's shown, and so does this tab when it's made. */
const historyRests = 1000;

/** The lists of the categories, by the names that the server gives them. */
const lists: Record<string, { path: string; title: string } | undefined> = {
  新手入门: { path: 'get-started-all', title: 'classroom.title.getStarted' },
  创作进阶: { path: 'create-advanced-all', title: 'classroom.title.createAdvanced' },
  变现攻略: { path: 'realize-strategy-all', title: 'classroom.title.realizeStrategy' },
};

/** What the reader has opened lately, and the first lessons of every category. */
@Component({
  selector: 'app-classroom-all',
  imports: [IconDirective, IonContent, LessonCardComponent, ListStateComponent, PullComponent, TranslatePipe],
  templateUrl: './all.page.html',
  styles: `
    .title {
      padding: 0 var(--vt-edge);
    }
  `,
})
export class AllPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly categories = signal<DataOf<'cms/creator_course/search_all'>>([]);
  protected readonly myStudy = signal<readonly WatchHistoryItem[]>([]);
  protected readonly state = signal<'loading' | 'empty' | 'failed'>('loading');
  private isHistoryFresh = false;

  constructor() {
    this.loadCategoryData();
    this.loadMyStudyData();
    whenUserChanges(() => {
      this.myStudy.set([]);
      this.isHistoryFresh = false;
      this.loadMyStudyData();
    });
    whenOnline(() => this.state() === 'failed' && this.loadCategoryData());
  }

  protected doRefresh(gesture: Gesture): void {
    setTimeout(() => {
      this.loadCategoryData(gesture);
      this.loadMyStudyData();
    }, refreshDelay);
  }

  protected loadCategoryData(gesture?: Gesture): void {
    if (!this.categories().length) this.state.set('loading');
    this.http.post('?route=cms/creator_course/search_all', {}).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0') this.categories.set((data ?? []).filter(({ course_list }) => course_list.length));
        this.state.set(errcode === '0' ? 'empty' : 'failed');
        complete(gesture);
      },
      error: () => {
        this.state.set('failed');
        complete(gesture);
      },
    });
  }

  /** Also on the way back from a lesson. */
  loadMyStudyData(): void {
    if (!this.http.getToken() || this.isHistoryFresh) return;
    this.isHistoryFresh = true;
    setTimeout(() => (this.isHistoryFresh = false), historyRests);
    const request = this.http.post('?route=cms/creator_course/watch_history', { page: '1', pageSize: '3' });
    request.pipe(ofThisSession()).subscribe({
      next: ({ errcode, data }) => errcode === '0' && this.myStudy.set(data ?? []),
      error: () => undefined,
    });
  }

  protected gotoMyStudy(): void {
    const name = this.common.getLangByPath('classroom.title.myStudy');
    this.common.gotoDetail('creator/create-classroom/my-study-all', null, { needlogin: true, name });
  }

  protected gotoAll(cate_name: string): void {
    const list = lists[cate_name];
    if (!list) return;
    const name = this.common.getLangByPath(list.title);
    this.common.gotoDetail(`creator/create-classroom/${list.path}`, null, { needlogin: false, name });
  }
}
