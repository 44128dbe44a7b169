/*
 * Builds the root component without its template and checks what the started client does with
 * shared state: the counts in the user's record, the unread messages and the theme. Before each
 * test, storage is filled, services are replaced by stubs and the first screen is reported as
 * shown. The tests then publish through `EventService` and look at signals, storage and the page
 * body.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { of } from 'rxjs';
import { AppComponent } from './app.component';
import { CommonService } from './service/common.service';
import { EventService } from './service/event.service';
import { HttpService } from './service/http.service';
import { JpushService } from './service/jpush.service';
import { MainSocket } from './service/main-socket';
import { DevicePort } from './service/platform/device.port';
import { UcenterService } from './service/ucenter.service';
import { firstScreenShown } from './utils/first-screen';
import { storage } from './utils/storage';

const done = { code: '0', msg: 'success' } as const;
/**
 * The server's counts are texts, while the tests expect the numbers 4 and 2.
 */
const unread = { errcode: '0', data: { count_all: '4', wchat_chats: '2' } };
const nothing = { errcode: '0', data: null };
const socket = { connectVtSoceket: vi.fn(), followSession: vi.fn() };
let events: EventService;
let app: Record<'userinfo' | 'totalmessage' | 'totalChatUnread', () => unknown>;

beforeEach(async () => {
  // Storage has to be filled before the component is built, so that the start finds this user and
  // these settings.
  localStorage.clear();
  localStorage.setItem('setting', '{"agree_privacy":{"agree":"0"}}');
  localStorage.setItem('userinfo', '{"uid":"7","attention":"51","collect_edu_course":"1"}');
  // Whatever calls `fetch` directly fails as if offline, so the tests need no network.
  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
  const http = {
    // Only the route for unread messages brings counts. Every other request succeeds without data.
    post: (route: string) => of(route.endsWith('count_unread') ? unread : nothing),
    getToken: () => '',
    getUserinfo: () => storage.read('userinfo'),
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      { provide: Platform, useValue: { ready: () => Promise.resolve() } },
      { provide: CommonService, useValue: {} },
      { provide: HttpService, useValue: http },
      { provide: JpushService, useValue: { init: vi.fn() } },
      { provide: MainSocket, useValue: socket },
      { provide: UcenterService, useValue: {} },
      { provide: DevicePort, useValue: { info: () => Promise.resolve({}), isDarkMode: () => true } },
    ],
  });
  events = TestBed.inject(EventService);
  // The constructor uses `inject` and `effect`, which need an injection context. The cast opens
  // protected members to the tests.
  app = TestBed.runInInjectionContext(() => new AppComponent()) as unknown as typeof app;
  firstScreenShown();
  // The count arrives later than the constructor returns. Without this wait a test could begin
  // before it and have its state changed midway.
  await vi.waitFor(() => expect(events.unreadMsg).toBe(4));
});
afterEach(() => vi.unstubAllGlobals());

it("keeps the user's counts, which arrive as texts, and counts a favourite once that two publish", () => {
  // The stored '51' has to become '52', not the joined text '511'.
  events.setAttention({ ...done, method: 'attention', uid: '3' });
  const favourite = { ...done, method: 'collect_edu_course', course_id: '9' } as const;
  events.setCollectCourse(favourite);
  // A new object with the same content, so comparing references wouldn't notice the repeat. The
  // count goes from 1 to 2, not to 3, and the cancellation below brings it back to 1.
  events.setCollectCourse({ ...favourite });
  expect(app.userinfo()).toMatchObject({ attention: '52', collect_edu_course: '2' });
  events.setCollectCourse({ ...favourite, method: 'cancel_collect_edu_course' });
  expect(app.userinfo()).toMatchObject({ collect_edu_course: '1' });
});

it("shows no guest the last user's unread messages", () => {
  expect([app.totalmessage(), app.totalChatUnread(), events.unreadMsg]).toEqual([4, 2, 4]);
  // A logout that failed, with a code other than '0', must leave the user's record alone.
  events.setAuthorize({ code: '1', type: 'logout' });
  expect(app.userinfo()).toMatchObject({ uid: '7' });
  events.setAuthorize({ ...done, type: 'logout' });
  expect(app.userinfo()).toEqual({});
  expect([app.totalmessage(), app.totalChatUnread(), events.unreadMsg, events.unreadChatMsg]).toEqual([0, 0, 0, 0]);
});

it('follows the system into the night while no theme is chosen', () => {
  // The stored setting has no `default` and the device stub reports dark mode, so the night has to
  // show on the page and be saved as well.
  expect(document.body.classList.contains('dark')).toBe(true);
  expect(storage.read('setting').default).toBe('night');
});
