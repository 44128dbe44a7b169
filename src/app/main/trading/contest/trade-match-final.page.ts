import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { ContestDocument, timeOf } from '../../../components/contest/contest-document';
import { Participants } from '../../../components/contest/participants';
import { ParticipantsComponent } from '../../../components/contest/participants.component';
import { PodiumComponent } from '../../../components/contest/podium.component';
import { rankLabel } from '../../../components/contest/rank-label';
import { RankRowComponent } from '../../../components/contest/rank-row.component';
import { CoverPageComponent } from '../../../components/cover-page/cover-page.component';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { SingleRecord } from '../../../utils/single-record';
import { SummaryComponent } from './parts/summary.component';
import { WinnersComponent } from './parts/winners.component';

/** What came of a contest: who won what, and how people traded. */
@Component({
  selector: 'app-trade-match-final',
  imports: [
    CoverPageComponent,
    IonFooter,
    ListStateComponent,
    MomentFormatPipe,
    ParticipantsComponent,
    PodiumComponent,
    RankRowComponent,
    SafeHtmlPipe,
    SummaryComponent,
    TranslatePipe,
    UserAvatarComponent,
    WinnersComponent,
  ],
  templateUrl: './trade-match-final.page.html',
  styleUrl: './trade-match-final.page.css',
})
export class TradeMatchFinalPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly planCode = String(inject(ActivatedRoute).snapshot.params['code'] ?? '');
  protected readonly participants = new Participants(this.planCode);
  protected readonly document = new ContestDocument();
  protected readonly data = this.document.data;
  /** The server's ranking of a plain contest: the first ten, and the next twenty. */
  protected readonly ranking = new SingleRecord(() =>
    this.http.post('?route=cms/plan_join/end_leaderboard', { page: 1, pageSize: 30, proposal_code: this.planCode }),
  );
  private readonly rows = computed(() => this.ranking.record() ?? []);
  protected readonly rankList = computed(() => this.rows().slice(0, 10));
  protected readonly rankListSup = computed(() => this.rows().slice(10));
  protected readonly final = computed(() => this.data()?.final_rank?.final ?? []);
  protected readonly top3 = computed(() => (this.data()?.is_final ? this.final() : this.rows()).slice(0, 3));
  protected readonly podiumAwards = computed(() => this.top3().map(({ end_rank }) => this.awardOf(end_rank)));
  /** In seconds. */
  protected readonly endsAt = computed(() => timeOf(this.data()?.etime) / 1000);

  constructor() {
    this.load();
  }

  protected load(): void {
    this.document.getData(this.planCode);
    this.ranking.load();
  }

  /** What a place has won; "" when nothing is said of it. */
  protected awardOf(place: string): string {
    return this.data()?.final_awards_summary?.[Number(place) - 1]?.award ?? '';
  }

  protected getScore(place: number | string): string {
    return rankLabel(place, { isPlain: true });
  }

  protected gotoDetail(): void {
    this.common.gotoDetail(`/activity/trade-match-code/${this.planCode}`, null, { needlogin: false, fullscreen: true });
  }

  protected gotoRank(): void {
    const name = this.common.getLangByPath('common.pageTitle.leaderboard');
    this.common.gotoDetail(`/activity/trade-match/rank/${this.planCode}`, {}, { fullscreen: false, name });
  }
}
