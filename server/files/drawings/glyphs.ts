/*
 * Writes short texts as one stroked SVG path, so no font is needed. Each sign's strokes are moved
 * right to its place in the line, and a single group then scales and positions them all.
 */
import { line, round } from './svg.ts';

/** Figures and capitals as strokes on a field 4 wide and 6 high: a machine without fonts writes them too. */
const glyphs: Record<string, string> = {
  0: 'M1 0h2l1 1v4l-1 1h-2l-1-1v-4z',
  1: 'M1 1.200l1.500-1.200v6',
  2: 'M0 1l1-1h2l1 1v1.300l-4 3.700h4',
  3: 'M0 0h4l-2.200 2.500h1.200l1 1v1.500l-1 1h-2l-1-1',
  4: 'M3 6v-6l-3 4.200h4',
  5: 'M4 0h-3.500l-.5 2.600h3l1 1v1.400l-1 1h-2l-1-1',
  6: 'M3.500 0h-1.800l-1.700 2v3l1 1h2l1-1v-1.500l-1-1h-3',
  7: 'M0 0h4l-2.500 6',
  8: 'M1 2.900l-1-.9v-1l1-1h2l1 1v1l-1 .9zl-1 1v1.100l1 1h2l1-1v-1.100l-1-1',
  9: 'M4 2.500h-3l-1-1v-.5l1-1h2l1 1v3l-1.700 2h-1.800',
  '.': 'M0 6h.1',
  ',': 'M.5 5.600l-.5 1.300',
  ':': 'M.5 1.800h.1M.5 4.600h.1',
  '+': 'M0 3h4M2 1v4',
  '-': 'M0 3h3.500',
  '%': 'M.2 6l3.600-6M0 .8h1M3 5.200h1',
  '/': 'M0 6l3-6',
  A: 'M0 6l2-6 2 6M.7 4.100h2.600',
  B: 'M0 0v6h3l1-1v-1.200l-.8-.8h-3.200h2.700l.8-.8v-1.300l-.8-.9z',
  C: 'M4 1l-1-1h-2l-1 1v4l1 1h2l1-1',
  D: 'M0 0v6h2.500l1.500-1.500v-3l-1.500-1.500z',
  E: 'M4 0h-4v6h4M0 3h3',
  G: 'M4 1l-1-1h-2l-1 1v4l1 1h2l1-1v-2h-1.800',
  H: 'M0 0v6M4 0v6M0 3h4',
  I: 'M0 0v6',
  J: 'M3.500 0v5l-1 1h-1.500l-1-1',
  L: 'M0 0v6h3.600',
  M: 'M0 6v-6l2 3 2-3v6',
  N: 'M0 6v-6l4 6v-6',
  O: 'M1 0h2l1 1v4l-1 1h-2l-1-1v-4z',
  P: 'M0 6v-6h3l1 1v1.500l-1 1h-3',
  R: 'M0 6v-6h3l1 1v1.400l-1 1h-3M2.200 3.400l1.800 2.600',
  S: 'M4 1l-1-1h-2l-1 1v1l1 1h2l1 1v1l-1 1h-2l-1-1',
  T: 'M0 0h4M2 0v6',
  U: 'M0 0v5l1 1h2l1-1v-5',
  X: 'M0 0l4 6M4 0l-4 6',
  Y: 'M0 0l2 3 2-3M2 3v3',
};
/**
 * How far the next sign moves on, gap included: a usual sign is 4 wide plus 1.6.
 */
const narrow: Record<string, number> = { '.': 1.6, ',': 2, ':': 2.2, I: 2, ' ': 3, '/': 4.4 };
const widthOf = (sign: string) => narrow[sign] ?? 5.6;

/** Writes figures and capitals; `size` is their height. With `end` the text ends at x. */
export function write(text: string, x: number, y: number, size: number, color: string, end = false): string {
  const scale = size / 6;
  // Starts at -1.6 because no gap follows the last sign: "12" is 5.6 + 5.6 - 1.6 = 9.6 wide.
  const width = [...text].reduce((sum, sign) => sum + widthOf(sign), -1.6);
  let at = end ? -width : 0;
  let path = '';
  for (const sign of text) {
    // Only the x after each M is moved, so everything else in a glyph must be relative, in small
    // letters. As second sign, "M1 0" becomes "M6.6 0". A sign without a glyph draws nothing but
    // still takes its width.
    path += (glyphs[sign] ?? '')
      .replace(/M(-?[\d.]+) (-?[\d.]+)/g, (_, left, top) => `M${round(Number(left) + at)} ${top}`)
      .replace(/M(-?[\d.]+)l/g, 'M$1l');
    at += widthOf(sign);
  }
  // y is the top of the text, not its baseline. The stroke of 0.9 is in glyph units and grows with
  // the size.
  return `<g transform="translate(${round(x)} ${round(y)}) scale(${round(scale * 100) / 100})">${line(path, color, 0.9)}</g>`;
}
