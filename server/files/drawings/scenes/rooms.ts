/*
 * Paints three indoor scenes as strings of SVG elements on a ground of 600 by 400: a desk with
 * screens, a lecture and a meeting board. Colours, places and extras come out of the Paint passed
 * in, which hands out one seeded sequence of numbers, while the charts come from candles and the
 * same seed. The order in which values are computed therefore shapes the picture, and an added or
 * moved draw changes those after it. The order in the returned arrays is a separate matter: later
 * parts cover earlier ones.
 */
import { candles } from '../candles.ts';
import { write } from '../glyphs.ts';
import { box, circle, fill, group, line, repeat, round } from '../svg.ts';
import { type Paint } from './scene.ts';

const evenings = [
  { sky: ['#131c33', '#2a3558'], towers: '#0e1629', wall: '#1b2236', lights: '#f6c87f', light: 1 },
  { sky: ['#4a4f86', '#e9a37c'], towers: '#4a3f63', wall: '#2b2a42', lights: '#ffd99a', light: 0.8 },
  { sky: ['#9fc4e6', '#e8f0f6'], towers: '#8fa9c4', wall: '#e9e4da', lights: '#ffffff', light: 0.25 },
] as const;
const woods = ['#6d4c3a', '#8c6b4f', '#b08b62', '#4c4a55', '#d5c2a3'] as const;

/**
 * The count passed to candles grows with the width, about one per 8.5 units, so 228 gives 27 and
 * 132 gives 16. The foot spans from the lower edge to y 290, where the desk begins: a screen at
 * top 104 and 146 high ends at 250 and gets a foot 40 high. Top plus height must therefore stay
 * below 290.
 */
function screenAt(paint: Paint, left: number, top: number, width: number, height: number, seed: number): string {
  const market = candles(
    seed,
    Math.round(width / 8.5),
    { left: left + 12, top: top + 22, width: width - 24, height: height - 46 },
    paint.between(-0.05, 0.09),
  );
  return [
    box(left, top, width, height, '#0a0e18', 'rx="8"'),
    box(left + 7, top + 7, width - 14, height - 14, '#141b2b', 'rx="3"'),
    market.bars,
    line(market.meanPath, '#f2b84b', 2),
    fill(`M${left + width / 2 - 11} ${top + height}h22l6 ${290 - top - height}h-34z`, '#0d1220'),
  ].join('');
}

const lamp = line('M40 290h64M70 286V196l38-34', '#c9ced9', 5) + fill('M92 150l40 26-26 20-34-22z', '#e8ebf2');
const plant =
  fill('M516 320h56v-46h-56z', '#c06a4c') +
  fill('M544 274c-4-34-30-36-34-52 24 0 32 20 34 52 2-40 8-60 30-66 0 30-16 44-30 66z', '#4e9c78');
const mug = (color: string) =>
  fill('M412 300h44v34c0 8-6 12-14 12h-16c-8 0-14-4-14-12z', color) + line('M456 308c14-2 16 20 0 20', color, 5);
const headphones =
  line('M518 322c-2-34 44-34 42 0', '#3b4256', 6) +
  box(510, 314, 14, 24, '#3b4256', 'rx="6"') +
  box(554, 314, 14, 24, '#3b4256', 'rx="6"');

