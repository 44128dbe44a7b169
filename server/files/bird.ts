import { circle, fill, line } from './drawings/svg.ts';

/** The bird that sits on empty charts, for stickers and notices. */

export const grey = '#8f99aa';
export const coin = (x: number, y: number): string =>
  circle(x, y, 9, '#e9ab2e') +
  circle(x, y, 6.5, '#f6cc66') +
  line(`M${x - 2.6} ${y - 2}l2.600 5 2.600-5`, '#8a5a06', 2);

const openEye = circle(28, 12, 2.2, '#fff');
export const shutEye = line('M25 12c1.500 2 4 2 5.500 0', '#fff', 1.8);

interface Pose {
  eye?: string;
  /** Drawn over it, in its own measure. */
  worn?: string;
  /** Degrees. */
  turn?: number;
}

export const bird = (x: number, y: number, { eye = openEye, worn = '', turn = 0 }: Pose = {}): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn} 20 18) scale(1.650)">` +
  fill('M2 22C2 9 11 1 22 1c9 0 14 5 15 12l9 3-9 3c-1 9-8 15-17 15-7 0-12-3-15-7L-8 30z', '#5b8def') +
  fill('M8 22c5-6 13-6 18 0-4 6-13 7-18 0z', '#3f6fd0') +
  `${eye}${line('M16 34.500v6M23 34.500v6', grey, 2.5)}${worn}</g>`;
