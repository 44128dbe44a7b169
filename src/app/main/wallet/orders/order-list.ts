import { inject } from '@angular/core';
import type { BodyOf } from '../../../../../contract';
import type { MyOrder } from '../../../../../contract/members/my_order';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';

const pageSize = 40;
/** More rows than that no page can have. */
const longest = 200;

/** The orders of one kind. After a card was used, all that are listed come again in one page. */
export class OrderList {
  private readonly http = inject(HttpService);
  private type: BodyOf<'members/my_order/get_order'>['type'] = '1';
  private rowsAgain = 0;

  readonly orders: PagedList<MyOrder> = new PagedList<MyOrder>({
    idOf: ({ id }) => id,
    load: (_page, isRefresh) => {
      const rows = isRefresh ? this.rowsAgain : 0;
      this.rowsAgain = 0;
      // By the rows that are there: the first page may have been a long one, and some may have been deleted since.
      const page = isRefresh ? 1 : Math.floor(this.orders.items().length / pageSize) + 1;
      const body = { page, pageSize: rows || pageSize, type: this.type };
      return this.http.post('?route=members/my_order/get_order', body);
    },
    refreshDelay: 1500,
  });

  show(type: BodyOf<'members/my_order/get_order'>['type']): void {
    this.type = type;
    this.orders.start({ clear: true });
  }

  refreshByPage(): void {
    this.rowsAgain = Math.min(this.orders.items().length, longest);
    this.orders.start();
  }
}
