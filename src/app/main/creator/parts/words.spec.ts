import { formatTime, removeHtml, removeYear } from './words';

it.each([
  [0, '00:00:00'],
  [59.5, '00:01:00'],
  ['3725', '01:02:05'],
  [360_000, '100:00:00'],
])('shows %s seconds as %s', (seconds, shown) => expect(formatTime(seconds)).toBe(shown));

it.each([
  ['买<b>长债</b>', '买长债'],
  ['3 < 5', '3 < 5'],
  ['<>', '<>'],
  ['S&amp;P', 'S&amp;P'],
  [undefined, ''],
])('takes the tags out of %s', (text, shown) => expect(removeHtml(text)).toBe(shown));

it('leaves out the year', () => expect([removeYear('2027-03-15'), removeYear(undefined)]).toEqual(['03-15', '']));
