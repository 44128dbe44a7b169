import { Bits } from './bits.ts';
import { coarseness } from './blocks.ts';
import { putBlock } from './coefficients.ts';
import { Changes } from './changes.ts';
import { codedSize, type Picture, type Size } from './picture.ts';
import { codeSquare, type Square } from './squares.ts';

/** One picture of a film, packed. Players can begin with a whole one. */
export interface Sample {
  data: Buffer;
  isWhole: boolean;
}

/** Blocks of 4 x 4 are written in squares of four. */
const written = [0, 1, 4, 5, 2, 3, 6, 7, 8, 9, 12, 13, 10, 11, 14, 15];
const sliceOf = { whole: 7, changes: 5 };

/** Three zeros in a row, or two and a small number, would end a unit: a 3 parts them. */
function unitOf(type: number, bits: Bits): Buffer {
  const parts = [type];
  let zeros = 0;
  for (const byte of bits.end()) {
    if (zeros === 2 && byte <= 3) {
      parts.push(3);
      zeros = 0;
    }
    parts.push(byte);
    zeros = byte ? 0 : zeros + 1;
  }
  return Buffer.from(parts);
}

/** What a player has to know before the first picture. */
export function headsOf(size: Size): { sizes: Buffer; ways: Buffer } {
  const coded = codedSize(size);
  const sizes = new Bits();
  for (const byte of [66, 0xc0, 30]) sizes.put(byte, 8);
  // Numbers of pictures have 8 bits, pictures come in the order in which they are shown, and each builds on the last.
  for (const value of [0, 4, 2, 1]) sizes.whole(value);
  sizes.put(0, 1);
  sizes.whole(coded.width / 16 - 1);
  sizes.whole(coded.height / 16 - 1);
  sizes.put(0b111, 3);
  for (const edge of [0, (coded.width - size.width) / 2, 0, (coded.height - size.height) / 2]) sizes.whole(edge);
  sizes.put(0, 1);

  const ways = new Bits();
  for (const value of [0, 0]) ways.whole(value);
  ways.put(0, 2);
  for (const value of [0, 0, 0]) ways.whole(value);
  ways.put(0, 3);
  for (const value of [coarseness - 26, 0, 0]) ways.signed(value);
  // The edges of blocks are left as they are.
  ways.put(0b100, 3);
  return { sizes: unitOf(0x67, sizes), ways: unitOf(0x68, ways) };
}

/**
 * Packs drawn pictures, one after the other: plain H.264 that every phone plays. What has not changed since the last picture
 * costs next to nothing, so it suits slides and charts, and no others.
 */
export class Encoder {
  private last?: Picture;
  private readonly changes = new Changes();
  /** What a player shows by now: new parts are told as differences from what stands beside them. */
  private shown?: Picture;
  private number = 0;
  private wholes = 0;

  add(picture: Picture, isWhole: boolean): Sample {
    const bits = new Bits();
    this.number = isWhole ? 0 : (this.number + 1) % 256;
    this.shown ??= { ...picture, planes: picture.planes.map((plane) => new Uint8Array(plane.length)) as never };
    this.putHead(bits, isWhole);
    this.putSquares(bits, picture, this.shown, isWhole);
    this.last = picture;
    const unit = unitOf(isWhole ? 0x65 : 0x61, bits);
    const length = Buffer.alloc(4);
    length.writeUInt32BE(unit.length);
    return { data: Buffer.concat([length, unit]), isWhole };
  }

  private putHead(bits: Bits, isWhole: boolean): void {
    for (const value of [0, isWhole ? sliceOf.whole : sliceOf.changes, 0]) bits.whole(value);
    bits.put(this.number, 8);
    if (isWhole) bits.whole(this.wholes++ % 2);
    bits.put(0, isWhole ? 2 : 3);
    bits.signed(0);
    bits.whole(1);
  }

  private putSquares(bits: Bits, picture: Picture, shown: Picture, isWhole: boolean): void {
    const counts = picture.planes.map((plane) => new Uint8Array(plane.length / 16));
    const changed = isWhole || !this.last ? undefined : this.changes.between(this.last, picture);
    let [same, place] = [0, 0];
    for (let y = 0; y < picture.height; y += 16) {
      for (let x = 0; x < picture.width; x += 16) {
        if (changed && !changed[place++]) {
          same++;
          continue;
        }
        if (!isWhole) bits.whole(same);
        same = 0;
        putSquare(bits, codeSquare(picture, shown, x, y), { counts, x, y, width: picture.width, isWhole });
      }
    }
    if (same) bits.whole(same);
  }
}

interface Place {
  /** How many coefficients each block has, for each plane. */
  counts: Uint8Array[];
  x: number;
  y: number;
  width: number;
  isWhole: boolean;
}

const hasAny = (values: Int32Array) => values.some(Boolean);

function putSquare(bits: Bits, { way, luma, colours }: Square, place: Place): void {
  const { hasDetails } = luma;
  const colour = colours.some((part) => part.hasDetails) ? 2 : Number(colours.some(({ firsts }) => hasAny(firsts)));
  bits.whole((place.isWhole ? 1 : 6) + way + 4 * colour + (hasDetails ? 12 : 0));
  bits.whole(0);
  bits.signed(0);
  putBlock(bits, luma.firsts, around(place, 0, 0));
  if (hasDetails) for (const block of written) putDetails(bits, luma.details, block, place, 0);
  if (colour) for (const { firsts } of colours) putBlock(bits, firsts, 0);
  if (colour < 2) return;
  colours.forEach(({ details }, index) => {
    for (let block = 0; block < 4; block++) putDetails(bits, details, block, place, index + 1);
  });
}

function putDetails(bits: Bits, details: Int32Array[], block: number, place: Place, plane: number): void {
  const count = putBlock(bits, details[block] as Int32Array, around(place, plane, block));
  (place.counts[plane] as Uint8Array)[atOf(place, plane, block).at] = count;
}

/** Where a block stands among all of its plane. */
function atOf({ x, y, width }: Place, plane: number, block: number) {
  const [size, side] = plane ? [8, 2] : [4, 4];
  const [column, row, columns] = [x / size + (block % side), y / size + Math.floor(block / side), width / size];
  return { column, row, columns, at: row * columns + column };
}

/** What the blocks to the left and above let us expect. */
function around(place: Place, plane: number, block: number): number {
  const counts = place.counts[plane] as Uint8Array;
  const { column, row, columns, at } = atOf(place, plane, block);
  const [left, above] = [counts[at - 1] ?? 0, counts[at - columns] ?? 0];
  if (column && row) return (left + above + 1) >> 1;
  return column ? left : row ? above : 0;
}
