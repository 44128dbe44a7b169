import sharp from 'sharp';
import { Refusal } from '../base/refusal.ts';
import { mostPixels } from './process.ts';
import { picturesInTurns } from './turns.ts';

/** What is kept of a larger photo: no screen shows more. */
const keptSide = 4096;
/** Pixels to which a picture is brought to see whether it can be read at all. */
const triedSide = 64;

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

interface Photo {
  content: Buffer;
  ending: string;
  width: number;
  height: number;
}

const unreadable = () =>
  new Refusal([
    '这张图片打不开，可能已损坏或太大',
    '這張圖片打不開，可能已損壞或太大',
    "This picture can't be opened. It may be damaged or too large.",
  ]);

/** A photo that somebody uploads, as it is; of one with too many pixels a smaller copy. Nothing for other files. */
export async function photoToKeep(content: Buffer): Promise<Photo | undefined> {
  const ending = photoEnding(content);
  if (!ending) return undefined;
  return picturesInTurns(async () => {
    const { autoOrient: size } = await sharp(content).metadata();
    if (size.width * size.height > mostPixels) return { ending, ...(await smallerCopy(content)) };
    // A damaged one would be missing wherever it is shown.
    await sharp(content).resize(triedSide).toBuffer();
    return { content, ending, ...size };
  }).catch(() => {
    throw unreadable();
  });
}

async function smallerCopy(photo: Buffer) {
  const frame = { width: keptSide, height: keptSide, fit: 'inside' } as const;
  const { data, info } = await sharp(photo, { autoOrient: true }).resize(frame).toBuffer({ resolveWithObject: true });
  return { content: data, width: info.width, height: info.height };
}
