import { textLines } from './text-lines';

/** Letters of 42, as the posters write them; foreign ones are half as wide. */
const widthOf = (text: string) => [...text].reduce((sum, letter) => sum + (letter > '\u2e80' ? 42 : 21), 0);
const lines = (text: string) => textLines(text, { left: 80, right: 915 }, widthOf);

it('starts a line after the edge and at a line feed', () => {
  expect(lines('行'.repeat(20))).toHaveLength(1);
  // Twenty letters of 42 take the pen from 80 to 920, past the edge at 915, so the twenty-first
  // goes below.
  expect(lines('行'.repeat(21))).toEqual(['行'.repeat(20), '行']);
  expect(lines('上\n下')).toEqual(['上', '下']);
  expect(lines('')).toEqual(['']);
});

it('keeps figures whole and closing signs away from the start of a line', () => {
  expect(lines(`${'行'.repeat(18)}4,286.40点`)).toEqual(['行'.repeat(18), '4,286.40点']);
  expect(lines(`${'行'.repeat(20)}。完`)).toEqual(['行'.repeat(19), '行。完']);
  expect(lines('a'.repeat(60)).join('')).toBe('a'.repeat(60));
});
