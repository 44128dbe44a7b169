import sharp from 'sharp';
import { lessonAt } from '../drawings/lesson.ts';
import { Shelf } from '../shelf.ts';
import { filmOf } from './webm.ts';

const shelf = new Shelf(48 * 1024 * 1024);
const size = { width: 640, height: 360 };
const every = 500;
const pictures = 50;

/** The number in a film's address, or the one that its secret name stands for. */
const seedOf = (path: string): number | undefined => {
  const [, seed, secret] = /^\/vantorelle\/upload\/films\/(?:(\d{1,6})|([\da-f]{24}))\.webm$/.exec(path) ?? [];
  return secret ? parseInt(secret.slice(0, 6), 16) : seed === undefined ? undefined : Number(seed);
};

/** A short silent lesson: a market that grows bar by bar, with the hand of somebody who explains it. */
export function filmAt(path: string): (() => Promise<Buffer>) | undefined {
  const seed = seedOf(path);
  if (seed === undefined) return undefined;
  const draw = (_: unknown, index: number) =>
    sharp(Buffer.from(lessonAt(seed, index / pictures)))
      .resize(size)
      .flatten()
      .webp({ quality: 55 })
      .toBuffer();
  return () =>
    shelf.get(path, async () => filmOf(await Promise.all(Array.from({ length: pictures }, draw)), size, every));
}

/** A still of a film, as SVG. */
export function stillOf(path: string, milliseconds: number): string | undefined {
  const seed = seedOf(path);
  return seed === undefined ? undefined : lessonAt(seed, Math.min(milliseconds / (pictures * every), 0.99));
}
