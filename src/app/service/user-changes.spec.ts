import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { NEVER, of } from 'rxjs';
import type { UserInfo } from '../../../contract/members/userinfo';
import { firstScreen, firstScreenShown } from '../utils/first-screen';
import { PagedList } from '../utils/paged-list';
import { storage } from '../utils/storage';
import { EventService } from './event.service';
import { ownList } from './own-list';
import { whenUserChanges } from './user-changes';

const react = vi.fn();
const load = vi.fn();
let list: PagedList<string>;
@Component({ template: '' })
class Page {
  constructor() {
    whenUserChanges(react);
    list = new PagedList<string>({ idOf: (row) => row, load });
    ownList(list);
  }
}

type See = (boxes: { isIntersecting: boolean }[]) => void;
let watching: See[];
const show = (isIntersecting: boolean) => {
  for (const see of watching) see([{ isIntersecting }]);
  page.detectChanges();
};
let page: ComponentFixture<Page>;
const login = (token: string) => {
  storage.write('token', token);
  // His record is on its way.
  page.detectChanges();
  TestBed.inject(EventService).setAuthorize({ code: '0', type: 'login', data: { uid: '7' } as UserInfo });
  page.detectChanges();
};

beforeAll(firstScreenShown);
beforeEach(async () => {
  watching = [];
  react.mockClear();
  load.mockReset().mockReturnValue(NEVER);
  storage.write('token', 'first');
  class Observer {
    observe = vi.fn();
    disconnect = vi.fn();
    constructor(see: See) {
      watching.push(see);
    }
  }
  vi.stubGlobal('IntersectionObserver', Observer);
  page = TestBed.createComponent(Page);
  page.detectChanges();
  await firstScreen;
  show(true);
});
afterEach(() => vi.unstubAllGlobals());

it('does not take a renewed record for another user', () => {
  login('first');
  expect(react).not.toHaveBeenCalled();
  login('second');
  expect(react).toHaveBeenCalledOnce();
});

it('lets a page that lies under another one wait, and reload once', () => {
  show(false);
  login('second');
  login('third');
  expect(react).not.toHaveBeenCalled();
  show(true);
  show(false);
  show(true);
  expect(react).toHaveBeenCalledOnce();
});

it('asks once for the own list of whoever signs in', () => {
  login('');
  load.mockClear();
  login('second');
  expect(load).toHaveBeenCalledOnce();
});

it('takes the own list away when the login has expired, and asks for none of a guest', () => {
  load.mockReturnValue(of({ errcode: '0', msg: '', data: ['his'] }));
  login('second');
  expect(list.items()).toEqual(['his']);
  load.mockClear();
  storage.write('token', '');
  page.detectChanges();
  expect(list.items()).toEqual([]);
  list.refresh();
  expect(load).not.toHaveBeenCalled();
  login('third');
  expect(list.items()).toEqual(['his']);
});
