import { storage } from './storage';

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

function forbidden(): never {
  throw new DOMException('denied', 'SecurityError');
}
