/*
 * Drives the push service through a fake port, a fake page opener and fake timers. Taps are
 * dispatched as document events, because the service listens for them there, and the address
 * handed to the page opener is compared. The second test moves the clock to follow registration,
 * tags and alias in their order. Mocks and listeners are renewed before each test, since listeners
 * on the document would outlast it.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { JpushService, type PushPayload } from './jpush.service';
import { openNotification, PushPort } from './platform/push.port';

const push = {
  start: vi.fn(),
  registrationId: vi.fn(),
  setAlias: vi.fn(),
  setTags: vi.fn(),
  deleteAlias: vi.fn(),
  setBadge: vi.fn(),
};
const common = { gotoDetail: vi.fn(), getLangByPath: (key: string) => key };
let listeners = new AbortController();

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  // Takes the former test's service off the document; it has no removal of its own, and a tap
  // would otherwise be answered by both.
  listeners.abort();
  listeners = new AbortController();
  const { signal } = listeners;
  // Bound before the spy is set, so that the mock reaches the real method and doesn't call itself.
  const listen = document.addEventListener.bind(document);
  vi.spyOn(document, 'addEventListener').mockImplementation((name, listener) => listen(name, listener, { signal }));
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: PushPort, useValue: { get: () => Promise.resolve(push) } },
      { provide: CommonService, useValue: common },
    ],
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const tap = (detail: unknown) => document.dispatchEvent(new CustomEvent(openNotification, { detail }));

it.each<[PushPayload, string | undefined]>([
  [{ module: 'reply_my_article' }, 'ucenter/message'],
  [{ module: 'wchat_message' }, 'chat'],
  [{ module: 'news_article', article_id: '3' }, 'tabs/news/detail/3'],
  [{ module: 'reward_select_my_reply', aid: '4' }, 'community/detail/4'],
  [{ module: 'live_arrangement_notice', arrangement_id: '5' }, 'education/live/detail/5'],
  [{ module: 'group_join_apply_add', group_id: '6' }, '/group-audit'],
  [{ module: 'unknown' }, undefined],
])('a tap on %o opens %s', (payload, address) => {
  TestBed.inject(JpushService).init();
  // Without a token a tap opens nothing, whatever its module.
  tap({ extras: payload });
  expect(common.gotoDetail).not.toHaveBeenCalled();
  storage.write('token', 'mine');
  tap({ extras: payload });
  // The same payload bare, as `extras` is optional: together with the tap before it, a known
  // module opens its address twice.
  tap(payload);
  const opened = (common.gotoDetail.mock.calls as [string][]).map(([path]) => path);
  expect(opened).toEqual(address ? [address, address] : []);
});

it('asks for the registration until there is one, then tells who and in which language', async () => {
  // The empty id at 1000 ms brings a second try at 2000 ms; that one gets `id`, so no third
  // follows.
  push.registrationId.mockResolvedValueOnce('').mockResolvedValue('id');
  localStorage.setItem('userinfo', '{"uid":"7"}');
  storage.write('setting', { lang: 'zh_TW' });
  TestBed.inject(JpushService).init();
  await vi.advanceTimersByTimeAsync(1000);
  expect(push.setAlias).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5000);
  expect(push.registrationId).toHaveBeenCalledTimes(2);
  // Tags need no id: they went out in the first round as number 1, while the alias waited for the
  // id and became 2.
  expect(push.setTags).toHaveBeenCalledExactlyOnceWith(1, ['zh_TW']);
  expect(push.setAlias).toHaveBeenCalledExactlyOnceWith(2, '7');
  expect(storage.read('jpush_registration_id')).toBe('id');

  TestBed.inject(TranslateService).setTranslation('en_US', {});
  TestBed.inject(TranslateService).use('en_US');
  await vi.advanceTimersByTimeAsync(3000);
  expect(push.setTags).toHaveBeenLastCalledWith(3, ['en_US']);
});
