import { quantize, quantizeChroma, quantizeLuma, restore, transform } from './blocks.ts';
import type { Picture } from './picture.ts';

/** Where the samples of all blocks of 4 x 4 lie in a square of this size. */
const placesOf = (size: number) =>
  Int32Array.from({ length: size * size }, (_, index) => {
    const [block, at, side] = [index >> 4, index & 15, size / 4];
    return (Math.floor(block / side) * 4 + (at >> 2)) * size + (block % side) * 4 + (at & 3);
  });

const blocksOf = (size: number, length: number) =>
  Array.from({ length: (size * size) / 16 }, () => new Int32Array(length));

/** What is written of 16 x 16 samples, or of the same place in one of the colours, and the room in which it's worked out. */
export class Part {
  readonly size: number;
  /** 0 is luma, and the others are colours. */
  readonly plane: number;
  /** The first frequencies of all blocks. */
  readonly firsts: Int32Array;
  /** The other ones of each. */
  readonly details: Int32Array[];
  hasDetails = false;
  /** What stands just above and to the left; nothing at the edges. */
  readonly above: Uint8Array;
  readonly left: Uint8Array;
  readonly samples: Uint8Array;
  readonly expected: Uint8Array;
  private readonly blocks: Int32Array[];
  private readonly seen: Int32Array;
  private readonly order: Int32Array;

  constructor(size: number, plane: number) {
    [this.size, this.plane] = [size, plane];
    const count = (size * size) / 16;
    [this.firsts, this.seen] = [new Int32Array(count), new Int32Array(count)];
    [this.details, this.blocks] = [blocksOf(size, 15), blocksOf(size, 16)];
    [this.above, this.left] = [new Uint8Array(size), new Uint8Array(size)];
    [this.samples, this.expected] = [new Uint8Array(size * size), new Uint8Array(size * size)];
    this.order = placesOf(size);
  }

  /** Takes the samples of a place, and what players see around it. */
  take(picture: Picture, shown: Picture, x: number, y: number): void {
    const { size, plane } = this;
    const [width, samples] = [plane ? picture.width / 2 : picture.width, picture.planes[plane] as Uint8Array];
    const around = shown.planes[plane] as Uint8Array;
    for (let row = 0; row < size; row++) {
      const from = (y + row) * width + x;
      this.samples.set(samples.subarray(from, from + size), row * size);
      if (x) this.left[row] = around[from - 1] as number;
    }
    if (y) this.above.set(around.subarray((y - 1) * width + x, (y - 1) * width + x + size));
  }

  /** Writes down how the samples differ from what is expected. Afterwards they are what a player will see. */
  code(): void {
    const { blocks, seen, order, samples, expected, details, firsts } = this;
    this.hasDetails = false;
    blocks.forEach((block, index) => {
      for (let at = 0; at < 16; at++) {
        const place = order[index * 16 + at] as number;
        block[at] = (samples[place] as number) - (expected[place] as number);
      }
      transform(block);
      seen[index] = block[0] as number;
      if (quantize(block, details[index] as Int32Array)) this.hasDetails = true;
    });
    if (this.plane) quantizeChroma(seen, firsts);
    else quantizeLuma(seen, firsts);
    blocks.forEach((block, index) => {
      block[0] = seen[index] as number;
      restore(block);
      for (let at = 0; at < 16; at++) {
        const place = order[index * 16 + at] as number;
        samples[place] = Math.min(255, Math.max(0, (expected[place] as number) + (block[at] as number)));
      }
    });
  }

  show({ planes, width }: Picture, x: number, y: number): void {
    const { size, plane, samples } = this;
    const across = plane ? width / 2 : width;
    for (let row = 0; row < size; row++) {
      (planes[plane] as Uint8Array).set(samples.subarray(row * size, (row + 1) * size), (y + row) * across + x);
    }
  }
}

/** The mean of some samples above, and of some to the left. */
function meanOf({ above, left }: Part, top: boolean, side: boolean, from: [number, number], length: number): number {
  let sum = 0;
  for (let at = 0; at < length; at++) {
    if (top) sum += above[from[0] + at] as number;
    if (side) sum += left[from[1] + at] as number;
  }
  const count = (Number(top) + Number(side)) * length;
  return count ? Math.floor((sum + count / 2) / count) : 128;
}

/** A player can go on from above (0), from the left (1) or with the mean of both (2). */
function expectLuma(part: Part, way: number, x: number, y: number): void {
  const { above, left, expected } = part;
  if (way === 2) expected.fill(meanOf(part, y > 0, x > 0, [0, 0], 16));
  for (let row = 0; row < 16 && way < 2; row++) {
    if (way) expected.fill(left[row] as number, row * 16, row * 16 + 16);
    else expected.set(above, row * 16);
  }
}

function errorOf({ samples, expected }: Part): number {
  let error = 0;
  for (let at = 0; at < 256; at++) error += Math.abs((samples[at] as number) - (expected[at] as number));
  return error;
}

/** Each quarter of a colour has the mean of the samples next to it, where both edges are as near of both. */
function expectColour(part: Part, x: number, y: number): void {
  for (let quarter = 0; quarter < 4; quarter++) {
    const [right, low] = [quarter & 1, quarter >> 1];
    const both = right === low;
    const [top, side] = [y > 0 && (both || right > 0 || !x), x > 0 && (both || low > 0 || !y)];
    const mean = meanOf(part, top, side, [4 * right, 4 * low], 4);
    for (let row = 0; row < 4; row++) {
      const from = (4 * low + row) * 8 + 4 * right;
      part.expected.fill(mean, from, from + 4);
    }
  }
}

export interface Square {
  way: number;
  luma: Part;
  colours: readonly Part[];
}

/** All squares are worked out in the same room, one after the other: making it anew would take longer than the work. */
const luma = new Part(16, 0);
const colours = [new Part(8, 1), new Part(8, 2)];

function bestWay(x: number, y: number): number {
  const ways = [2, ...(y ? [0] : []), ...(x ? [1] : [])].map((way) => {
    expectLuma(luma, way, x, y);
    return { way, error: errorOf(luma) };
  });
  return ways.reduce((best, one) => (one.error < best.error ? one : best)).way;
}

/**
 * 16 x 16 samples of a picture with their colours, until the next are asked for. `shown` is what players see so far, and gets
 * this as they will see it.
 */
export function codeSquare(picture: Picture, shown: Picture, x: number, y: number): Square {
  luma.take(picture, shown, x, y);
  const way = bestWay(x, y);
  expectLuma(luma, way, x, y);
  luma.code();
  luma.show(shown, x, y);
  for (const colour of colours) {
    colour.take(picture, shown, x / 2, y / 2);
    expectColour(colour, x, y);
    colour.code();
    colour.show(shown, x / 2, y / 2);
  }
  return { way, luma, colours };
}
