import { computed, inject, signal } from '@angular/core';
import type { ChatGroupMember } from '../../../../contract/wchat/groups';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';
import { matchesName } from './matches-name';

/** Everybody in a chat group, in one answer. */
export function groupMembers(wgroup_id: () => string): PagedList<ChatGroupMember> {
  const http = inject(HttpService);
  return new PagedList<ChatGroupMember>({
    idOf: ({ uid }) => uid,
    load: () => http.post('?route=wchat/wgroup/get_all_u', { wgroup_id: wgroup_id() }),
  });
}

/** The same, and of them those whose names hold what is typed. */
export class SearchedMembers {
  readonly list: PagedList<ChatGroupMember>;
  readonly typed = signal('');
  readonly shown = computed(() => {
    const matches = matchesName(this.typed());
    return this.list.items().filter(({ nickname }) => matches(nickname));
  });

  constructor(wgroup_id: () => string) {
    this.list = groupMembers(wgroup_id);
  }
}
