import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import type { CourseChapter } from '../../../../../contract/edu/course';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CoverPageComponent } from '../../../components/cover-page/cover-page.component';
import { PlainTab, TabListsDirective } from '../../../components/cover-page/tab-lists.directive';
import { ChapterRowComponent } from '../../../components/education/chapter-row.component';
import { courseRatings } from '../../../components/education/course-ratings';
import { CourseRatingsComponent } from '../../../components/education/course-ratings.component';
import { CourseRecord } from '../../../components/education/course-record';
import { calRate, isFree, isPaid, isVideoCourse } from '../../../components/education/course-rules';
import { CourseSharingComponent } from '../../../components/education/course-sharing.component';
import { CourseStarComponent } from '../../../components/education/course-star.component';
import { Courses } from '../../../components/education/courses';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { UserPages } from '../../../components/people/user-pages';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { Leaving } from '../../../service/leaving';
import { readingSize } from '../../../service/reading-size';
import { loadAhead } from '../../../utils/load-ahead';
import { stored } from '../../../utils/stored';

const leavesAfter = 1000;

/** What a course is about, its chapters and its ratings, and the way to study or to buy it. */
@Component({
  selector: 'app-course-home',
  imports: [
    ChapterRowComponent,
    CountedPipe,
    CourseRatingsComponent,
    CourseSharingComponent,
    CourseStarComponent,
    CoverPageComponent,
    FollowButtonComponent,
    GroupedPipe,
    IconDirective,
    IonFooter,
    ListStateComponent,
    ReadingComponent,
    TabListsDirective,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './course-home.page.html',
  styleUrl: './course-home.page.css',
})
export class CourseHomePage {
  private readonly common = inject(CommonService);
  private readonly leaving = new Leaving();
  protected readonly courses = inject(Courses);
  protected readonly userPages = inject(UserPages);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly id = String(this.route.params['id'] ?? this.route.queryParams['id'] ?? '');
  /** The newer home shows what kind a chapter is, the other one whether it's open. */
  protected readonly isNew = !this.route.params['id'];

  protected readonly detail = new CourseRecord(this.id, { refused: () => this.leaveSoon() });
  protected readonly ratings = courseRatings(this.id);
  protected readonly activeIndex = signal(0);
  protected readonly introduction = [new PlainTab()];
  protected readonly chapters = [new PlainTab()];
  protected readonly detailFontSize = readingSize();
  protected readonly userinfo = stored('userinfo');

  protected readonly calRate = calRate;
  protected readonly isFree = isFree;
  protected readonly isPaid = isPaid;
  protected readonly isVideoCourse = isVideoCourse;

  constructor() {
    this.detail.loadData();
    this.ratings.start();
    loadAhead(
      () => import('../course-study/course-study-home.page'),
      () => import('../../../modal/pay-to-buy-course/pay-to-buy-course.page'),
    );
  }

  /** Also on the way back from studying. */
  ionViewWillEnter(): void {
    this.detail.loadChapterData();
    this.ratings.lookAgain();
  }

  protected refresh(): void {
    this.detail.load();
    if (this.activeIndex() !== 2) this.ratings.refresh();
  }

  protected iconOf(chapter: CourseChapter): IconName {
    const isVideo = this.detail.item()?.content_type === '1';
    if (!this.isNew && !this.detail.canReadCourse(chapter)) return 'lock';
    return isVideo ? 'play' : 'doc';
  }

  protected gotoStudy(chapter?: CourseChapter): void {
    const course = this.detail.item();
    if (!course) return;
    if (!this.detail.canReadCourse(chapter)) {
      void this.courses.gotoPay(course);
      return;
    }
    const query = { selected_chapter_id: chapter?.id ?? '' };
    const name = this.common.getLangByPath('common.pageTitle.investClass');
    const page = isVideoCourse(course) ? 'course-study-home' : 'course-study-image';
    this.common.gotoDetail(`tabs/education/${page}/${this.id}`, query, { fullscreen: true, name });
  }

  protected async inFontSet(): Promise<void> {
    const { SetFontSizePage: component } = await import('../../../modal/set-font-size/set-font-size.page');
    await this.common.openModal({ component, cssClass: 'modal-comments no-safe-area-top' });
  }

  /** The server has said why. */
  private leaveSoon(): void {
    this.leaving.leave(() => this.common.gotoBack(undefined, { otherwise: '/tabs/education' }), leavesAfter);
  }
}
