/** What faces are made of, drawn on 64 by 64: eyes, brows, mouths, and what moves around them. */

import * as drawing from './drawings/svg.ts';

const ink = '#4b2e12';
const line = (path: string, width = 3, color = ink) => drawing.line(path, color, width);
const shape = (path: string, color = ink) => drawing.fill(path, color);
const dot = (x: number, y: number, radius: number, color = ink, more = '') => drawing.circle(x, y, radius, color, more);
const at = (x: number, y: number, thing: string, scale = 1) =>
  drawing.group(`translate(${x} ${y}) scale(${scale})`, thing);
/** The same thing in the place of both eyes. */
const pair = (thing: string) => at(21.5, 29, thing) + at(42.5, 29, thing);

const heart = shape('M0 6C-7 1-6-5-2.700-5 -1-5 0-3.500 0-2.500 0-3.500 1-5 2.700-5 6-5 7 1 0 6z', '#e5484d');
const drop = shape('M0-5C2.500-1 4 1 4 3a4 4 0 0 1-8 0C-4 1-2.500-1 0-5z', '#4aa3f0');
const arrow = (color: string) => line('M0 6V-5M-4.500-.5L0-5.500 4.500-.5', 3.2, color);
const white = dot(0, 0, 6, '#fff');

export const eyes = {
  dots: pair(dot(0, 0, 3.4)),
  joy: pair(line('M-5 2C-3-3.500 3-3.500 5 2')),
  shut: pair(line('M-5-1C-3 3 3 3 5-1')),
  tight: at(21.5, 29, line('M-4-4L3 0-4 4')) + at(42.5, 29, line('M4-4L-3 0 4 4')),
  wink: at(21.5, 29, dot(0, 0, 3.4)) + at(42.5, 29, line('M-5 1.500C-3-3 3-3 5 1.5')),
  wide: pair(white + dot(0, 0, 2.8)),
  aside: pair(white + dot(2.8, 0, 3)),
  above: pair(white + dot(0.5, -3, 2.8)),
  narrow: pair(line('M-5 0H5')),
  shiny: pair(dot(0, 0, 5.6) + dot(-1.8, -2, 2, '#fff') + dot(2, 2, 1, '#fff')),
  hearts: pair(at(0, 0, heart, 1.25)),
  stars: pair(
    shape('M0-7L2-2.200 7-1.800 3.200 1.600 4.400 6.500 0 3.800-4.400 6.500-3.200 1.600-7-1.800-2-2.200z', '#ef7d1a'),
  ),
  coins: pair(dot(0, 0, 6.4, '#fff7e0') + line('M-2.800-2.500L0 3 2.800-2.5', 2.4, '#b97a10')),
  crosses: pair(line('M-3.500-3.500l7 7m0-7l-7 7')),
  rising: pair(arrow('#d93030')),
  falling: pair(`<g transform="rotate(180)">${arrow('#0b8a57')}</g>`),
  shades:
    shape(
      'M11 24h42l-1.500 7c-1 4.500-4 6-8 6s-7.500-2-8.500-6.500L34.500 28h-5l-.5 2.500C28 35 24.500 37 20.500 37s-7-1.500-8-6z',
    ) + line('M16.500 28l4 5m18-5l4 5', 2, '#7d6a58'),
  glasses:
    pair(dot(0, 0, 2.8) + `<circle r="7" fill="#fff" fill-opacity=".35" stroke="${ink}" stroke-width="2"/>`) +
    line('M28.500 28c2-1.500 5-1.500 7 0', 2),
};

export const brows = {
  none: '',
  up: line('M16 19c2.500-3 7-3.500 10-1.500M38 17.500c3-2 7.500-1.500 10 1.5', 2.4),
  worried: line('M15.500 21.500c4 0 7.500-1.500 10-4.500M48.500 21.500c-4 0-7.500-1.500-10-4.5', 2.4),
  angry: line('M15 17.500l11 5M49 17.500l-11 5', 3),
  doubt: line('M16 22h10M38 18c3-3 7.500-3 10.500-.5', 2.4),
  flat: line('M16 20.500h10M38 20.500h10', 2.4),
};

