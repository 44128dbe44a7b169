import { computed, inject, type Signal, signal } from '@angular/core';
import type { ChatGroupMember } from '../../../../contract/wchat/wgroup';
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

  /** `<app-list-state [list]="members.found" />` says, too, that nobody is called so. */
  readonly found: Pick<PagedList<ChatGroupMember>, 'state' | 'refusal' | 'isFault' | 'isForOwner' | 'start'> & {
    items: Signal<readonly ChatGroupMember[]>;
  };

  constructor(wgroup_id: () => string) {
    const list = groupMembers(wgroup_id);
    this.list = list;
    const { state, refusal, isFault } = list;
    this.found = {
      items: this.shown,
      state,
      refusal,
      isFault,
      get isForOwner() {
        return list.isForOwner;
      },
      start: () => list.start(),
    };
  }
}
