import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { RecommendationItem } from '../../../../../contract/cms/recommendation';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CourseCardComponent } from '../../../components/education/course-card.component';
import { Courses } from '../../../components/education/courses';
import { PullComponent } from '../../../components/long-list/pull.component';
import { CommonService, type QueryParams } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { taking } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { loadAhead } from '../../../utils/load-ahead';
import type { Gesture } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';

interface Door {
  icon: IconName;
  label: string;
  path: string;
  /** Key of the title that a host application shows. */
  title: string;
  query?: QueryParams;
}

const refreshDelay = 1500;
const doors: Door[] = [
  {
    icon: 'mic',
    label: 'education.text.interaction',
    path: 'tabs/education/course-list',
    title: 'education.title.interaction',
  },
  {
    icon: 'doc',
    label: 'education.text.encyclopedias',
    path: 'tabs/education/encyclopedia',
    title: 'education.title.encyclopedias',
  },
  {
    icon: 'phones',
    label: 'education.text.broadcast',
    path: 'daily-report',
    title: 'news.title.daily-report',
    query: { currentId: '', playerType: '' },
  },
  {
    icon: 'play',
    label: 'education.text.review',
    path: 'tabs/education/history-video',
    title: 'education.title.review',
  },
];

/** The tab of all learning: what is new, five ways on, and the courses by category. */
@Component({
  selector: 'app-education',
  imports: [
    CourseCardComponent,
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    TranslatePipe,
  ],
  templateUrl: './education.page.html',
  styleUrl: './education.page.css',
})
export class EducationPage {
  private readonly common = inject(CommonService);
  private readonly courses = inject(Courses);
  private readonly http = inject(HttpService);

  protected readonly doors = doors;
  protected readonly recommended = new SingleRecord(() =>
    this.http.post('?route=cms/recommendation/search', { type: '6' }),
  );
  protected readonly categories = new SingleRecord(() =>
    this.http.post('?route=edu/course/search_all', { page: '1', pageSize: '10' }).pipe(
      taking((categories) => {
        const all = categories.map(({ cate_id, cate_name, course_list }) => ({
          id: cate_id,
          name: cate_name,
          courses: this.courses.take(course_list ?? []),
        }));
        return all.filter(({ courses }) => courses.length);
      }),
    ),
  );

  constructor() {
    this.load();
    whenUserChanges(() => this.categories.load());
    loadAhead(
      () => import('../course-home/course-home.page'),
      () => import('../lists/list-by-category.page'),
    );
  }

  private load(gesture?: Gesture): void {
    this.categories.load(gesture);
    this.recommended.load();
  }

  protected doRefresh(gesture: Gesture): void {
    setTimeout(() => this.load(gesture), refreshDelay);
  }

  /** The value in "name=value" is the last part of the address. */
  protected gotoRecommendation({ internal_page, params = '' }: RecommendationItem): void {
    const [, value] = params.split('=');
    this.common.gotoDetail(value ? `${internal_page}/${value}` : internal_page);
  }

  /** All courses, or those of one category. */
  protected gotoList(id = 'null', name = this.common.getLangByPath('wallet.text.all')): void {
    const query = { categoryName: encodeURIComponent(name) };
    this.common.gotoDetail(`tabs/education/list-by-category/${id}`, query, { needlogin: false, name });
  }

  protected open({ path, query, title }: Door): void {
    this.common.gotoDetail(path, query ?? null, { needlogin: false, name: this.common.getLangByPath(title) });
  }
}
