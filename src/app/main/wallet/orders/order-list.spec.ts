import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { HttpService } from '../../../service/http.service';
import { storage } from '../../../utils/storage';
import { OrderList } from './order-list';

/** A server with a hundred orders. */
const post = vi.fn((_route: string, { page, pageSize }: { page: number; pageSize: number }) => {
  const orders = Array.from({ length: 100 }, (_none, id) => ({ id: String(id) }));
  return of({ errcode: '0', msg: '', data: orders.slice((page - 1) * pageSize, page * pageSize) });
});

@Component({ template: '' })
class OrdersPage {
  readonly list = new OrderList();
}

it('goes on where it was after orders were deleted, and after a card was spent', () => {
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe = vi.fn();
      disconnect = vi.fn();
    },
  );
  storage.write('token', 'a');
  TestBed.configureTestingModule({ providers: [{ provide: HttpService, useValue: { post } }] });
  const page = TestBed.createComponent(OrdersPage);
  const { list } = page.componentInstance;
  page.detectChanges();
  const asked = () => post.mock.lastCall?.[1];
  list.orders.next();
  list.orders.remove(({ id }) => ['1', '41', '42'].includes(id));
  list.orders.next();
  expect([asked()?.page, list.orders.items().length]).toEqual([3, 97]);
  list.orders.remove(({ id }) => Number(id) > 47);
  list.refreshByPage();
  expect(asked()).toMatchObject({ page: 1, pageSize: 45 });
  list.orders.next();
  expect([asked()?.page, list.orders.items().length]).toEqual([2, 80]);
});
