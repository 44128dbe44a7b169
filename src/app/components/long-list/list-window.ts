/** The rows of a long list that stand in the document, from `start` to before `end`, and the height of those above. */
export interface ListWindow {
  start: number;
  end: number;
  above: number;
  /** The rows that were built last. They are hidden, and take no place of their own, until the next step. */
  coming?: Rows;
}

interface Rows {
  from: number;
  to: number;
}

/** What of the list is on the screen, in points from the list's top. */
export interface Screen {
  top: number;
  bottom: number;
}

export const nowhere: ListWindow = { start: 0, end: 0, above: 0 };

const firstRows = 2;
const builtAhead = 500;
/**
 * As much as one frame builds beyond the screen: a post, or some smaller rows. Each change of the document costs the
 * browser as much as building a small row, so rows come several at once, and others go with the same change.
 */
const builtTogether = 300;
/** Rows that are left behind while none come go together, too. */
const goTogether = 400;

type Height = (row: number) => number;

/**
 * The next step towards the rows that should stand around the screen. Rows on the screen come at once. Those beyond it
 * come a few at a time, built in one frame, laid out and painted in another, so that no frame is late; rows far away go.
 */
export function moveWindow(now: ListWindow, screen: Screen, count: number, height: Height): ListWindow {
  const near = { top: screen.top - builtAhead, bottom: screen.bottom + builtAhead };
  if (now.coming) return show(now, now.coming, near, height);
  let { start, end, above } = now;
  while (start > 0 && above > screen.top) above -= height(--start);
  let bottom = bottomOf({ start, end, above }, height);
  while (end < count && bottom < screen.bottom) bottom += height(end++);
  const isLeft = above < near.top - goTogether || bottom > near.bottom + goTogether;
  const kept = isLeft
    ? letGo({ start, end, above }, { from: end - 1, to: start + 1 }, near, height)
    : { start, end, above };
  if (kept.start !== now.start || kept.end !== now.end) return kept;

  let built = 0;
  if (end < count && bottom < near.bottom) {
    while (end < count && built < builtTogether) built += height(end++);
    return { start, end, above, coming: { from: now.end, to: end } };
  }
  if (start > 0 && above > near.top) {
    while (start > 0 && built < builtTogether) built += height(--start);
    return { start, end, above, coming: { from: start, to: now.start } };
  }
  return now;
}

function bottomOf({ start, end, above }: ListWindow, height: Height): number {
  let bottom = above;
  for (let row = start; row < end; row++) bottom += height(row);
  return bottom;
}

/** The rows that were built take their place, and as many go at the other end. */
function show({ start, end, above }: ListWindow, coming: Rows, near: Screen, height: Height): ListWindow {
  if (coming.from === start) for (let row = coming.from; row < coming.to; row++) above -= height(row);
  return letGo({ start, end, above }, coming, near, height);
}

/** Takes out rows that are far away, but none of `kept`. What goes leaves enough, or it would come again at once. */
function letGo({ start, end, above }: ListWindow, kept: Rows, near: Screen, height: Height): ListWindow {
  let bottom = bottomOf({ start, end, above }, height);
  while (start < kept.from && above + height(start) < near.top) above += height(start++);
  while (end > kept.to && bottom - height(end - 1) > near.bottom) bottom -= height(--end);
  return { start, end, above: start ? above : 0 };
}

/** The row at some place of the list, in points from its top, and how much of it lies above. */
export function rowAt(
  { start, end, above, coming }: ListWindow,
  top: number,
  height: Height,
): { row: number; hidden: number } {
  let row = coming?.from === start ? coming.to : start;
  let bottom = above + height(row);
  while (bottom <= top && row < end - 1) bottom += height(++row);
  return { row, hidden: top - bottom + height(row) };
}

/** Cards that stand side by side part when one comes or goes above: their line goes by the one that has begun a line. */
export function lineIds(lines: readonly (readonly string[])[], before: readonly string[]): string[] {
  const known = new Set(before);
  return lines.map((ids) => ids.find((id) => known.has(id)) ?? ids[0] ?? '');
}

/**
 * Other rows in the list, each by its id: those that come or go elsewhere leave the ones on the screen where they are. The
 * row that is `read` stays in the document in any case.
 */
export function keepWindow(
  now: ListWindow,
  before: readonly string[],
  rows: readonly string[],
  height: (row: number) => number,
  read?: string,
): ListWindow {
  const drawn = before.slice(now.start, now.end);
  const known = new Map(rows.map((row, place) => [row, place]));
  const isRead = read !== undefined && drawn.includes(read) && known.has(read);
  const kept = isRead ? read : drawn.find((row) => known.has(row));
  if (kept === undefined) return { start: 0, end: Math.min(firstRows, rows.length), above: 0 };
  const place = known.get(kept) ?? 0;
  // Who reads the beginning sees what a refresh brings there.
  const start = isRead ? Math.max(0, place - drawn.indexOf(kept)) : now.start && place;
  const end = Math.min(rows.length, Math.max(start + drawn.length, firstRows));
  if (start === now.start && kept === drawn[0]) return { ...now, end };
  let above = 0;
  for (let row = 0; row < start; row++) above += height(row);
  return { start, end, above };
}
