import { inject, Injectable, type WritableSignal } from '@angular/core';
import { Subject } from 'rxjs';
import type { Group } from '../../../../../contract/community/group';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { listening } from '../../../utils/listening';

/** Groups are joined on their own pages: who comes back from one finds it as it is by then. */
@Injectable({ providedIn: 'root' })
export class Circles {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly renewed = new Subject<Group>();
  private opened?: Group;

  goGroupHome(group: Group): void {
    this.opened = group;
    this.common.gotoDetail('group-detail-new', { id: group.id }, { fullscreen: true });
  }

  renewOpened(): void {
    const { opened } = this;
    this.opened = undefined;
    if (!opened) return;
    this.http.post('?route=community/group/get', { keyword: opened.name }).subscribe({
      next: ({ data }) => {
        const group = data?.find(({ id }) => id === opened.id);
        if (group) this.renewed.next(group);
      },
      error: () => undefined,
    });
  }

  /** Brings the groups of a list up to date for as long as its page lives. */
  follow(groups: WritableSignal<readonly Group[]>): void {
    listening()(this.renewed, (fresh) =>
      groups.update((rows) => rows.map((group) => (group.id === fresh.id ? fresh : group))),
    );
  }
}
