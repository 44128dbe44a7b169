import { randomPick, timeLabel } from './tracks';

it.each([
  [NaN, '00:00'],
  [66.9, '01:06'],
  [3906, '01:05:06'],
])('labels %s seconds', (seconds, label) => {
  expect(timeLabel(seconds)).toBe(label);
});

it('never picks one of the last two tracks, unless there are no others', () => {
  const picks = (length: number, last: [number, number]) =>
    [...new Set(Array.from({ length: 200 }, () => randomPick(length, last)))].sort();
  expect([picks(5, [0, 0]), picks(5, [3, 1]), picks(2, [1, 0]), picks(1, [0, 0])]).toEqual([
    [1, 2, 3, 4],
    [0, 2, 4],
    [0],
    [0],
  ]);
});
