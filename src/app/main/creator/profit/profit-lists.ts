import { inject } from '@angular/core';
import type { ProfitListItem } from '../../../../../contract/members/profit_count';
import { HttpService } from '../../../service/http.service';
import { AskedTogether } from '../../../utils/asked-together';
import { PagedList } from '../../../utils/paged-list';

/** The single earnings of a kind. */
export function earningsOf(type: string): PagedList<ProfitListItem> {
  const http = inject(HttpService);
  const list = new PagedList<ProfitListItem>({
    idOf: ({ id }) => id,
    load: (page) => http.post('?route=members/profit_count/profit_list', { page, pageSize: 10, type }),
    refreshDelay: 1500,
  });
  inject(AskedTogether, { optional: true })?.add({ state: list.state, load: () => list.start() });
  return list;
}
