import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { Leaderboard } from '../../../components/contest/leaderboard';
import { Participants } from '../../../components/contest/participants';
import { ParticipantsComponent } from '../../../components/contest/participants.component';
import { RankRowComponent } from '../../../components/contest/rank-row.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { formatDate } from '../../../utils/dates';

/** The whole ranking of a contest, in which one finds people by their names. */
@Component({
  selector: 'app-trade-match-rank',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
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
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly planCode = String(inject(ActivatedRoute).snapshot.params['code'] ?? '');
  protected readonly participants = new Participants(this.planCode);
  protected readonly board = new Leaderboard(this.planCode, 25);
  /** As it is typed; the board takes it over when it is searched. */
  protected readonly keyword = signal('');
  protected readonly activityId = signal('');

  constructor() {
    this.participants.getDetailData();
    this.board.list.start();
    this.http.post('?route=cms/proposal/get_proposal_details', { code: this.planCode }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0') this.activityId.set(data?.[0]?.id ?? '');
      },
      error: () => undefined,
    });
    whenUserChanges(() => this.participants.getDetailData());
  }

  protected search(): void {
    this.board.search(this.keyword());
  }

  protected timeText(seconds: string): string {
    return formatDate(new Date(Number(seconds) * 1000), 'yyyy-MM-dd hh:mm:ss');
  }

  protected gotoDetail(): void {
    if (!this.activityId()) return;
    this.common.gotoDetail(`tabs/cms/activity-center/detail/${this.activityId()}`, null, { fullscreen: true });
  }
}
