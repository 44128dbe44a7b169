import { readFileSync } from 'node:fs';
import { setImmediate } from 'node:timers/promises';
import sharp from 'sharp';
import type { World } from '../../base/call.ts';
import { hour } from '../../base/durations.ts';
import { plainText } from '../../base/texts.ts';
import { voices } from '../../files/drawings/board.ts';
import type { Bar } from '../../files/drawings/candles.ts';
import { pick, random } from '../../files/drawings/random.ts';
import { facePicture } from '../../files/posters/face-picture.ts';
import { forAll, picturesInTurns } from '../../files/turns.ts';
import { Encoder, type Sample } from '../../files/video/h264.ts';
import { pictureOf } from '../../files/video/picture.ts';
import { soundFrame, soundRate, streamHead, streamPiece } from '../../files/video/stream.ts';
import { marketOf } from '../subjects.ts';
import { type Lecture, slideOf, slides } from './slides.ts';

/** The stream of a live course: its teacher explains his slides, and begins again after the last one. */

const size = { width: 640, height: 360 };
export const pieceSeconds = 2;
/** Half a minute: long enough to read it and to hear what he says. */
const piecesOfSlide = 15;
export const pieces = slides.length * piecesOfSlide;
const every = 200;

/** What was packed for the latest slides that somebody has watched. */
const packed = new Map<string, Promise<Sample[]>>();
const mostPacked = 60;

const barsShown = 48;
const moments = 8;

interface Held {
  id: number;
  title: string;
  description: string;
  category: string;
  nickname: string;
  avatar: string;
  position: string;
  advice: string;
}

function chartOf({ db }: World, category: string, end: number): Lecture['market'] {
  const { name, priceThen, written } = marketOf(category);
  const begin = end - barsShown * hour;
  const bars = Array.from({ length: barsShown }, (_, index): Bar => {
    const at = (moment: number) => priceThen(db, begin + (index + moment / moments) * hour);
    const prices = Array.from({ length: moments + 1 }, (_, moment) => at(moment));
    const [open = 0, close = 0] = [prices[0], prices.at(-1)];
    return { open, close, high: Math.max(...prices), low: Math.min(...prices) };
  });
  return { name, price: written(bars.at(-1)?.close ?? 0), bars };
}

/** With the market until that time. */
export async function lectureOf(world: World, course: number, time = world.now()): Promise<Lecture> {
  const held = world.db.get<Held>(
    `SELECT l.id, title, description, category, nickname, avatar, position, advice
     FROM live_courses l JOIN live_rooms USING (rid) JOIN users u ON u.uid = l.uid WHERE l.id = ?`,
    course,
  ) as Held;
  const { title, description, category, nickname, avatar, position } = held;
  return {
    title,
    description,
    category,
    advice: plainText('2', held.advice).replace(/\[\d+\]/g, ''),
    teacher: { nickname, position, avatar, face: await facePicture(avatar, world.uploads) },
    market: chartOf(world, category, time),
  };
}

export const head = (): Buffer => streamHead(size);

/** Each lasts two seconds. The market in them is that of the hour. */
export async function piece(world: World, course: number, number: number): Promise<Buffer> {
  const slide = Math.floor(number / piecesOfSlide);
  const name = `${course} ${slide} ${Math.floor(world.now() / hour)}`;
  const samples = packed.get(name) ?? forAll(async () => samplesOf(await lectureOf(world, course), slide));
  packed.delete(name);
  packed.set(name, samples);
  samples.catch(() => packed.delete(name));
  const [oldest] = packed.keys();
  if (packed.size > mostPacked && oldest) packed.delete(oldest);
  const seconds = number * pieceSeconds;
  const frameAt = (second: number) => Math.ceil((second * soundRate) / soundFrame);
  const [first, end] = [frameAt(seconds), frameAt(seconds + pieceSeconds)];
  const melody = sound();
  const frames = Array.from({ length: end - first }, (_, index) => melody[(first + index) % melody.length] as Buffer);
  return streamPiece(
    number,
    { begins: seconds * 1000, every, samples: await samples },
    { begins: first * soundFrame, frames },
  );
}

/** The teacher speaks for as long as one piece: all pieces of a slide look the same. */
async function samplesOf(lecture: Lecture, slide: number): Promise<Sample[]> {
  const pictures = await Promise.all(
    voices.map(async (_, voice) => {
      const drawing = Buffer.from(slideOf(lecture, slide, voice));
      const points = await picturesInTurns(() => sharp(drawing).resize(size).flatten().removeAlpha().raw().toBuffer());
      return pictureOf(points, size);
    }),
  );
  const encoder = new Encoder();
  const speak = random(slide + 1);
  const samples: Sample[] = [];
  while (samples.length < (pieceSeconds * 1000) / every) {
    samples.push(encoder.add(pick(speak, pictures), !samples.length));
    // Others are answered in between.
    await setImmediate();
  }
  return samples;
}

let packedSound: Buffer[] | undefined;

/** A quiet melody, since nobody speaks here, which begins again. `node tools/run.mjs lecture-sound` makes it. */
function sound(): Buffer[] {
  if (packedSound) return packedSound;
  const file = readFileSync(new URL('sound.aac', import.meta.url));
  packedSound = [];
  const headLength = 7;
  for (let at = 0; at < file.length;) {
    const length = (file.readUIntBE(at + 3, 3) >> 5) & 0x1fff;
    packedSound.push(file.subarray(at + headLength, at + length));
    at += length;
  }
  return packedSound;
}
