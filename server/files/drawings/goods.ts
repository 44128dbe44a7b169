/*
 * Draws the pictures for the shop: cards that share one ticket design and differ in sign and
 * colours, and a mug and a book that are written out whole. All are bodies on a field of 240
 * units, finished at load and kept in one table. Its keys are the names that addresses use, so a
 * new entry among the signs becomes a picture without further code.
 */
import { box, fill, gradient, group, line } from './svg.ts';

/** What a card of the shop does, as a sign with its colours. */
const signs = {
  expansion: [
    '#e9b44a',
    '#8a5a06',
    '<circle cx="9" cy="8.500" r="3.500"/><path d="M2.800 19.500c.6-3.400 3.100-5.300 6.200-5.300s5.600 1.900 6.200 5.300M15.500 5.300a3.500 3.500 0 0 1 0 6.400M17.500 14.700c2 .7 3.300 2.400 3.700 4.800"/>',
  ],
  name: [
    '#6cc3b6',
    '#2f7f7a',
    '<path d="m5 19 .9-3.900L16.200 4.800a1.700 1.700 0 0 1 2.400 0l.6.6a1.700 1.700 0 0 1 0 2.400L8.900 18.100z"/><path d="m14.500 6.500 3 3"/>',
  ],
  photo: [
    '#a99bf0',
    '#5b4bb0',
    '<path d="M5.500 8h2.300L9.300 5.500h5.400L16.200 8h2.300a1.500 1.500 0 0 1 1.500 1.500V17a1.500 1.500 0 0 1-1.500 1.500h-13A1.500 1.500 0 0 1 4 17V9.500A1.500 1.500 0 0 1 5.500 8z"/><circle cx="12" cy="13" r="3"/>',
  ],
  sign: [
    '#6aa0ff',
    '#2d62c4',
    '<rect x="4" y="5.500" width="16" height="14.500" rx="2.500"/><path d="M4 10h16M8.500 3.500v3.500M15.500 3.500v3.500"/>',
  ],
  boost: [
    '#ec8d7b',
    '#9a3f36',
    '<path d="M12 3.500c3 2 4.500 5 4.500 8.500l-1.500 4H9l-1.500-4c0-3.500 1.500-6.500 4.500-8.500zM7.700 12 5 15v3l3.300-1.800M16.300 12l2.700 3v3l-3.300-1.800M12 18v2.500"/><circle cx="12" cy="9.500" r="1.500"/>',
  ],
} as const;

/**
 * The arcs of radius 16 halfway down each side bend inwards, between y 104 and 136, and make the
 * notches of a torn-off ticket.
 */
const ticket =
  'M36 60h168a12 12 0 0 1 12 12v32a16 16 0 0 0 0 32v32a12 12 0 0 1-12 12H36a12 12 0 0 1-12-12v-32a16 16 0 0 0 0-32V72a12 12 0 0 1 12-12z';

/**
 * The sign is drawn on a field of 24 and tripled, so it fills 72 units from 56 84 and its middle
 * lies at y 120, level with the notches. The dotted line at x 156 parts it from the three short
 * strokes that stand for text.
 */
function card([light, deep, sign]: readonly [light: string, deep: string, sign: string]): string {
  // Signs carry no colours or widths of their own and inherit these. Scaled by three, the stroke
  // of 1.7 becomes 5.1.
  const style =
    'fill="none" stroke="#fff" color="#fff" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"';
  // White lies beneath because the light colour is let through at only .3; together they make a
  // pale, opaque ground.
  return (
    box(0, 0, 240, 240, '#fff') +
    box(0, 0, 240, 240, light, 'opacity=".3"') +
    gradient('ticket', [light, deep], 'x2="1" y2="1"') +
    fill(ticket, 'url(#ticket)') +
    line('M156 70v100', '#fff', 3, 'stroke-dasharray="3 9" opacity=".7"') +
    group('translate(56 84) scale(3)', `<g ${style}>${sign}</g>`) +
    line('M176 104h20M176 120h20M176 136h12', '#fff', 5, 'opacity=".8"')
  );
}

/**
 * Back to front: the handle comes before the body, which covers its ends.
 */
const mug =
  '<rect width="240" height="240" fill="#c9d6ea"/><ellipse cx="112" cy="190" rx="78" ry="12" fill="#aabbd5"/><path d="M160 96h14a26 26 0 0 1 0 52h-14" fill="none" stroke="#eef2f8" stroke-width="14"/><path d="M56 66h112v92c0 18-12 30-30 30H86c-18 0-30-12-30-30z" fill="#fdfefe"/><path d="M56 66h112v14H56z" fill="#e9eef6"/><path d="M78 146l20-24 16 12 32-38" fill="none" stroke="#cf4a42" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>';
/**
 * The same mug mirrored around x 120, so its body runs from 72 to 184 instead of 56 to 168 and the
 * handle is on the left. Lines of text replace the chart.
 */
const mugBehind =
  '<rect width="240" height="240" fill="#dfe7d8"/><ellipse cx="128" cy="190" rx="78" ry="12" fill="#c3cfb9"/><path d="M80 96H66a26 26 0 0 0 0 52h14" fill="none" stroke="#eef2f8" stroke-width="14"/><path d="M72 66h112v92c0 18-12 30-30 30h-52c-18 0-30-12-30-30z" fill="#fdfefe"/><path d="M72 66h112v14H72z" fill="#e9eef6"/><path d="M102 120h52M102 138h34" stroke="#24446f" stroke-width="7" stroke-linecap="round"/>';
/**
 * Only the book is tilted, by 7 degrees around the middle; the ground stays outside the group so
 * that no corner is left bare.
 */
const book =
  '<rect width="240" height="240" fill="#ece4d6"/><g transform="rotate(-7 120 120)"><path d="M66 44h112a10 10 0 0 1 10 10v136a10 10 0 0 1-10 10H66z" fill="#24446f"/><path d="M54 44h18v156H54a8 8 0 0 1-8-8V52a8 8 0 0 1 8-8z" fill="#1a3356"/><path d="M96 84h62M96 102h40" stroke="#cfdcf0" stroke-width="6" stroke-linecap="round"/><path d="M96 168l16-20 14 10 28-34" fill="none" stroke="#f2c35b" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/><path d="M168 44v156" stroke="#cf4a42" stroke-width="5"/></g>';
/**
 * Two pages of 92 units, with a fold of 8 between them.
 */
const bookInside =
  '<rect width="240" height="240" fill="#dbe4ee"/><path d="M24 64h92v124H24zM124 64h92v124h-92z" fill="#fdfcf8"/><path d="M116 64h8v124h-8z" fill="#c9c2b2"/><path d="M38 88h62M38 106h62M38 124h62M38 142h40M138 88h62M138 106h62" stroke="#c5cedb" stroke-width="4" stroke-linecap="round"/><path d="M140 168l16-20 14 10 28-32" fill="none" stroke="#cf4a42" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>';

/** Goods of the points shop, on a field of 240. */
export const goods: Record<string, string> = {
  ...Object.fromEntries(Object.entries(signs).map(([name, sign]) => [name, card(sign)])),
  mug,
  'mug-behind': mugBehind,
  book,
  'book-inside': bookInside,
};
