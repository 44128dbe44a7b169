import type { UnsavedPost } from './records';
import { storage } from './storage';
import { stored } from './stored';

beforeEach(() => localStorage.clear());
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it.each([
  ['nothing', null],
  ['an empty text', ''],
  ['half a record', '{"lang":"en'],
  ['something else', '"night"'],
  ['null', 'null'],
])('%s reads as the default', (_case, stored) => {
  for (const key of ['setting', 'menus', 'userinfo']) if (stored !== null) localStorage.setItem(key, stored);
  expect(storage.read('setting')).toEqual({});
  expect(storage.read('menus')).toEqual([]);
  expect(storage.read('userinfo')).toBeNull();
});

it('changes one member of what is stored now', () => {
  storage.write('setting', { lang: 'en_US', theme_mode: 'day' });
  storage.read('setting');
  localStorage.setItem('setting', '{"lang":"zh_TW","theme_mode":"day"}');
  storage.change('setting', { theme_mode: 'night' });
  expect(JSON.parse(localStorage.getItem('setting') ?? '')).toEqual({ lang: 'zh_TW', theme_mode: 'night' });
});

it('says when the device has no room left, and keeps what was there', () => {
  storage.write('last_uid', '7');
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  expect(storage.write('last_uid', '8')).toBe(false);
  expect(storage.read('last_uid')).toBe('7');
});

it.each([
  ['throws', () => vi.spyOn(window, 'localStorage', 'get').mockImplementation(forbidden)],
  ['is missing', () => vi.stubGlobal('localStorage', null)],
])('remembers for this run where the storage %s', (_case, take) => {
  take();
  expect(storage.read('setting')).toEqual({});
  expect(storage.change('setting', { lang: 'en_US' })).toEqual({ lang: 'en_US' });
  storage.remove('setting');
  expect(storage.has('setting')).toBe(false);
});

it('tells who shows a stored value of every change', () => {
  const user = stored('userinfo');
  const seen = [user()];
  storage.write('userinfo', { uid: '7', attention: '1' } as never);
  seen.push(user());
  storage.change('userinfo', { attention: '2' });
  seen.push(user());
  localStorage.removeItem('userinfo');
  window.dispatchEvent(new StorageEvent('storage', { key: 'userinfo' }));
  expect([...seen, user()]).toEqual([null, { uid: '7', attention: '1' }, { uid: '7', attention: '2' }, null]);
});

it('keeps what was half written when a session ends, and drops it when the user signs out', () => {
  storage.write('token', 'mine');
  storage.write('comment_drafts', []);
  storage.write('search_history', ['gold']);
  storage.forget('session');
  expect([storage.has('token'), storage.has('comment_drafts')]).toEqual([false, true]);
  storage.forget('user');
  expect([storage.has('comment_drafts'), storage.has('search_history')]).toEqual([false, true]);
});

it('keeps what others were writing when a user signs out', () => {
  const posts = ['7', '8', ''].map((uid) => ({ uid, id: uid, address: '', draft: {} as UnsavedPost['draft'] }));
  storage.write('unsaved_posts', posts);
  storage.forget('user', '7');
  expect(storage.read('unsaved_posts').map(({ uid }) => uid)).toEqual(['8']);
  storage.forget('user', '8');
  expect(storage.has('unsaved_posts')).toBe(false);
});

function forbidden(): never {
  throw new DOMException('denied', 'SecurityError');
}
