import sharp from 'sharp';
import { lessonAt } from '../drawings/lesson.ts';
import { Shelf } from '../shelf.ts';
import { filmsInTurns, picturesInTurns } from '../turns.ts';
import { Encoder, type Sample } from './h264.ts';
import { filmOf } from './mp4.ts';
import { pictureOf } from './picture.ts';

const shelf = new Shelf(48 * 1024 * 1024, filmsInTurns);
const size = { width: 640, height: 360 };
const every = 500;
const pictures = 50;
/** So many pictures apart are those with which a player can begin. */
const wholeAfter = 10;

const seedOf = (path: string): number | undefined => {
  const [, seed] = /^\/vantorelle\/upload\/films\/(\d{1,6})\.mp4$/.exec(path) ?? [];
  return seed === undefined ? undefined : Number(seed);
};

/** A short silent film for a post: a market that grows bar by bar, with the hand of somebody who explains it. */
export function filmAt(path: string): (() => Promise<Buffer>) | undefined {
  const seed = seedOf(path);
  if (seed === undefined) return undefined;
  return () => shelf.get(path, async () => filmOf({ ...size, every, samples: await samplesOf(seed) }));
}

/** A few are drawn at a time, while the ones before them are packed. */
async function samplesOf(seed: number): Promise<Sample[]> {
  const encoder = new Encoder();
  const samples: Sample[] = [];
  for (let first = 0; first < pictures; first += wholeAfter) {
    const drawn = await Promise.all(
      Array.from({ length: wholeAfter }, (_, index) => pointsOf(lessonAt(seed, (first + index) / pictures))),
    );
    drawn.forEach((points, index) => samples.push(encoder.add(pictureOf(points, size), !index)));
  }
  return samples;
}

const pointsOf = (drawing: string): Promise<Buffer> =>
  picturesInTurns(() => sharp(Buffer.from(drawing)).resize(size).flatten().removeAlpha().raw().toBuffer());

/** A still of a film, as SVG. */
export function stillOf(path: string, milliseconds: number): string | undefined {
  const seed = seedOf(path);
  return seed === undefined ? undefined : lessonAt(seed, Math.min(milliseconds / (pictures * every), 0.99));
}
