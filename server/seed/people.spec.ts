/*
 * Gathers the faults of all seeded people before asserting, so that one failing run names each bad
 * level and each picture path without a drawing.
 */
import { expect, it } from 'vitest';
import { drawingAt } from '../files/drawings.ts';
import { people } from './people.ts';

it('gives everybody a name of their own, a level, and pictures that exist', () => {
  const faults = people.flatMap(({ nickname, exp_level, avatar, avatar_frame }) => [
    ...(nickname && exp_level >= 1 && exp_level <= 10 ? [] : [`level of ${nickname}`]),
    ...[avatar, avatar_frame].filter((path) => path !== '0' && !drawingAt(path)),
  ]);
  expect(faults).toEqual([]);
  expect(new Set(people.map(({ nickname }) => nickname)).size).toBe(people.length);
  expect(new Set(people.map(({ uid }) => uid)).size).toBe(people.length);
});
