/*
 * Checks that a read counts as use: of three names in a store for two, the unread one goes.
 */
import { expect, it } from 'vitest';
import { Recent } from './recent.ts';

it('keeps no more than it may, and forgets first what nobody has asked for', () => {
  const recent = new Recent<number>(2);
  recent.set('one', 1);
  recent.set('two', 2);
  expect(recent.get('one')).toBe(1);
  recent.set('three', 3);
  expect(['one', 'two', 'three'].map((name) => recent.get(name))).toEqual([1, undefined, 3]);
});
