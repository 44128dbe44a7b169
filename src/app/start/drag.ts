/** Less is a tap with an unsteady hand. */
const isDrag = 6;
/** In milliseconds; not all browsers say when they have scrolled. */
const glides = 400;

const scrolls = (overflow: string): boolean => /auto|scroll/.test(overflow);

/**
 * The row that a finger would push at this place. One with a scroll bar is moved by that, and in a list of its own the
 * mouse selects words.
 */
function rowAt(path: readonly EventTarget[]): HTMLElement | undefined {
  for (const element of path) {
    if (!(element instanceof HTMLElement)) continue;
    if (element.matches('input, textarea, [contenteditable]')) return undefined;
    const isWide = element.scrollWidth > element.clientWidth;
    const isHigh = element.scrollHeight > element.clientHeight;
    if (!isWide && !isHigh) continue;
    const { overflowX, overflowY, scrollbarWidth } = getComputedStyle(element);
    if (isWide && scrolls(overflowX)) return scrollbarWidth === 'auto' ? undefined : element;
    if (isHigh && scrolls(overflowY)) return undefined;
  }
  return undefined;
}

/** Where a row whose cards snap comes to rest: with one of them at the front. */
function restOf({ children }: HTMLElement, aim: number): number {
  const cards = [...children] as HTMLElement[];
  const places = cards.map(({ offsetLeft }) => offsetLeft - (cards[0]?.offsetLeft ?? 0));
  return places.reduce((nearest, place) => (Math.abs(place - aim) < Math.abs(nearest - aim) ? place : nearest), 0);
}

const refuse = (event: Event) => event.preventDefault();

/** Where the mouse has moved or selected something, nobody has tapped. */
function swallowClick(): void {
  const swallow = (event: Event) => {
    event.stopPropagation();
    event.preventDefault();
  };
  addEventListener('click', swallow, { capture: true, once: true });
  setTimeout(() => removeEventListener('click', swallow, { capture: true }));
}

function drag(row: HTMLElement, { clientX: start }: PointerEvent, ends: AbortController): void {
  const { signal } = ends;
  // A row that still glides doesn't snap for the moment.
  const snaps = !!row.style.scrollSnapType || getComputedStyle(row).scrollSnapType !== 'none';
  let last = start;
  let isDragged = false;
  const move = ({ clientX }: PointerEvent) => {
    isDragged ||= Math.abs(clientX - start) > isDrag;
    if (!isDragged) return;
    if (snaps) row.style.scrollSnapType = 'none';
    row.scrollBy({ left: last - clientX, behavior: 'instant' });
    last = clientX;
  };
  const end = () => {
    ends.abort();
    if (!isDragged) return;
    swallowClick();
    if (!snaps) return;
    // It goes on a little, as after a finger.
    row.scrollTo({ left: restOf(row, row.scrollLeft + (start - last) / 2), behavior: 'smooth' });
    setTimeout(() => (row.style.scrollSnapType = ''), glides);
  };
  addEventListener('pointermove', move, { signal });
  addEventListener('pointerup', end, { signal });
  // Neither words nor pictures go with the mouse.
  for (const event of ['selectstart', 'dragstart']) addEventListener(event, refuse, { signal });
}

function select({ clientX, clientY }: PointerEvent, ends: AbortController): void {
  const end = (up: PointerEvent) => {
    ends.abort();
    const isMoved = Math.hypot(up.clientX - clientX, up.clientY - clientY) > isDrag;
    if (isMoved && getSelection()?.toString()) swallowClick();
  };
  addEventListener('pointerup', end, { signal: ends.signal });
}

/** With a mouse, too, one moves the rows that fingers push sideways, and selects words without opening their card. */
export function letMouseDrag(): void {
  let ends = new AbortController();
  const grab = (down: PointerEvent) => {
    if (down.pointerType !== 'mouse' || down.button) return;
    // Not every drag has an end: a picture may have been carried out of the window.
    ends.abort();
    ends = new AbortController();
    const row = rowAt(down.composedPath());
    if (row) drag(row, down, ends);
    else select(down, ends);
  };
  addEventListener('pointerdown', grab, { passive: true });
}
