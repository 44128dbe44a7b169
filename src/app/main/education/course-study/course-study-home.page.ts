import { ChangeDetectorRef, Component, inject, signal, viewChild, type Type } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CourseChapter } from '../../../../../contract/edu/course';
import type { CourseNote } from '../../../../../contract/edu/course_chapter_notes';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SlidesComponent } from '../../../components/common/slides/slides.component';
import { ChapterRowComponent } from '../../../components/education/chapter-row.component';
import { ChapterStageComponent } from '../../../components/education/chapter-stage.component';
import { courseNotes } from '../../../components/education/course-notes';
import { courseRatings } from '../../../components/education/course-ratings';
import { CourseRatingsComponent } from '../../../components/education/course-ratings.component';
import { CourseRecord } from '../../../components/education/course-record';
import { isFeeBasedCourse, isVideoCourse } from '../../../components/education/course-rules';
import { CourseSharingComponent } from '../../../components/education/course-sharing.component';
import { CourseStarComponent } from '../../../components/education/course-star.component';
import { Courses, type ShownCourse } from '../../../components/education/courses';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { readingSize } from '../../../service/reading-size';
import { Sending } from '../../../service/sending';
import { loadAhead } from '../../../utils/load-ahead';
import { stored } from '../../../utils/stored';

const [ratingsTab, notesTab] = [1, 2];

/** What its template is made of, also for the older page. */
export const studyParts = [
  ChapterRowComponent,
  ChapterStageComponent,
  CourseRatingsComponent,
  CourseSharingComponent,
  CourseStarComponent,
  DateFormatPipe,
  EvenTabsComponent,
  IconDirective,
  IonContent,
  IonFooter,
  IonHeader,
  ListStateComponent,
  LongListComponent,
  PageBarComponent,
  RowOfDirective,
  SlidesComponent,
  TranslatePipe,
];

/** A course, chapter by chapter: the film or the text, and under tabs its chapters, ratings and the reader's notes. */
@Component({
  selector: 'app-course-study-home',
  imports: studyParts,
  templateUrl: './course-study-home.page.html',
  styleUrl: './course-study-home.page.css',
})
export class CourseStudyHomePage {
  protected readonly common = inject(CommonService);
  protected readonly courses = inject(Courses);
  private readonly http = inject(HttpService);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly id = String(this.route.params['id'] ?? '');
  /** The chapter to begin with; "" for the first. */
  private readonly selected = this.common.checkStr(this.route.queryParams['selected_chapter_id'] as string);

  private readonly token = stored('token');
  private readonly userinfo = stored('userinfo');
  protected readonly detail = new CourseRecord(this.id, { chapters: (chapters) => this.choose(chapters) });
  protected readonly currentChapter = signal<CourseChapter | undefined>(undefined);
  protected readonly ratings = courseRatings(this.id);
  protected readonly notes = courseNotes(this.id, () => this.currentChapter()?.id ?? this.selected);
  protected readonly activeIndex = signal(0);
  protected readonly detailFontSize = readingSize();
  protected readonly isVideoCourse = isVideoCourse;
  protected readonly ratingsTab = ratingsTab;
  /** One can quote it, and buy it where it's locked. */
  protected readonly isWhole: boolean = true;
  private readonly sending = new Sending();

  private readonly stage = viewChild(ChapterStageComponent);
  private readonly slides = viewChild(SlidesComponent);
  private readonly chapterList = viewChild<IonContent>('chapterList');

  constructor() {
    loadAhead(
      () => import('../../../modal/submit-note/submit-note.page'),
      () => import('../../../modal/submit-rate/submit-rate.page'),
    );
    ownList(this.notes, () => this.activeIndex() === notesTab);
  }

  ionViewWillEnter(): void {
    this.detail.load();
  }

  protected setCurrentChapter(chapter: CourseChapter): void {
    const course = this.detail.item();
    if (!course) return;
    if (!this.mayOpen(chapter)) {
      void this.courses.gotoPay(course);
      return;
    }
    if (chapter.id === this.currentChapter()?.id) return;
    this.currentChapter.set(chapter);
    this.notes.clear();
    if (!isVideoCourse(course)) void this.chapterList()?.scrollToTop();
    // The player has its new film before the tap is over: phones let it sound only then.
    this.changes.detectChanges();
    this.stage()?.play();
  }

  protected mayOpen(chapter: CourseChapter): boolean {
    return this.detail.canReadCourse(chapter);
  }

  protected selectMenu(index: number): void {
    this.activeIndex.set(index);
    this.slides()?.show(index);
  }

  /** A tab is filled when it's first shown. */
  protected changeSlide(index: number): void {
    this.activeIndex.set(index);
    if (index === ratingsTab && this.ratings.state() === 'waiting') this.ratings.start();
    if (index === notesTab && !this.token()) this.common.openLoginPage();
  }

  protected deleteNotes({ id }: CourseNote): void {
    this.common.openConfirm(`${this.common.getLangByPath('education.text.deleteNotes')}[${id}]`, () =>
      this.sending.run(this.http.post('?route=edu/course_chapter_notes/delete', { id }), () => {
        this.common.openSuccessToast(this.common.getLangByPath('education.resMsg.deleted'));
        this.notes.remove((note) => note.id === id);
      }),
    );
  }

  protected async openNote({ notes: text }: CourseNote): Promise<void> {
    const { TextModalPage: component } = await import('../../../modal/text-modal/text-modal.page');
    await this.common.openModal({ component, componentProps: { text }, cssClass: 'modal-60 no-safe-area-top' });
  }

  protected async gotoRate(): Promise<void> {
    if (!this.mayWrite()) return;
    if (this.detail.item()?.uid === this.userinfo()?.uid) {
      this.common.openWarningToast(this.common.getLangByPath('education.text.noOwnRate'));
      return;
    }
    const { SubmitRatePage: component } = await import('../../../modal/submit-rate/submit-rate.page');
    this.openWriting(component, { ...this.currentChapter(), course_id: this.id }, () => this.rated());
  }

  protected async gotoNote(): Promise<void> {
    if (!this.mayWrite()) return;
    const { SubmitNotePage: component } = await import('../../../modal/submit-note/submit-note.page');
    this.openWriting(component, this.currentChapter(), () => this.notes.start());
  }

  protected rated(): void {
    this.detail.loadData();
    this.ratings.start();
  }

  protected doCollection(course: ShownCourse): void {
    this.courses.doCollection(course);
  }

  protected mayWrite(): boolean {
    const course = this.detail.item();
    if (!course) return false;
    const isForSale = isFeeBasedCourse(course) && course.is_buy !== '1';
    if (isForSale) void this.courses.gotoPay(course);
    else if (!this.token()) this.common.openLoginPage();
    return !isForSale && !!this.token();
  }

  private openWriting(component: Type<unknown>, chapter: object | undefined, written: () => void): void {
    const options = { component, componentProps: { chapter }, cssClass: 'modal-60 no-safe-area-top' };
    // Also who closes it may have heard that his words are there already.
    void this.common.openModal(options, written);
  }

  /** What was asked for, or the first one. It stays when the chapters are loaded again. */
  private choose(chapters: readonly CourseChapter[]): void {
    const id = this.currentChapter()?.id ?? this.selected;
    const chapter = id ? chapters.find((one) => one.id === id) : chapters[0];
    if (chapter) this.currentChapter.set(chapter);
  }
}
