import { Component, computed, DestroyRef, effect, inject, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { LiveCourse } from '../../../../../contract/live/course';
import { FilmComponent } from '../../../components/common/film/film.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CourseDetail } from '../../../components/live/course-detail';
import { courseState } from '../../../components/live/course-state';
import { isForSale, isPaid, isStreaming, LiveCourses, type ShownCourse } from '../../../components/live/live-courses';
import { LiveTeacherComponent } from '../../../components/live/live-teacher.component';
import { clockFields, UntilComponent } from '../../../components/live/until.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { hasDialogInFront } from '../../../service/unsaved-work';
import { formatDate } from '../../../utils/dates';
import { loadAhead } from '../../../utils/load-ahead';
import { type Gesture, renewAfterPull } from '../../../utils/paged-list';

/** -2 begins on another day, -1 within a day, 0 runs, 1 is over, 2 is over with a replay that isn't bought yet. */
type LiveCourseStatus = -2 | -1 | 0 | 1 | 2 | undefined;

const day = 86_400_000;
const refreshDelay = 600;
const entersAfter = 2000;
const posterSize = '?x-oss-process=image/resize,limit_0,m_fill,w_960,h_540/quality,q_90';

function statusOf(course: ShownCourse): LiveCourseStatus {
  const state = isStreaming(course);
  if (state === -1) return Number(course.btime) * 1000 - Date.now() < day ? -1 : -2;
  return state === 1 && Number(course.upload_video) === 1 && Number(course.buy_course) === 0 ? 2 : state;
}

/** What a tap on a purchase is for: to have it, to go in, or to watch the replay. */
type Variant = 'plain' | 'entering' | 'replay';

/** A live course: how long until it begins, the way into its room, and its replay. */
@Component({
  selector: 'app-live-detail',
  imports: [
    DateFormatPipe,
    FilmComponent,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    LiveTeacherComponent,
    MomentFormatPipe,
    PageBarComponent,
    PullComponent,
    TranslatePipe,
    UntilComponent,
  ],
  templateUrl: './live-detail.page.html',
  styleUrl: './live-detail.page.css',
})
export class LiveDetailPage {
  private readonly common = inject(CommonService);
  protected readonly courses = inject(LiveCourses);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');

  /** As it was when the course was last loaded. */
  protected readonly courseStatus = signal<LiveCourseStatus>(undefined);
  protected readonly detail = new CourseDetail(
    () => this.id,
    (course) => this.courseStatus.set(statusOf(course)),
  );
  protected readonly posterSize = posterSize;
  protected readonly isPaid = isPaid;
  protected readonly isForSale = isForSale;
  protected readonly isBusy = computed(() => this.courses.busy() === this.id);
  /** The time of the day at which it begins. */
  protected readonly startTime = computed(() => {
    const begins = new Date(Number(this.detail.item()?.btime) * 1000);
    return clockFields(begins.getTime() - begins.getTimezoneOffset() * 60_000);
  });
  protected readonly offer = computed(() => {
    const course = this.detail.item();
    return offerOf(course, this.courseStatus(), !!course && this.courses.isOwn(course));
  });
  private entering?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.entering));
    // It has ended before the reader's eyes: now there may be a replay.
    const state = courseState(this.detail.item);
    effect(() => {
      if (state() === 1 && untracked(this.courseStatus) === 0) untracked(() => this.detail.loadData());
    });
    loadAhead(
      () => import('../room/live-room.page'),
      () => import('../video-list.page'),
    );
  }

  ionViewWillEnter(): void {
    this.detail.loadData();
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => this.detail.loadData(), refreshDelay);
  }

  protected timeOf(seconds: number): string {
    return formatDate(new Date(Number(seconds) * 1000), 'hh:mm');
  }

  /** Nobody is taken away from what he is doing elsewhere: he is told, and goes when he wants to. */
  protected onBegin(course: LiveCourse): void {
    const { rid, title } = course;
    this.entering = setTimeout(() => {
      const enter = () => this.courses.goLiveRoom(rid);
      // The phone may have slept through it.
      const isOver = isStreaming(course) === 1;
      if (!isOver && this.leaving.isInFront() && !hasDialogInFront()) return enter();
      this.detail.loadData();
      if (isOver) return;
      const [header, go] = [this.text('education.text.streamStarted'), this.text('education.text.enterLive')];
      void this.common.openOffer(header, title, go, enter);
    }, entersAfter);
  }

  protected enterLive(course: LiveCourse): void {
    if (isForSale(course)) this.doBook(course, 'entering');
    else this.courses.goLiveRoom(course.rid);
  }

  protected doBook(course: LiveCourse, variant: Variant = 'plain'): void {
    if (!isPaid(course)) void this.bookFree();
    else if (!this.http.getToken()) this.common.openLoginPage();
    else {
      const question = this.text(
        variant === 'replay' ? 'education.text.liveDetailWarnText3' : 'education.text.liveDetailWarnText4',
      );
      this.common.openConfirmNoHeader(question, () => void this.buy(course, variant));
    }
  }

  /** Quotes the course in a new post. */
  protected inAppShare({ id, title, image }: LiveCourse): void {
    this.common.inAppShare({ id, title, images: [image] }, 'live_arrangement');
  }

  private async bookFree(): Promise<void> {
    if (await this.courses.book(this.id)) this.sayDone('education.text.liveDetailWarnText1');
  }

  private async buy({ id, rid }: LiveCourse, variant: Variant): Promise<void> {
    if (!(await this.courses.buy(id))) return;
    if (variant === 'entering') {
      this.courses.goLiveRoom(rid);
      return;
    }
    if (variant === 'plain') this.sayDone('education.text.liveDetailWarnText7');
    this.detail.loadData();
  }

  private sayDone(header: string): void {
    this.common.openSuccessToastWithHeader(this.text(header), this.text('education.text.liveDetailWarnText2'));
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}

interface Offer {
  /** Key of the button's label, or of the mark that stands in its place. Teachers see only how many come. */
  label?: string;
  variant?: Variant;
}

/** What stands at the foot of the page. */
function offerOf(course: ShownCourse | undefined, status: LiveCourseStatus, isOwn: boolean): Offer | undefined {
  if (!course || status === undefined || status === 1) return undefined;
  if (isOwn) return {};
  const isSold = isForSale(course);
  if (status === 2) return isSold ? { label: 'education.text.buyReplay', variant: 'replay' } : undefined;
  if (isPaid(course)) {
    if (!isSold) return { label: 'education.text.purchased' };
    if (status === 0) return { label: 'education.text.purchase', variant: 'entering' };
    return { label: 'education.text.joinPaid', variant: 'plain' };
  }
  if (course.appointed === '1') return { label: 'education.text.reserved' };
  return status === 0 ? undefined : { label: 'education.text.joinFree', variant: 'plain' };
}
