import { inject } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { PagedList } from '../../../utils/paged-list';
import type { Gain } from './gain-row.component';

type Numbered = Gain & { id: string };

/** Rows of one moment may say the same: page and place tell them apart. */
function historyOf<Row extends Omit<Gain, 'name'>>(
  load: (http: HttpService, page: number) => Observable<ApiResponse<Row[]>>,
  nameOf: (row: Row) => string,
): PagedList<Numbered> {
  const http = inject(HttpService);
  const numbered = (rows: Row[] | null, page: number) =>
    (rows ?? []).map((row, place) => ({
      id: `${page} ${place}`,
      name: nameOf(row),
      prize_total: row.prize_total,
      addtime: row.addtime,
    }));
  const list = new PagedList<Numbered>({
    idOf: ({ id }) => id,
    load: (page) => load(http, page).pipe(map((answer) => ({ ...answer, data: numbered(answer.data, page) }))),
    refreshDelay: 1500,
  });
  ownList(list);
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