const openMouth = 'M18 39h28c0 8-6 13.500-14 13.500S18 47 18 39z';
export const mouths = {
  smile: line('M21 40.500c5 7.500 17 7.500 22 0'),
  small: line('M26.500 43c3 3 8 3 11 0'),
  laugh: shape(openMouth) + shape('M24 49.500c3-4 13-4 16 0-2 2-5 3-8 3s-6-1-8-3z', '#ee6a6a'),
  grin: shape(openMouth) + shape('M19.500 39h25l-.8 4h-23.400z', '#fff'),
  teeth:
    `<rect x="19" y="39" width="26" height="10" rx="5" fill="#fff" stroke="${ink}" stroke-width="2.400"/>` +
    line('M25.500 39v10M32 39v10M38.500 39v10M19 44h26', 1.6),
  flat: line('M24 44h16'),
  frown: line('M23 47.500c4-6 14-6 18 0'),
  wavy: line('M21 45c3-4 5.500-4 8 0s5 4 7.500 0 4.500-3.500 6.500-.5'),
  gasp: `<ellipse cx="32" cy="45" rx="5" ry="6.500" fill="${ink}"/>`,
  wail: shape('M20 51c0-8 5-13 12-13s12 5 12 13c-4 2-20 2-24 0z') + shape('M25 51c2-4 12-4 14 0z', '#ee6a6a'),
  kiss: line('M30 39c6 0 6 4.500 1.500 4.500 5 0 5 5-1.500 5', 2.8),
  tongue:
    line('M21 40c5 6 17 6 22 0') +
    `<path d="M31 44.500h9.500V49a4.750 4.750 0 0 1-9.500 0z" fill="#ee6a6a" stroke="${ink}" stroke-width="2"/>`,
  smirk: line('M24 44.500c6 1.500 12 0 16-5'),
  zip: line('M21 44h22', 2.6) + line('M24 41.500v5M29.300 41.500v5M34.600 41.500v5M40 41.500v5', 1.8),
};

/** Four moments of each, so that what falls, rises or steams really does. */
export const extras = {
  none: () => '',
  blush: () => [14, 50].map((x) => dot(x, 38, 4.5, '#ff8f6b', 'opacity=".6"')).join(''),
  tear: (moment: number) => at(47, 37 + moment * 4, drop, 0.7 + moment * 0.1),
  streams: (moment: number) =>
    [18, 46]
      .map((x) => line(`M${x} 33v19`, 5.5, '#62b2f5') + line(`M${x} ${35 + moment * 4}v3`, 2.5, '#d5ecff'))
      .join(''),
  sweat: (moment: number) => at(51, 14 + moment * 2.5, drop, 0.95),
  heart: (moment: number) => at(50, 49 - moment * 2, heart, 1 + moment * 0.12),
  sleep: (moment: number) =>
    at(47, 13, line('M-4-4h8l-8 8h8', 2.6, '#3a70d0'), 1) +
    (moment > 1 ? at(57, 5, line('M-3-3h6l-6 6h6', 2.4, '#3a70d0'), 0.9) : ''),
  steam: (moment: number) =>
    [6, 58]
      .map((x, side) => line(`M${x} ${15 - moment}c${side ? -4 : 4}-3 ${side ? 3 : -3}-5 0-9`, 2.8, '#b9c2d0'))
      .join(''),
  mask: () =>
    shape('M12 38c8-3 12-4 20-4s12 1 20 4c-1 11-9 19-20 19S13 49 12 38z', '#dcebfb') +
    line('M5 34l8 4m46-4l-8 4M22 42h20M23 48h18', 1.8, '#8fb0d8'),
  hat: () =>
    shape('M20 12L34-4l8 17c-7-3-15-3-22-1z', '#3a70d0') +
    dot(34, -3, 3.4, '#f2c14e') +
    line('M26.500 6l11 3', 2.5, '#9ec0ff'),
  question: () =>
    at(53, 9, line('M-4-3a4 4 0 1 1 6 3.500C.5 1.500 0 2.500 0 4', 3, '#3a70d0') + dot(0, 9, 1.9, '#3a70d0')),
  bolt: (moment: number) => (moment % 2 ? '' : at(52, 12, shape('M2-10L-6 2h5l-2 9L6-2.500H1z', '#ef7d1a'))),
};

/** The light and the deep tone of the skin. */
export const skins = {
  warm: ['#ffe07a', '#fdbd2f'],
  red: ['#ff9a6b', '#ea5a3d'],
  green: ['#d6e98a', '#93b94a'],
  blue: ['#cfe6ff', '#86b6ec'],
} as const;
