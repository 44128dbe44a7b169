/*
 * Paints tabletops seen from above: a notebook, a phone, a ticket and a card of seats, each as a
 * string of SVG elements on 600 by 400. A painter first builds its main object upright, then lays
 * it over the wooden top, in three of the four turned as a whole about 300 200 so that its parts
 * keep together. Small objects with fixed or given places are added last, around it. Random values
 * come from the one sequence in Paint, so the order of the calls that draw is part of the result.
 */
import { candles } from '../candles.ts';
import { write } from '../glyphs.ts';
import { box, circle, fill, group, line, repeat, round } from '../svg.ts';
import { type Paint } from './scene.ts';

const tops = [
  ['#d9c4a9', '#cdb595'],
  ['#e8e6e1', '#dad7d0'],
  ['#7a5a45', '#6b4d3a'],
  ['#c9d3d9', '#bac6cd'],
] as const;

/**
 * By day one of the four tops is picked, after sunset the dark third one. Either way this takes
 * one draw, so what follows uses the same numbers.
 */
export function top(paint: Paint): string {
  const [wood, grain] = paint.pickBy(tops, [tops[2]]);
  return box(0, 0, 600, 400, wood) + line('M0 60h600M0 150h600M0 250h600M0 340h600', grain, 3);
}

export const cup = (x: number, y: number, drink: string) =>
  circle(x + 4, y + 4, 58, '#000', 'opacity=".12"') +
  circle(x, y, 56, '#fdfcfa') +
  circle(x, y, 38, '#eceae6') +
  circle(x, y, 32, drink) +
  line(`M${x - 20} ${y - 6}c8-12 26-12 36-2`, '#ffffff', 4, 'opacity=".3"');
export const pen = (color: string) =>
  group('rotate(24 560 300)', box(552, 216, 12, 130, color, 'rx="5"') + fill('M552 346h12l-6 16z', '#2b2f3a'));
/**
 * An arc that ends exactly where it starts is not drawn in SVG, so each lens ends 0.1 further
 * right and takes the long way round. The bridge runs from 498 to 514, the inner edges of two
 * circles of radius 22 around 476 and 536.
 */
export const glasses = line('M476 318a22 22 0 1 0 .1 0M536 318a22 22 0 1 0 .1 0M498 336h16', '#2b2f3a', 4.5);

export const cake =
  circle(490, 262, 66, '#fdfcfa') +
  circle(490, 262, 48, '#eceae6') +
  fill('M458 276l62-34c10 12 10 32-2 42-18 8-44 4-60-8z', '#d9a05a') +
  line('M474 274l10 8M490 266l10 12M506 256l8 12', '#b97f3c', 4);
/**
 * Stays on the left, while the cake and the chopsticks stay on the right, so one from each side
 * can be shown together.
 */
export const bowl =
  circle(104, 268, 74, '#3f6ea5') +
  circle(104, 268, 62, '#f4e6c6') +
  line('M62 262c10-14 22 10 34-4s22 10 34-4 14 4 16 4M70 288c10-10 20 8 30-2s20 8 30-2', '#dca94e', 5) +
  circle(118, 246, 14, '#fff') +
  circle(118, 246, 7, '#f0963c');
export const chopsticks = line('M470 80l70 240M500 72l66 238', '#8c5a3c', 7);

/** A plan in a notebook. */
export function notes(paint: Paint): string {
  const ink = paint.pick(['#33415c', '#2b2f3a', '#2f4f8a']);
  const market = candles(
    paint.seed,
    11,
    { left: 342, top: 92, width: 148, height: 96 },
    paint.between(-0.04, 0.08),
    { up: '#cf4a42', down: '#3f8f6c' },
    2,
  );
  // Rows are 28 apart, like the ruled lines, and lie 7 above them: the first is at y 111 over the
  // rule at 118. The longest pair ends at 130 + 88 + 10 + 70 = 298, still inside the page, which
  // ends at 306.
  const words = repeat(7, (row) => {
    const [first, second] = [paint.between(34, 88), paint.between(24, 70)];
    return line(`M130 ${111 + row * 28}h${round(first)}m10 0h${round(second)}`, ink, 3.5);
  });
  // Rounding down gives 2 to 5 ticks for the seven rows, from the top, so at least two rows stay
  // open.
  const ticks = repeat(Math.floor(paint.between(2, 6)), (row) =>
    line(`M114 ${110 + row * 28}l3 4 6-8`, '#cf4a42', 3.5),
  );
  const drawing = paint.chance(0.6)
    ? market.bars + line('M330 200h170', ink, 2, 'stroke-dasharray="4 8"') + line('M330 78v128h172', ink, 2.5)
    : circle(416, 140, 52, '#f2c14e', 'opacity=".55"') +
      line('M416 88v52l44 28M416 140l-46 24M416 88a52 52 0 1 0 .1 0', ink, 3);
  return [
    top(paint),
    group(
      `rotate(${round(paint.between(-6, 4))} 300 200)`,
      [
        box(92, 44, 428, 316, '#00000022', 'rx="8" transform="translate(6 8)"'),
        box(92, 44, 428, 316, paint.pick(['#2f4a6d', '#7a3b34', '#2f5a4c', '#3b3f49']), 'rx="8"'),
        box(100, 50, 206, 304, '#fbf8f1', 'rx="3"') + box(306, 50, 206, 304, '#f7f3ea', 'rx="3"'),
        repeat(9, (row) =>
          line(`M100 ${90 + row * 28}h206${row > 4 ? `M306 ${90 + row * 28}h206` : ''}`, '#dfe3ea', 1.5),
        ),
        line('M118 82c12-8 20 6 30 0s18-4 28 1', ink, 3.5),
        words + ticks + drawing,
        line('M326 251h70m10 0h54M326 279h110M326 307h44', ink, 3.5),
      ].join(''),
    ),
    paint.pick([cup(536, 88, '#6b4630'), pen('#c4453c'), glasses, cup(540, 320, '#b98a4a')]),
  ].join('');
}

