/*
 * Draws a meal on a table and a shop's shelf, both as layers on a 600 by 400 view. Every random
 * choice comes from the paint passed in, so the order of calls to it decides the picture and an
 * added call alters what follows. The meal sets a bowl of soup between two picked groups of
 * objects; the shelf fills three boards from left to right until the width runs out.
 */
import { write } from '../glyphs.ts';
import { box, circle, fill, group, line, repeat, round } from '../svg.ts';
import { type Paint } from './scene.ts';
import { bowl, cake, chopsticks, cup, top } from './tables.ts';

/**
 * Drawn around 0,0, so the caller has to move it into place with a transform. The first circle is
 * a shadow, shifted by 6,8 from under the rim.
 */
const soup = (broth: string) =>
  circle(6, 8, 96, '#000', 'opacity=".12"') +
  circle(0, 0, 94, '#fdfcfa') +
  circle(0, 0, 80, '#e4e7ec') +
  circle(0, 0, 74, broth) +
  circle(-24, -18, 17, '#fff') +
  circle(-24, -18, 8, '#f0963c') +
  line('M8 20c18-22 34 12 50-8M-42 26c16-16 30 12 46-4M2-44c14-8 26 4 40 0', '#f8ecd0', 7) +
  line('M30-20l14-10M-8 50l18 4M44 20l12 8', '#4e9c78', 6);

/** What stands on a table when work is over. */
export function meal(paint: Paint): string {
  const x = paint.between(270, 320);
  return [
    top(paint),
    group(`translate(${round(x)} 205)`, soup(paint.pick(['#d98a4a', '#c9693f', '#e0b45c']))),
    paint.pick([cup(104, 110, '#6b4630'), cup(110, 290, '#b98a4a'), group('translate(0 -10)', bowl)]),
    paint.pick([chopsticks, cake, cup(500, 110, '#8c4a3c') + cake]),
  ].join('');
}

const packets = ['#c7604a', '#3e6f9e', '#d9a24a', '#5d8a73', '#8a6fb0', '#e0d3bd'] as const;

function bottle(paint: Paint, x: number, floor: number, width: number, color: string): string {
  const high = paint.between(54, 70);
  const [middle, neck] = [x + width / 2, width * 0.18];
  // Goes up the left side, in over the shoulder, across the neck and down again. For a width of 40
  // the neck is 14.4 wide and each shoulder 9.8, together 34, which is the width less 3 on either
  // side and matches the label.
  const body = `M${round(x + 3)} ${floor}v-${round(high * 0.66)}c0-10 ${round(width / 2 - neck)}-8 ${round(width / 2 - neck - 3)}-${round(high * 0.34)}h${round(neck * 2)}c0 ${round(high * 0.26)} ${round(width / 2 - neck - 3)} ${round(high * 0.24)} ${round(width / 2 - neck - 3)} ${round(high * 0.34)}v${round(high * 0.66)}z`;
  return (
    fill(body, color) +
    box(x + 3, floor - high * 0.5, width - 6, high * 0.26, '#fbf8f1', 'opacity=".85"') +
    box(middle - neck - 1, floor - high - 6, neck * 2 + 2, 8, '#2b3347', 'rx="2"')
  );
}

/** A shop's shelf with its prices. */
export function shelf(paint: Paint): string {
  const rows = repeat(3, (row) => {
    // The boards stand at 122, 246 and 370; things grow upwards from there.
    const floor = 122 + row * 124;
    let things = '';
    for (let x = 24; x < 560;) {
      const width = paint.between(26, 46);
      const [color, hasBottle] = [paint.pick(packets), paint.chance(0.5)];
      // Up to three equal things stand side by side, 4 apart, and stop short of 580. With a width
      // of 30 they start at 24, 58 and 92.
      for (let count = 0; count < 3 && x + width < 580; count++, x += width + 4) {
        // Depends on the width alone, so boxes of one group are equally high: a width of 33 gives
        // 66.
        const high = 46 + (width % 7) * 4;
        things += hasBottle
          ? bottle(paint, x, floor, width, color)
          : box(x, floor - high, width, high, color, 'rx="4"') +
            box(x + 5, floor - high * 0.7, width - 10, high * 0.34, '#fbf8f1', 'opacity=".85" rx="2"');
      }
      // Separates the groups, and also moves x on when nothing fitted, without which the outer
      // loop would not end.
      x += 12;
    }
    const prices = repeat(5, (at) => {
      // Tags are 54 wide and shift by at most 16 in steps of 112, so they cannot overlap.
      const x = 40 + at * 112 + paint.draw() * 16;
      return (
        box(x, floor + 5, 54, 20, '#fffdf6', 'rx="3"') +
        write(paint.between(3, 39).toFixed(1), x + 46, floor + 10, 10, '#d9362f', true)
      );
    });
    return things + box(0, floor, 600, 30, '#8f99aa') + box(0, floor, 600, 4, '#c6cddb') + prices;
  });
  // The wall is painted first but its colour is drawn last, after the rows have taken their draws.
  return box(0, 0, 600, 400, paint.pick(['#eef1f6', '#f3ede2', '#e6eeea'])) + rows;
}
