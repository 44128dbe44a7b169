/** The rows of a long list that stand in the document, from `start` to before `end`, and the height of those above. */
export interface ListWindow {
  start: number;
  end: number;
  above: number;
}

/** What of the list is on the screen, in points from the list's top. */
export interface Screen {
  top: number;
  bottom: number;
}

const builtAhead = 500;
const keptBehind = 650;
const likelyHeight = 320;

/**
 * The next step towards the rows that should stand around the screen. Rows on the screen come at once, those beyond it
 * one a frame, so that no frame is late; rows far away go.
 */
export function moveWindow(
  now: ListWindow,
  screen: Screen,
  count: number,
  heightOf: (row: number) => number,
): ListWindow {
  let { start, above } = now;
  const height = (row: number) => heightOf(row) || likelyHeight;
  if (above > screen.top) while (start > 0 && above > screen.top) above -= height(--start);
  else if (start > 0 && above > screen.top - builtAhead) above -= height(--start);
  else while (start < count - 1 && above + height(start) < screen.top - keptBehind) above += height(start++);

  let end = Math.max(now.end, start);
  let bottom = above;
  for (let row = start; row < end; row++) bottom += height(row);
  if (bottom < screen.bottom) while (end < count && bottom < screen.bottom) bottom += height(end++);
  else if (end < count && bottom < screen.bottom + builtAhead) end++;
  else while (end > start + 1 && bottom - height(end - 1) > screen.bottom + keptBehind) bottom -= height(--end);
  return { start, end: Math.min(end, count), above: start ? above : 0 };
}
