/*
 * Shows one live course as a card and decides what its button says and does. The record passes
 * through `watch`, and the state, the busy mark and the button are computed from the watched one,
 * while the tap handlers read the input itself. The state picks the button first, then price,
 * ownership and booking do. Booking, buying and navigation are left to `LiveCourses`, whose `busy`
 * id is shared by the cards.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { MomentFormatPipe } from '../../pipes/moment-format.pipe';
import { watch } from '../../service/shared-records';
import { CalmSrcDirective } from '../common/calm-src/calm-src.directive';
import { IconDirective } from '../common/icon/icon.directive';
import { UserPages } from '../people/user-pages';
import { courseState } from './course-state';
import { isForSale, isPaid, LiveCourses, type ShownCourse } from './live-courses';

/** The card's button. What matters now is filled, what waits is soft, what is settled is plain. */
interface Action {
  /** Key of its label. */
  label: string;
  look: '' | 'soft' | 'plain';
  run: () => unknown;
}

/**
 * A live course among others, for the pairs of `<app-long-list shape="twin">`. The record comes from `LiveCourses`.
 *   <ng-template [rowOf]="courses" let-course><app-live-item [data]="course" /></ng-template>
 */
@Component({
  selector: 'app-live-item',
  imports: [CalmSrcDirective, GroupedPipe, IconDirective, MomentFormatPipe, TranslatePipe],
  templateUrl: './live-item.component.html',
  styleUrl: './live-item.component.css',
  host: { class: 'twin' },
})
export class LiveItemComponent {
  protected readonly courses = inject(LiveCourses);
  private readonly userPages = inject(UserPages);

  readonly data = input.required<ShownCourse>();
  /** Explains what speaking with the teacher is, at the tapped place. */
  readonly getPosition = input<(event: MouseEvent, lr: 'l' | 'r') => void>();
  /** The card's side. */
  readonly lr = input<'l' | 'r'>('l');

  protected readonly item = watch(this.data);
  protected readonly isPaid = computed(() => isPaid(this.item()));
  protected readonly state = courseState(this.item);
  /**
   * `busy` holds one id for all cards, so just the card with that id shows itself as busy.
   */
  protected readonly isBusy = computed(() => this.courses.busy() === this.item().id);
  /**
   * State -1 goes to `actionBefore`, 1 leads to the details, and any other state gives a way to
   * buy or a way into the room.
   */
  protected readonly action = computed<Action>(() => {
    const course = this.item();
    if (this.state() === -1) return this.actionBefore(course);
    const run = () => this.gotoDetail();
    if (this.state() === 1) {
      return { label: course.video_url ? 'education.text.watch' : 'education.text.goDetail', look: 'plain', run };
    }
    // Unlike before the start, this tap opens the details and doesn't call `buy`.
    if (isForSale(course)) return { label: 'education.text.purchase', look: 'soft', run };
    // The room is entered by `rid`, whereas booking and buying take the course's `id`.
    return { label: 'education.text.goin', look: '', run: () => this.courses.goLiveRoom(course.rid) };
  });

  protected gotoDetail(): void {
    this.courses.gotoDetail(this.data());
  }

  protected goUserHome(): void {
    const { teacher_uid: uid, teacher_name: nickname, teacher_mzqheadimg: mzqheadimg } = this.data();
    this.userPages.gotoPerson({ uid, nickname, mzqheadimg });
  }

  protected getEvent(event: MouseEvent): void {
    this.getPosition()?.(event, this.lr());
  }

  /**
   * The order matters: a teacher's own course is settled first, so he is never offered to book or
   * buy it. With `isPaid` and `isForSale` both true, `appointed` "0" gives the label for buying
   * and "1" the one for reserved, yet a tap calls `buy` either way.
   */
  private actionBefore(course: ShownCourse): Action {
    const { id } = course;
    if (this.courses.isOwn(course)) {
      return { label: 'education.text.goDetail', look: 'plain', run: () => this.gotoDetail() };
    }
    // The texts are compared: whatever isn't "0" counts as booked.
    const isBooked = course.appointed !== '0';
    if (!isPaid(course)) {
      const run = () => this.courses.book(id, 'education.resMsg.succeeded');
      return isBooked
        ? { label: 'education.text.reserved', look: 'plain', run }
        : { label: 'education.text.appointment', look: 'soft', run };
    }
    if (!isForSale(course)) {
      return { label: 'education.text.purchased', look: 'plain', run: () => this.gotoDetail() };
    }
    const run = () => this.courses.buy(id, 'education.text.liveDetailWarnText7');
    return { label: isBooked ? 'education.text.reserved' : 'education.text.purchase', look: 'soft', run };
  }
}
