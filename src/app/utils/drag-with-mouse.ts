/** Less is a tap with an unsteady hand. */
const isDrag = 6;
/** In milliseconds; not all browsers say when they have scrolled. */
const glides = 400;

/**
 * A row that fingers push moves with a mouse, too, for `(pointerdown)`: what it is dragged by isn't tapped. In the end it
 * glides to the next multiple of `step`.
 */
export function dragWithMouse(down: PointerEvent, step: () => number, ended: () => void): void {
  const row = down.currentTarget as HTMLElement;
  const drag = new AbortController();
  const { signal } = drag;
  let isDragged = false;
  const move = ({ clientX, movementX }: PointerEvent) => {
    isDragged ||= Math.abs(clientX - down.clientX) > isDrag;
    if (!isDragged) return;
    row.style.scrollSnapType = 'none';
    row.scrollLeft -= movementX;
  };
  const end = () => {
    drag.abort();
    if (!isDragged) {
      ended();
      return;
    }
    const swallow = (event: Event) => event.stopPropagation();
    row.addEventListener('click', swallow, { capture: true, once: true });
    setTimeout(() => row.removeEventListener('click', swallow, { capture: true }));
    row.scrollTo({ left: Math.round(row.scrollLeft / step()) * step(), behavior: 'smooth' });
    setTimeout(() => {
      row.style.scrollSnapType = '';
      ended();
    }, glides);
  };
  addEventListener('pointermove', move, { signal });
  addEventListener('pointerup', end, { signal });
}
