/*
 * Compares the exact style text for a plain address, one with signs to encode, and '0', which
 * yields nothing.
 */
import { setBackground } from './set-background';

it.each([
  ['/scenes/board-1.jpg?v=2', 'background: url(/scenes/board-1.jpg?v=2) no-repeat center/cover'],
  [`/a b(1)'".jpg`, 'background: url(/a%20b%281%29%27%22.jpg) no-repeat center/cover'],
  ['0', ''],
])('makes a background of %s', (cover, style) => {
  expect(setBackground(cover)).toBe(style);
});
