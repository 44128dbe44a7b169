import { formatDate } from './dates';
import { timeAgo } from './relative-time';
import { storage } from './storage';
import { addCacheBuster, getKlineSocketUrl, getMainSocketUrl, round2 } from './utils';
import { isChinaMobile, isDigits, isEmail, isHongKongMobile } from './validators';

const now = new Date(2027, 0, 6, 8, 5, 9);
beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now });
});
afterEach(() => vi.useRealTimers());

it.each([
  ['yyyy-MM-dd', '2027-01-06'],
  ['yy/M/d h:m:s', '27/1/6 8:5:9'],
  ['yyyy年MM月dd日 hh:mm', '2027年01月06日 08:05'],
  ['q S', '1 0'],
])('formatDate %s', (pattern, text) => expect(formatDate(now, pattern)).toBe(text));

const day = 86_400;
it.each([
  [59, '刚刚', 'Just now'],
  [61, '1分钟前', '1 minute ago'],
  [29 * day, '4周前', '4 weeks ago'],
  [359 * day, '11月前', '11 months ago'],
  [360 * day, '2026/01/11 08:05', '2026/01/11 08:05'],
  [-330, '刚刚', 'Just now'],
  [-660, undefined, undefined],
])('%s seconds ago reads %s', (seconds, chinese, english) => {
  const time = Math.floor(now.getTime() / 1000) - seconds;
  expect(timeAgo(time)).toBe(chinese);
  storage.write('setting', { lang: 'en_US' });
  expect(timeAgo(String(time))).toBe(english);
});

it('has no time for 0 and takes what is no time for now', () => {
  expect([0, '0', ''].map(timeAgo)).toEqual(['', '', '']);
  expect([null, undefined, 'soon'].map(timeAgo)).toEqual(['刚刚', '刚刚', '刚刚']);
});

it.each([
  [isChinaMobile, ['13800138001', '+8619912345678', '008613800138001'], ['12800138001', '1380013800', '+85291234567']],
  [isHongKongMobile, ['51234567', '61234567', '90123456'], ['50123456', '99123456', '6123456']],
  [isEmail, ['abc@mail.com', 'li.na.wang@mail.abc.com.cn', 'tom@localhost'], ['li@qq.com', 'abc@mail', 'abc mail.com']],
  [isDigits, ['0', '42'], ['', '4.2', '-1', '４']],
])('%o', (accepts, good, bad) => {
  expect(good.filter((text) => !accepts(text))).toEqual([]);
  expect(bad.filter(accepts)).toEqual([]);
});

it('adds the time to an address, whether or not it has a query', () => {
  const time = now.getTime();
  expect(['', '/a.png', '/a.png?w=1'].map(addCacheBuster)).toEqual([
    '',
    `/a.png?vtt=${time}`,
    `/a.png?w=1&vtt=${time}`,
  ]);
});

it('rounds what is a number', () => {
  expect([1.005, '2.346', '', 'x', null].map(round2)).toEqual([1, 2.35, '', '', '']);
});

it('takes a socket address from the host list where it has one', () => {
  storage.write('app_api_url', { websocket_ah: 'wss://main' });
  expect([getMainSocketUrl(), getKlineSocketUrl()]).toEqual(['wss://main', `${location.origin}/kline`]);
  storage.write('app_api_url', null);
  expect(getMainSocketUrl()).toBe(`${location.origin}/main`);
});
