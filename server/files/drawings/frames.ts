/*
 * Draws the decorations around an avatar, on a field of 120 with its centre at 60 60. Most are a
 * ring with ornaments set along it: angles are turned into points on the circle, and shapes are
 * placed or rotated there. The strings are built once at load and have no svg element of their
 * own.
 */
import { circle, ellipse, fill, gradient, line, repeat, round } from './svg.ts';

/**
 * Angles start at the right and run clockwise, as y grows downwards: 90 is the bottom, 180 the
 * left.
 */
const around = (degrees: number, distance: number) => {
  const angle = (degrees * Math.PI) / 180;
  return { x: round(60 + distance * Math.cos(angle)), y: round(60 + distance * Math.sin(angle)) };
};
/**
 * The stroke lies half inside the radius: 53 with a width of 5 begins at 50.5, just clear of the
 * head's 50. A wider ring needs a larger radius.
 */
const ring = (color: string, width: number, radius = 53) =>
  `<circle cx="60" cy="60" r="${radius}" fill="none" stroke="${color}" stroke-width="${width}"/>`;

/** Leaves up both sides, from the bottom. */
const leaves = (count: number, color: string, across: number, high: number) =>
  repeat(count, (index) =>
    [
      [118 + index * 14, 64],
      [62 - index * 14, -64],
    ]
      .map(([at = 0, lean = 0]) => {
        // The two rows start at 118 and 62 degrees, 28 to either side of the bottom, and climb by
        // 14 a leaf. The opposite leans mirror them, as an ellipse looks the same after half a
        // turn.
        const { x, y } = around(at, 54);
        return ellipse(x, y, across, high, color, `transform="rotate(${round(at + lean)} ${x} ${y})"`);
      })
      .join(''),
  );

/** Around an avatar: the head fills the middle 100 of 120 units. */
export const frames: Record<string, string> = {
  laurel:
    ring('#e0ab45', 4, 52.5) +
    leaves(7, '#c98a1b', 6.8, 3) +
    fill('M60 104l3.600 5.400 6.400 1.800-4 5.200.2 3.600H53.800l.2-3.600-4-5.200 6.400-1.800z', '#f3c766'),
  ring:
    gradient('frame-ring', ['#6aa0ff', '#1b61e6', '#9ec0ff'], 'x2="1" y2="1"') +
    ring('url(#frame-ring)', 5) +
    fill('M48 112l12-9 12 9-12 7z', '#1b61e6', 'stroke="#fff" stroke-width="2"'),
  house:
    gradient('frame-house', ['#16337a', '#1b61e6'], 'x2="1" y2="1"') +
    ring('url(#frame-house)', 5) +
    fill('M46 106h28v6l-14 8-14-8z', '#16337a', 'stroke="#fff" stroke-width="2"') +
    line('M54 110l6 4 6-4', '#fff', 2),
  wave:
    ring('#2f8fa6', 4) +
    line('M14 84c6-6 12-6 18 0s12 6 18 0M70 84c6 6 12 6 18 0s12-6 18 0', '#7fcadb', 4) +
    line('M24 98c6-5 11-5 16 0s10 5 15 0 10-5 15 0 11 5 16 0 8-3 10-2', '#2f8fa6', 4),
  wheat: ring('#b98f34', 3, 52.5) + leaves(6, '#e0b95a', 7.4, 3.4) + fill('M52 108h16l-3 9H55z', '#a4503c'),
  candles:
    ring('#8f99aa', 3) +
    repeat(12, (index) => {
      // The rotation is the candle's angle plus 90, so its wick points away from the centre.
      const { x, y } = around(index * 30 + 15, 54);
      const color = index % 3 === 1 ? '#179a66' : '#e0443f';
      return `<g transform="rotate(${index * 30 + 105} ${x} ${y})">${line(`M${x} ${y - 6}v12`, color, 1.6)}<rect x="${x - 2.5}" y="${y - 3.5}" width="5" height="7" fill="${color}"/></g>`;
    }),
  stars:
    ring('#5a4b96', 4) +
    repeat(7, (index) => {
      // Runs from 150 to 30 degrees, with the fourth star at the very bottom.
      const { x, y } = around(150 - index * 20, 53);
      // 7 in the middle, down to 3.7 at both ends. It must stay above 0, because the path below
      // writes its own minus signs before these values.
      const size = 7 - Math.abs(index - 3) * 1.1;
      return fill(
        `M${x} ${round(y - size)}l${round(size * 0.3)} ${round(size * 0.7)} ${round(size * 0.7)} ${round(size * 0.3)}-${round(size * 0.7)} ${round(size * 0.3)}-${round(size * 0.3)} ${round(size * 0.7)}-${round(size * 0.3)}-${round(size * 0.7)}-${round(size * 0.7)}-${round(size * 0.3)} ${round(size * 0.7)}-${round(size * 0.3)}z`,
        '#f3c766',
      );
    }),
  spring:
    ring('#d98a98', 3.5) +
    [200, 225, 250, 40, 62]
      .map((at, index) => {
        const { x, y } = around(at, 53);
        // Sizes go with the angles above by their place in the list.
        const size = [6, 7.5, 5, 7, 5.5][index] ?? 6;
        return (
          repeat(5, (petal) => {
            // Five petals, 72 degrees apart; the yellow middle is drawn after them and covers
            // where they meet.
            const turn = (petal * 72 * Math.PI) / 180;
            return circle(x + Math.cos(turn) * size * 0.6, y + Math.sin(turn) * size * 0.6, size * 0.5, '#f2b8c2');
          }) + circle(x, y, size * 0.34, '#f3c766')
        );
      })
      .join(''),
};
