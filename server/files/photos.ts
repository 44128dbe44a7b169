import sharp from 'sharp';
import { Refusal } from '../base/refusal.ts';
import { photosInTurns } from './turns.ts';

/** Points of the largest photo, and passes in which a JPEG gets sharper: a few kilobytes can hold any number. */
const most = { points: 100_000_000, scans: 100 };
/** Points that are kept of a photo: no screen shows more. */
const keptPoints = 4096 * 4096;
/** Pixels to which a picture is brought to see whether it can be read at all. */
const triedSide = 64;
/** What follows 0xff in a JPEG. In the points of a scan it's 0, or a number from 0xd0 on where decoding can begin anew. */
const marks = { scan: 0xda, end: 0xd9, withoutLength: (mark: number) => mark < 2 || (mark >= 0xd0 && mark <= 0xd7) };

/** By the ending that such a file gets. */
const beginnings: Record<string, RegExp> = {
  jpg: /^\xff\xd8\xff/,
  png: /^\x89PNG/,
  webp: /^RIFF.{4}WEBP/s,
  gif: /^GIF8/,
};
export const photoEndings = Object.keys(beginnings);

/**
 * Told by its first bytes, whatever it is called. Nothing else that people send may be opened as a picture, not even for
 * its size: some hundred bytes of SVG keep a processor busy for minutes.
 */
export function photoEnding(content: Buffer): string | undefined {
  const beginning = content.toString('latin1', 0, 12);
  return photoEndings.find((ending) => beginnings[ending]?.test(beginning));
}

const unreadable = () =>
  new Refusal([
    '这张图片打不开，可能已损坏或太大',
    '這張圖片打不開，可能已損壞或太大',
    "This picture can't be opened. It may be damaged or too large.",
  ]);

interface Size {
  width: number;
  height: number;
}
interface Photo extends Size {
  content: Buffer;
  ending: string;
}

/** Works with a photo that somebody sends. One that would keep others waiting is refused before it is opened. */
export const withPhoto = <Result>(content: Buffer, work: (size: Size) => Promise<Result>): Promise<Result> =>
  photosInTurns(async () => {
    const { autoOrient: size } = await sharp(content).metadata();
    if (size.width * size.height > most.points || (photoEnding(content) === 'jpg' && scansOf(content) > most.scans))
      throw unreadable();
    return work(size);
  }).catch(() => {
    throw unreadable();
  });

/** Counted from mark to mark: a phone may write its small previews before the photo, and a film behind it. */
function scansOf(jpeg: Buffer): number {
  let scans = 0;
  for (let at = jpeg.indexOf(0xff, 2); at >= 0; at = jpeg.indexOf(0xff, at)) {
    while (jpeg[at + 1] === 0xff) at++;
    const mark = jpeg[at + 1] ?? marks.end;
    if (mark === marks.end || scans > most.scans) break;
    if (mark === marks.scan) scans++;
    at += 2 + (marks.withoutLength(mark) ? 0 : jpeg.readUInt16BE(at + 2));
  }
  return scans;
}

/** A photo that somebody uploads, as it is; of one with too many points a smaller copy. Nothing for other files. */
export async function photoToKeep(content: Buffer): Promise<Photo | undefined> {
  const ending = photoEnding(content);
  if (!ending) return undefined;
  return withPhoto(content, async (size) => {
    if (size.width * size.height > keptPoints) return { ending, ...(await smallerCopy(content, size)) };
    // A damaged one would be missing wherever it is shown.
    await sharp(content).resize(triedSide).toBuffer();
    return { content, ending, ...size };
  });
}

/** Of the same shape: a long screenshot stays readable. */
async function smallerCopy(photo: Buffer, { width, height }: Size) {
  const scale = Math.sqrt(keptPoints / (width * height));
  const smaller = sharp(photo, { autoOrient: true }).resize({ width: Math.ceil(width * scale) });
  const { data, info } = await smaller.toBuffer({ resolveWithObject: true });
  return { content: data, width: info.width, height: info.height };
}
