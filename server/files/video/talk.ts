import sharp from 'sharp';
import { plainText } from '../../base/texts.ts';
import { cover, heading, lectureWith, paragraph, sentencesOf, type Teacher, voices } from '../drawings/board.ts';
import { pick, random } from '../drawings/random.ts';
import { linesOf, widthOf } from '../drawings/words.ts';
import { picturesInTurns } from '../turns.ts';
import { Encoder, type Sample } from './h264.ts';
import { filmOf } from './mp4.ts';
import { pictureOf } from './picture.ts';

/** A recorded lecture: its subject, and what is said about it, each point on a slide of its own. */
export interface Talk {
  title: string;
  points: readonly string[];
  teacher: Teacher;
}

const size = { width: 640, height: 360 };
const every = 250;
const coverLasts = 5;
/** Letters that one reads and hears in a second. */
const pace = 4;

/** How long a point stands on the board, in seconds. */
const lasts = (point: string) => Math.max(coverLasts, Math.ceil(widthOf(point) / pace));

/** What stands in a text of HTML, paragraph by paragraph, without its faces. */
export const pointsOf = (content: string): string[] =>
  plainText('2', content)
    .replace(/\[\d+\]/g, '')
    .split('\n')
    .filter(Boolean);

export const talkLength = (points: readonly string[]): number =>
  points.reduce((sum, point) => sum + lasts(point), coverLasts);

/** As SVG for each of the `voices`, and how long it stands. */
export interface Slide {
  draw: (voice: number) => string;
  seconds: number;
}

export function slidesOf({ title, points, teacher }: Talk): Slide[] {
  const slide = (drawing: string, seconds: number): Slide => ({
    draw: (voice) => lectureWith(drawing, teacher, voice),
    seconds,
  });
  const head = heading(linesOf(title, 15, 1).join(''));
  return [
    slide(cover(title, teacher.nickname), coverLasts),
    ...points.map((point) => slide(head + paragraph(sentencesOf(point)), lasts(point))),
  ];
}

export async function filmOfSlides(slides: readonly Slide[]): Promise<Buffer> {
  const [encoder, speak, samples] = [new Encoder(), random(slides.length), [] as Sample[]];
  for (const { draw, seconds } of slides) {
    const pictures = await Promise.all(
      voices.map((_, voice) => {
        const drawing = sharp(Buffer.from(draw(voice))).resize(size);
        return picturesInTurns(() => drawing.flatten().removeAlpha().raw().toBuffer());
      }),
    );
    const drawn = pictures.map((points) => pictureOf(points, size));
    const count = (seconds * 1000) / every;
    for (let index = 0; index < count; index++) samples.push(encoder.add(pick(speak, drawn), !index));
  }
  return filmOf({ ...size, every, samples });
}
