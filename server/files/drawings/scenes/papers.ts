/*
 * Draws two papers lying on a table, an identity card and a certificate, each on a 600 by 400
 * view. Both first pick their colours, then build the paper upright in fixed coordinates, and
 * finally turn it slightly about 300,200, the centre of card and sheet alike, and lay an object
 * near it. The draws happen while the parts are being built, so that order matters as much as the
 * order of painting.
 */
import { write } from '../glyphs.ts';
import { box, circle, fill, group, line, repeat, round } from '../svg.ts';
import { type Paint } from './scene.ts';
import { cup, glasses, pen, top } from './tables.ts';

/**
 * Returns text, not a number, so leading zeros survive; a draw of 0.73 gives 7.
 */
const digits = (paint: Paint, count: number) => repeat(count, () => String(Math.floor(paint.draw() * 10)));

/**
 * The path is drawn around 0,0 and scaled before it is moved, so x and y stay in the picture's own
 * units. A size of 1.5 puts the upper point 15 above y.
 */
const star = (x: number, y: number, size: number, color: string) =>
  group(`translate(${x} ${y}) scale(${size})`, fill('M0-10l3 7h7l-6 4 2 8-6-5-6 5 2-8-6-4h7z', color));

/** An identity card: by an even number the side with its owner, by an odd one the other side. */
export function card(paint: Paint): string {
  const [ground, band, ink] = paint.pick([
    ['#e3edf7', '#bcd3ea', '#3a557a'],
    ['#e9f1ea', '#c6dccb', '#3d6350'],
    ['#f2eadf', '#e0cfb6', '#7a5c3d'],
  ] as const);
  const [skin, coat, hair] = paint.pick([
    ['#eec4a2', '#33415c', '#232836'],
    ['#f5d3ba', '#7a3b44', '#3c2b26'],
    ['#d9a67f', '#2f5a4c', '#1d2230'],
  ] as const);
  const lines = repeat(4, (row) => {
    const y = 138 + row * 28;
    // The longest value ends at 286, well short of the photo that begins at 370.
    return line(`M132 ${y}h26`, ink, 5, 'opacity=".45"') + line(`M176 ${y}h${round(paint.between(40, 110))}`, ink, 7);
  });
  // The clip is needed because the coat reaches down to 248 while the photo ends at 240.
  const owner = [
    lines,
    `<clipPath id="photo"><rect x="370" y="118" width="96" height="122" rx="6"/></clipPath>`,
    `<g clip-path="url(#photo)">${box(370, 118, 96, 122, '#fbfcfe')}${fill('M378 248c0-34 16-46 40-46s40 12 40 46z', coat)}${box(409, 186, 18, 24, skin)}${circle(418, 168, 24, skin)}${fill('M393 168c-4-42 54-42 50 0-6-12-12-18-16-20-10 4-20 4-26 0-4 6-6 12-8 20z', hair)}</g>`,
    write(digits(paint, 18), 176, 268, 13, ink),
    line('M132 274h26', ink, 5, 'opacity=".45"'),
  ].join('');
  // Takes no draws, unlike the owner's side.
  const back = [
    circle(166, 152, 28, '#c4453c') + star(166, 152, 1.5, '#f7dc7a'),
    line('M222 142h206', ink, 9) + line('M222 168h150', ink, 7, 'opacity=".6"'),
    repeat(4, (row) => line(`M132 ${204 + row * 9}c60-18 110 18 170 0s110-18 166 0`, band, 2.5)),
    line('M132 258h64', ink, 5, 'opacity=".45"') + write('2019.03.12-2039.03.12', 216, 252, 12, ink),
  ].join('');
  // The seed's parity chooses the side, but the owner's side has been built by now in either case,
  // so the tilt and the object beside the card do not depend on which side shows.
  return [
    top(paint),
    group(
      `rotate(${round(paint.between(-7, 6))} 300 200)`,
      box(104, 88, 392, 224, '#00000026', 'rx="18" transform="translate(6 8)"') +
        box(104, 88, 392, 224, ground, 'rx="18"') +
        repeat(3, (row) => line(`M112 ${232 + row * 22}c90-60 180 30 376-40`, band, 10, 'opacity=".35"')) +
        (paint.seed % 2 ? back : owner),
    ),
    paint.pick([cup(60, 60, '#6b4630'), pen('#3f6ea5'), '']),
  ].join('');
}

/** A certificate or a licence with its seal. */
export function certificate(paint: Paint): string {
  const [paper, frame, seal] = paint.pick([
    ['#fdf9ef', '#c9a24f', '#c4453c'],
    ['#f7fafc', '#5f86b5', '#c4453c'],
    ['#fbf7f0', '#a4503c', '#3f6ea5'],
  ] as const);
  const ink = '#4a5163';
  // Lies from 184,24 to 416,376. The four dots sit on the corners of the outer frame: at = 3 gives
  // column 1 and row 1, so 404,364. The seal comes last and covers what it meets.
  const sheet = [
    box(184, 24, 232, 352, '#00000026', 'transform="translate(6 8)"') + box(184, 24, 232, 352, paper),
    box(196, 36, 208, 328, 'none', `stroke="${frame}" stroke-width="5"`),
    box(204, 44, 192, 312, 'none', `stroke="${frame}" stroke-width="1.5"`),
    repeat(4, (at) => circle(196 + (at % 2) * 208, 36 + Math.floor(at / 2) * 328, 9, frame)),
    circle(300, 82, 20, frame) + star(300, 82, 1.1, paper),
    line('M246 124h108', ink, 11) + line('M266 144h68', frame, 4),
    repeat(5, (row) => {
      // Five rows from 174 to 262; their values end at 370 at most, inside the inner frame at 396.
      const y = 174 + row * 22;
      return line(`M226 ${y}h24`, ink, 4, 'opacity=".45"') + line(`M262 ${y}h${round(paint.between(50, 108))}`, ink, 5);
    }),
    write(`NO.${digits(paint, 8)}`, 226, 318, 10, ink),
    `<g fill="none" stroke="${seal}" opacity=".85">${circle(352, 302, 30, 'none', 'stroke-width="4"')}</g>` +
      star(352, 302, 1.3, seal),
  ].join('');
  // The shadow belongs to the sheet and turns with it, while table and object stay level.
  return [
    top(paint),
    group(`rotate(${round(paint.between(-5, 5))} 300 200)`, sheet),
    paint.pick([cup(90, 96, '#6b4630'), pen('#c4453c'), glasses, cup(510, 90, '#b98a4a')]),
  ].join('');
}
