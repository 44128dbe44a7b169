import { headsOf, type Sample } from './h264.ts';
import type { Size } from './picture.ts';

export const whole = (...values: number[]): Buffer => {
  const bytes = Buffer.alloc(4 * values.length);
  values.forEach((value, index) => bytes.writeUInt32BE(value, 4 * index));
  return bytes;
};
export const short = (...values: number[]): Buffer => {
  const bytes = Buffer.alloc(2 * values.length);
  values.forEach((value, index) => bytes.writeUInt16BE(value, 2 * index));
  return bytes;
};

/** A part of the file: its length, its name of four letters, and what is in it. */
export const box = (name: string, ...content: Buffer[]): Buffer => {
  const body = Buffer.concat(content);
  return Buffer.concat([whole(8 + body.length), Buffer.from(name), body]);
};

/** Nothing is turned or stretched. */
const asItIs = whole(0x10000, 0, 0, 0, 0x10000, 0, 0, 0, 0x40000000);
const perSecond = 1000;

interface Film extends Size {
  /** One that stands longer than the others says how many times as long. */
  samples: readonly (Sample & { stands?: number })[];
  /** The time of one picture in milliseconds. */
  every: number;
}

/** What a player has to know of the pictures. */
export function kindOf({ width, height }: Size): Buffer {
  const { sizes, ways } = headsOf({ width, height });
  const heads = Buffer.concat([
    Buffer.from([1, ...sizes.subarray(1, 4), 0xff, 0xe1]),
    ...[short(sizes.length), sizes, Buffer.from([1]), short(ways.length), ways],
  ]);
  const about = [whole(0, 1, 0, 0, 0, 0), short(width, height), whole(0x480000, 0x480000, 0), short(1)];
  return box('stsd', whole(0, 1), box('avc1', ...about, Buffer.alloc(32), short(24, 0xffff), box('avcC', heads)));
}

/** How long the pictures are shown: a line for each row of equal ones. */
function timesOf({ samples, every }: Film): Buffer {
  const rows: [count: number, time: number][] = [];
  for (const { stands = 1 } of samples) {
    const last = rows.at(-1);
    if (last?.[1] === stands * every) last[0]++;
    else rows.push([1, stands * every]);
  }
  return box('stts', whole(0, rows.length, ...rows.flat()));
}

/** Where each picture lies in the file, and how long it is shown. */
function tableOf(film: Film, from: number): Buffer {
  const { samples } = film;
  const keys = samples.flatMap(({ isWhole }, index) => (isWhole ? [index + 1] : []));
  return box(
    'stbl',
    kindOf(film),
    timesOf(film),
    box('stss', whole(0, keys.length, ...keys)),
    box('stsc', whole(0, 1, 1, samples.length, 1)),
    box('stsz', whole(0, 0, samples.length, ...samples.map(({ data }) => data.length))),
    box('stco', whole(0, 1, from)),
  );
}

/** How long it all lasts, at so many steps a second. */
export const media = (steps: number, length: number): Buffer =>
  box('mvhd', whole(0, 0, 0, steps, length, 0x10000, 0x1000000, 0, 0), asItIs, Buffer.alloc(24), whole(9));

/** Pictures of that size, or sound where there is none. */
export function track(id: number, steps: number, length: number, table: Buffer, size?: Size): Buffer {
  const { width, height } = size ?? { width: 0, height: 0 };
  const loudness = size ? 0 : 0x1000000;
  return box(
    'trak',
    box('tkhd', whole(3, 0, 0, id, 0, length, 0, 0, 0, loudness), asItIs, whole(width * 0x10000, height * 0x10000)),
    box(
      'mdia',
      box('mdhd', whole(0, 0, 0, steps, length), short(0x55c4, 0)),
      box('hdlr', whole(0, 0), Buffer.from(size ? 'vide' : 'soun'), Buffer.alloc(13)),
      box(
        'minf',
        size ? box('vmhd', whole(1, 0, 0)) : box('smhd', whole(0, 0)),
        box('dinf', box('dref', whole(0, 1), box('url ', whole(1)))),
        table,
      ),
    ),
  );
}

function headOf(film: Film, from: number): Buffer {
  const length = film.samples.reduce((sum, { stands = 1 }) => sum + stands * film.every, 0);
  return box('moov', media(perSecond, length), track(1, perSecond, length, tableOf(film, from), film));
}

/** A silent film that starts to play with its first bytes. */
export function filmOf(film: Film): Buffer {
  const kind = box('ftyp', Buffer.from('isom'), whole(512), Buffer.from('isomavc1mp41'));
  const from = kind.length + headOf(film, 0).length + 8;
  return Buffer.concat([kind, headOf(film, from), box('mdat', ...film.samples.map(({ data }) => data))]);
}
