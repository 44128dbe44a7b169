import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { QaSitItem } from '../../../../../contract/qa/visit';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { RatingCardComponent } from '../../../components/people/rating-card.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { whenUserChanges } from '../../../service/user-changes';
import type { Gesture } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { storage } from '../../../utils/storage';
import { stored } from '../../../utils/stored';
import { QaPages } from '../qa-pages';
import { SitFiguresComponent } from '../sit/sit-figures.component';
import { sitInList } from '../sit/sit-ins';
import { ScoreStarComponent } from './score-star.component';

/** Somebody as answerer: what he offers, what others say of him, and his answers that are open to sit-ins. */
@Component({
  selector: 'app-qa-user-detail',
  imports: [
    CountedPipe,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    LevelBadgeComponent,
    ListStateComponent,
    LongListComponent,
    NoDataComponent,
    PageBarComponent,
    PullComponent,
    RatingCardComponent,
    RowOfDirective,
    ScoreStarComponent,
    SitFiguresComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './user-detail.page.html',
  styleUrl: './user-detail.page.css',
})
export class QaUserDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  protected readonly pages = inject(QaPages);
  private readonly loginUser = stored('userinfo');

  private readonly uid = String(inject(ActivatedRoute).snapshot.params['uid'] ?? '');
  protected readonly found = new SingleRecord(() =>
    this.http
      .post('?route=qa/set_config/detail', { answer_uid: this.uid })
      .pipe(tap(({ errcode, data }) => errcode === '0' && !data?.uid && this.refuse())),
  );
  protected readonly answerList = sitInList((page) =>
    this.http.post('?route=qa/visit/answer_visit', { answer_uid: this.uid, page, pageSize: 20 }),
  );
  /** A dialog says so. */
  protected readonly isInReview = signal(false);
  protected readonly isOwn = computed(() => this.loginUser()?.uid === this.uid);

  constructor() {
    this.found.load();
    whenUserChanges(() => this.found.load());
  }

  protected doRefresh(gesture: Gesture): void {
    this.found.load();
    this.answerList.refresh(gesture);
  }

  protected gotoUserHome(): void {
    this.common.gotoDetail(`tabs/ucenter/user-home/${this.uid}`, null, { needlogin: false, fullscreen: true });
  }

  protected gotoAsk(isPublic: boolean): void {
    if (!this.http.getToken()) this.common.openLoginPage();
    else if (this.uid !== storage.read('userinfo')?.uid) this.pages.gotoAsk(isPublic ? undefined : this.uid);
    else this.common.openErrToast(this.common.getLangByPath('qa.label.answerInfoInReview'));
  }

  protected goSitQuestion({ question_id, question_nickname }: QaSitItem): void {
    if (this.http.getToken()) this.pages.gotoSit(question_id, question_nickname);
    else this.common.openLoginPage();
  }

  protected toRate(): void {
    this.common.gotoDetail(`qa/user-rate/${this.uid}`);
  }

  private refuse(): void {
    this.isInReview.set(true);
    const message = this.common.getLangByPath('qa.label.answerInfoInReview');
    this.common.openAlertNoHeader(message, () => this.leaving.goBack());
  }
}
