/*
 * Answers a request for one of the composer's pictures with PNG bytes. The number in the path
 * picks a card from a fixed table, the card becomes SVG text with the bird and its sign, and sharp
 * turns that into a palette PNG. Each result is kept in memory as a promise under its path, so the
 * drawing and encoding run once per path.
 */
import sharp from 'sharp';
import { bird, shutEye } from './bird.ts';
import { circle, fill, group, line, picture } from './drawings/svg.ts';

/** What the bird has to say: the ground, its mood, and a sign beside it. */
type Card = [ground: string, mood: 'awake' | 'asleep' | 'leaning' | 'falling', sign: string];

const ink = '#22304a';
const red = '#d93030';
const green = '#0b8a57';
const gold = '#e9ab2e';
const sign = (path: string, colour = ink, width = 6) => line(path, colour, width);

/**
 * The place in this list is the number in the address, counted from 1, so a card put in the middle
 * would change what the later addresses show. Signs are drawn around x 84, to the right of the
 * bird.
 */
const cards: readonly Card[] = [
  ['#ffe3dc', 'leaning', sign('M84 78V34m-14 14l14-14 14 14', red)],
  ['#dcf3e8', 'falling', sign('M84 34v44m-14-14l14 14 14-14', green)],
  ['#fff0cf', 'awake', fill('M84 74S62 62 62 46a12 12 0 0 1 22-7 12 12 0 0 1 22 7c0 16-22 28-22 28z', '#f0679a')],
  ['#e2ecff', 'awake', sign('M72 44a12 12 0 1 1 18 10c-5 3-6 6-6 10') + circle(84, 76, 4, ink)],
  ['#ffe3dc', 'leaning', sign('M84 30v32', red, 8) + circle(84, 76, 5, red)],
  ['#dcf3e8', 'awake', sign('M66 56l12 12 24-28', green, 8)],
  ['#ffe3dc', 'falling', sign('M70 40l28 28M98 40L70 68', red, 8)],
  [
    '#fff0cf',
    'awake',
    circle(84, 54, 20, gold) + circle(84, 54, 14, '#f6cc66') + line('M78 50l6 11 6-11', '#8a5a06', 4),
  ],
  [
    '#fff0cf',
    'leaning',
    circle(84, 52, 12, gold) +
      sign('M84 28v6M84 70v6M60 52h6M102 52h6M67 35l4 4M97 65l4 4M101 35l-4 4M71 65l-4 4', gold, 4),
  ],
  ['#e4e1f7', 'asleep', fill('M92 30a24 24 0 1 0 14 38 26 26 0 0 1-14-38z', '#f6cc66')],
  ['#e2ecff', 'awake', fill('M60 56a24 20 0 0 1 48 0z', '#5b8def') + sign('M84 56v18c0 7 9 7 9 0', ink, 4)],
  ['#ffe3dc', 'awake', sign('M70 30v50', ink, 4) + fill('M72 32h32l-8 11 8 11H72z', red)],
  [
    '#e2ecff',
    'awake',
    circle(84, 54, 21, '#fff') +
      sign('M84 40v14l9 6', ink, 4) +
      `<circle cx="84" cy="54" r="21" fill="none" stroke="${ink}" stroke-width="4"/>`,
  ],
  [
    '#f3e7dc',
    'awake',
    fill('M64 46h32v16a14 14 0 0 1-32 0z', '#a8663f') +
      sign('M96 50c12 0 12 14 0 14', '#a8663f', 4) +
      sign('M74 38c-4-5 4-6 0-11M86 38c-4-5 4-6 0-11', '#b9c2d0', 3),
  ],
  ['#fff0cf', 'leaning', fill('M84 28l8 17 18 2-13 13 3 18-16-9-16 9 3-18-13-13 18-2z', gold)],
  [
    '#ffe3dc',
    'leaning',
    fill('M84 26c4 14 18 18 18 34a18 18 0 0 1-36 0c0-8 4-12 8-16 1 5 3 7 6 8-2-10 0-18 4-26z', '#f5853c'),
  ],
  ['#ffe3dc', 'awake', sign('M62 74l14-16 10 8 20-30', red)],
  ['#dcf3e8', 'falling', sign('M62 36l14 16 10-8 20 30', green)],
  ['#e4e1f7', 'asleep', sign('M68 36h16L68 56h16M92 54h12L92 70h12', '#5b4bb0', 5)],
  [
    '#f3e7dc',
    'awake',
    fill('M60 42h48v28H80l-10 10V70H60z', '#fff') +
      circle(73, 56, 3, ink) +
      circle(84, 56, 3, ink) +
      circle(95, 56, 3, ink),
  ],
];

/**
 * Handed to the bird as its pose. An empty one keeps the defaults, an open eye and no turn; a
 * negative turn tips it to the left, a positive one to the right.
 */
const poses = { awake: {}, asleep: { eye: shutEye }, leaning: { turn: -14 }, falling: { turn: 14 } };

/**
 * The bird comes after the sign and so covers it where they meet. Its own 14 44 is scaled too: it
 * lands at 14 × .75 = 10.5 and 30 + 44 × .75 = 63.
 */
const drawn = ([ground, mood, beside]: Card) =>
  picture(
    120,
    120,
    `<rect width="120" height="120" fill="${ground}"/>${group('translate(6 -14)', beside)}${group('translate(0 30) scale(.75)', bird(14, 44, poses[mood]))}`,
    2,
  );

/**
 * Holds promises rather than finished buffers, so a second request during the rendering waits for
 * the same one.
 */
const made = new Map<string, Promise<Buffer>>();

/** One of the twenty pictures that come with the composer of live rooms. */
export function composerPictureAt(path: string): Promise<Buffer> | undefined {
  // One or two digits pass, so "7" and "07" give the same card, though each path keeps its own
  // entry.
  const number = /^\/face\/TZ\/(\d{1,2})\.png$/.exec(path)?.[1];
  // A path that doesn't match becomes NaN, and 0 or 21 lies outside the list. Then there is no
  // card, nothing is stored, and the caller gets undefined.
  const card = cards[Number(number) - 1];
  if (card && !made.has(path))
    made.set(
      path,
      sharp(Buffer.from(drawn(card)))
        .png({ palette: true })
        .toBuffer(),
    );
  return made.get(path);
}
