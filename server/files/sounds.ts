import { Recent } from '../base/recent.ts';

const rate = 8000;
const longest = 40;
/** A quiet scale; each report begins at another of its notes. */
const notes = [262, 294, 330, 392, 440, 523, 587, 659];

const made = new Recent<Buffer>(20);

/**
 * The sound of a daily report, or of a voice message with its seconds in the name: nobody speaks here, so it is a melody.
 * WAV, as all browsers play it.
 */
export function soundAt(path: string): Buffer | undefined {
  const [, seed, seconds] = /^\/vantorelle\/upload\/sounds\/(\d{1,3})(?:-(\d{1,2}))?\.wav$/.exec(path) ?? [];
  if (seed === undefined) return undefined;
  if (seconds) return melody(Number(seed), Math.min(longest, Number(seconds)));
  const sound = made.get(seed) ?? melody(Number(seed), longest);
  made.set(seed, sound);
  return sound;
}

function melody(seed: number, seconds: number): Buffer {
  const samples = Buffer.alloc(rate * seconds);
  for (let index = 0; index < samples.length; index++) {
    const beat = Math.floor((index * 2) / rate);
    const since = (index / rate) * 2 - beat;
    const pitch = notes[(seed * 3 + beat * 5 + Math.floor(beat / 8)) % notes.length] ?? 262;
    const loudness = 46 * Math.exp(-3.2 * since) * Math.min(1, since * 40);
    samples[index] = 128 + Math.round(loudness * Math.sin((2 * Math.PI * pitch * index) / rate));
  }
  return Buffer.concat([header(samples.length), samples]);
}

/** One channel with eight bits a sample. */
function header(length: number): Buffer {
  const head = Buffer.alloc(44);
  head.write('RIFF', 0);
  head.writeUInt32LE(36 + length, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(rate, 24);
  head.writeUInt32LE(rate, 28);
  head.writeUInt16LE(1, 32);
  head.writeUInt16LE(8, 34);
  head.write('data', 36);
  head.writeUInt32LE(length, 40);
  return head;
}
