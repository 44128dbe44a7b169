import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { QaSitItem } from '../../../../../contract/qa/visit';
import { movedElsewhere, whenBackWithChanges } from '../../../service/purse-changes';
import { type Shared, SharedRecords, taking } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { PagedList } from '../../../utils/paged-list';
import { whenPaid } from '../pay-info';

/** A paid answer that others may pay to read, as all lists share it. */
export interface ShownSitIn extends QaSitItem, Shared {}

@Injectable({ providedIn: 'root' })
class SitIns {
  private readonly records = new SharedRecords<ShownSitIn>(({ id }) => id);
  readonly take = (items: QaSitItem[]): ShownSitIn[] => items.map((item) => this.records.take(item));

  constructor() {
    whenPaid((order) => order.type === 0 && this.open(order.question_id));
    movedElsewhere.subscribe(({ reason, subject }) => reason === 'sit_in' && this.open(subject));
  }

  /** At once: on a slow line the lists would go on asking for what is paid. */
  private open(id: string): void {
    this.records.change(
      (item) => item.id === id && item.is_open !== '1',
      ({ visit_count }) => ({ is_open: '1', visit_count: visit_count + 1 }),
    );
  }
}

/** A list of them. What its reader has paid for meanwhile is open there when he comes back. */
export function sitInList(load: (page: number) => Observable<ApiResponse<QaSitItem[]>>): PagedList<ShownSitIn> {
  const { take } = inject(SitIns);
  const list = new PagedList<ShownSitIn>({
    idOf: ({ id }) => id,
    load: (page) => load(page).pipe(taking(take)),
    refreshDelay: 1500,
  });
  list.start();
  whenBackWithChanges(() => list.renew());
  whenUserChanges(() => list.start());
  return list;
}
