import type { Bits } from './bits.ts';

/** Codes as lengths in bits and their values, in the order of the standard. */
interface Codes {
  lengths: readonly number[];
  values: readonly number[];
}

const codes = (lengths: string, values: string): Codes => ({
  lengths: lengths.trim().split(/\s+/).map(Number),
  values: values.trim().split(/\s+/).map(Number),
});

/**
 * How many coefficients a block has, and how many of the last are 1 or -1: four codes for each number from 0. Neighbours
 * with many coefficients let us expect many, so there are three tables, then one of fixed length.
 */
const counts = [
  codes(
    `1 0 0 0 6 2 0 0 8 6 3 0 9 8 7 5 10 9 8 6 11 10 9 7 13 11 10 8 13 13 11 9 13 13 13 10 14 14 13 11 14 14 14 13
     15 15 14 14 15 15 15 14 16 15 15 15 16 16 16 15 16 16 16 16 16 16 16 16`,
    `1 0 0 0 5 1 0 0 7 4 1 0 7 6 5 3 7 6 5 3 7 6 5 4 15 6 5 4 11 14 5 4 8 10 13 4 15 14 9 4 11 10 13 12
     15 14 9 12 11 10 13 8 15 1 9 12 11 14 13 8 7 10 9 12 4 6 5 8`,
  ),
  codes(
    `2 0 0 0 6 2 0 0 6 5 3 0 7 6 6 4 8 6 6 4 8 7 7 5 9 8 8 6 11 9 9 6 11 11 11 7 12 11 11 9 12 12 12 11
     12 12 12 11 13 13 13 12 13 13 13 13 13 14 13 13 14 14 14 13 14 14 14 14`,
    `3 0 0 0 11 2 0 0 7 7 3 0 7 10 9 5 7 6 5 4 4 6 5 6 7 6 5 8 15 6 5 4 11 14 13 4 15 10 9 4 11 14 13 12
     8 10 9 8 15 14 13 12 11 10 9 12 7 11 6 8 9 8 10 1 7 6 5 4`,
  ),
  codes(
    `4 0 0 0 6 4 0 0 6 5 4 0 6 5 5 4 7 5 5 4 7 5 5 4 7 6 6 4 7 6 6 4 8 7 7 5 8 8 7 6 9 8 8 7
     9 9 8 8 9 9 9 8 10 9 9 9 10 10 10 10 10 10 10 10 10 10 10 10`,
    `15 0 0 0 15 14 0 0 11 15 13 0 8 12 14 12 15 10 11 11 11 8 9 10 9 14 13 9 8 10 9 8 15 14 13 13 11 14 10 12
     15 10 13 12 11 14 9 12 8 10 13 8 13 7 9 12 9 12 11 10 5 8 7 6 1 4 3 2`,
  ),
];
const countsOfFour = codes('2 0 0 0 6 1 0 0 6 6 3 0 6 7 7 6 6 8 8 7', '1 0 0 0 7 1 0 0 4 6 1 0 3 3 2 5 2 3 2 0');

/** How many zeros stand between and before the coefficients, for 1 to 15 of them. */
const zeros = [
  codes('1 3 3 4 4 5 5 6 6 7 7 8 8 9 9 9', '1 3 2 3 2 3 2 3 2 3 2 3 2 3 2 1'),
  codes('3 3 3 3 3 4 4 4 4 5 5 6 6 6 6', '7 6 5 4 3 5 4 3 2 3 2 3 2 1 0'),
  codes('4 3 3 3 4 4 3 3 4 5 5 6 5 6', '5 7 6 5 4 3 4 3 2 3 2 1 1 0'),
  codes('5 3 4 4 3 3 3 4 3 4 5 5 5', '3 7 5 4 6 5 4 3 3 2 2 1 0'),
  codes('4 4 4 3 3 3 3 3 4 5 4 5', '5 4 3 7 6 5 4 3 2 1 1 0'),
  codes('6 5 3 3 3 3 3 3 4 3 6', '1 1 7 6 5 4 3 2 1 1 0'),
  codes('6 5 3 3 3 2 3 4 3 6', '1 1 5 4 3 3 2 1 1 0'),
  codes('6 4 5 3 2 2 3 3 6', '1 1 1 3 3 2 2 1 0'),
  codes('6 6 4 2 2 3 2 5', '1 0 1 3 2 1 1 1'),
  codes('5 5 3 2 2 2 4', '1 0 1 3 2 1 1'),
  codes('4 4 3 3 1 3', '0 1 1 2 1 3'),
  codes('4 4 2 1 3', '0 1 1 1 1'),
  codes('3 3 1 2', '0 1 1 1'),
  codes('2 2 1', '0 1 1'),
  codes('1 1', '0 1'),
];
const zerosOfFour = [codes('1 2 3 3', '1 1 1 0'), codes('1 2 2', '1 1 0'), codes('1 1', '1 0')];

