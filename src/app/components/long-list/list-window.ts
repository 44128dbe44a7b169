/** The rows of a long list that stand in the document, from `start` to before `end`, and the height of those above. */
export interface ListWindow {
  start: number;
  end: number;
  above: number;
  /** The rows that were built last. They are hidden, and take no place of their own, until the next step. */
  coming?: { from: number; to: number };
}

/** What of the list is on the screen, in points from the list's top. */
export interface Screen {
  top: number;
  bottom: number;
}

export const nowhere: ListWindow = { start: 0, end: 0, above: 0 };

const firstRows = 2;
const builtAhead = 500;
/** Rows that are left behind go several at once: each change of the document costs the browser a painting. */
const goTogether = 400;
/** As much as one frame builds beyond the screen: a post, or some smaller rows. */
const builtTogether = 220;

/**
 * The next step towards the rows that should stand around the screen. Rows on the screen come at once. Those beyond it
 * come a few at a time, built in one frame, laid out and painted in another, so that no frame is late; rows far away go.
 */
export function moveWindow(
  now: ListWindow,
  screen: Screen,
  count: number,
  height: (row: number) => number,
): ListWindow {
  let { start, end, above } = now;
  if (now.coming) {
    const { from, to } = now.coming;
    if (from === start) for (let row = from; row < to; row++) above -= height(row);
    return { start, end, above: start ? above : 0 };
  }

  let bottom = above;
  for (let row = start; row < end; row++) bottom += height(row);
  while (start > 0 && above > screen.top) above -= height(--start);
  while (end < count && bottom < screen.bottom) bottom += height(end++);
  // What goes leaves enough, or it would come again at once.
  const [first, last] = [screen.top - builtAhead, screen.bottom + builtAhead];
  if (above < first - goTogether) while (start < end - 1 && above + height(start) < first) above += height(start++);
  if (bottom > last + goTogether) while (end > start + 1 && bottom - height(end - 1) > last) bottom -= height(--end);
  if (start !== now.start || end !== now.end) return { start, end, above: start ? above : 0 };

  let built = 0;
  if (end < count && bottom < last) {
    while (end < count && built < builtTogether) built += height(end++);
    return { start, end, above, coming: { from: now.end, to: end } };
  }
  if (start > 0 && above > first) {
    while (start > 0 && built < builtTogether) built += height(--start);
    return { start, end, above, coming: { from: start, to: now.start } };
  }
  return now;
}

/** Other rows in the list: those that come or go elsewhere leave the ones on the screen where they are. */
export function keepWindow<Row>(
  now: ListWindow,
  before: readonly Row[],
  rows: readonly Row[],
  height: (row: Row) => number,
): ListWindow {
  const drawn = before.slice(now.start, now.end);
  const kept = drawn.find((row) => rows.includes(row));
  if (!kept) return { start: 0, end: Math.min(firstRows, rows.length), above: 0 };
  // Who reads the beginning sees what a refresh brings there.
  const start = now.start && rows.indexOf(kept);
  const end = Math.min(rows.length, Math.max(start + drawn.length, firstRows));
  if (start === now.start && kept === drawn[0]) return { ...now, end };
  return { start, end, above: rows.slice(0, start).reduce((sum, row) => sum + height(row), 0) };
}