/** The desk of somebody who watches markets, at one of three hours. */
export function desk(paint: Paint): string {
  const evening = paint.pickBy(evenings, [evenings[0], evenings[1]]);
  const wood = paint.pick(woods);
  const [define, sky] = paint.fade('sky', evening.sky);
  // One outline goes up to a roof and along it, tower after tower. Each pass moves x by at least
  // 26, so the loop ends after at most 24 towers; the last may run past 600.
  let towers = 'M0 158';
  for (let x = 0; x < 600;) {
    const width = paint.between(26, 60);
    towers += `V${round(paint.between(36, 116))}h${round(width)}`;
    x += width;
  }
  // The choices are functions so that only the chosen one runs. As ready strings all three would
  // be built, taking six draws in place of one to three and shifting the later ones.
  const screens = paint.pick([
    () => screenAt(paint, 134, 104, 228, 146, paint.seed) + screenAt(paint, 370, 116, 152, 134, paint.seed + 1),
    () => screenAt(paint, 150, 88, 300, 164, paint.seed),
    () =>
      screenAt(paint, 96, 116, 132, 120, paint.seed) +
      screenAt(paint, 234, 96, 176, 152, paint.seed + 1) +
      screenAt(paint, 416, 116, 132, 120, paint.seed + 2),
  ])();
  // The light factor dims the windows by day: 0.25 times a draw of 0.25 to 0.9 rounds to opacities
  // of 0.1 to 0.2.
  return [
    define,
    box(0, 0, 600, 400, sky),
    fill(`${towers}V158z`, evening.towers),
    `<g fill="${evening.lights}">${repeat(60, () => box(paint.between(10, 590), paint.between(60, 150), 4, 5, evening.lights, `opacity="${round(paint.between(0.25, 0.9) * evening.light)}"`))}</g>`,
    fill('M0 0h600v14H0zM0 158h600v242H0zM296 14h8v144h-8z', evening.wall),
    paint.chance(0.7) ? circle(78, 226, 130, '#ffd9a0', 'opacity=".14"') : '',
    screens,
    fill('M0 290h600v110H0z', wood) + fill('M0 290h600v8H0z', '#ffffff', 'opacity=".16"'),
    paint.chance(0.6) ? lamp : '',
    box(196, 312, 150, 34, '#d8dce5', 'rx="6"') +
      line('M206 322h130M206 332h130', '#aeb5c3', 4, 'stroke-dasharray="5 8"'),
    paint.chance(0.7) ? mug(paint.pick(['#f1eee8', '#c4645a', '#3f6ea5'])) : '',
    paint.pick([plant, headphones, '']),
  ].join('');
}

const halls = [
  { wall: ['#1a2745', '#3c5080'], heads: ['#2b3347', '#343d55', '#3f4962'], coat: '#d9dfea' },
  { wall: ['#3a2333', '#7a4a55'], heads: ['#3a2a36', '#4a3643', '#5a4250'], coat: '#f1e4d8' },
  { wall: ['#1f3b38', '#4f8078'], heads: ['#22403c', '#2c4f4a', '#386058'], coat: '#2b2f3a' },
] as const;

/** A lecture: somebody speaks before a lit screen. */
export function hall(paint: Paint): string {
  const { wall, heads, coat } = paint.pick(halls);
  const [define, back] = paint.fade('wall', wall);
  // Made whichever slide is shown, but from the seed alone, so it takes no number out of paint's
  // sequence.
  const market = candles(paint.seed, 22, { left: 214, top: 84, width: 250, height: 96 }, 0.06);
  const slide = paint.chance(0.6)
    ? box(196, 70, 286, 126, '#16213a') + market.bars
    : repeat(
        5,
        (row) =>
          circle(210, 88 + row * 24, 4, '#1b61e6') +
          line(`M226 ${88 + row * 24}h${round(paint.between(90, 230))}`, '#8793ab', 6),
      );
  // Three rows of nine, from back to front, so that nearer shoulders cover those behind. Person 10
  // is in row 1, column 1, at x 128 to 138 and y 336; the shift of 32 sets the middle row between
  // its neighbours.
  const audience = repeat(27, (at) => {
    const row = Math.floor(at / 9);
    const x = 30 + (at % 9) * 66 + (row % 2) * 32 + paint.draw() * 10;
    const y = 300 + row * 36;
    return `<g fill="${heads[row]}">${circle(x, y, 15, heads[row] ?? '')}<path d="M${round(x - 28)} ${y + 60}c0-30 10-42 28-42s28 12 28 42z"/></g>`;
  });
  const speaker = [
    fill('M96 262v-52c0-16 10-24 24-24s24 8 24 24v52z', coat),
    circle(120, 164, 17, paint.pick(['#eec4a2', '#f5d3ba', '#d9a67f'])),
    fill(
      paint.pick([
        'M103 162c0-24 34-24 34 0-10-8-24-8-34 0z',
        'M101 176c-2-38 40-38 38 0-4-10-6-16-8-20-8 4-16 4-22 0-2 4-4 10-8 20z',
      ]),
      '#232836',
    ),
    line('M142 206l34-26', coat, 11),
    fill('M70 232h56v70H70z', '#8c6b4f'),
  ].join('');
  return [
    define,
    box(0, 0, 600, 400, back),
    box(180, 46, 318, 178, '#f5f8ff', 'rx="4"'),
    slide,
    line('M200 58h110', '#1b61e6', 6) + line('M200 211h170', '#b9c4d8', 5),
    fill('M180 46L120 0h440l-62 46z', '#fff', 'opacity=".06"'),
    speaker,
    audience,
  ].join('');
}

