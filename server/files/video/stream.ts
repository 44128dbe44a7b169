import type { Sample } from './h264.ts';
import { box, kindOf, media, short, track, whole } from './mp4.ts';
import type { Size } from './picture.ts';

/** How a live stream is sent: a head that says what comes, then pieces that play one after the other. */

/** Sound of one channel, packed as AAC: so many values a second, so many of them in a frame. */
export const soundRate = 24_000;
export const soundFrame = 1024;
const perSecond = 1000;
const [pictures, sound] = [1, 2];
const startsHere = 0x2000000;
const buildsOn = 0x1010000;

/** A tag, its length, and what is in it. */
const tag = (number: number, ...content: Buffer[]): Buffer => {
  const body = Buffer.concat(content);
  return Buffer.concat([Buffer.from([number, body.length]), body]);
};

function kindOfSound(): Buffer {
  // Plain AAC, the seventh of its rates, one channel.
  const ways = tag(5, Buffer.from([0x13, 0x08]));
  const coding = tag(4, Buffer.from([0x40, 0x15, 0, 0, 0]), whole(0, 0), ways);
  const about = tag(3, short(sound), Buffer.from([0]), coding, tag(6, Buffer.from([2])));
  const sizes = [whole(0), short(0, 1), whole(0, 0), short(1, 16), whole(0, soundRate * 0x10000)];
  return box('stsd', whole(0, 1), box('mp4a', ...sizes, box('esds', whole(0), about)));
}

/** The pictures follow with the pieces. */
const noneYet = (kind: Buffer) =>
  box('stbl', kind, ...['stts', 'stsc', 'stco'].map((name) => box(name, whole(0, 0))), box('stsz', whole(0, 0, 0)));

export function streamHead(size: Size): Buffer {
  const usual = (id: number, flags: number) => box('trex', whole(0, id, 1, 0, 0, flags));
  return Buffer.concat([
    box('ftyp', Buffer.from('iso6'), whole(512), Buffer.from('iso6avc1mp41')),
    box(
      'moov',
      media(perSecond, 0),
      track(pictures, perSecond, 0, noneYet(kindOf(size)), size),
      track(sound, soundRate, 0, noneYet(kindOfSound())),
      box('mvex', usual(pictures, buildsOn), usual(sound, startsHere)),
    ),
  ]);
}

interface Run {
  id: number;
  /** When it begins, and how long each of its parts lasts, in the track's own time. */
  begins: number;
  every: number;
  parts: readonly Buffer[];
}

/** Its first part stands so many bytes behind the beginning of the piece. */
const runOf = ({ id, begins, every, parts }: Run, from: number): Buffer =>
  box(
    'traf',
    box('tfhd', whole(0x20008, id, every)),
    box('tfdt', whole(0, begins)),
    box('trun', whole(0x205, parts.length, from, startsHere, ...parts.map(({ length }) => length))),
  );

/** Pictures of `every` milliseconds, the first of them whole, and the sound of the same time. */
export function streamPiece(
  number: number,
  film: { begins: number; every: number; samples: readonly Sample[] },
  voice: { begins: number; frames: readonly Buffer[] },
): Buffer {
  const seen: Run = { ...film, id: pictures, parts: film.samples.map(({ data }) => data) };
  const heard: Run = { ...voice, id: sound, every: soundFrame, parts: voice.frames };
  const [shown, told] = [Buffer.concat(seen.parts), Buffer.concat(heard.parts)];
  const headAt = (from: number) =>
    box('moof', box('mfhd', whole(0, number + 1)), runOf(seen, from), runOf(heard, from + shown.length));
  return Buffer.concat([headAt(headAt(0).length + 8), box('mdat', shown, told)]);
}
