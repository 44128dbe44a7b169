/*
 * Renders a lecture of 32 seconds as numbered PNG pictures and a WAV file in a temporary folder,
 * then has ffmpeg encode both into fragmented MP4 pieces. The order matters: ffmpeg reads the
 * finished pictures and sound, and writes into a folder that was emptied just before. At the end
 * the temporary folder goes.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { lessonAt } from '../server/files/drawings/lesson.ts';
import { soundAt } from '../server/files/sounds.ts';
import { runProgram } from './steps.ts';

/**
 * Draws the lecture that live rooms stream, in pieces of two seconds: `node tools/draw-lecture.ts`. It needs ffmpeg on the
 * PATH; nobody else does, since the pieces are kept.
 */
const folder = fileURLToPath(new URL('../server/live/lecture/', import.meta.url));
const seconds = 32;
const perSecond = 10;
const pieceSeconds = 2;

const work = mkdtempSync(join(tmpdir(), 'lecture-'));
/**
 * 32 × 10 makes 320 pictures, 000.png to 319.png, which fit the three digits of %03d. The progress
 * given to lessonAt runs from 0 to 319/320.
 */
const pictures = seconds * perSecond;
for (let index = 0; index < pictures; index++) {
  const drawing = sharp(Buffer.from(lessonAt(7, index / pictures)));
  await drawing
    .resize({ width: 640, height: 360 })
    .flatten()
    .png()
    .toFile(join(work, `${String(index).padStart(3, '0')}.png`));
}
writeFileSync(join(work, 'sound.wav'), soundAt(`/vantorelle/upload/sounds/3-${seconds}.wav`) ?? '');
rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
/**
 * A key frame every 10 × 2 = 20 pictures lets ffmpeg cut exactly at two seconds.
 */
const keyEvery = String(perSecond * pieceSeconds);
await runProgram('ffmpeg', [
  ...['-loglevel', 'error', '-framerate', String(perSecond)],
  ...['-i', join(work, '%03d.png'), '-i', join(work, 'sound.wav'), '-t', String(seconds)],
  ...['-c:v', 'libx264', '-profile:v', 'main', '-level', '3.1', '-pix_fmt', 'yuv420p', '-preset', 'veryslow'],
  ...['-crf', '30', '-g', keyEvery, '-keyint_min', keyEvery, '-sc_threshold', '0'],
  ...['-c:a', 'aac', '-b:a', '24k', '-ac', '1', '-ar', '24000'],
  ...['-f', 'hls', '-hls_time', String(pieceSeconds), '-hls_list_size', '0', '-hls_segment_type', 'fmp4'],
  ...['-hls_fmp4_init_filename', 'head.mp4', '-hls_segment_filename', join(folder, '%d.m4s')],
  join(folder, 'list.m3u8'),
]);
rmSync(join(folder, 'list.m3u8'));
rmSync(work, { recursive: true });
