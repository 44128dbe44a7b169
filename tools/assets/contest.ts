import { frames } from '../../server/files/drawings/frames.ts';
import { box, circle, fill, line, picture, repeat } from '../../server/files/drawings/svg.ts';

/** Small pictures beside the headings of a contest. They stand on light and on dark cards, and have no words. */

const [gold, rim, red, blue, green] = ['#f2c35b', '#d9952a', '#e5484d', '#3a70d0', '#3cab7f'];

const star = (x: number, y: number, size: number, colour: string) =>
  fill(
    `M${x} ${y - size}l${size * 0.3} ${size * 0.66} ${size * 0.7} ${size * 0.1}-${size * 0.5} ${size * 0.5} ${size * 0.12} ${size * 0.74}-${size * 0.62}-${size * 0.36}-${size * 0.62} ${size * 0.36} ${size * 0.12}-${size * 0.74}-${size * 0.5}-${size * 0.5} ${size * 0.7}-${size * 0.1}z`,
    colour,
  );

const bubble = (x: number, y: number, colour: string) =>
  fill(`M${x} ${y}h18a4 4 0 0 1 4 4v8a4 4 0 0 1-4 4h-9l-6 5v-5h-3a4 4 0 0 1-4-4v-8a4 4 0 0 1 4-4z`, colour);

const drawings: Record<string, string> = {
  trophy:
    line('M13 12H7c0 9 3 13 9 14M35 12h6c0 9-3 13-9 14', rim, 3) +
    fill('M12 7h24c0 16-3 24-12 26-9-2-12-10-12-26z', gold) +
    fill('M22 32h4v6h7l2 5H13l2-5h7z', rim) +
    star(24, 18, 6, '#fff6df'),
  gift:
    box(7, 20, 34, 22, red, 'rx="3"') +
    box(5, 14, 38, 9, '#c93a40', 'rx="2"') +
    fill('M21 14h6v28h-6z', gold) +
    line('M24 14c-4-9-13-8-12-3 1 3 7 3 12 3zM24 14c4-9 13-8 12-3-1 3-7 3-12 3z', gold, 3),
  star: star(24, 24, 18, gold) + circle(39, 10, 3, red) + circle(9, 12, 2.5, blue),
  wish:
    fill('M14 10h20c5 8 5 18 0 26H14c-5-8-5-18 0-26z', red) +
    line('M24 10v26M17 10c-3 8-3 18 0 26M31 10c3 8 3 18 0 26', '#c93a40', 1.5) +
    box(15, 6, 18, 4, gold, 'rx="2"') +
    box(15, 36, 18, 4, gold, 'rx="2"') +
    line('M24 2v4M20 40v5M24 40v6M28 40v5', rim, 2),
  leader:
    line('M12 5v38', rim, 3.5) +
    fill('M14 7c8-4 14 4 25 0v18c-11 4-17-4-25 0z', blue) +
    line('M18 20l5-5 4 3 7-7', '#ffffff', 2.5),
  chat: bubble(8, 8, blue) + bubble(20, 20, green) + repeat(3, (dot) => circle(12.5 + dot * 5, 16, 1.6, '#fff')),
  guess:
    circle(24, 21, 15, '#7d6bd6') +
    circle(19, 16, 4, '#a99bea') +
    star(27, 24, 6, gold) +
    fill('M12 36h24l4 7H8z', rim),
  talk:
    fill('M9 19l20-10v26L9 27z', gold) +
    fill('M29 7c4 0 6 6 6 15s-2 15-6 15z', rim) +
    fill('M12 28h7l3 12h-6z', red) +
    line('M39 15l5-3M40 22h6M39 29l5 3', red, 2.5),
};

/** One reward for each number of right guesses. */
const rewards = [0, 1, 2, 3].map((right): [string, string] => [
  `guess-${right}`,
  right
    ? repeat(right, (coin) => {
        const [x, y] = [24 + (coin - (right - 1) / 2) * 11, 26 - (coin % 2) * 6];
        return circle(x, y, 10, rim) + circle(x, y, 7.6, gold) + star(x, y, 4.5, '#fff6df');
      })
    : fill('M24 42C10 34 6 26 8 18c2-7 12-8 16 0 4-8 14-7 16 0 2 8-2 16-16 24z', green) +
      line('M17 24l5 5 9-9', '#ffffff', 3),
]);

export const contest = [...Object.entries(drawings), ...rewards]
  .map(([name, drawing]): [string, string] => [`images/contest/${name}.svg`, picture(48, 48, drawing)])
  .concat([['images/contest/laurel.svg', picture(120, 120, frames['laurel'] ?? '')]]);
