/*
 * Joins the reader's own record as answerer with four lists, and passes what happens to the page
 * on to the list in front. The record is asked for when the user changes, when the page is entered
 * and when it is pulled, in each case through one method that first looks for a token. The lists
 * load by themselves; the page only tells the present one to look again or to refresh.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import type { Gesture, PagedList } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { ScoreStarComponent } from '../answerer/score-star.component';
import { QaInviteListComponent } from './invite-list.component';
import { QaMyAnswerListComponent } from './my-answer-list.component';
import { QaMyQuestionListComponent } from './my-question-list.component';
import { QaMySitListComponent } from './my-sit-list.component';

/** One's own centre: what one offers, what one is asked, has asked, answered and paid to read. */
@Component({
  selector: 'app-my',
  imports: [
    EvenTabsComponent,
    GroupedPipe,
    IonContent,
    IonHeader,
    LevelBadgeComponent,
    PageBarComponent,
    PullComponent,
    QaInviteListComponent,
    QaMyAnswerListComponent,
    QaMyQuestionListComponent,
    QaMySitListComponent,
    ScoreStarComponent,
    SignInFirstComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './my.page.html',
  styleUrl: './my.page.css',
})
export class QaMyPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly token = stored('token');
  /**
   * Taken once from the snapshot, so a later change of the query has no effect. A missing or empty
   * value gives false.
   */
  protected readonly hideHeader = !!inject(ActivatedRoute).snapshot.queryParams['isHideHead'];

  /**
   * Only describes the request; it goes out through `getMyDetail`.
   */
  protected readonly myInfo = new SingleRecord(() => this.http.post('?route=qa/set_config/get', {}));
  protected readonly activeIndex = signal(0);
  /**
   * The order matters, as tabs are known by position: `activeIndex` starts at 0, the place of the
   * invitations.
   */
  protected readonly labels = computed(() =>
    ['qa.label.inviteMe', 'qa.label.myQuestion', 'qa.label.myAnswer', 'qa.label.payedSit'].map((key) =>
      this.common.getLangByPath(key),
    ),
  );
  /** Of the tab in front. */
  private readonly tabList = viewChild<{ list: Pick<PagedList<never>, 'lookAgain' | 'refresh'> }>('tabList');

  constructor() {
    // Forgetting comes first, so that the former user's record is gone before the new one arrives.
    // After signing out it is all that happens, since `getMyDetail` then asks for nothing.
    whenUserChanges(() => {
      this.myInfo.forget();
      this.getMyDetail();
    });
  }

  /** Also back from the settings, and after others have asked, answered or rated something. */
  ionViewWillEnter(): void {
    this.getMyDetail();
    // Ionic keeps a page alive beneath those opened over it, so the constructor does not run again
    // on the way back, but this hook does. While no list is drawn, `tabList()` is undefined and
    // the call is skipped.
    this.tabList()?.list.lookAgain();
  }

  protected doRefresh(gesture: Gesture): void {
    this.getMyDetail();
    // The gesture goes to the list alone; the reader's own record loads beside it and is not
    // waited for.
    this.tabList()?.list.refresh(gesture);
  }

  protected gotoSetting(): void {
    const name = this.common.getLangByPath('qa.title.setting');
    this.common.gotoDetail('qa/setting', null, { needlogin: true, name });
  }

  private getMyDetail(): void {
    // Keeps a signed-out reader from sending a request about his own settings.
    if (this.token()) this.myInfo.load();
  }
}
