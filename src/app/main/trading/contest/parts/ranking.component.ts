import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeMatchResult } from '../../../../../../contract/cms/contest-document';
import { EvenTabsComponent } from '../../../../components/common/even-tabs/even-tabs.component';
import { ListStateComponent } from '../../../../components/common/list-state/list-state.component';
import { NoDataComponent } from '../../../../components/common/no-data/no-data.component';
import type { Leaderboard } from '../../../../components/contest/leaderboard';
import { namesOf } from '../../../../components/contest/names';
import type { Participants } from '../../../../components/contest/participants';
import { PodiumComponent } from '../../../../components/contest/podium.component';
import { RankRowComponent } from '../../../../components/contest/rank-row.component';
import { MomentFormatPipe } from '../../../../pipes/moment-format.pipe';

/** Who leads: over the whole contest, and in a final also in each week. */
@Component({
  selector: 'app-contest-ranking',
  imports: [
    EvenTabsComponent,
    ListStateComponent,
    MomentFormatPipe,
    NoDataComponent,
    PodiumComponent,
    RankRowComponent,
    TranslatePipe,
  ],
  templateUrl: './ranking.component.html',
  styleUrl: './ranking.component.css',
})
export class RankingComponent {
  readonly data = input.required<TradeMatchResult>();
  readonly board = input.required<Leaderboard>();
  readonly participants = input.required<Participants>();

  /** 0 is the whole contest, 1 the weeks of a final. */
  protected readonly tab = signal(0);
  protected readonly activatedRankTab = computed(() => this.tab() === 0);
  protected readonly hasPodium = computed(() => !!this.data().is_final && !!this.board().top3()[0]?.uid);
  protected readonly authors = computed(() => {
    const { weekly_auth1 = '', weekly_auth2 = '', weekly_auth3 = '' } = this.data();
    const names = [weekly_auth1, weekly_auth2, weekly_auth3].filter(Boolean);
    return namesOf(names.map((nickname) => ({ nickname })));
  });
  protected readonly weeks = computed(() => {
    const { weekly_rank1, weekly_rank2, weekly_update_time1, weekly_update_time2 } = this.data();
    return [
      { caption: weekly_update_time1, rows: weekly_rank1 ?? [] },
      { caption: weekly_update_time2, rows: weekly_rank2 ?? [] },
    ].filter(({ rows }) => rows.length);
  });
  protected readonly updatedAt = computed(() => this.board().top3()[0]?.orderby_time);
}
