/*
 * Lists the pushed courses of a teacher in pages of 20. One `PagedList` loads them, gives the long
 * list its rows and types the row template, and each record becomes a `LiveItemComponent`. Loaded
 * records pass through `LiveCourses.take` before they reach the list.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { followUser } from '../../service/follow-user';
import { HttpService } from '../../service/http.service';
import { taking } from '../../service/shared-records';
import { PagedList } from '../../utils/paged-list';
import { LongListComponent } from '../long-list/long-list.component';
import { RowOfDirective } from '../long-list/row-of.directive';
import { LiveCourses, type ShownCourse } from './live-courses';
import { LiveItemComponent } from './live-item.component';

/** The live courses of a teacher that are over: `<app-video-list [teacherId]="uid" />`. It stands in an `ion-content`. */
@Component({
  selector: 'app-video-list',
  imports: [LiveItemComponent, LongListComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-long-list shape="twin" [list]="items" [pull]="false" [msg]="'education.text.noCourses' | translate">
      <ng-template [rowOf]="items" let-course><app-live-item [data]="course" /></ng-template>
    </app-long-list>
  `,
})
export class VideoListComponent implements OnInit {
  private readonly courses = inject(LiveCourses);
  private readonly http = inject(HttpService);

  readonly teacherId = input('');

  /**
   * `teacherId` is read at each load, not once. A falsy id leaves `teacher_uid` out of the query,
   * which then isn't narrowed to one teacher.
   */
  protected readonly items = new PagedList<ShownCourse>({
    idOf: ({ id }) => id,
    load: (page) => {
      const query = { page, pageSize: 20, push_status: 'pushed' };
      const teacher_uid = this.teacherId();
      return this.http
        .post('?route=live/course/get', teacher_uid ? { ...query, teacher_uid } : query)
        .pipe(taking(this.courses.take));
    },
  });

  constructor() {
    followUser(this.items);
  }

  /**
   * Inputs aren't set yet in the constructor, so a load started there could miss the teacher.
   */
  ngOnInit(): void {
    this.items.start();
  }
}
