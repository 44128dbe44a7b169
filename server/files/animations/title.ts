/*
 * Draws the medal of a title twice from the same sign and colours: as an animation and as a small
 * still SVG. In the animation the parts are layers listed from front to back: glitter, white sign,
 * light ring, deep disc, golden disc, ribbons and rays. Sign, ring and discs share one landing
 * motion, so they move as a single piece. The drawings are read both by path() and by SVG itself,
 * so they must keep to absolute M, L, C and Z.
 */
import { animation, circle, fill, moving, path, stroke } from './lottie.ts';

/** A sign on a medal, around 0, in white. */
const signs = {
  star: ['M0 -30L9 -10L31 -8L14 7L19 29L0 17L-19 29L-14 7L-31 -8L-9 -10Z'],
  pen: ['M-24 26L-20 8L12 -24L26 -10L-6 22Z', 'M17 -29L22 -33L34 -21L30 -16Z'],
  shield: ['M0 -31L25 -22L25 -2C25 15 14 26 0 32C-14 26 -25 15 -25 -2L-25 -22Z'],
  candles: ['M-27 -6L-15 -6L-15 24L-27 24Z', 'M-6 -16L6 -16L6 14L-6 14Z', 'M15 -28L27 -28L27 2L15 2Z'],
  cup: ['M-20 -28L20 -28L20 -8C20 6 12 13 4 15L4 22L14 22L14 29L-14 29L-14 22L-4 22L-4 15C-12 13 -20 6 -20 -8Z'],
  bulb: [
    'M0 -31C13 -31 22 -21 22 -9C22 3 12 7 11 17L-11 17C-12 7 -22 3 -22 -9C-22 -21 -13 -31 0 -31Z',
    'M-10 22L10 22L6 30L-6 30Z',
  ],
  people: [
    'M-12 -28C-5 -28 0 -23 0 -16C0 -9 -5 -4 -12 -4C-19 -4 -24 -9 -24 -16C-24 -23 -19 -28 -12 -28Z',
    'M-32 26C-32 10 -24 2 -12 2C0 2 8 10 8 26Z',
    'M15 -22C21 -22 25 -18 25 -12C25 -6 21 -2 15 -2C9 -2 5 -6 5 -12C5 -18 9 -22 15 -22Z',
    'M14 26C14 15 12 8 8 4C20 0 32 9 32 26Z',
  ],
  talk: ['M-30 -26L30 -26L30 14L4 14L-12 30L-12 14L-30 14Z'],
  heart: [
    'M0 28C-20 14 -30 3 -30 -10C-30 -20 -23 -27 -14 -27C-8 -27 -3 -24 0 -18C3 -24 8 -27 14 -27C23 -27 30 -20 30 -10C30 3 20 14 0 28Z',
  ],
  arrow: ['M4 -28L32 -2L4 24L4 9C-12 9 -23 14 -32 27C-30 5 -18 -11 4 -13Z'],
};
/**
 * Follows from the keys above, so a new entry there is a new sign at once.
 */
export type Sign = keyof typeof signs;

const size = 300;
/**
 * 12 above the centre of the 300 square. The ribbons hang from 44 below this point and reach 86
 * further, to 268.
 */
const middle = [150, 138];
/**
 * 3.5 seconds at 60 frames a second.
 */
const frames = 210;
/**
 * From light to dark: glitter takes the first two, the disc the second and its rim the third.
 */
const gold = ['#fbe3a2', '#f2c35b', '#d9952a'] as const;

const signOf = (sign: Sign) => signs[sign].map(path);
/**
 * Here 0 degrees points right, and angles grow clockwise because y runs downwards.
 */
const around = (degrees: number, distance: number) => {
  const angle = (degrees * Math.PI) / 180;
  return [middle[0]! + distance * Math.cos(angle), middle[1]! + distance * Math.sin(angle)].map(Math.round);
};

/**
 * Shared by the four layers of the medal: it overshoots to 112 percent, dips to 96 and rests at
 * 100 from frame 44.
 */
