import { storage } from './storage';

beforeEach(() => localStorage.clear());
afterEach(() => vi.restoreAllMocks());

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
