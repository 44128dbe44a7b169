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
export const zigzag = [0, 1, 4, 8, 5, 2, 3, 6, 9, 12, 13, 10, 7, 11, 14, 15];

type Values = Int32Array;

/** The rows of a block and then its columns: where each begins, and how far its values are apart. */
const lines = Array.from({ length: 8 }, (_, line) =>
  line < 4 ? { at: 4 * line, step: 1 } : { at: line - 4, step: 4 },
);

type Four = [a: number, b: number, c: number, d: number];

function change(block: Values, make: (...values: Four) => Four): void {
  for (const { at, step } of lines) {
    const [b, c, d] = [at + step, at + 2 * step, at + 3 * step];
    const made = make(block[at] as number, block[b] as number, block[c] as number, block[d] as number);
    [block[at], block[b], block[c], block[d]] = made;
  }
}

/** Samples become frequencies. */
export const transform = (block: Values): void =>
  change(block, (a, b, c, d) => [a + b + c + d, 2 * a + b - c - 2 * d, a - b - c + d, a - 2 * b + 2 * c - d]);

/** Frequencies become samples. */
export function restore(block: Values): void {
  change(block, (a, b, c, d) => {
    const [low, high] = [(b >> 1) - d, b + (d >> 1)];
    return [a + c + high, a - c + low, a - c - low, a + c - high];
  });
  for (let place = 0; place < 16; place++) block[place] = ((block[place] as number) + 32) >> 6;
}

const coarse = (value: number, divisor: number, bits: number) => {
  const size = (Math.abs(value) * divisor + Math.floor(2 ** bits / 3)) >> bits;
  return value < 0 ? -size : size;
};

/** All frequencies but the first, coarse and in their order; the block itself keeps what a player will see of them. */
export function quantize(block: Values): Values {
  const levels = new Int32Array(15);
  for (let index = 1; index < 16; index++) {
    const place = zigzag[index] as number;
    const level = coarse(block[place] as number, divisorOf[place] as number, 15 + shift);
    levels[index - 1] = level;
    block[place] = (level * (factorOf[place] as number)) << shift;
  }
  return levels;
}

const sums = (a: number, b: number, c: number, d: number): Four => [
  a + b + c + d,
  a + b - c - d,
  a - b - c + d,
  a - b + c - d,
];

/** The first frequencies of 16 blocks of luma, once more together: their coarse levels; `firsts` keeps what players see. */
export function quantizeLuma(firsts: Values): Values {
  change(firsts, sums);
  const levels = firsts.map((value) => coarse(value >> 1, firstDivisor, 16 + shift));
  firsts.set(levels);
  change(firsts, sums);
  const rest = 6 - shift;
  firsts.forEach((value, place) => (firsts[place] = (value * firstFactor * 16 + (1 << (rest - 1))) >> rest));
  return Int32Array.from(zigzag, (place) => levels[place] as number);
}

const sumsOfFour = ([a = 0, b = 0, c = 0, d = 0]: Values): Values =>
  Int32Array.of(a + b + c + d, a - b + c - d, a + b - c - d, a - b - c + d);

/** The same for the four blocks of a colour. */
export function quantizeChroma(firsts: Values): Values {
  const levels = sumsOfFour(firsts).map((value) => coarse(value, firstDivisor, 16 + shift));
  firsts.set(sumsOfFour(levels).map((value) => ((value * firstFactor * 16) << shift) >> 5));
  return levels;
}
