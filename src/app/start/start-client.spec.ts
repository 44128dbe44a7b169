import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { NEVER, of } from 'rxjs';
import { CommonService } from '../service/common.service';
import { EventService } from '../service/event.service';
import { HttpService } from '../service/http.service';
import { JpushService } from '../service/jpush.service';
import { LanguageService } from '../service/language.service';
import { MainSocket } from '../service/main-socket';
import { DevicePort } from '../service/platform/device.port';
import { UcenterService } from '../service/ucenter.service';
import { firstScreenShown } from '../utils/first-screen';
import { storage } from '../utils/storage';
import { startClient } from './start-client';

const done = { code: '0', msg: 'success' } as const;
const unread = { errcode: '0', data: { count_all: '4', wchat_chats: '2' } };
const nothing = { errcode: '0', data: null };
const post = vi.fn((route: string) => of(route.endsWith('count_unread') ? unread : nothing));
let events: EventService;

beforeEach(async () => {
  localStorage.clear();
  localStorage.setItem('setting', '{"agree_privacy":{"agree":"0"}}');
  localStorage.setItem('userinfo', '{"uid":"7","article":"9"}');
  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      {
        provide: Platform,
        useValue: { ready: () => Promise.resolve(), backButton: { subscribeWithPriority: vi.fn() } },
      },
      { provide: CommonService, useValue: {} },
      { provide: HttpService, useValue: { post, getToken: () => '' } },
      { provide: JpushService, useValue: { init: vi.fn() } },
      {
        provide: MainSocket,
        useValue: { connectVtSoceket: vi.fn(), followSession: vi.fn(), heard: () => NEVER },
      },
      { provide: UcenterService, useValue: {} },
      { provide: LanguageService, useValue: {} },
      { provide: DevicePort, useValue: { info: () => Promise.resolve({}), isDarkMode: () => true } },
    ],
  });
  events = TestBed.inject(EventService);
  const started = TestBed.runInInjectionContext(startClient);
  firstScreenShown();
  await started;
});
afterEach(() => vi.unstubAllGlobals());

it("counts the user's new posts, which arrive as texts", () => {
  events.setNewArticle({ id: '3' });
  expect(storage.read('userinfo')?.article).toBe('10');
});

it("shows no guest the last user's unread messages", () => {
  events.setAuthorize({ code: '1', type: 'logout' });
  expect([events.unreadMsg, events.unreadChatMsg]).toEqual([4, 2]);
  events.setAuthorize({ ...done, type: 'logout' });
  expect([events.unreadMsg, events.unreadChatMsg]).toEqual([0, 0]);
});

it('follows the system into the night while no theme is chosen', () => {
  expect(document.body.classList.contains('dark')).toBe(true);
  expect(storage.read('setting').default).toBe('night');
});

it('asks for the counts again when a lost network is there again', () => {
  post.mockClear();
  window.dispatchEvent(new Event('online'));
  expect(post.mock.calls.map(([route]) => route)).toContain('?route=common/message/count_unread');
});
