/** Blocks of 4 x 4 samples: their frequencies, made coarse, and what a player makes of these. */

/** The coarser, the smaller the film. Chroma follows up to 29. */
export const coarseness = 26;
const [step, shift] = [coarseness % 6, Math.floor(coarseness / 6)];

/** For places in even rows and columns, in odd ones, and for the others. */
const divisors = [
  [13107, 5243, 8066],
  [11916, 4660, 7490],
  [10082, 4194, 6554],
  [9362, 3647, 5825],
  [8192, 3355, 5243],
  [7282, 2893, 4559],
][step] as number[];
const factors = [
  [10, 16, 13],
  [11, 18, 14],
  [13, 20, 16],
  [14, 23, 18],
  [16, 25, 20],
  [18, 29, 23],
][step] as number[];
const kindOf = (place: number) => {
  const odd = (place & 1) + ((place >> 2) & 1);
  return odd === 0 ? 0 : odd === 2 ? 1 : 2;
};
const divisorOf = Array.from({ length: 16 }, (_, place) => divisors[kindOf(place)] as number);
const factorOf = Array.from({ length: 16 }, (_, place) => factors[kindOf(place)] as number);
const [firstDivisor, firstFactor] = [divisorOf[0] as number, factorOf[0] as number];

/** The order in which coefficients are written. */
const zigzag = [0, 1, 4, 8, 5, 2, 3, 6, 9, 12, 13, 10, 7, 11, 14, 15];

type Values = Int32Array;

/** The rows of a block and then its columns: what becomes of the values at these four places. */
function change(block: Values, make: (block: Values, a: number, b: number, c: number, d: number) => void): void {
  for (let row = 0; row < 16; row += 4) make(block, row, row + 1, row + 2, row + 3);
  for (let column = 0; column < 4; column++) make(block, column, column + 4, column + 8, column + 12);
}

const at = (block: Values, place: number) => block[place] as number;

function toFrequencies(block: Values, a: number, b: number, c: number, d: number): void {
  const outer = at(block, a) + at(block, d);
  const inner = at(block, b) + at(block, c);
  const far = at(block, a) - at(block, d);
  const near = at(block, b) - at(block, c);
  block[a] = outer + inner;
  block[b] = 2 * far + near;
  block[c] = outer - inner;
  block[d] = far - 2 * near;
}

function toSamples(block: Values, a: number, b: number, c: number, d: number): void {
  const sum = at(block, a) + at(block, c);
  const difference = at(block, a) - at(block, c);
  const low = (at(block, b) >> 1) - at(block, d);
  const high = at(block, b) + (at(block, d) >> 1);
  block[a] = sum + high;
  block[b] = difference + low;
  block[c] = difference - low;
  block[d] = sum - high;
}

function toSums(block: Values, a: number, b: number, c: number, d: number): void {
  const outer = at(block, a) + at(block, d);
  const inner = at(block, b) + at(block, c);
  const far = at(block, a) - at(block, d);
  const near = at(block, b) - at(block, c);
  block[a] = outer + inner;
  block[b] = far + near;
  block[c] = outer - inner;
  block[d] = far - near;
}

/** Samples become frequencies. */
export const transform = (block: Values): void => change(block, toFrequencies);

/** Frequencies become samples. */
export function restore(block: Values): void {
  change(block, toSamples);
  for (let place = 0; place < 16; place++) block[place] = (at(block, place) + 32) >> 6;
}

interface Coarse {
  bits: number;
  third: number;
}
const coarseBy = (bits: number): Coarse => ({ bits, third: Math.floor(2 ** bits / 3) });
const [ofDetails, ofFirsts] = [coarseBy(15 + shift), coarseBy(16 + shift)];

function coarse(value: number, divisor: number, { bits, third }: Coarse): number {
  const size = (Math.abs(value) * divisor + third) >> bits;
  return value < 0 ? -size : size;
}

/**
 * All frequencies but the first, coarse and in their order; the block itself keeps what a player will see of them. Says
 * whether any is left.
 */
export function quantize(block: Values, levels: Values): boolean {
  let any = 0;
  for (let index = 1; index < 16; index++) {
    const place = zigzag[index] as number;
    const level = coarse(at(block, place), divisorOf[place] as number, ofDetails);
    any |= level;
    levels[index - 1] = level;
    block[place] = (level * (factorOf[place] as number)) << shift;
  }
  return any !== 0;
}

/** The first frequencies of 16 blocks of luma, once more together: their coarse levels; `firsts` keeps what players see. */
export function quantizeLuma(firsts: Values, levels: Values): void {
  change(firsts, toSums);
  for (let place = 0; place < 16; place++) firsts[place] = coarse(at(firsts, place) >> 1, firstDivisor, ofFirsts);
  for (let index = 0; index < 16; index++) levels[index] = at(firsts, zigzag[index] as number);
  change(firsts, toSums);
  const rest = 6 - shift;
  for (let place = 0; place < 16; place++) {
    firsts[place] = (at(firsts, place) * firstFactor * 16 + (1 << (rest - 1))) >> rest;
  }
}

function sumOfFour(values: Values): void {
  const [a = 0, b = 0, c = 0, d = 0] = values;
  values.set([a + b + c + d, a - b + c - d, a + b - c - d, a - b - c + d]);
}

/** The same for the four blocks of a colour. */
export function quantizeChroma(firsts: Values, levels: Values): void {
  sumOfFour(firsts);
  for (let place = 0; place < 4; place++) levels[place] = coarse(at(firsts, place), firstDivisor, ofFirsts);
  firsts.set(levels);
  sumOfFour(firsts);
  for (let place = 0; place < 4; place++) firsts[place] = ((at(firsts, place) * firstFactor * 16) << shift) >> 5;
}