const landing = moving([0, [0, 0]], [22, [112, 112]], [34, [96, 96]], [44, [100, 100]]);

/**
 * Worked out once, without chance, so the glitter is the same for every title. The remainders
 * scatter the starts: index 4 gives 148 % 130 = 18 and begins at frame 44. The latest begins at
 * 155 and is gone at 199, before the animation ends.
 */
const glitter = Array.from({ length: 16 }, (_, index) => {
  const from = 26 + ((index * 37) % 130);
  return {
    shapes: [path('M0 -9C1 -2 2 -1 9 0C2 1 1 2 0 9C-1 2 -2 1 -9 0C-2 -1 -1 -2 0 -9Z'), fill(gold[index % 2 ? 0 : 1])],
    position: around(index * 67 + (index % 3) * 9, 92 + (index % 4) * 12),
    scale: moving([from, [0, 0]], [from + 16, [120, 120]], [from + 44, [0, 0]]),
    rotation: moving([from, 0], [from + 44, 60]),
    from,
    to: from + 44,
  };
});

/** Light behind the medal: narrow rays that turn slowly. */
const rays = (colour: string) => ({
  shapes: [
    ...Array.from({ length: 12 }, (_, index) => {
      // A corner of the ray, 134 from the middle. With 5 degrees to either side a ray is 10 wide,
      // and one starts every 30: index 3 spans 85 to 95.
      const end = (turn: number) => {
        const angle = ((index * 30 + turn) * Math.PI) / 180;
        return `${(134 * Math.cos(angle)).toFixed(1)} ${(134 * Math.sin(angle)).toFixed(1)}`;
      };
      return path(`M0 0L${end(-5)}L${end(5)}Z`);
    }),
    fill(colour),
  ],
  position: middle,
  scale: moving([8, [0, 0]], [40, [100, 100]]),
  rotation: moving([0, 0], [frames, 40]),
  opacity: moving([8, 0], [40, 24], [150, 24], [frames, 16]),
});

/**
 * Side 1 hangs to the right and -1 mirrors it to the left, as just the x values are multiplied.
 * The height grows from 0 while the upper end stays in place, which makes the ribbon unroll
 * downwards.
 */
const ribbon = (side: 1 | -1, colour: string) => ({
  shapes: [path(`M0 0L${side * 34} -10L${side * 62} 76L${side * 40} 68L${side * 26} 86Z`), fill(colour)],
  position: [middle[0]! + side * 2, middle[1]! + 44],
  scale: moving([16, [60, 0]], [36, [100, 108]], [46, [100, 100]]),
  from: 16,
});

/** A newly awarded title: its medal lands, the ribbons unroll, light and glitter play around it. */
export const titleAnimation = (sign: Sign, [light, deep]: readonly [string, string]): object =>
  animation(size, frames, [
    ...glitter,
    { shapes: [...signOf(sign), fill('#ffffff')], position: middle, scale: landing },
    { shapes: [circle(108), stroke(light, 3)], position: middle, scale: landing },
    { shapes: [circle(124), fill(deep)], position: middle, scale: landing },
    { shapes: [circle(148), fill(gold[1]), stroke(gold[2], 3)], position: middle, scale: landing },
    ribbon(1, light),
    ribbon(-1, light),
    rays(light),
  ]);

/**
 * Uses the drawings as they are, around 0, which is also the middle of the picture's viewBox.
 */
const svgPaths = (sign: Sign) => signs[sign].map((drawing) => `<path d="${drawing}" fill="#fff"/>`).join('');

/** The same medal as a small picture, for the side of a name. */
export const titlePicture = (sign: Sign, [light, deep]: readonly [string, string]): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-78 -78 156 156" width="96" height="96">
<circle r="75" fill="${gold[1]}"/><circle r="62" fill="${deep}"/><circle r="56" fill="none" stroke="${light}" stroke-width="4"/>
<g transform="scale(1.250)">${svgPaths(sign)}</g></svg>`;
