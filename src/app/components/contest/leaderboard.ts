import { computed, inject, signal } from '@angular/core';
import type { LeaderboardRow } from '../../../../contract/cms/plan_join';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';

const mostPages = 4;
/** A second tap within this time means the same page. */
const sameTap = 1000;

/** The ranking of a contest, page by page up to the fourth, and searched by name. */
export class Leaderboard {
  private readonly http = inject(HttpService);
  private readonly common = inject(CommonService);
  /** The name that the board shows, not the one that is being typed. */
  private keyword = '';
  private askedAt = 0;

  /** The best of all, also while the board shows what was searched for. */
  readonly top3 = signal<readonly Partial<LeaderboardRow>[]>([]);
  readonly list: PagedList<LeaderboardRow> = new PagedList<LeaderboardRow>({
    idOf: ({ uid }) => uid,
    keepsRows: true,
    load: (page) => {
      const keyword = this.keyword && { keyword: this.keyword };
      const query = { page, pageSize: this.pageSize, proposal_code: this.planCode, ...keyword };
      return this.http.post('?route=cms/plan_join/leaderboard', query);
    },
    arrange: (rows, _page, isRefresh) => {
      if (isRefresh) this.takeBest(rows);
      if (isRefresh && !rows.length && this.keyword)
        this.common.openWarningToast(this.common.getLangByPath('common.tips.nodata'));
      else this.isLastFull.set(rows.length >= this.pageSize);
      return rows;
    },
  });
  /** A short answer was the last one. */
  private readonly isLastFull = signal(false);
  readonly hasMore = computed(() => this.isLastFull() && this.list.page() < mostPages);

  constructor(
    private readonly planCode: string,
    private readonly pageSize: number,
  ) {}

  search(keyword: string): void {
    this.keyword = keyword.trim();
    this.list.start();
  }

  /** An emptied field shows everybody again. */
  clearSearch(): void {
    if (this.keyword) this.search('');
  }

  loadMore(): void {
    const now = Date.now();
    if (now - this.askedAt < sameTap || !this.hasMore()) return;
    this.askedAt = now;
    this.list.next();
  }

  private takeBest(rows: readonly LeaderboardRow[]): void {
    if (rows.length && !this.keyword) this.top3.set([0, 1, 2].map((place) => rows[place] ?? {}));
  }
}
