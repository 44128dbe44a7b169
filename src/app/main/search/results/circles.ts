import { inject, Injectable } from '@angular/core';
import type { Group } from '../../../../../contract/community/group';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { type Shared, SharedRecords } from '../../../service/shared-records';

export type Circle = Group & Shared;

/** Groups are joined on their own pages: who comes back from one finds it as it is by then. */
@Injectable({ providedIn: 'root' })
export class Circles {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly records = new SharedRecords<Circle>(({ id }) => id);
  private opened?: Group;

  readonly take = (groups: Group[]): Circle[] => groups.map((group) => this.records.take(group));

  goGroupHome(group: Group): void {
    this.opened = group;
    this.common.gotoDetail('group-detail-new', { id: group.id }, { fullscreen: true });
  }

  renewOpened(): void {
    const { opened } = this;
    this.opened = undefined;
    if (!opened) return;
    this.http.post('?route=community/group/get', { keyword: opened.name }).subscribe({
      next: ({ data }) => this.take(data?.filter(({ id }) => id === opened.id) ?? []),
      error: () => undefined,
    });
  }
}
