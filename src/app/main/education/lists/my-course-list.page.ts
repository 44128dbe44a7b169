import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { courseList } from '../../../components/education/course-list';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { CollectedCourseComponent } from './collected-course.component';

/** The courses that the reader keeps. */
@Component({
  selector: 'app-my-course-list',
  imports: [
    CollectedCourseComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined"><app-page-bar inHost [title]="'ucenter.title.myCourseList' | translate" /></ion-header>
    <ion-content>
      <app-long-list shape="media" [list]="list" [msg]="'education.text.noCollected' | translate">
        <ng-template [rowOf]="list" let-course><app-collected-course [data]="course" /></ng-template>
        <button type="button" class="btn soft" (click)="common.showTab('education')">
          {{ 'education.text.findCourses' | translate }}
        </button>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    app-long-list {
      --from: var(--vt-edge);
    }
  `,
})
export class MyCourseListPage {
  protected readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly list = courseList((page) =>
    this.http.post('?route=edu/course/search_my_collect', { page, pageSize: 20 }),
  );
  constructor() {
    ownList(this.list);
  }

  /** Also on the way back from a course. What was dropped stays in its row until then: a second tap keeps it again. */
  ionViewWillEnter(): void {
    this.list.remove((course) => course.is_collected !== '1');
    this.list.lookAgain();
  }
}