/** A phone with a chart beside a drink. */
export function table(paint: Paint): string {
  const market = candles(paint.seed, 18, { left: 232, top: 128, width: 136, height: 110 }, paint.between(-0.05, 0.09));
  const rise = paint.between(-4, 9);
  // A rise is red and a fall green. Only the plus sign is added by hand below, as toFixed writes
  // the minus itself: 3.5 becomes +3.50% and -1.2 becomes -1.20%.
  const color = rise > 0 ? '#ff7a72' : '#45c893';
  const phone = [
    box(216, 44, 168, 316, '#00000030', 'rx="24" transform="translate(7 9)"'),
    box(216, 44, 168, 316, '#1d2230', 'rx="24"') + box(223, 51, 154, 302, '#121827', 'rx="18"'),
    write(paint.between(1800, 4600).toFixed(2), 238, 76, 18, '#f0f3f8'),
    write(`${rise > 0 ? '+' : ''}${rise.toFixed(2)}%`, 238, 102, 10, color),
    market.bars + line(market.meanPath, '#f2b84b', 2),
    box(238, 296, 60, 26, '#ff6b63', 'rx="7"') + box(304, 296, 60, 26, '#3ec28d', 'rx="7"'),
  ].join('');
  return [
    top(paint),
    group(`rotate(${round(paint.between(-14, 12))} 300 200)`, phone),
    paint.pick([cup(104, 120, '#6b4630'), cup(110, 300, '#b98a4a'), bowl]),
    paint.pick([cake, chopsticks, pen('#3f6ea5'), '']),
  ].join('');
}

/** A railway ticket or a badge from a conference, kept as a memory. */
export function ticket(paint: Paint): string {
  const color = paint.pick(['#3f7fb5', '#c4645a', '#4e8f76', '#8a6fb0']);
  // Bars start every 5 units and are at most 3.6 wide, which leaves a gap of at least 1.4 between
  // them.
  const code = repeat(34, (at) => box(130 + at * 5, 262, paint.between(1, 3.6), 34, '#2b2f3a'));
  // Gives 10 to 98, so two digits each time. It is a function because each call must draw anew.
  const number = () => Math.floor(paint.between(10, 99));
  // The square strip at y 128 hides the lower round corners of the coloured head, which ends at
  // 142 as well. The 20 dark cells fall on a grid of 9 by 7 and may land on each other, so fewer
  // can be seen.
  const slip = [
    box(104, 96, 392, 216, '#00000026', 'rx="12" transform="translate(6 8)"'),
    box(104, 96, 392, 216, '#fdfaf3', 'rx="12"') +
      box(104, 96, 392, 46, color, 'rx="12"') +
      box(104, 128, 392, 14, color),
    write(`G${number()}${number()}`, 128, 110, 18, '#ffffff') + write(paint.time(), 472, 112, 14, '#ffffff', true),
    line('M130 174h86M130 196h54M384 174h86M416 196h54', '#5b6476', 7),
    line('M250 184h96m-14-10l14 10-14 10', color, 4),
    write(`${number()}A`, 130, 222, 16, '#2b2f3a') + write(`${number()}.50`, 470, 222, 16, color, true),
    code,
    line('M382 150v150', '#d5cbb8', 2, 'stroke-dasharray="2 8"'),
    box(402, 246, 66, 52, '#2b2f3a', 'opacity=".1" rx="4"') +
      repeat(20, () =>
        box(406 + Math.floor(paint.draw() * 9) * 6.5, 250 + Math.floor(paint.draw() * 7) * 6.5, 6.5, 6.5, '#2b2f3a'),
      ),
  ].join('');
  return [
    top(paint),
    group(`rotate(${round(paint.between(-12, 10))} 300 200)`, slip),
    paint.pick([cup(70, 70, '#6b4630'), pen('#c4453c'), glasses, '']),
  ].join('');
}

/** A card that brings more places: rows of people, and some chairs that are still free. */
export function seats(paint: Paint): string {
  const [ground, person, free] = paint.pick([
    ['#24466f', '#f4d9a6', '#5f86b5'],
    ['#2f5a4c', '#f3e6c4', '#6b9c8a'],
    ['#5a3f6e', '#f6d7c3', '#9277a8'],
  ]);
  const [across, down] = [9, 4];
  // Between 18 and 26 of the 36 places, so at least ten stay free.
  const taken = Math.floor(paint.between(18, 27));
  // Places fill row by row. Place 22 is column 4 of row 2, at x 300 and y 214, and is taken only
  // if taken is 23 or more.
  const one = (at: number) => {
    const [x, y] = [132 + (at % across) * 42, 126 + Math.floor(at / across) * 44];
    const color = at < taken ? person : free;
    return circle(x, y, 7, color) + fill(`M${x - 13} ${y + 24}c0-18 26-18 26 0z`, color);
  };
  return [
    top(paint),
    box(84, 76, 432, 248, '#00000026', 'rx="18" transform="translate(6 8)"'),
    box(84, 76, 432, 248, ground, 'rx="18"'),
    repeat(across * down, one),
    circle(480, 292, 26, '#f2b84b') + line('M480 280v24M468 292h24', ground, 5),
  ].join('');
}
