import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PostListComponent } from '../../components/community/post-list.component';
import { TabListsDirective } from '../../components/cover-page/tab-lists.directive';
import { isStreaming, LiveCourses, type ShownCourse } from '../../components/live/live-courses';
import { LiveItemComponent } from '../../components/live/live-item.component';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { FollowButtonComponent } from '../../components/people/follow-button.component';
import { UserPages } from '../../components/people/user-pages';
import { MoodComponent } from '../../components/profile/mood.component';
import { ProfilePageComponent } from '../../components/profile/profile-page.component';
import { ProfileRecord } from '../../components/profile/profile-record';
import { PublishButtonsComponent } from '../../components/profile/publish-buttons.component';
import { followUser } from '../../service/follow-user';
import { HttpService } from '../../service/http.service';
import { postList } from '../../service/posts/post-list';
import { taking } from '../../service/shared-records';
import { UcenterService } from '../../service/ucenter.service';
import { whenUserChanges } from '../../service/user-changes';
import { PagedList } from '../../utils/paged-list';
import { shortCount } from '../../utils/short-count';
import { CustomerService } from './customer-service';
import { LivingSlidesComponent } from './living-slides.component';

const refreshDelay = 1500;
const ofInstitution = '30';

/** An institution with its posts and live courses, and the way to its customer service. */
@Component({
  selector: 'app-institution-home',
  imports: [
    FollowButtonComponent,
    IconDirective,
    ListStateComponent,
    LiveItemComponent,
    LongListComponent,
    LivingSlidesComponent,
    MoodComponent,
    PostListComponent,
    ProfilePageComponent,
    PublishButtonsComponent,
    RowOfDirective,
    TabListsDirective,
    TranslatePipe,
  ],
  templateUrl: './institution-home.page.html',
  styleUrl: './institution-home.page.css',
})
export class InstitutionHomePage {
  private readonly http = inject(HttpService);
  private readonly courses = inject(LiveCourses);
  protected readonly customerService = inject(CustomerService);

  private readonly query = inject(ActivatedRoute).snapshot.queryParams as Record<string, string | undefined>;
  private readonly routeIid = this.query['iid'] ?? '';
  /** Of the institution's own account. Somebody who works for it leads here too. */
  private readonly uid = signal(this.knownUid());
  protected readonly profile = new ProfileRecord(this.uid, () =>
    this.http
      .post('?route=institution/institution/get_one', { institution_id: this.routeIid })
      .pipe(tap(({ data }) => data && this.uid.set(data.admin_uid))),
  );
  protected readonly named = computed(() => ({ uid: this.uid(), nickname: this.profile.user().nickname ?? '' }));
  protected readonly tabActive = signal(0);
  protected readonly shortCount = shortCount;

  protected readonly postListAll = postList(() => ({ sort: 'new', author_uid: this.uid() }), { refreshDelay });
  protected readonly liveList = this.coursesOf({});
  /** Those that run, as slides. */
  protected readonly livingList = this.coursesOf({ living: 1 });

  constructor() {
    if (this.query['mode'] === 'multiple') {
      void inject(UcenterService).authorization(this.query, () => this.profile.load());
    } else this.profile.load();
    if (this.uid()) this.postListAll.start();
    whenUserChanges(() => this.profile.load());
  }

  protected refresh(): void {
    this.profile.load();
    if (this.tabActive()) this.livingList.start();
  }

  protected gotoDetail(course: ShownCourse): void {
    if (isStreaming(course) === 0 || course.push_status === 'pushing') this.courses.goLiveRoom(course.rid);
    else this.courses.gotoDetail(course);
  }

  protected checkOnlineCs(): void {
    this.customerService.checkOnlineCs(this.routeIid);
  }

  private knownUid(): string {
    const uid = this.query['uid'] ?? '';
    return inject(UserPages).known(uid).gid === ofInstitution ? uid : '';
  }

  private coursesOf(filter: { living?: 1 }): PagedList<ShownCourse> {
    const list = new PagedList<ShownCourse>({
      idOf: ({ id }) => id,
      load: (page) =>
        this.http
          .post('?route=live/course/get', { page, pageSize: 20, teacher_uid: this.uid(), ...filter })
          .pipe(taking(this.courses.take)),
      refreshDelay,
    });
    followUser(list);
    return list;
  }
}
