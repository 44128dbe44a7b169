import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CourseCardComponent } from '../../../components/education/course-card.component';
import { courseList } from '../../../components/education/course-list';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { followUser } from '../../../service/follow-user';
import { HttpService } from '../../../service/http.service';
import { decodeText } from '../../../utils/plain-text';

/** The courses of a category, or with "null" in the address all of them. */
@Component({
  selector: 'app-list-by-category',
  imports: [
    CourseCardComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined"
      ><app-page-bar
        otherwise="/tabs/education"
        [title]="categoryName"
        [heard]="'education.text.curriculum' | translate"
    /></ion-header>
    <ion-content>
      <app-long-list shape="media" [list]="list" [msg]="'education.text.noCourses' | translate">
        <ng-template [rowOf]="list" let-course><app-course-card [data]="course" /></ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    app-long-list {
      --from: var(--vt-edge);
    }
    app-course-card {
      display: block;
      padding: 0 var(--vt-edge);
    }
  `,
})
export class ListByCategoryPage {
  private readonly http = inject(HttpService);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly categoryId = String(this.route.params['categoryId'] ?? '');
  protected readonly categoryName = decodeText(String(this.route.queryParams['categoryName'] ?? ''));
  /** The server takes both. */
  private readonly opened = { aaa: Date.now(), zzz: Date.now() };

  protected readonly list = courseList((page) =>
    this.http.post('?route=edu/course/search', {
      page,
      pageSize: 20,
      course_category_ids: ['', 'null'].includes(this.categoryId) ? [] : [this.categoryId],
      ...this.opened,
    }),
  );

  constructor() {
    this.list.start();
    followUser(this.list);
  }
}
