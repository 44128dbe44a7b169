import { inject, Injectable, type Type } from '@angular/core';
import type { ApiResponse } from '../../../../contract/define';
import type { Course } from '../../../../contract/edu/course';
import type { DialogAnswer } from '../../service/common-dialogs';
import { CommonService } from '../../service/common.service';
import { CommunityService } from '../../service/community.service';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { movedElsewhere } from '../../service/purse-changes';
import { type Shared, SharedRecords } from '../../service/shared-records';

/** A course as all who show it share it. */
export interface ShownCourse extends Course, Shared {}

/**
 * The courses of all open lists and pages, one record for each, and what a reader does with them: he opens, buys, keeps
 * and quotes them. Everybody who shows a course agrees by itself.
 *   load: (page) => this.http.post('?route=edu/course/search', { page }).pipe(…this.courses.take…)
 */
@Injectable({ providedIn: 'root' })
export class Courses {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly records = new SharedRecords<ShownCourse>(({ id }) => id);
  /** Nothing else may hold it on the way to its page. */
  private opened?: ShownCourse;
  /** For each course whose star was tapped, until the server agrees: whether the reader wants to keep it. */
  private readonly wishes = new Map<string, boolean>();

  constructor() {
    this.vtOnListenEvent();
  }

  readonly take = (courses: readonly Course[]): ShownCourse[] => courses.map(this.takeOne);

  readonly takeOne = (course: Course): ShownCourse => this.records.take(course);

  find(id: string): ShownCourse | undefined {
    return this.opened?.id === id ? this.opened : this.records.find(id);
  }

  /** Its page begins with what the card shows. */
  gotoDetail(course: ShownCourse): void {
    this.opened = course;
    this.common.gotoDetail(`tabs/education/course-home/${course.id}`, null, { needlogin: false, fullscreen: true });
  }

  /** Asks for the price of a course. Completes with whether it is paid now. */
  async gotoPay({ id, price: amount }: Pick<Course, 'id' | 'price'>): Promise<boolean> {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return false;
    }
    const [{ BaseModalPage: component }, { PayToBuyCoursePage }] = await Promise.all([
      import('../../modal/base-modal/base-modal.page'),
      import('../../modal/pay-to-buy-course/pay-to-buy-course.page'),
    ]);
    const componentProps = { rootPage: PayToBuyCoursePage as Type<unknown>, rootParams: { id, amount } };
    return new Promise((resolve) => {
      const options = { component, componentProps, cssClass: 'modal-35 no-safe-area-top' };
      void this.common.openModal(options, ({ data }: DialogAnswer<ApiResponse>) => {
        const isPaid = data?.errcode === '0';
        if (isPaid) this.markBought(id);
        resolve(isPaid);
      });
    });
  }

  /** Keeps a course, or after a question no longer. */
  doCollection({ id, title, is_collected }: Course): void {
    if (!this.http.getToken()) this.common.openLoginPage();
    else if (is_collected !== '1') void this.collect(id, true);
    else {
      const question = `${this.common.getLangByPath('education.text.cancelCourses')}"${title}"`;
      this.common.openConfirm(question, () => void this.collect(id, false));
    }
  }

  /** The star changes at once, and goes back when that failed. What is tapped meanwhile is sent after the answer. */
  async collect(id: string, isCollected: boolean): Promise<void> {
    const { communityService, wishes } = this;
    const isSending = wishes.has(id);
    wishes.set(id, isCollected);
    this.announce(id, isCollected);
    if (isSending) return;
    for (let sent: boolean | undefined; sent !== wishes.get(id);) {
      sent = !!wishes.get(id);
      const request = sent ? communityService.doCollectCourse(id) : communityService.cancelCollectCourse(id);
      if (await request) this.announce(id, !!wishes.get(id));
      else {
        this.announce(id, !sent);
        break;
      }
    }
    wishes.delete(id);
  }

  inAppShare(course: Course): void {
    if (this.http.getToken()) this.common.inAppShare({ ...course, images: [course.cover] }, 'edu_course');
    else this.common.openLoginPage();
  }

  async openShareModal(data: Course): Promise<void> {
    const { ShareNewImgPage: component } = await import('../../modal/share-new-img/share-new-img.page');
    const componentProps = { data, dataType: 'course-home' };
    await this.common.openModal({ component, componentProps, cssClass: 'modal-100 no-safe-area-top no-backdrop' });
  }

  private announce(course_id: string, isCollected: boolean): void {
    const method = isCollected ? 'collect_edu_course' : 'cancel_collect_edu_course';
    this.events.setCollectCourse({ code: '0', msg: 'success', method, course_id });
  }

  private markBought(id: string): void {
    this.records.set((course) => course.id === id, { is_buy: '1' });
  }

  private vtOnListenEvent(): void {
    movedElsewhere.subscribe(({ reason, subject }) => reason === 'course' && this.markBought(subject));
    this.events.getCollectCourse().subscribe(({ code, method, course_id }) => {
      if (code === '0') this.mark(course_id, method === 'collect_edu_course');
    });
    this.events.getCollect().subscribe(({ code, module, method, aid }) => {
      if (code === '0' && module === 'course') this.mark(aid, method === 'collect');
    });
    this.events.getAttention().subscribe(({ code, method, uid }) => {
      if (code !== '0') return;
      const attention_author = method === 'attention' ? '1' : '0';
      this.records.change(
        ({ teachers }) => teachers.some((teacher) => teacher.uid === uid),
        ({ teachers }) => ({
          teachers: teachers.map((teacher) => (teacher.uid === uid ? { ...teacher, attention_author } : teacher)),
        }),
      );
    });
  }

  private mark(id: string | undefined, isCollected: boolean): void {
    this.records.set((course) => course.id === id, { is_collected: isCollected ? '1' : '0' });
  }
}
