import { inject } from '@angular/core';
import type { BodyOf } from '../../../../../contract';
import type { MyOrder } from '../../../../../contract/members/my_order';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { PagedList } from '../../../utils/paged-list';

const pageSize = 40;
/** More rows than that no page can have. */
const longest = 200;

/** The reader's orders of one kind. After a card was used, all that are listed come again in one page. */
export class OrderList {
  private readonly http = inject(HttpService);
  private type: BodyOf<'members/my_order/get_order'>['type'] = '1';
  /** So many rows come with the first page when it is asked for again. */
  private rowsAgain = 0;
  private asked = { page: 1, pageSize };
  private nextPage = 1;

  readonly orders: PagedList<MyOrder> = new PagedList<MyOrder>({
    idOf: ({ id }) => id,
    load: (_page, isRefresh) => {
      this.asked = isRefresh ? { page: 1, pageSize: this.rowsAgain || pageSize } : { page: this.nextPage, pageSize };
      this.rowsAgain = 0;
      return this.http.post('?route=members/my_order/get_order', { ...this.asked, type: this.type });
    },
    arrange: (orders) => {
      // A long first page ends in the middle of a usual one, which then comes whole.
      const pages = ((this.asked.page - 1) * pageSize + orders.length) / pageSize;
      const isLast = orders.length < this.asked.pageSize;
      this.nextPage = (isLast ? Math.ceil(pages) : Math.floor(pages)) + 1;
      return orders;
    },
    refreshDelay: 1500,
    renews: () => this.refreshByPage(),
  });

  constructor() {
    ownList(this.orders);
  }

  show(type: BodyOf<'members/my_order/get_order'>['type']): void {
    this.type = type;
    this.orders.clear();
  }

  refreshByPage(): void {
    this.rowsAgain = Math.min(this.orders.items().length, longest);
    this.orders.start();
  }
}
