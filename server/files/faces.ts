import type { ServerResponse } from 'node:http';
import sharp from 'sharp';
import { composerPictureAt } from './composer-pictures.ts';
import { brows, extras, eyes, mouths, skins } from './face-parts.ts';
import { stickerAt } from './stickers.ts';

type Face = [
  eyes: keyof typeof eyes,
  mouth: keyof typeof mouths,
  brows?: keyof typeof brows,
  extra?: keyof typeof extras,
  skin?: keyof typeof skins,
];

/** The faces by their numbers: nine moods of nine. */
const faces: Face[] = [
  // Glad
  ['dots', 'smile'],
  ['joy', 'smile', 'none', 'blush'],
  ['dots', 'grin', 'up'],
  ['joy', 'laugh', 'up'],
  ['tight', 'laugh'],
  ['joy', 'laugh', 'none', 'streams'],
  ['wink', 'smile', 'up'],
  ['shiny', 'smile', 'none', 'blush'],
  ['shut', 'small', 'up', 'blush'],
  // Fond
  ['hearts', 'smile'],
  ['joy', 'kiss', 'none', 'heart'],
  ['wink', 'kiss', 'up', 'heart'],
  ['shut', 'kiss', 'none', 'blush'],
  ['stars', 'laugh', 'up'],
  ['shiny', 'small', 'worried', 'heart'],
  ['hearts', 'laugh', 'up', 'blush'],
  ['joy', 'grin', 'none', 'hat'],
  ['shut', 'smile', 'none', 'heart'],
  // Cheeky
  ['wink', 'tongue', 'up'],
  ['tight', 'tongue'],
  ['joy', 'tongue', 'none', 'blush'],
  ['shades', 'smirk', 'up'],
  ['shades', 'grin'],
  ['narrow', 'smirk', 'doubt'],
  ['aside', 'smirk', 'flat'],
  ['glasses', 'grin', 'up'],
  ['wink', 'grin', 'doubt'],
  // Thinking
  ['above', 'flat', 'doubt'],
  ['aside', 'small', 'up', 'question'],
  ['dots', 'wavy', 'doubt', 'question'],
  ['glasses', 'small', 'flat'],
  ['glasses', 'flat', 'doubt', 'question'],
  ['narrow', 'flat', 'flat'],
  ['dots', 'flat'],
  ['dots', 'zip', 'up'],
  ['above', 'smirk', 'up'],
  // Astonished
  ['wide', 'gasp', 'up'],
  ['wide', 'wail', 'up', 'bolt'],
  ['wide', 'teeth', 'worried', 'sweat'],
  ['dots', 'gasp', 'worried'],
  ['shiny', 'gasp', 'up'],
  ['crosses', 'gasp'],
  ['wide', 'flat', 'up'],
  ['wide', 'wail', 'worried', 'sweat', 'blue'],
  ['tight', 'teeth', 'none', 'bolt'],
  // Sad
  ['dots', 'frown', 'worried'],
  ['shut', 'frown', 'worried'],
  ['shiny', 'frown', 'worried', 'tear'],
  ['dots', 'wavy', 'worried', 'tear'],
  ['shut', 'wail', 'worried', 'streams'],
  ['tight', 'wail', 'none', 'streams'],
  ['shiny', 'wavy', 'worried'],
  ['joy', 'wavy', 'worried', 'sweat'],
  ['narrow', 'frown', 'worried', 'sweat'],
  // Angry
  ['dots', 'frown', 'angry'],
  ['dots', 'flat', 'angry', 'steam'],
  ['narrow', 'teeth', 'angry', 'none', 'red'],
  ['dots', 'wail', 'angry', 'steam', 'red'],
  ['tight', 'frown', 'angry', 'none', 'red'],
  ['above', 'frown', 'flat'],
  ['aside', 'frown', 'angry'],
  ['crosses', 'zip', 'angry', 'none', 'red'],
  ['wide', 'teeth', 'angry', 'bolt', 'red'],
  // Tired and ill
  ['shut', 'small', 'none', 'sleep'],
  ['shut', 'gasp', 'none', 'sleep'],
  ['narrow', 'gasp', 'worried'],
  ['crosses', 'wavy', 'none', 'none', 'green'],
  ['narrow', 'wavy', 'worried', 'none', 'green'],
  ['dots', 'flat', 'worried', 'mask'],
  ['joy', 'flat', 'none', 'mask'],
  ['tight', 'teeth', 'worried', 'sweat', 'blue'],
  ['crosses', 'tongue'],
  // At the market
  ['rising', 'laugh', 'up'],
  ['rising', 'grin'],
  ['falling', 'frown', 'worried'],
  ['falling', 'wail', 'none', 'streams'],
  ['coins', 'laugh', 'up'],
  ['coins', 'smirk', 'doubt'],
  ['stars', 'grin', 'up', 'hat'],
  ['glasses', 'teeth', 'worried', 'sweat'],
  ['shades', 'smile', 'none', 'hat'],
];

const size = 96;
const moments = 4;
const momentLasts = 160;
const rest = 900;

function drawn([eye, mouth, brow = 'none', extra = 'none', skin = 'warm']: Face, moment: number): string {
  const [light, deep] = skins[skin];
  const around = extras[extra](moment);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-1 -6 66 66" width="${size}" height="${size}">
<defs><radialGradient id="skin" cx=".4" cy=".3" r=".8"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></radialGradient></defs>
<circle cx="32" cy="33" r="26.500" fill="url(#skin)"/>${brows[brow]}${eyes[eye]}${mouths[mouth]}${around}</svg>`;
}

async function animated(face: Face): Promise<Buffer> {
  const pictures = [...new Set(Array.from({ length: moments }, (_, moment) => drawn(face, moment)))];
  const frames = await Promise.all(
    pictures.map((picture) => sharp(Buffer.from(picture)).ensureAlpha().raw().toBuffer()),
  );
  const raw = { width: size, height: size * frames.length, channels: 4, pageHeight: size } as const;
  const delay = frames.map((_, moment) => (moment < frames.length - 1 ? momentLasts : rest));
  return sharp(Buffer.concat(frames), { raw }).gif({ colours: 16, effort: 5, dither: 0, delay }).toBuffer();
}

const made = new Map<string, Promise<Buffer>>();

function faceAt(path: string): Promise<Buffer> | undefined {
  const number = /^\/face\/(\d{1,2})\.gif$/.exec(path)?.[1];
  const face = number === undefined ? undefined : faces[Number(number)];
  if (face && !made.has(path)) made.set(path, animated(face));
  return made.get(path);
}

/** Sends the face, the sticker or the picture that an address names; false where there is none. */
export async function sendFace(response: ServerResponse, path: string): Promise<boolean> {
  const picture = faceAt(path) ?? stickerAt(path) ?? composerPictureAt(path);
  if (!picture) return false;
  const type = path.endsWith('.gif') ? 'image/gif' : 'image/png';
  response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'public, max-age=604800' }).end(await picture);
  return true;
}
