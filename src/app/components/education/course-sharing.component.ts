/*
 * Two icon buttons that hand the course to `Courses` and keep no state of their own. The poster
 * opens for everybody, while sending the course on leads to the login page without a token. With
 * `display: contents` the host makes no box, so the bar lays out the buttons themselves.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import { Courses, type ShownCourse } from './courses';

/** What the bar of a course's pages offers: a poster of it, and to send it on. */
@Component({
  selector: 'app-course-sharing',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button
      type="button"
      class="tap"
      [attr.aria-label]="'education.text.poster' | translate"
      (click)="courses.openShareModal(course())"
    >
      <svg icon="image"></svg>
    </button>
    <button
      type="button"
      class="tap"
      [attr.aria-label]="'education.text.share' | translate"
      (click)="courses.inAppShare(course())"
    >
      <svg icon="forward"></svg>
    </button>
  `,
  styles: ':host { display: contents; }',
})
export class CourseSharingComponent {
  protected readonly courses = inject(Courses);
  readonly course = input.required<ShownCourse>();
}
