/*
 * Pins down the rules for scores, times, fees and access with small tables of inputs, the odd ones
 * included: missing scores, text that is no number, and empty names.
 */
import { calRate, canReadCourse, formatVideoTime, isFeeBasedCourse, isFree } from './course-rules';

const scores = (rate_of_content: string, rate_of_teacher: string, rate_of_logic: string) => ({
  rate_of_content,
  rate_of_teacher,
  rate_of_logic,
});

// The last row is the tie: 4.2 + 4.1 + 4.15 = 12.45, a third of it is 4.15, and that must go up to
// 4.2.
it.each([
  [['4', '4', '5'], '4.3'],
  [['5', '5', '5'], '5.0'],
  [['5', '', '5'], '0'],
  [['4.2', '4.1', '4.15'], '4.2'],
])('takes the mean of %j', ([content = '', teacher = '', logic = ''], mean) => {
  expect(calRate(scores(content, teacher, logic))).toBe(mean);
});

it.each([
  [75, '01:15'],
  ['6005', '100:05'],
  ['', '00:00'],
  ['long', '00:00'],
])('writes %j seconds as a time', (seconds, time) => {
  expect(formatVideoTime(seconds)).toBe(time);
});

// "soon" gives NaN, which isn't above 0, so no fee; "0.00" is neither empty nor '0', so not free.
it('tells free courses from others by their flag or their price', () => {
  const fees = [
    { is_pay: '1', price: '0' },
    { is_pay: '0', price: '12.5' },
    { is_pay: '0', price: 'soon' },
  ] as const;
  expect(fees.map(isFeeBasedCourse)).toEqual([true, true, false]);
  expect(['0', '', '0.00'].map((price) => isFree({ price }))).toEqual([true, true, false]);
});

it('opens a paid course to its buyers and its author, and previews to everybody', () => {
  const course = { is_pay: '1', price: '30', is_buy: '0' } as const;
  const chapter = { is_preview: '0', create_user: 'demo2' } as const;
  const isOpen = (...rest: unknown[]) => canReadCourse(course, ...(rest as [typeof chapter]));
  expect([isOpen(), isOpen(chapter), isOpen({ ...chapter, is_preview: '1' })]).toEqual([false, false, true]);
  // An empty user name must not match an empty `create_user`, or readers without a name would pass
  // as authors.
  expect([isOpen(chapter, { username: 'demo2' }), isOpen({ ...chapter, create_user: '' }, { username: '' })]).toEqual([
    true,
    false,
  ]);
  expect(canReadCourse({ ...course, is_buy: '1' }, chapter)).toBe(true);
});
