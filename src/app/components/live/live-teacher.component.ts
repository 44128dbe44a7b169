/*
 * Presents the teacher of a course and leads on to his home or his past courses. The course passes
 * through `watch`, and the person and the right to follow him are computed from the watched
 * record, so both change with it. Either way out closes the modal first and navigates afterwards.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeOrder } from '../../../../contract/trade/account';
import { CountedPipe } from '../../pipes/counted.pipe';
import { FaceChangePipe } from '../../pipes/face-change.pipe';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { MomentFormatPipe } from '../../pipes/moment-format.pipe';
import { SafeHtmlPipe } from '../../pipes/safe-html.pipe';
import { CommonService } from '../../service/common.service';
import { watch } from '../../service/shared-records';
import { IconDirective } from '../common/icon/icon.directive';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';
import { FollowButtonComponent } from '../people/follow-button.component';
import { UserPages } from '../people/user-pages';
import { LiveCourses, type ShownCourse } from './live-courses';

/** Who teaches a live course, what he advises, and what he has open. */
@Component({
  selector: 'app-live-teacher',
  imports: [
    CountedPipe,
    FaceChangePipe,
    GroupedPipe,
    FollowButtonComponent,
    IconDirective,
    MomentFormatPipe,
    SafeHtmlPipe,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './live-teacher.component.html',
  styleUrl: './live-teacher.component.css',
})
export class LiveTeacherComponent {
  private readonly common = inject(CommonService);
  private readonly courses = inject(LiveCourses);
  private readonly userPages = inject(UserPages);

  readonly course = input.required<ShownCourse>();
  readonly holdData = input<readonly TradeOrder[]>([]);
  /** Keys of what the hearts are called, and of the question before it unfollows. */
  readonly heats = input('education.text.heats');
  readonly asks = input('education.text.liveDetailWarnText8');

  protected readonly item = watch(this.course);
  /**
   * Renames the course's `teacher_` fields to the shape that `gotoPerson` takes.
   */
  protected readonly teacher = computed(() => {
    const { teacher_uid: uid, teacher_name: nickname, teacher_mzqheadimg: mzqheadimg } = this.item();
    return { uid, nickname, mzqheadimg };
  });
  /**
   * True just for the text "0": a missing value or the number 0 counts as not to be followed. A
   * teacher can't follow himself from his own course.
   */
  protected readonly mayFollow = computed(
    () => this.item().attention_teacher === '0' && !this.courses.isOwn(this.item()),
  );

  /** Over a live room this stands in a dialog, which would cover the next page. */
  protected async gotoUserHome(): Promise<void> {
    // Navigation waits for this promise, and if closing fails it doesn't happen at all.
    await this.common.closeModal();
    this.userPages.gotoPerson(this.teacher());
  }

  protected async gotoPastCourses(): Promise<void> {
    await this.common.closeModal();
    // The uid is read after the wait, so it is that of the course shown by then.
    this.courses.gotoPastCourses(this.teacher().uid);
  }
}
