import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import type { UserInfo } from '../../../contract/members/userinfo';
import { firstScreen, firstScreenShown } from '../utils/first-screen';
import { storage } from '../utils/storage';
import { EventService } from './event.service';
import { whenUserChanges } from './user-changes';

const react = vi.fn();
@Component({ template: '' })
class Page {
  constructor() {
    whenUserChanges(react);
  }
}

let show: (isIntersecting: boolean) => void;
let page: ComponentFixture<Page>;
const login = (token: string) => {
  storage.write('token', token);
  TestBed.inject(EventService).setAuthorize({ code: '0', type: 'login', data: { uid: '7' } as UserInfo });
  page.detectChanges();
};

beforeAll(firstScreenShown);
beforeEach(async () => {
  react.mockClear();
  storage.write('token', 'first');
  class Observer {
    observe = vi.fn();
    disconnect = vi.fn();
    constructor(see: (boxes: { isIntersecting: boolean }[]) => void) {
      show = (isIntersecting) => {
        see([{ isIntersecting }]);
        page.detectChanges();
      };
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
