/*
 * Shows a contest's leaderboard together with the participants' details, and searches the board by
 * a keyword. The constructor asks for both, then registers two callbacks: one for a change of
 * user, which asks for the details again, and one for the activity's times, which renews
 * everything. Ionic's enter hooks share `hasComeIn`: while it is false the page shows at most ten
 * rows and does not renew itself on entering, and afterwards it does both in full.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ActivityWay } from '../../../components/contest/activity-way';
import { Leaderboard } from '../../../components/contest/leaderboard';
import { Participants } from '../../../components/contest/participants';
import { ParticipantsComponent } from '../../../components/contest/participants.component';
import { passingTimes } from '../../../components/contest/passing-times';
import { RankRowComponent } from '../../../components/contest/rank-row.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';
import { whenUserChanges } from '../../../service/user-changes';

/** As many as a screen holds. */
const firstRows = 10;

/** The whole ranking of a contest, in which one finds people by their names. */
@Component({
  selector: 'app-trade-match-rank',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    MomentFormatPipe,
    PageBarComponent,
    ParticipantsComponent,
    PullComponent,
    RankRowComponent,
    TranslatePipe,
  ],
  templateUrl: './trade-match-rank.page.html',
  styleUrl: './trade-match-rank.page.css',
})
export class TradeMatchRankPage {
  /**
   * Taken from the snapshot once, so this instance stays with one contest. A missing parameter
   * becomes an empty string.
   */
  protected readonly planCode = String(inject(ActivatedRoute).snapshot.params['code'] ?? '');
  protected readonly participants = new Participants(this.planCode);
  protected readonly board = new Leaderboard(this.planCode, 25);
  /**
   * Set after the first entry and not reset, so later entries can be told from the first.
   */
  private readonly hasComeIn = signal(false);
  /** What stands below the first screen is drawn after it. */
  protected readonly rows = computed(() => this.board.list.items().slice(0, this.hasComeIn() ? undefined : firstRows));
  /** As it is typed; the board takes it over when it is searched. */
  protected readonly keyword = signal('');
  protected readonly activity = new ActivityWay(this.planCode);

  constructor() {
    this.board.list.start();
    this.participants.getDetailData();
    // The board's list is left as it is here; only the participants' details are asked for again.
    whenUserChanges(() => this.participants.getDetailData());
    passingTimes(this.activity.times, () => this.renew());
  }

  /** The places change all the time. */
  ionViewWillEnter(): void {
    // Ionic calls this before `ionViewDidEnter`, so on the first entry the flag is still false and
    // the constructor's requests are not sent a second time.
    if (this.hasComeIn()) this.renew();
  }

  ionViewDidEnter(): void {
    this.hasComeIn.set(true);
  }

  protected type(keyword: string): void {
    this.keyword.set(keyword);
    // Emptying the field ends the search at once, without a call of `search`. Other input changes
    // only `keyword`.
    if (!keyword) this.board.clearSearch();
  }

  protected search(): void {
    // The keyword goes over just as it was typed, with its spaces.
    this.board.search(this.keyword());
  }

  private renew(): void {
    this.board.list.lookAgain();
    this.participants.getDetailData();
  }
}
