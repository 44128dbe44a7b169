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

  /** Of the first board that arrived. */
  readonly top3 = signal<readonly Partial<LeaderboardRow>[]>([]);
  readonly list: PagedList<LeaderboardRow> = new PagedList<LeaderboardRow>({
    idOf: ({ uid }) => uid,
    keepsRows: true,
    load: (page) =>
      this.http.post('?route=cms/plan_join/leaderboard', {
        page,
        pageSize: this.pageSize,
        proposal_code: this.planCode,
        ...(this.keyword && { keyword: this.keyword }),
      }),
    arrange: (rows, _page, isRefresh) => {
      if (isRefresh && rows.length && !this.top3().length) this.top3.set([0, 1, 2].map((place) => rows[place] ?? {}));
      if (isRefresh && !rows.length && this.keyword)
        this.common.openWarningToast(this.common.getLangByPath('common.tips.nodata'));
      return rows;
    },
  });
  /** A short last page was the last one. */
  readonly hasMore = computed(() => {
    const page = this.list.page();
    return page > 0 && page < mostPages && this.list.items().length >= page * this.pageSize;
  });

  constructor(
    private readonly planCode: string,
    private readonly pageSize: number,
  ) {}

  search(keyword: string): void {
    this.keyword = keyword.trim();
    this.list.start();
  }

  loadMore(): void {
    const now = Date.now();
    if (now - this.askedAt < sameTap || !this.hasMore()) return;
    this.askedAt = now;
    this.list.next();
  }
}
