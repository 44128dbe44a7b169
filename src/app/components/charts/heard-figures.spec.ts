/*
 * Checks the summary of a chart line: its ends, its extremes and a line without known values.
 */
import { heardFigures } from './heard-figures';

const line = { label: '粉丝', colour: '' };
const days = ['1/1', '1/2', '1/3', '1/4'];

it('tells how a line begins and ends and how far it goes, over days of which nothing is known', () => {
  expect(heardFigures({ ...line, values: [null, 1200, -3, 40] }, days)).toEqual({
    first: '1/2 1,200',
    last: '1/4 40',
    lowest: '1/3 -3',
    highest: '1/2 1,200',
  });
  // Words from `said` take the place of the number 3.
  expect(heardFigures({ ...line, values: [2, 3], said: ['2.0%', '3.0%'] }, days)?.last).toBe('1/2 3.0%');
  expect(heardFigures({ ...line, values: [null, null] }, days)).toBeUndefined();
});
