import sharp from 'sharp';
import { Refusal } from '../base/refusal.ts';
import { isTrap } from './traps.ts';
import { photosInTurns } from './turns.ts';

// It would keep the words of a hundred pictures that were opened once, and a small one can unfold to a quarter of a gigabyte.
sharp.cache(false);

/** Of the largest photo. */
const mostPoints = 100_000_000;
/** Points that are kept of a photo: no screen shows more. */
const keptPoints = 4096 * 4096;
/** To which a picture is brought to see whether it can be read at all. A narrow strip would become endlessly high. */
const tried = { width: 64, height: 64, fit: 'inside' } as const;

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
    if (isTrap(content)) throw unreadable();
    const { autoOrient: size } = await sharp(content).metadata();
    if (size.width * size.height > mostPoints) throw unreadable();
    return work(size);
  }).catch(() => {
    throw unreadable();
  });

/** A photo that somebody uploads, as it is; of one with too many points a smaller copy. Nothing for other files. */
export async function photoToKeep(content: Buffer): Promise<Photo | undefined> {
  const ending = photoEnding(content);
  if (!ending) return undefined;
  return withPhoto(content, async (size) => {
    if (size.width * size.height > keptPoints) return { ending, ...(await smallerCopy(content, size)) };
    // A damaged one would be missing wherever it is shown.
    await sharp(content).resize(tried).toBuffer();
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
