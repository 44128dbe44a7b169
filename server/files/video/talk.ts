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
  kind: TalkKind;
}

/** A lesson takes some minutes, a talk the evening for which people came. */
export type TalkKind = 'lesson' | 'evening';

const size = { width: 640, height: 360 };
const every = 250;
const coverLasts = 5;
/** For so many seconds a teacher explains each letter that stands on the board. */
const pace: Record<TalkKind, number> = { lesson: 2, evening: 30 };

/** How long a point stands there, in seconds. */
const lasts = (point: string, kind: TalkKind) => Math.max(coverLasts, Math.ceil(widthOf(point) * pace[kind]));

/** What stands in a text of HTML, paragraph by paragraph, without its faces. */
export const pointsOf = (content: string): string[] =>
  plainText('2', content)
    .replace(/\[\d+\]/g, '')
    .split('\n')
    .filter(Boolean);

export const talkLength = (points: readonly string[], kind: TalkKind): number =>
  points.reduce((sum, point) => sum + lasts(point, kind), coverLasts);

/** As SVG for each of the `voices`, and how long it stands. */
export interface Slide {
  draw: (voice: number) => string;
  seconds: number;
}

export function slidesOf({ title, points, teacher, kind }: Talk): Slide[] {
  const slide = (drawing: string, seconds: number): Slide => ({
    draw: (voice) => lectureWith(drawing, teacher, voice),
    seconds,
  });
  const head = heading(linesOf(title, 15, 1).join(''));
  return [
    slide(cover(title, teacher.nickname), coverLasts),
    ...points.map((point) => slide(head + paragraph(sentencesOf(point)), lasts(point, kind))),
  ];
}

/** In pictures: a teacher speaks, then lets people look for a while. A picture that stands costs no bytes. */
const [speaks, looks] = [24, 40];
const turn = speaks + looks;
/** So many turns apart are the pictures with which a player can begin. */
const wholeAfter = 12;

export async function filmOfSlides(slides: readonly Slide[]): Promise<Buffer> {
  const [encoder, speak, samples] = [new Encoder(), random(slides.length), [] as (Sample & { stands: number })[]];
  for (const { draw, seconds } of slides) {
    const pictures = await Promise.all(
      voices.map((_, voice) => {
        const drawing = sharp(Buffer.from(draw(voice))).resize(size);
        return picturesInTurns(() => drawing.flatten().removeAlpha().raw().toBuffer());
      }),
    );
    const drawn = pictures.map((points) => pictureOf(points, size));
    const count = Math.round((seconds * 1000) / every);
    for (let at = 0, stands = 1; at < count; at += stands) {
      const isSilent = at % turn === speaks;
      stands = isSilent ? Math.min(looks, count - at) : 1;
      const shown = (isSilent && drawn[0]) || pick(speak, drawn);
      samples.push({ ...encoder.add(shown, at % (turn * wholeAfter) === 0), stands });
    }
  }
  return filmOf({ ...size, every, samples });
}
