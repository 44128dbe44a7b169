import { inject, Injectable, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { LiveCourse } from '../../../../contract/live/course';
import { CommonService } from '../../service/common.service';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { movedElsewhere } from '../../service/purse-changes';
import { type Shared, SharedRecords } from '../../service/shared-records';
import { counted } from '../../utils/counted';
import { lookedAt } from '../../utils/looked-at';
import { stored } from '../../utils/stored';
import { Paying } from '../paying/paying';
import { topUpOffer } from '../paying/top-up';

/** A live course as all who show it share it. */
export interface ShownCourse extends LiveCourse, Shared {}

/** Before a course -1, while it runs 0 with both of its ends, after it 1. */
export function isStreaming({ btime, etime }: Pick<LiveCourse, 'btime' | 'etime'>): -1 | 0 | 1 | undefined {
  lookedAt();
  const now = Math.floor(Date.now() / 1000);
  if (!btime || !etime) return undefined;
  if (now < Number(btime)) return -1;
  return now <= Number(etime) ? 0 : 1;
}

type Bookable = Pick<LiveCourse, 'id' | 'is_free' | 'buy_course'>;

export const isPaid = ({ is_free }: Pick<LiveCourse, 'is_free'>): boolean => Number(is_free) === 2;
/** It costs coins, and this reader has not paid them. */
export const isForSale = (course: Bookable): boolean => isPaid(course) && Number(course.buy_course) !== 1;

/**
 * The live courses of all open lists and pages, one record for each, and what a reader does with them: he opens, books
 * and buys them. Everybody who shows a course agrees by itself.
 *   load: (page) => this.http.post('?route=live/course/get', { page }).pipe(taking(this.courses.take))
 */
@Injectable({ providedIn: 'root' })
export class LiveCourses {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly records = new SharedRecords<ShownCourse>(({ id }) => id);
  /** One for the whole client: a course that is tapped here and there is paid once. */
  private readonly paying = new Paying();
  private readonly offerTopUp = topUpOffer();
  private readonly user = stored('userinfo');
  /** The id of the course that is just being booked or bought. */
  readonly busy = signal('');
  /** Nothing else may hold it on the way to its page. */
  private opened?: ShownCourse;

  constructor() {
    movedElsewhere.subscribe(({ reason, subject }) => reason === 'live_course' && this.markBought(subject));
    inject(EventService)
      .getAttention()
      .subscribe(({ code, method, uid }) => {
        if (code !== '0') return;
        const attention_teacher = method === 'attention' ? '1' : '0';
        this.records.set(({ teacher_uid }) => teacher_uid === uid, { attention_teacher });
      });
  }

  readonly take = <Course extends LiveCourse>(courses: readonly Course[]): (Course & Shared)[] =>
    courses.map((course) => this.takeOne(course));

  readonly takeOne = <Course extends LiveCourse>(course: Course): Course & Shared =>
    this.records.take(course) as Course & Shared;

  /** The reader teaches it himself: he watches it without booking or buying it, and follows nobody there. */
  isOwn({ teacher_uid }: Pick<LiveCourse, 'teacher_uid'>): boolean {
    return teacher_uid === this.user()?.uid;
  }

  find(id: string): ShownCourse | undefined {
    return this.opened?.id === id ? this.opened : this.records.find(id);
  }

  /** Its page begins with what the card shows. */
  gotoDetail(course: LiveCourse): void {
    this.opened = this.find(course.id) ?? this.takeOne(course);
    const name = this.common.getLangByPath('common.pageTitle.detail');
    this.common.gotoDetail(`tabs/education/live/detail/${course.id}`, null, { name });
  }

  goLiveRoom(rid: string): void {
    this.common.gotoDetail(`education/live/live-room/${rid}`, null, { needlogin: false, fullscreen: true });
  }

  gotoPastCourses(teacherId: string): void {
    const name = this.common.getLangByPath('education.text.pastCourses');
    this.common.gotoDetail(`education/live/video-list/${teacherId}`, null, { name });
  }

  /** Over a page that only buyers may see; whoever declines leaves it. */
  async openBuyModal(id: string, dismissed?: () => void): Promise<void> {
    const { BuyModalPage: component } = await import('../../modal/buy-modal/buy-modal.page');
    const options = { id: 'liveBuyModal', cssClass: 'modal-notice no-safe-area-top', backdropDismiss: false };
    await this.common.openModal({ component, componentProps: { id }, ...options }, dismissed);
  }

  /** A free course. Completes with whether the server agrees; a guest is asked to sign in. */
  async book(id: string, done = ''): Promise<boolean> {
    if (this.busy()) return false;
    this.busy.set(id);
    const answer = await firstValueFrom(this.http.post('?route=live/course/ap', { arrangement_id: id })).catch(
      () => undefined,
    );
    this.busy.set('');
    if (answer?.errcode !== '0') return false;
    if (done) this.common.openSuccessToast(this.common.getLangByPath(done));
    this.records.change(
      (course) => course.id === id && course.appointed !== '1',
      ({ appointment_n }) => ({ appointed: '1', appointment_n: String((parseInt(appointment_n, 10) || 0) + 1) }),
    );
    return true;
  }

  /**
   * With the login password, for the price that the reader sees beside it. Completes with whether it is paid; `done` is the
   * key of a message that says so.
   */
  async buy(id: string, done = ''): Promise<boolean> {
    if (this.busy()) return false;
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return false;
    }
    this.busy.set(id);
    const course = this.find(id) ?? (await this.fetch(id));
    this.busy.set('');
    if (!course) return false;
    const { title, dianquan } = course;
    let isSent = false;
    const answer = await this.paying.pay({
      what: `live course ${id}`,
      withPassword: {
        header: title,
        subHeader: counted(dianquan, this.common.getLangByPath('wallet.text.goldCoins')),
        message: 'education.text.liveDetailWarnText5',
        placeholder: this.common.getLangByPath('education.text.liveDetailWarnText6'),
        cssClass: 'live-buy-psw',
        takesEmpty: true,
      },
      send: (_, password) => {
        isSent = true;
        this.busy.set(id);
        return this.http.post('?route=live/buy_course/add', { arrangement_id: id, password, dianquan });
      },
      done,
    });
    this.busy.set('');
    if (!answer) {
      if (this.paying.lacksCoins) void this.offerTopUp();
      // Perhaps its price has changed.
      else if (isSent && !this.paying.isUnanswered()) void this.fetch(id);
      return false;
    }
    this.markBought(id);
    return true;
  }

  private markBought(id: string): void {
    this.records.change(
      (one) => one.id === id && isForSale(one),
      ({ buy_num }) => ({ buy_course: 1, buy_num: (Number(buy_num) || 0) + 1 }),
    );
  }

  private async fetch(id: string): Promise<ShownCourse | undefined> {
    const answer = await firstValueFrom(this.http.post('?route=live/course/details', { id })).catch(() => undefined);
    return answer?.errcode === '0' && answer.data ? this.takeOne(answer.data) : undefined;
  }
}
