import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { LikeAnimateComponent } from '../../../components/common/like-animate/like-animate.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { RoleBadgeComponent } from '../../../components/common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { UserPages } from '../../../components/people/user-pages';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { LikeTimer } from '../../../service/posts/like-timer';
import { readingSize } from '../../../service/reading-size';
import { Sending } from '../../../service/sending';
import { whenUserChanges } from '../../../service/user-changes';
import { listening } from '../../../utils/listening';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';

const likeType = 'edu_broadcast';

/** What a daily report says, who made it, and what one thinks of it. */
@Component({
  selector: 'app-daily-report-detail',
  imports: [
    FollowButtonComponent,
    IconDirective,
    IonContent,
    IonHeader,
    LevelBadgeComponent,
    LikeAnimateComponent,
    ListStateComponent,
    MyDateTimePipe,
    PageBarComponent,
    ReadingComponent,
    RoleBadgeComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './daily-report-detail.page.html',
  styleUrls: ['../story.css', './daily-report-detail.page.css'],
})
export class DailyReportDetailPage {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  protected readonly userPages = inject(UserPages);
  private readonly reportId = String(inject(ActivatedRoute).snapshot.queryParams['id'] ?? '');

  private readonly userinfo = stored('userinfo');
  protected readonly detail = new SingleRecord(() =>
    this.http.post('?route=edu/broadcast/info', { id: this.reportId || '0' }),
  );
  protected readonly isLiked = signal(this.communityService.isLike(likeType, this.reportId));
  protected readonly isOwn = computed(() => this.userinfo()?.uid === this.detail.record()?.teacher_uid);
  protected readonly detailFontSize = readingSize();
  protected readonly likeTimer = new LikeTimer(1000);
  private readonly sending = new Sending();

  constructor() {
    this.detail.load();
    whenUserChanges(() => {
      this.isLiked.set(this.communityService.isLike(likeType, this.reportId));
      this.detail.load();
    });
    this.vtOnListenEvent();
  }

  protected doLike(): void {
    if (this.http.getToken()) this.likeTimer.tap(likeType, this.reportId, this.isLiked());
    else this.common.openLoginPage();
  }

  protected doDislike(): void {
    const dislike = { target_id: this.reportId, hit_type: likeType };
    this.sending.run(this.http.post('?route=common/user_action/do_dislike', dislike), () =>
      this.common.openSuccessToast(this.common.getLangByPath('common.tips.success')),
    );
  }

  private vtOnListenEvent(): void {
    const listen = listening();
    // A replayed event says what is known: the count moves only with the mark.
    listen(this.events.getLike(), ({ code, method, type, target_id }) => {
      const isLiked = method === 'like';
      if (code !== '0' || type !== likeType || target_id !== this.reportId || isLiked === this.isLiked()) return;
      this.isLiked.set(isLiked);
      this.detail.record.update(
        (report) => report && { ...report, like_times: String(Number(report.like_times) + (isLiked ? 1 : -1)) },
      );
    });
    listen(this.events.getAttention(), ({ code, method, uid }) => {
      const attention_teacher = method === 'attention' ? '1' : '0';
      if (code !== '0' || uid !== this.detail.record()?.teacher_uid) return;
      this.detail.record.update((report) => report && { ...report, attention_teacher });
    });
  }
}
