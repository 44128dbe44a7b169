/*
 * Gathers a contest's proposal, document, leaderboard and participants, all asked for by the
 * contest code. The first round goes through `load` and later ones through `renew`; they differ
 * only in how the board's list is asked. The proposal and the time in `now` give `signUp`, from
 * which `offer` takes what can be done at the moment, and `act` carries it out. Each full round
 * also raises `turn`, which signals the renewal to the parts of the page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProposalDetails } from '../../../../../contract/cms/proposal';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { ContestDocument, timeOf } from '../../../components/contest/contest-document';
import { Leaderboard } from '../../../components/contest/leaderboard';
import { Participants } from '../../../components/contest/participants';
import { ParticipantsComponent } from '../../../components/contest/participants.component';
import { passingTimes } from '../../../components/contest/passing-times';
import { rankLabel } from '../../../components/contest/rank-label';
import { writeInto } from '../../../components/contest/write-into';
import { CoverPageComponent } from '../../../components/cover-page/cover-page.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { loadAhead } from '../../../utils/load-ahead';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { AwardsComponent } from './parts/awards.component';
import { BonusPoolComponent } from './parts/bonus-pool.component';
import { ContestStepsComponent } from './parts/contest-steps.component';
import { EnlistsComponent } from './parts/enlists.component';
import { LiveFiguresComponent } from './parts/live-figures.component';
import { QuitNoticeComponent } from './parts/quit-notice.component';
import { RankingComponent } from './parts/ranking.component';
import { SideActivitiesComponent } from './parts/side-activities.component';
import { type SignUpState, signUpState } from './parts/sign-up-state';
import { WishWallComponent } from './parts/wish-wall.component';

/** A contest: one signs up, follows its figures and rankings, and joins what goes on beside it. */
@Component({
  selector: 'app-trade-match',
  imports: [
    AwardsComponent,
    BonusPoolComponent,
    ContestStepsComponent,
    CoverPageComponent,
    EnlistsComponent,
    IconDirective,
    IonFooter,
    ListStateComponent,
    LiveFiguresComponent,
    ParticipantsComponent,
    QuitNoticeComponent,
    RankingComponent,
    SideActivitiesComponent,
    TranslatePipe,
    UserAvatarComponent,
    WishWallComponent,
  ],
  templateUrl: './trade-match.page.html',
  styleUrl: './trade-match.page.css',
})
export class TradeMatchPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly planCode = String(inject(ActivatedRoute).snapshot.params['code'] ?? '');
  protected readonly userinfo = stored('userinfo');
  protected readonly participants = new Participants(this.planCode);
  protected readonly board = new Leaderboard(this.planCode, 10);
  protected readonly document = new ContestDocument();
  protected readonly JSONdata = this.document.data;
  /**
   * False as long as the document has not arrived.
   */
  protected readonly isPrize = computed(() => !!this.JSONdata()?.is_prize);
  /**
   * The body is put together when a request is made, so `is_login` tells whether there is a user
   * at that time. That is why `loadOwn` loads the details again after a change of user.
   */
  private readonly details = new SingleRecord<ProposalDetails[]>(() =>
    this.http.post('?route=cms/proposal/get_proposal_details', {
      code: this.planCode,
      is_login: this.userinfo()?.uid ? '1' : '0',
    }),
  );
  /**
   * The answer is a list, of which only the first entry counts. An empty or missing list gives
   * undefined, and the values derived from it allow for that.
   */
  protected readonly proposal = computed(() => this.details.record()?.[0]);
  /** All steps are known: what comes below them stays where it is. */
  protected readonly hasSteps = computed(
    () => this.document.state() !== 'loading' && (!!this.proposal() || this.details.state() !== 'loading'),
  );
  /**
   * Stays empty until the proposal is there; `gotoWeitie` opens no activity page without it.
   */
  protected readonly activityId = computed(() => this.proposal()?.id ?? '');
  /** What is open and what is over changes while the page stays open. */
  protected readonly now = passingTimes(
    computed(() => {
      // Before the proposal arrives the four times are undefined. Number(undefined) * 1000 is NaN,
      // which the filter below drops.
      const { join_btime, join_etime, btime, etime } = this.proposal() ?? {};
      // The proposal's times are seconds and become milliseconds here: 1800000000 turns into
      // 1800000000000.
      const times = [join_btime, join_etime, btime, etime].map((time) => Number(time) * 1000);
      // The warm-up time is not multiplied, because `timeOf` gives a value that can be compared
      // with Date.now(), as `gotoWeitie` does. The filter keeps real times only: neither 0 nor NaN
      // is passed on.
      return [...times, timeOf(this.JSONdata()?.warm_time)].filter((time) => time > 0);
    }),
    () => this.renew(),
  );
  /**
   * Reads both the proposal and `now`, so the state is worked out again when either changes. It is
   * undefined while there is no proposal.
   */
  protected readonly signUp = computed((): SignUpState | undefined => {
    const proposal = this.proposal();
    return proposal && signUpState(proposal, this.now());
  });
  /** What the reader can do now, at the foot of the page. */
  protected readonly offer = computed(() => (this.signUp()?.action ? this.signUp() : undefined));
  /**
   * Also false while the state is unknown, so a contest does not count as over before its proposal
   * has been read.
   */
  protected readonly isOver = computed(() => !!this.signUp()?.isOver);
  /** Counts up when the parts of the page have to look anew. */
  protected readonly turn = signal(0);
  protected readonly rankLabel = rankLabel;
  /** What stands below the first screen is drawn after it. */
  protected readonly hasComeIn = signal(false);

  constructor() {
    // Must come after the fields above, which it uses: class fields are set up before the
    // constructor's body runs.
    this.load();
    // Another user changes only the details and the participants' data. The document, the board
    // and `turn` are left alone.
    whenUserChanges(() => this.loadOwn());
    // The imports are wrapped in functions, so no module is fetched before `loadAhead` calls them.
    loadAhead(
      () => import('./trade-match-rank.page'),
      () => import('./trade-match-orders.page'),
      () => import('../activity/activity-center-detail.page'),
    );
  }

  /** Who comes back from signing up finds that he has, and everybody the places as they are now. */
  ionViewWillEnter(): void {
    // Without a proposal nothing is renewed, which leaves the constructor's first requests to
    // finish instead of sending them twice.
    if (this.proposal()) this.renew();
  }

  ionViewDidEnter(): void {
    this.hasComeIn.set(true);
  }

  protected load(): void {
    // `start` belongs to the first round; `renew` calls `lookAgain` on the same list instead.
    this.board.list.start();
    this.loadRest();
  }

  protected open(page: 'rank' | 'orders' | 'final'): void {
    // The keys are also the last part but one of the path, so a new page needs an entry here and
    // in the type of `page`.
    const titles = {
      rank: 'common.pageTitle.leaderboard',
      orders: 'tradeMatch.label.orders',
      final: 'tradeMatch.label.final',
    };
    const name = this.common.getLangByPath(titles[page]);
    // For the code "abc", open('orders') leads to activity/trade-match/orders/abc. The orders and
    // the final open in full screen, the ranking does not.
    this.common.gotoDetail(`activity/trade-match/${page}/${this.planCode}`, null, {
      fullscreen: page !== 'rank',
      name,
    });
  }

  /** What the button at the foot does now. */
  protected act({ action }: SignUpState): void {
    // An action that is none of these four does nothing.
    if (action === 'signUp') this.gotoWeitie();
    else if (action === 'record') this.showOwnRecord();
    else if (action === 'bind')
      this.common.gotoDetail('tabs/ucenter/trade/trade-account/bind', null, { needlogin: true });
    else if (action === 'results') this.open('final');
  }

  /** Before the warm-up one signs up with a post, then on the activity's own page. */
  private gotoWeitie(): void {
    // While the document is missing, the topic is undefined, so the branch below leads to the
    // activity's page.
    const { warm_time, applyTips = '', applyTopic, applyContent } = this.JSONdata() ?? {};
    // The clock is read at the moment of the press, so the choice does not wait for `now` to move
    // on. Without a topic there is no post to write, whatever the time.
    if (!applyTopic || Date.now() > timeOf(warm_time)) {
      // With no id there is no page to open, and the press has no effect.
      if (this.activityId())
        this.common.gotoDetail(`tabs/cms/activity-center/detail/${this.activityId()}`, null, { fullscreen: true });
      return;
    }
    const title = this.common.getLangByPath('tradeMatch.title.signUp');
    // The writing is handed over as a callback, so it does not begin before the dialog calls it.
    this.common.openDeleteConfirm(title, applyTips, () => writeInto(this.common, applyTopic, applyContent));
  }

  private showOwnRecord(): void {
    // A reader who has no data of his own among the participants gets a notice instead of an empty
    // record.
    if (this.participants.myData()) this.participants.showUserDetail();
    else this.common.openWarningToast(this.common.getLangByPath('tradeMatch.tips.noPlace'));
  }

  private renew(): void {
    this.board.list.lookAgain();
    this.loadRest();
  }

  /**
   * Shared by `load` and `renew`, so whatever is added here happens in the first round and in
   * later ones.
   */
  private loadRest(): void {
    this.document.getData(this.planCode);
    this.loadOwn();
    // Adding one gives a new value each time. A signal set to the value it already has would not
    // tell its readers.
    this.turn.update((turn) => turn + 1);
  }

  /**
   * Holds the two requests that are repeated when the user changes.
   */
  private loadOwn(): void {
    this.details.load();
    this.participants.getDetailData();
  }
}
