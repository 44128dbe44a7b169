import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { WatchHistoryItem } from '../../../../../contract/cms/creator_course';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LessonCardComponent } from '../../../components/education/lesson-card.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { PagedList } from '../../../utils/paged-list';

/** The lessons that the reader has opened, the last one first: the content of a tab, and with a title that of a page. */
@Component({
  selector: 'app-study-history',
  imports: [
    CountedPipe,
    IonContent,
    IonHeader,
    LessonCardComponent,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    @if (title(); as key) {
      <ion-header><app-page-bar [title]="key | translate" /></ion-header>
    }
    <ion-content>
      @if (categories.items().length) {
        <p class="heading num">
          {{ 'classroom.label.learned' | translate
          }}{{ count() | counted: ('classroom.label.courseStudy' | translate) }}
        </p>
      }
      <app-long-list shape="twin" [list]="categories" [msg]="'classroom.label.nothingLearned' | translate">
        <ng-template [rowOf]="categories" let-lesson><app-lesson-card [lesson]="lesson" /></ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    .heading {
      margin: 12px var(--vt-edge) 8px;
    }
  `,
})
export class StudyHistoryComponent {
  private readonly http = inject(HttpService);
  readonly title = input('');

  protected readonly count = signal(0);
  protected readonly categories = new PagedList<WatchHistoryItem>({
    idOf: ({ course_id }) => course_id,
    load: (page) =>
      this.http
        .post('?route=cms/creator_course/watch_history', { page, pageSize: 20 })
        .pipe(tap(({ errcode, count }) => errcode === '0' && page === 1 && this.count.set(Number(count) || 0))),
    refreshDelay: 1500,
  });

  constructor() {
    ownList(this.categories);
  }

  /** What was opened meanwhile stands first now. */
  renew(): void {
    if (this.categories.state() === 'shown') this.categories.start();
  }
}
