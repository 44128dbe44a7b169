import { inject } from '@angular/core';
import type { ChatGroupMember } from '../../../../../contract/wchat/groups';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';

/** Everybody in a chat group, in one answer. */
export function groupMembers(wgroup_id: () => string): PagedList<ChatGroupMember> {
  const http = inject(HttpService);
  return new PagedList<ChatGroupMember>({
    idOf: ({ uid }) => uid,
    load: () => http.post('?route=wchat/wgroup/get_all_u', { wgroup_id: wgroup_id() }),
  });
}
