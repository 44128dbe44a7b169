import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { firstScreen, firstScreenShown } from './first-screen';
import { mutedUntil } from './muted-until';

const ask = vi.fn();
const seconds = () => Math.floor(Date.now() / 1000);

@Component({ template: '{{ muted() }}' })
class Page {
  readonly end = signal(0);
  readonly muted = mutedUntil(this.end, ask);
}

let page: ComponentFixture<Page>;
let see: (boxes: { isIntersecting: boolean }[]) => void;
const pass = (milliseconds: number) => {
  page.detectChanges();
  vi.advanceTimersByTime(milliseconds);
  page.detectChanges();
};

beforeAll(firstScreenShown);
beforeEach(async () => {
  ask.mockClear();
  class Observer {
    observe = vi.fn();
    disconnect = vi.fn();
    constructor(look: typeof see) {
      see = look;
    }
  }
  vi.stubGlobal('IntersectionObserver', Observer);
  page = TestBed.createComponent(Page);
  page.detectChanges();
  await firstScreen;
  see([{ isIntersecting: true }]);
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('ends at its time on a page that stays open', () => {
  const { end, muted } = page.componentInstance;
  end.set(seconds() + 12);
  pass(11_000);
  expect([muted(), ask.mock.calls.length]).toEqual([end(), 2]);
  pass(1000);
  expect([muted(), ask.mock.calls.length]).toEqual([0, 3]);
  pass(60_000);
  expect(ask).toHaveBeenCalledTimes(3);
});

it('asks whether it was lifted while somebody looks, and no longer', () => {
  const { end, muted } = page.componentInstance;
  end.set(Infinity);
  pass(5000);
  pass(5000);
  expect([muted(), ask.mock.calls.length]).toEqual([Infinity, 2]);
  see([{ isIntersecting: false }]);
  pass(60_000);
  expect(ask).toHaveBeenCalledTimes(2);
  see([{ isIntersecting: true }]);
  end.set(0);
  pass(60_000);
  expect(ask).toHaveBeenCalledTimes(2);
});
