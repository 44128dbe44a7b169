/*
 * Draws a single frame of a lesson film as SVG. The seed settles everything that must stay the
 * same throughout, such as colours, price and market, while the moment decides how much of the
 * chart shows and how the teacher moves. Frames of one film therefore need the same seed.
 */
import { candles } from './candles.ts';
import { write } from './glyphs.ts';
import { Paint } from './scenes/scene.ts';
import { box, circle, fill, line, picture, repeat, round } from './svg.ts';

const count = 64;
const chart = { left: 40, top: 84, width: 680, height: 330 };

const teachers = [
  ['#d9dfea', '#eec4a2', '#232836'],
  ['#2f7f7a', '#f5d3ba', '#3c2b26'],
  ['#c4645a', '#e8bf9d', '#a7abb0'],
] as const;

/** One moment of a filmed lesson, from 0 to 1: the market has come so far, and the teacher points at its last bar. */
export function lessonAt(seed: number, moment: number): string {
  // The picks and ranges below are drawn from it in turn, so adding or moving one changes the look
  // of existing seeds.
  const paint = new Paint('lesson', seed, 960, 540);
  const [wall, board] = paint.pick([
    ['#16203a', '#0f1626'],
    ['#1f3b38', '#122624'],
    ['#33264f', '#1d1630'],
  ] as const);
  const [coat, skin, hair] = paint.pick(teachers);
  const price = paint.between(1800, 4300);
  // The whole market is made for every frame and then clipped, so its scale doesn't jump as bars
  // appear.
  const market = candles(seed + 5, count, chart, paint.between(-0.04, 0.07));
  // At least two bars: moment 0 shows 2, 0.5 shows 32 and 1 shows all 64.
  const seen = Math.max(2, Math.ceil(moment * count));
  const last = market.mean[seen - 1] ?? { x: 0, y: 0 };
  const nod = Math.sin(moment * 60) * 2;
  // Follows the mean line's height, but stays between 170 and 380 so the arm keeps within reach.
  const hand = { x: 770, y: round(Math.min(Math.max(last.y, 170), 380)) };
  // Ends at the right edge of the last bar seen: 32 bars reach 40 + 10.625 × 32 = 380.
  const shown = `<clipPath id="shown"><rect x="0" y="0" width="${round(chart.left + (chart.width / count) * seen)}" height="540"/></clipPath>`;
  // The arm comes after the coat and the face after the head, each over what it belongs to. The
  // price shown moves with the mean line: at y 150 it is 50 above the seed's price.
  return picture(
    960,
    540,
    [
      shown,
      box(0, 0, 960, 540, wall),
      box(20, 24, 720, 470, board, 'rx="10"'),
      repeat(5, (row) => line(`M40 ${110 + row * 70}h680`, '#ffffff', 1, 'opacity=".09"')),
      `<g clip-path="url(#shown)">${market.bars}${line(market.meanPath, '#f2b84b', 3)}</g>`,
      line(`M${last.x} ${last.y}H${hand.x - 16}`, '#6f9eff', 2, 'stroke-dasharray="4 8"') +
        circle(last.x, last.y, 7, '#6f9eff'),
      write((price + (300 - last.y) / 3).toFixed(2), 44, 42, 24, '#f0f3f8'),
      line('M44 466h676', '#33415f', 6) + line(`M44 466h${round(676 * moment)}`, '#6f9eff', 6),
      fill('M770 540V356c0-44 26-62 70-62s70 18 70 62v184z', coat),
      line(`M800 ${340}L${hand.x} ${hand.y}`, coat, 30) + circle(hand.x, hand.y, 13, skin),
      box(826, 262, 28, 44, skin),
      circle(840, 224 + nod, 44, skin),
      fill(`M794 ${round(222 + nod)}c-4-68 96-68 92 0-10-14-18-22-24-26-20 6-42 4-52-4-6 8-12 18-16 30z`, hair),
      circle(826, 228 + nod, 3.6, '#2a2320') + circle(856, 228 + nod, 3.6, '#2a2320'),
      fill(
        `M832 ${round(243 + nod)}h18c-1 ${round(4 + Math.abs(Math.sin(moment * 200)) * 8)}-17 ${round(4 + Math.abs(Math.sin(moment * 200)) * 8)}-18 0z`,
        '#8a3f36',
      ),
    ].join(''),
  );
}