/** How many of the remaining zeros stand before one coefficient, for 1 to 6 of them and for more. */
const runs = [
  codes('1 1', '1 0'),
  codes('1 2 2', '1 1 0'),
  codes('2 2 2 2', '3 2 1 0'),
  codes('2 2 2 3 3', '3 2 1 1 0'),
  codes('2 2 3 3 3 3', '3 2 3 2 1 0'),
  codes('2 3 3 3 3 3 3', '3 0 1 3 2 5 4'),
  codes('3 3 3 3 3 3 3 4 5 6 7 8 9 10 11', '7 6 5 4 3 2 1 1 1 1 1 1 1 1 1'),
];

const put = (bits: Bits, { lengths, values }: Codes, place: number) =>
  bits.put(values[place] as number, lengths[place] as number);

function putCount(bits: Bits, count: number, ones: number, expected: number, isOfFour: boolean): void {
  if (isOfFour) put(bits, countsOfFour, 4 * count + ones);
  else if (expected >= 8) bits.put(count ? 4 * (count - 1) + ones : 3, 6);
  else put(bits, counts[expected < 2 ? 0 : expected < 4 ? 1 : 2] as Codes, 4 * count + ones);
}

/** The values themselves, the last first. The code adapts to their size. */
function putLevels(bits: Bits, levels: readonly number[], ones: number): void {
  let suffix = levels.length > 10 && ones < 3 ? 1 : 0;
  levels.slice(ones).forEach((level, index) => {
    const isShortened = !index && ones < 3;
    const code = (level > 0 ? 2 * level - 2 : -2 * level - 1) - (isShortened ? 2 : 0);
    const escape = suffix ? 15 << suffix : 30;
    if (code >= escape) {
      bits.put(1, 16);
      bits.put(code - escape, 12);
    } else if (!suffix && code >= 14) {
      bits.put(1, 15);
      bits.put(code - 14, 4);
    } else {
      bits.put(1, (code >> suffix) + 1);
      bits.put(code & ((1 << suffix) - 1), suffix);
    }
    suffix ||= 1;
    if (Math.abs(level) > 3 << (suffix - 1) && suffix < 6) suffix++;
  });
}

/**
 * Writes the coefficients of a block, of which it may have 16, 15 or 4, and says how many aren't zero. `expected` is that
 * number in the blocks around it.
 */
export function putBlock(bits: Bits, block: ArrayLike<number>, expected: number): number {
  const places: number[] = [];
  for (let place = block.length - 1; place >= 0; place--) if (block[place]) places.push(place);
  const levels = places.map((place) => block[place] as number);
  const isOfFour = block.length === 4;
  const end = levels.findIndex((level) => Math.abs(level) !== 1);
  const ones = Math.min(3, end < 0 ? levels.length : end);
  putCount(bits, levels.length, ones, expected, isOfFour);
  if (!levels.length) return 0;
  for (const level of levels.slice(0, ones)) bits.put(level < 0 ? 1 : 0, 1);
  putLevels(bits, levels, ones);
  let left = (places[0] as number) + 1 - levels.length;
  if (levels.length < block.length) put(bits, (isOfFour ? zerosOfFour : zeros)[levels.length - 1] as Codes, left);
  places.slice(0, -1).forEach((place, index) => {
    if (!left) return;
    const run = place - (places[index + 1] as number) - 1;
    put(bits, runs[Math.min(left, 7) - 1] as Codes, run);
    left -= run;
  });
  return levels.length;
}
