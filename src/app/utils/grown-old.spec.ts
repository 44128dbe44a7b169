import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { tellServerIsBack } from './coming-back';
import { firstScreen, firstScreenShown } from './first-screen';
import { whenGrownOld } from './grown-old';

const renew = vi.fn();
let isNew: () => void;
let isOwn = false;
@Component({ template: '' })
class Page {
  constructor() {
    isNew = whenGrownOld(renew, () => isOwn);
  }
}

type See = (boxes: { isIntersecting: boolean }[]) => void;
let see: See;
let page: ComponentFixture<Page>;
const show = (isIntersecting: boolean) => {
  see([{ isIntersecting }]);
  page.detectChanges();
};
const wait = (minutes: number) => {
  vi.advanceTimersByTime(minutes * 60_000);
  page.detectChanges();
};

beforeAll(firstScreenShown);
beforeEach(async () => {
  class Observer {
    observe = vi.fn();
    disconnect = vi.fn();
    constructor(watching: See) {
      see = watching;
    }
  }
  vi.stubGlobal('IntersectionObserver', Observer);
  renew.mockClear();
  isOwn = false;
  await firstScreen;
  vi.useFakeTimers({ now: new Date(2027, 0, 6, 23, 30) });
  document.dispatchEvent(new Event('visibilitychange'));
  page = TestBed.createComponent(Page);
  page.detectChanges();
  await firstScreen;
  show(true);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('renews what has grown old when it is seen again, and not what is still new', () => {
  show(false);
  wait(10);
  show(true);
  expect(renew).not.toHaveBeenCalled(); // Nothing has come yet.
  isNew();
  show(false);
  wait(4);
  show(true);
  expect(renew).not.toHaveBeenCalled();
  show(false);
  wait(2);
  expect(renew).not.toHaveBeenCalled();
  show(true);
  expect(renew).toHaveBeenCalledOnce();
});

it('leaves who reads on for hours alone until midnight, and asks once more when the line is back', () => {
  isNew();
  wait(29);
  expect(renew).not.toHaveBeenCalled();
  wait(1);
  expect(renew).toHaveBeenCalledOnce();
  // There was no answer.
  tellServerIsBack();
  page.detectChanges();
  expect(renew).toHaveBeenCalledTimes(2);
  isNew();
  tellServerIsBack();
  page.detectChanges();
  expect(renew).toHaveBeenCalledTimes(2);
});

it('leaves a dialog alone, in which somebody chooses', () => {
  document.createElement('ion-modal').append(page.nativeElement as Element);
  isNew();
  wait(60);
  expect(renew).not.toHaveBeenCalled();
});

it("renews what is the reader's own after a lost line, unless it has just come", () => {
  const hearAgain = () => {
    tellServerIsBack();
    page.detectChanges();
    return renew.mock.calls.length;
  };
  isNew();
  wait(1);
  expect(hearAgain()).toBe(0);
  isOwn = true;
  expect(hearAgain()).toBe(1);
  isNew();
  expect(hearAgain()).toBe(1);
});
