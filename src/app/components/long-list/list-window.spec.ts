/*
 * Tests the window of a long list as plain arithmetic, without a document. A simulated scroll
 * carries the window from frame to frame through `moveWindow`, and tables of letters check how
 * `keepWindow` holds its place when rows change. The last test asks `rowAt` for the row at the
 * screen's edge.
 */
import { keepWindow, lineIds, type ListWindow, moveWindow, nowhere, rowAt } from './list-window';

const likelyHeight = 320;
/**
 * Uneven but repeatable heights from 120 to 519: row 0 has 120, row 1 has 157, row 11 has 127.
 */
const heights = Array.from({ length: 1000 }, (_, row) => 120 + ((row * 37) % 400));
/**
 * Running sums with a leading 0, so 0, 120, 277: one entry more than there are rows, and
 * `topOf(end)` is the bottom of the last drawn row.
 */
const tops = heights.reduce((sums, height) => [...sums, (sums.at(-1) ?? 0) + height], [0]);
const topOf = (row: number) => tops[row] ?? 0;

/** Scrolls a list as frames do: rows have their real height once they have stood in the document. */
function scrolling() {
  const seen = new Set<number>();
  let window: ListWindow = { start: 0, end: 2, above: 0 };
  return (top: number): ListWindow => {
    // Rows still hidden don't count as measured, so unless they were shown earlier `moveWindow`
    // gets 320 for them.
    const { from, to } = window.coming ?? { from: 0, to: 0 };
    for (let row = window.start; row < window.end; row++) if (row < from || row >= to) seen.add(row);
    const screen = { top, bottom: top + 660 };
    window = moveWindow(window, screen, heights.length, (row) => (seen.has(row) ? (heights[row] ?? 0) : likelyHeight));
    return window;
  };
}

it('keeps the rows on the screen in the document, and few others, wherever a finger throws the list', () => {
  const frame = scrolling();
  const check = (top: number, { start, end, above, coming }: ListWindow) => {
    // The place of rows that are still hidden belongs to those above them.
    expect(above).toBe(topOf(coming?.from === start ? coming.to : start));
    expect(above).toBeLessThanOrEqual(top);
    expect(topOf(end)).toBeGreaterThanOrEqual(top + 660);
    expect(end - start).toBeLessThan(20);
  };
  for (let top = 0; top < 100_000; top += 66) check(top, frame(top));
  for (let top = 100_000; top > 50_000; top -= 400) check(top, frame(top));
  // A tap on "back to top" passes most rows without a frame for each.
  for (const top of [30_000, 4000, 0]) check(top, frame(top));
  expect(frame(0).start).toBe(0);
});

it('builds rows beyond the screen in one frame, shows them in the next, and comes to rest', () => {
  const frame = scrolling();
  const rowsOf = ({ start, end }: ListWindow) => end - start;
  for (let top = 0; top <= 20_000; top += 50) {
    let window = frame(top);
    if (top % 5000) continue;
    // Ends by identity: `moveWindow` returns the very same object once nothing is left to do.
    for (let next = frame(top); next !== window; next = frame(top)) {
      const { from, to } = next.coming ?? { from: 0, to: 0 };
      // New rows may only arrive hidden: growing from 8 to 10 rows needs 2 in `coming`.
      expect(rowsOf(next) - (to - from)).toBeLessThanOrEqual(rowsOf(window));
      expect(to - from).toBeLessThanOrEqual(2);
      window = next;
    }
  }
});

// Letters are row ids, each 100 high. When "c" goes from "cde", "d" is the first known row, at
// place 2, so "def" is drawn with 200 above.
it.each([
  ['a list begins', nowhere, '', 'abcdef', 'ab', 0],
  ['a page follows', { start: 2, end: 5, above: 200 }, 'abcdef', 'abcdefgh', 'cde', 200],
  ['a row above goes', { start: 2, end: 5, above: 200 }, 'abcdef', 'bcdef', 'cde', 100],
  ['the first row of the document goes', { start: 2, end: 5, above: 200 }, 'abcdef', 'abdef', 'def', 200],
  ['the very first row goes', { start: 0, end: 3, above: 0 }, 'abcdef', 'bcdef', 'bcd', 0],
  ['a refresh brings new rows in front', { start: 0, end: 3, above: 0 }, 'abcdef', 'xyabcdef', 'xya', 0],
  ['a refresh brings other rows', { start: 2, end: 5, above: 200 }, 'abcdef', 'uvwxyz', 'uv', 0],
])('keeps the place when %s', (_what, now, before, after, drawn, above) => {
  const window = keepWindow(now, [...before], [...after], () => 100);
  expect([...after].slice(window.start, window.end).join('')).toBe(drawn);
  expect(window.above).toBe(above);
});

// With "xyz" in front, "c" moves to place 5. It was third in the window, so the window starts at 5
// - 2 = 3, with 300 above.
it.each([
  ['others come above it', 'xyzabcdef', 'abcde', 300],
  ['a row above it goes', 'bcdef', 'bcdef', 0],
  ['it goes itself', 'abdef', 'abdef', 0],
])('keeps the row that is read, also near the beginning, when %s', (_what, after, drawn, above) => {
  const window = keepWindow({ start: 0, end: 5, above: 0 }, [...'abcdef'], [...after], () => 100, 'c');
  expect([[...after].slice(window.start, window.end).join(''), window.above]).toEqual([drawn, above]);
});

it('keeps the line that is read also when another card above has parted those who stood side by side', () => {
  const before = ['a', 'c', 'e', 'g'];
  // Yields a, c, e, g, h. The first id of each line would give x, b, d, f, h, none of them known,
  // and the place would be lost.
  const after = lineIds([['x', 'a'], ['b', 'c'], ['d', 'e'], ['f', 'g'], ['h']], before);
  expect(keepWindow({ start: 1, end: 3, above: 100 }, before, after, () => 100, 'e')).toMatchObject({
    start: 1,
    end: 3,
  });
});

it('knows the row at the edge of the screen, also while rows above it are still hidden', () => {
  const window = { start: 2, end: 8, above: 400 };
  expect(rowAt(window, 450, () => 100)).toEqual({ row: 2, hidden: 50 });
  // Row 4 ends exactly at 700 and counts as passed, so row 5 begins there with nothing hidden.
  expect(rowAt(window, 700, () => 100)).toEqual({ row: 5, hidden: 0 });
  // Hidden rows 2 and 3 take no place yet, so the 400 above end where row 4 begins.
  expect(rowAt({ ...window, coming: { from: 2, to: 4 } }, 450, () => 100)).toEqual({ row: 4, hidden: 50 });
});
