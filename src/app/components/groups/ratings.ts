import { computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import type { GroupRate, GroupRateSearchResult } from '../../../../contract/community/group_rate';
import type { DialogAnswer } from '../../service/common-dialogs';
import { CommonService } from '../../service/common.service';
import { followUser } from '../../service/follow-user';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';
import { stored } from '../../utils/stored';
import { upToDate } from '../../utils/up-to-date';
import { followPeople } from '../people/people';

/** What members think of a circle. Made in a field: `readonly ratings = new Ratings(this.groupId);` */
export class Ratings {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  /** Stars, of all who rated it. */
  readonly average = signal(0);
  readonly count = signal('0');
  private readonly own = signal<GroupRate | null>(null);
  private readonly userinfo = stored('userinfo');
  /** The reader's own, which he may change. */
  readonly mine = computed(() => (this.own()?.uid === this.userinfo()?.uid ? this.own() : null));
  readonly list = new PagedList<GroupRate>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=community/group_rate/search', { page, pageSize: '30', group_id: this.groupId }).pipe(
        upToDate(),
        map((answer) => {
          if (answer.errcode === '0') this.take(answer.data);
          return { ...answer, data: answer.data?.list ?? null };
        }),
      ),
    refreshDelay: 1500,
  });

  constructor(readonly groupId: string) {
    followPeople(this.list);
    followUser(this.list);
  }

  /** Asks the reader for stars and a comment, which then stand first in the list. */
  async openComment(rated?: () => void): Promise<void> {
    const { GroupCommentPage } = await import('../../modal/group-comment/group-comment.page');
    const componentProps = { groupId: this.groupId, mine: this.mine() };
    await this.common.openModal(
      { component: GroupCommentPage, componentProps, cssClass: 'modal-60 no-safe-area-top' },
      ({ data }: DialogAnswer<{ data?: string }>) => {
        if (data?.data !== '0') return;
        this.list.start();
        rated?.();
      },
    );
  }

  private take(result: Partial<GroupRateSearchResult> | null): void {
    this.own.set(result?.mine ?? null);
    this.average.set(result?.average ?? 0);
    this.count.set(result?.count ?? '0');
  }
}
