/*
 * Draws flags from boxes, circles and computed stars, as bodies of 60 by 40 units without an svg
 * element. Each is finished when the module loads, and later shapes lie over earlier ones, so
 * fields come before their emblems.
 */
import { box, circle, fill, repeat, round } from './svg.ts';

/** With one point up, unless it is turned. */
function star(x: number, y: number, radius: number, color: string, points = 5, turned = 0): string {
  // Tips and notches take turns, so five points need ten corners, 36 degrees apart. Subtracting a
  // quarter turn puts the first tip at the top.
  const corners = Array.from({ length: points * 2 }, (_, index) => {
    const angle = (index * Math.PI) / points + turned - Math.PI / 2;
    // 0.382 gives a five-pointed star its straight edges: radius 6 has notches at about 2.3. Stars
    // with more points get shallower notches.
    const far = index % 2 ? radius * (points > 5 ? 0.6 : 0.382) : radius;
    return `${round(x + far * Math.cos(angle))} ${round(y + far * Math.sin(angle))}`;
  });
  return fill(`M${corners.join('L')}z`, color);
}

/**
 * Each stripe is 0.1 too high, so the next one overlaps it and no seam shows between them.
 */
const stripes = (count: number, colors: [string, string]) =>
  repeat(count, (index) => box(0, (index * 40) / count, 60, 40 / count + 0.1, colors[index % 2] ?? ''));

/**
 * The moon is a full disc partly covered by a smaller one, so `sky` must be the colour behind it.
 */
const crescent = (x: number, y: number, radius: number, color: string, sky: string) =>
  circle(x, y, radius, color) + circle(x + radius * 0.35, y, radius * 0.82, sky);

/** Of the areas in common/areas.ts, 60 by 40. */
export const flags: Record<string, string> = {
  CN:
    box(0, 0, 60, 40, '#de2910') +
    star(10, 10, 6, '#ffde00') +
    [
      [20, 4, 0.4],
      [24, 8, 0.8],
      [24, 14, 0],
      [20, 18, 0.4],
    ]
      .map(([x = 0, y = 0, turned = 0]) => star(x, y, 2, '#ffde00', 5, turned))
      .join(''),
  SG:
    box(0, 0, 60, 20, '#ef3340') +
    box(0, 20, 60, 20, '#fff') +
    crescent(12, 10, 7, '#fff', '#ef3340') +
    repeat(5, (index) => {
      // Five stars on a circle, 72 degrees apart, starting at the top.
      const angle = (index * 2 * Math.PI) / 5 - Math.PI / 2;
      return star(20 + 3.6 * Math.cos(angle), 10 + 3.6 * Math.sin(angle), 1.4, '#fff');
    }),
  MY:
    stripes(14, ['#cc0001', '#fff']) +
    box(0, 0, 30, 23, '#010066') +
    crescent(11, 11.5, 7.5, '#fc0', '#010066') +
    star(20, 11.5, 6, '#fc0', 14),
  JP: box(0, 0, 60, 40, '#fff') + circle(30, 20, 12, '#bc002d'),
  US:
    stripes(13, ['#b22234', '#fff']) +
    box(0, 0, 24, 21.5, '#3c3b6e') +
    repeat(9, (row) =>
      repeat(row % 2 ? 5 : 6, (column) => star(2 + column * 4 + (row % 2 ? 2 : 0), 2.2 + row * 2.15, 0.9, '#fff')),
    ),
};
