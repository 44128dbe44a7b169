import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';
import type { Notice } from '../../../../../contract/common/general';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { MainSocket } from '../../../service/main-socket';
import { storage } from '../../../utils/storage';
import { NotificationDialogComponent } from './notification-dialog.component';

const gotoDetail = vi.fn();
const notice = (code: string, version = '') =>
  ({ code, version, title: '', content: '', order_by: '', btns: [] }) as unknown as Notice;
const important = notice('important_msg');

let dialog: ComponentFixture<NotificationDialogComponent>;
let events: EventService;
beforeEach(() => {
  localStorage.clear();
  storage.write('checked-version', '3.0');
  gotoDetail.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CommonService, useValue: { gotoDetail, getLangByPath: (key: string) => key } },
      { provide: MainSocket, useValue: { heard: () => NEVER } },
    ],
  });
  events = TestBed.inject(EventService);
  dialog = TestBed.createComponent(NotificationDialogComponent);
});

/** The headings of the cards, one after the other, each closed by a tap beside it. */
function cards(): string[] {
  const seen: string[] = [];
  for (;;) {
    dialog.detectChanges();
    const backdrop = (dialog.nativeElement as HTMLElement).querySelector<HTMLElement>('.backdrop');
    if (!backdrop) return seen;
    seen.push(backdrop.querySelector('h2')?.textContent ?? '');
    backdrop.click();
  }
}
const tap = (button: number) => {
  dialog.detectChanges();
  (dialog.nativeElement as HTMLElement).querySelectorAll('button')[button]?.click();
};
const [versionCard, messageCard] = ['notification.text.versionNotice1', 'notification.text.msgNotice1'];

it.each([
  ['the version that the user knows, once', ['3.0', '3.0'], [versionCard, messageCard]],
  ['no other version', ['3.1'], [versionCard, messageCard]],
  ['the only version', ['3.0'], [messageCard]],
])('leaves out %s', (_, versions, shown) => {
  events.setNotificationData({ data: [...versions.map((one) => notice('app_version_update', one)), important] });
  expect(cards()).toEqual(shown);
});

it('remembers a version for the next run only', () => {
  const update = notice('app_version_update', '3.1');
  events.setNotificationData({ data: [update] });
  tap(1);
  expect(storage.read('checked-version')).toBe('3.1');
  events.setNotificationData({ data: [update] });
  expect(cards()).toEqual([versionCard]);
});

it('congratulates who is signed in by then, and nobody after him', () => {
  storage.change('userinfo', { nickname: '唐小满' });
  events.setNotificationData({ data: [notice('birth_date_gift'), important] });
  dialog.detectChanges();
  expect((dialog.nativeElement as HTMLElement).textContent).toContain('唐小满');
  events.setAuthorize({ code: '0', type: 'logout' });
  expect(cards()).toEqual([messageCard]);
});

it('keeps the contest that an earlier value named, and drops what was pending', () => {
  events.setNotificationData({ code: 'spring', data: [important, important] });
  events.setNotificationData({ data: [] });
  events.setNotificationData({ data: [notice('trade_plan'), notice('of another time')] });
  tap(0);
  expect(gotoDetail.mock.calls[0]?.[0]).toBe('activity/trade-match-code/spring');
  expect(cards()).toEqual(['']);
});
