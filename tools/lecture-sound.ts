import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { soundAt } from '../server/files/sounds.ts';
import { runProgram } from './steps.ts';

/**
 * Packs the sound of the lectures that live rooms stream: `node tools/run.mjs lecture-sound`. It needs ffmpeg on the PATH;
 * nobody else does, since the sound is kept.
 */
const file = fileURLToPath(new URL('../server/live/lecture/sound.aac', import.meta.url));
const seconds = 32;

const work = mkdtempSync(join(tmpdir(), 'lecture-'));
writeFileSync(join(work, 'sound.wav'), soundAt(`/vantorelle/upload/sounds/3-${seconds}.wav`) ?? '');
await runProgram('ffmpeg', [
  ...['-loglevel', 'error', '-y', '-i', join(work, 'sound.wav')],
  ...['-c:a', 'aac', '-b:a', '24k', '-ac', '1', '-ar', '24000', '-f', 'adts', file],
]);
rmSync(work, { recursive: true });
