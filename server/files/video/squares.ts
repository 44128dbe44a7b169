import { quantize, quantizeChroma, quantizeLuma, restore, transform } from './blocks.ts';
import type { Picture } from './picture.ts';

/** What is written of 16 x 16 samples, or of the same place in one of the colours. */
export interface Part {
  /** The first frequencies of all blocks. */
  firsts: Int32Array;
  /** The other ones of each. */
  details: Int32Array[];
}

export interface Square {
  /** 0 goes on from above, 1 from the left, 2 with the mean of both. */
  way: number;
  luma: Part;
  colours: Part[];
}

/** A place in one plane of a picture, `size` samples wide and high. */
interface Place {
  plane: number;
  width: number;
  x: number;
  y: number;
  size: number;
}

const placeIn = ({ width }: Picture, plane: number, x: number, y: number): Place => {
  const half = plane ? 2 : 1;
  return { plane, width: width / half, x: x / half, y: y / half, size: 16 / half };
};

function samplesAt({ planes }: Picture, { plane, width, x, y, size }: Place): Uint8Array {
  const samples = new Uint8Array(size * size);
  for (let row = 0; row < size; row++) {
    const from = (y + row) * width + x;
    samples.set((planes[plane] as Uint8Array).subarray(from, from + size), row * size);
  }
  return samples;
}

/** What stands just above a place and to its left; nothing at the edges. */
function edgesOf({ planes }: Picture, { plane, width, x, y, size }: Place): { above: number[]; left: number[] } {
  const samples = planes[plane] as Uint8Array;
  return {
    above: y ? [...samples.subarray((y - 1) * width + x, (y - 1) * width + x + size)] : [],
    left: x ? Array.from({ length: size }, (_, row) => samples[(y + row) * width + x - 1] as number) : [],
  };
}

const mean = (values: number[]): number =>
  values.length ? Math.floor((values.reduce((sum, value) => sum + value) + values.length / 2) / values.length) : 128;

/** What a player can expect of luma here, for each way. */
function expectedLuma({ above, left }: ReturnType<typeof edgesOf>): Map<number, Uint8Array> {
  const ways = new Map([[2, new Uint8Array(256).fill(mean([...above, ...left]))]]);
  const [fromAbove, fromLeft] = [new Uint8Array(256), new Uint8Array(256)];
  for (let row = 0; row < 16; row++) {
    fromAbove.set(above, row * 16);
    fromLeft.fill(left[row] ?? 0, row * 16, row * 16 + 16);
  }
  if (above.length) ways.set(0, fromAbove);
  if (left.length) ways.set(1, fromLeft);
  return ways;
}

/** Of a colour: each quarter has the mean of the samples next to it, where both edges are as near of both. */
function expectedColour({ above, left }: ReturnType<typeof edgesOf>): Uint8Array {
  const means = [0, 1, 2, 3].map((quarter) => {
    const [x, y] = [(quarter & 1) * 4, (quarter >> 1) * 4];
    const [top, side] = [above.slice(x, x + 4), left.slice(y, y + 4)];
    if (x === y) return mean([...top, ...side]);
    const [near, far] = x ? [top, side] : [side, top];
    return mean(near.length ? near : far);
  });
  return Uint8Array.from({ length: 64 }, (_, at) => means[((at >> 5) << 1) | ((at >> 2) & 1)] as number);
}

function differenceOf(samples: Uint8Array, expected: Uint8Array): number {
  let difference = 0;
  for (let at = 0; at < samples.length; at++) {
    difference += Math.abs((samples[at] as number) - (expected[at] as number));
  }
  return difference;
}

/** Where the samples of all blocks of 4 x 4 lie in a square of this size. */
const placesOf = (size: number) =>
  Int32Array.from({ length: size * size }, (_, index) => {
    const [block, at, side] = [index >> 4, index & 15, size / 4];
    return (Math.floor(block / side) * 4 + (at >> 2)) * size + (block % side) * 4 + (at & 3);
  });
const places = { 8: placesOf(8), 16: placesOf(16) };

/** Writes down how samples differ from what is expected. Afterwards they are what a player will see. */
function codePart(samples: Uint8Array, expected: Uint8Array): Part {
  const isLuma = samples.length === 256;
  const order = places[isLuma ? 16 : 8];
  const blocks = Array.from({ length: samples.length / 16 }, (_, block) => {
    const differences = new Int32Array(16);
    for (let at = 0; at < 16; at++) {
      const place = order[block * 16 + at] as number;
      differences[at] = (samples[place] as number) - (expected[place] as number);
    }
    transform(differences);
    return differences;
  });
  const seen = Int32Array.from(blocks, ([first]) => first as number);
  const details = blocks.map(quantize);
  const firsts = isLuma ? quantizeLuma(seen) : quantizeChroma(seen);
  blocks.forEach((differences, block) => {
    differences[0] = seen[block] as number;
    restore(differences);
    for (let at = 0; at < 16; at++) {
      const place = order[block * 16 + at] as number;
      const value = (expected[place] as number) + (differences[at] as number);
      samples[place] = Math.min(255, Math.max(0, value));
    }
  });
  return { firsts, details };
}

function show({ planes }: Picture, { plane, width, x, y, size }: Place, samples: Uint8Array): void {
  for (let row = 0; row < size; row++) {
    (planes[plane] as Uint8Array).set(samples.subarray(row * size, (row + 1) * size), (y + row) * width + x);
  }
}

/** 16 x 16 samples of a picture with their colours. `shown` is what players see so far, and gets this as they will see it. */
export function codeSquare(picture: Picture, shown: Picture, x: number, y: number): Square {
  const place = placeIn(picture, 0, x, y);
  const samples = samplesAt(picture, place);
  const [best] = [...expectedLuma(edgesOf(shown, place))]
    .map(([way, expected]) => ({ way, expected, difference: differenceOf(samples, expected) }))
    .sort((one, other) => one.difference - other.difference);
  const { way, expected } = best as { way: number; expected: Uint8Array };
  const luma = codePart(samples, expected);
  show(shown, place, samples);
  const colours = [1, 2].map((plane) => {
    const colour = placeIn(picture, plane, x, y);
    const values = samplesAt(picture, colour);
    const part = codePart(values, expectedColour(edgesOf(shown, colour)));
    show(shown, colour, values);
    return part;
  });
  return { way, luma, colours };
}
