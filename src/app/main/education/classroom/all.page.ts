import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { LessonCardComponent } from '../../../components/education/lesson-card.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { only } from '../../../utils/only';
import type { Gesture } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';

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

  protected readonly lists = lists;
  protected readonly categories = new SingleRecord(() =>
    this.http
      .post('?route=cms/creator_course/search_all', {})
      .pipe(only((categories) => categories.filter(({ course_list }) => course_list.length))),
  );
  protected readonly myStudy = new SingleRecord(() =>
    this.http.post('?route=cms/creator_course/watch_history', { page: '1', pageSize: '3' }),
  );
  private isHistoryFresh = false;

  constructor() {
    this.categories.load();
    this.loadMyStudyData();
    whenUserChanges(() => {
      this.myStudy.forget();
      this.isHistoryFresh = false;
      this.loadMyStudyData();
    });
  }

  protected doRefresh(gesture: Gesture): void {
    setTimeout(() => {
      this.categories.load(gesture);
      this.loadMyStudyData();
    }, refreshDelay);
  }

  /** Also on the way back from a lesson. */
  loadMyStudyData(): void {
    if (!this.http.getToken() || this.isHistoryFresh) return;
    this.isHistoryFresh = true;
    setTimeout(() => (this.isHistoryFresh = false), historyRests);
    this.myStudy.load();
  }

  protected gotoMyStudy(): void {
    const name = this.common.getLangByPath('classroom.title.myStudy');
    this.common.gotoDetail('creator/create-classroom/my-study-all', null, { needlogin: true, name });
  }

  protected gotoAll(list: { path: string; title: string }): void {
    const name = this.common.getLangByPath(list.title);
    this.common.gotoDetail(`creator/create-classroom/${list.path}`, null, { needlogin: false, name });
  }
}
