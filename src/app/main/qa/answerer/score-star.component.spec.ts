import { starsOf } from './score-star.component';

it.each([
  [3.5, [100, 100, 100, 50, 0], 50],
  [2.25, [100, 100, 25, 0, 0], 75],
  [5, [100, 100, 100, 100, 100], 100],
  [0, [0, 0, 0, 0, 0], 0],
])('lights the stars of %d, the last one in part', (score, lit, dark) => {
  const stars = starsOf(score);
  expect(stars.map((star) => star.lit)).toEqual(lit);
  expect(stars.findLast((star) => star.lit)?.dark ?? 0).toBe(dark);
});