const stickers = ['#f7dc7a', '#f5b7a6', '#a9d6c0', '#b7cdf2'] as const;

/** A whiteboard after a meeting, or a blackboard in the evening. */
export function board(paint: Paint): string {
  const ink = paint.pickBy(['#2b4f9e', '#2b3347', '#b03a34'], ['#e9ecdf', '#f2dc9a', '#bcd8ee']);
  const [surface, frame, mark] = paint.isLate ? ['#1f3d36', '#6b4d3a', '#ff9d8a'] : ['#fdfdfc', '#aab3c0', '#d9534a'];
  const { mean } = candles(paint.seed, 16, { left: 70, top: 92, width: 200, height: 110 }, 0.05);
  // The boxes start at y 84, 146 and 208, and the first two get an arrow that stops 2 short of the
  // next box. Boxes and list are both built before one is chosen, so seven numbers are drawn
  // either way and the stickers do not depend on the choice.
  const boxes = repeat(3, (at) => {
    const y = 84 + at * 62;
    return line(
      `M330 ${y}h96v36h-96z${at < 2 ? `M378 ${y + 36}v24m-6-8l6 8 6-8` : ''}M344 ${y + 18}h${round(paint.between(36, 66))}`,
      ink,
      3.4,
    );
  });
  const list = repeat(4, (row) =>
    line(`M334 ${100 + row * 40}l6 7 10-14M364 ${100 + row * 40}h${round(paint.between(50, 100))}`, ink, 3.6),
  );
  return [
    box(0, 0, 600, 400, paint.pickBy(['#cfd6de', '#d9cfc0', '#c4d3cf'], ['#2b2f45', '#3a2f3f', '#24384a'])),
    box(34, 34, 532, 296, '#00000022', 'rx="8" transform="translate(5 8)"') + box(34, 34, 532, 296, frame, 'rx="8"'),
    box(42, 42, 516, 280, surface, 'rx="3"'),
    line('M64 82v134h222', ink, 3.4),
    line(`M${mean.map(({ x, y }) => `${x} ${y}`).join('L')}`, mark, 4),
    line('M70 250h150M70 274h110M70 298h176', ink, 3.6, 'opacity=".75"'),
    write(paint.between(1.5, 8).toFixed(2) + '%', 230, 240, 18, mark),
    paint.chance(0.5) ? boxes : list,
    repeat(4, (at) => {
      // Two by two with up to 8 of slack downwards: sticker 3 lies at x 508 and y 122 to 130. Each
      // turns about its own middle, 20 in from its corner, because a turn about the origin would
      // also move it.
      const [x, y] = [462 + (at % 2) * 46, 70 + Math.floor(at / 2) * 52 + paint.draw() * 8];
      return group(
        `rotate(${round(paint.between(-7, 7))} ${x + 20} ${round(y + 20)})`,
        box(x, y, 40, 40, stickers[at] ?? '') +
          line(`M${x + 7} ${round(y + 13)}h24M${x + 7} ${round(y + 22)}h16`, '#5b5648', 2.4, 'opacity=".6"'),
      );
    }),
    line('M468 214c22-18 60 4 40 24-18 16-52 6-40-24', '#2f8a63', 4),
    box(210, 330, 180, 12, '#8f99aa', 'rx="3"') +
      box(230, 322, 44, 9, '#d9534a', 'rx="4"') +
      box(284, 322, 44, 9, '#2b4f9e', 'rx="4"'),
  ].join('');
}
