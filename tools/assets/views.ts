import { random } from '../../server/files/drawings/random.ts';
import { box, circle, fill, gradient, group, line, picture, repeat, round } from '../../server/files/drawings/svg.ts';
import { bird } from '../../server/files/bird.ts';

/** A line of hills that is a chart. */
function ridge(seed: number, points: number, base: number, wild: number, rise: number): string {
  const draw = random(seed);
  let y = base;
  return `M0 ${base}${repeat(points, (at) => {
    y += (draw() - 0.5) * wild + rise;
    return `L${round((780 / points) * (at + 1))} ${round(y)}`;
  })}`;
}
const far = ridge(4, 22, 318, 44, -7.5);
const middle = ridge(9, 16, 352, 34, -3.6);
const near = ridge(23, 12, 392, 22, -1.2);

const flock =
  'M212 118c8-9 16-8 20 0 4-8 13-9 20 0M286 88c6-7 12-6 15 0 3-6 10-7 15 0M262 150c5-6 10-5 12 0 3-5 8-6 12 0';

/** Behind the head of the login dialog: hills that are charts, in the morning. */
export const dawn = picture(
  780,
  480,
  gradient('sky', ['#cfe0fb', '#eef4fd', '#fdf1e4']) +
    gradient('far', ['#8fb2ee', '#c9dbf8']) +
    box(0, 0, 780, 480, 'url(#sky)') +
    circle(520, 196, 46, '#fff', 'opacity=".5"') +
    circle(520, 196, 32, '#fff') +
    fill(`${far}V480H0z`, 'url(#far)', 'opacity=".75"') +
    line(far, '#1b61e6', 4) +
    fill(`${middle}V480H0z`, '#5c88d8', 'opacity=".8"') +
    fill(`${near}V480H0z`, '#3f6cc0', 'opacity=".8"') +
    line(flock, '#1e3c74', 4),
);

/** The same hills by night. */
export function dusk(): string {
  const draw = random(6);
  const stars = repeat(34, () =>
    circle(draw() * 780, draw() * 210, 1 + draw() * 1.2, '#dbe7ff', `opacity="${round(0.3 + draw() * 0.6)}"`),
  );
  return picture(
    780,
    480,
    gradient('sky', ['#0d1526', '#1a2b4d', '#2c4475']) +
      gradient('far', ['#274580', '#1d325c']) +
      box(0, 0, 780, 480, 'url(#sky)') +
      stars +
      fill('M530 166a32 32 0 1 0 12 50 36 36 0 0 1-12-50z', '#e8eefb') +
      fill(`${far}V480H0z`, 'url(#far)', 'opacity=".8"') +
      line(far, '#6f9eff', 4) +
      fill(`${middle}V480H0z`, '#1b3160') +
      fill(`${near}V480H0z`, '#142549'),
  );
}

/** Behind the head of a profile. */
export function cover(): string {
  const draw = random(77);
  const waves = repeat(11, (row) => {
    const steps = repeat(
      6,
      () => `c43 ${round(-34 + draw() * 30)} 87 ${round(-10 + draw() * 40)} 130 ${round(-10 + draw() * 14)}`,
    );
    return line(`M0 ${70 + row * 26}${steps}`, '#8fb6f5', 1.5, `opacity="${round(0.5 - row * 0.045)}"`);
  });
  return picture(
    780,
    400,
    gradient('night', ['#17305c', '#2c5a9e'], 'x2="1" y2="1"') + box(0, 0, 780, 400, 'url(#night)') + waves,
  );
}

const grey = '#8f99aa';
const axes = line('M36 30v112h170', grey, 3) + line('M36 142h-8M36 106h-8M36 70h-8', grey, 3, 'opacity=".7"');
const sitting = (x: number, y: number, worn?: string) =>
  group(`translate(${x} ${y}) scale(.606)`, bird(0, 0, { worn }));

/** Nothing here yet: the bird on a flat chart. Middle tones, good by day and by night. */
export const empty = picture(
  240,
  180,
  axes +
    fill('M52 142v-18h12v18zM76 142v-30h12v30zM184 142v-22h12v22z', grey, 'opacity=".35"') +
    line('M50 104l32-8 28 6h96', grey, 3) +
    sitting(134, 60),
  5 / 3,
);

/** It failed: the line broke. */
export const failed = picture(
  240,
  180,
  axes +
    line('M50 108l30-12 24 8M150 116l24-10 32 4', grey, 3) +
    line('M118 92l4-12M130 96l8-8M112 122l-4 10M124 126l2 10', '#5b8def', 3) +
    sitting(150, 44, line('M26 -10l2 -7M34 -6l6 -5', grey, 2.5)),
);

const mark = line('M17 19l15 28 15-28', '#fff', 6.5) + line('M26.500 19.500L32 29.500l5.500-10', '#9ec0ff', 4.5);
export const logo = picture(64, 64, box(0, 0, 64, 64, '#1b61e6', 'rx="15"') + mark);
/** Home screens round the corners themselves and may cut the edge. */
export const homeScreen = (pixels: number): string =>
  picture(64, 64, box(0, 0, 64, 64, '#1b61e6') + group('translate(5 5) scale(.844)', mark), pixels / 64);
