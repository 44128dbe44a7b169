/*
 * Pins down that typed characters match in order, whatever their case, and that pattern signs
 * count as plain characters.
 */
import { matchesName } from './matches-name';

it.each([
  ['zs', 'Zhang San', true],
  ['ab', 'a-b', true],
  ['ab', 'ba', false],
  ['小满', '唐小满未满', true],
  ['.*', 'anybody', false],
  ['[a', 'x[1a', true],
  ['🚀', 'to 🚀', true],
  ['', '', true],
  ['a', undefined, false],
])('"%s" finds "%s": %s', (typed, name, isFound) => {
  expect(matchesName(typed)(name)).toBe(isFound);
});
