import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { HttpService } from '../../../service/http.service';
import { whenRewarded } from '../../../service/new-notices';
import { ownList } from '../../../service/own-list';
import { whenBackWithChanges } from '../../../service/purse-changes';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import type { Gain } from './gain-row.component';

type Numbered = Gain & { id: string };

/** What comes while one reads joins the list. */
function historyOf<Row extends Omit<Numbered, 'name'>>(
  load: (http: HttpService, page: number) => Observable<ApiResponse<Row[]>>,
  nameOf: (row: Row) => string,
): PagedList<Numbered> {
  const http = inject(HttpService);
  const named = (row: Row) => ({
    id: row.id,
    name: nameOf(row),
    prize_total: row.prize_total,
    addtime: row.addtime,
  });
  const list = new PagedList<Numbered>({
    idOf: ({ id }) => id,
    load: (page) => load(http, page).pipe(only((rows) => rows.map(named))),
    refreshDelay: 1500,
  });
  ownList(list);
  whenRewarded(() => list.lookAgain());
  whenBackWithChanges(() => list.lookAgain());
  return list;
}

export const pointHistory = () =>
  historyOf(
    (http, page) => http.post('?route=achievement/user_prize/my_score_history', { page, pageSize: 30 }),
    ({ prize_name }) => prize_name,
  );

export const experienceHistory = () =>
  historyOf(
    (http, page) => http.post('?route=achievement/user_prize/my_experience_history', { page, pageSize: 30 }),
    ({ rule_name }) => rule_name,
  );
