/*
 * Holds place labels and long/short shares against tables of inputs and expected results.
 */
import { rankLabel } from './rank-label';
import { shareOf } from './share-of';

// The third column looks up the whole number: 21 finds no ending of its own there and takes "th".
it.each([
  [1, '1st', '1st'],
  ['2', '2nd', '2nd'],
  [3, '3rd', '3rd'],
  [4, '4th', '4th'],
  [11, '11th', '11th'],
  [13, '13th', '13th'],
  [21, '21st', '21th'],
  [22, '22nd', '22th'],
  [111, '111th', '111th'],
  [121, '121st', '121th'],
])('place %s is %s, and %s in the results', (place, label, plain) => {
  expect([rankLabel(place), rankLabel(place, { isPlain: true })]).toEqual([label, plain]);
});

// Both sides are rounded separately, so they can exceed 100 together: 1 and 7 orders are 12.5 and
// 87.5, hence 13 and 88.
it.each([
  [30, 10, 75, 25],
  ['30', '10', 75, 25],
  [1, 2, 33, 67],
  [0, 0, 0, 0],
  ['0', '5', 0, 100],
  [1, 7, 13, 88],
])('%s long and %s short orders are %s %% and %s %%', (buy, sell, long, short) => {
  expect([shareOf('buy', { buy, sell }), shareOf('sell', { buy, sell })]).toEqual([long, short]);
});
