import { numberOf } from './figures';

it.each([
  ['3.2%', 3.2],
  ['25.3万', 25.3],
  ['-1,200亿日元', -1200],
  ['0', 0],
  ['', null],
  ['--', null],
])('finds the number in "%s"', (text, number) => expect(numberOf(text)).toBe(number));
