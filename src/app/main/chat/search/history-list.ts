import { inject } from '@angular/core';
import type { BodyOf } from '../../../../../contract';
import type { ChatMessage } from '../../../../../contract/wchat/wmsg';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';

type Query = Omit<BodyOf<'wchat/wmsg/get_wmsgs'>, 'limit_id'>;

/** Messages of a conversation that a query means, page by page: each begins where the last one ended. */
export function historyList(query: () => Query): PagedList<ChatMessage> {
  const http = inject(HttpService);
  const list: PagedList<ChatMessage> = new PagedList<ChatMessage>({
    idOf: ({ unique_id }) => unique_id,
    load: (page) => {
      const last = page > 1 ? list.items().at(-1)?.id : undefined;
      return http.post('?route=wchat/wmsg/get_wmsgs', { ...query(), ...(last && { limit_id: last }) });
    },
  });
  return list;
}
