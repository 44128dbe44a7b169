import { signal } from '@angular/core';

/** Less is a tap with an unsteady hand. */
const isDrag = 6;

/**
 * Where the player floats in the phone-wide frame: at one of its sides, as high as a finger or a mouse has left it. What it
 * was dragged by isn't tapped.
 */
export class PlayerPlace {
  /** Where lists have pictures; their buttons stand on the other side. */
  readonly side = signal<'left' | 'right'>('left');
  /** From the top of the frame; undefined until it's first moved. */
  readonly top = signal<number | undefined>(undefined);
  /** From the left, while it is dragged. */
  readonly left = signal<number | undefined>(undefined);
  private frame = 0;

  drag(down: PointerEvent, player: HTMLElement, isOpen: boolean, dropped: () => void): void {
    const frame = player.offsetParent?.getBoundingClientRect();
    if (!frame || down.button) return;
    const held = player.getBoundingClientRect();
    const hold = { x: down.clientX - held.left, y: down.clientY - held.top };
    const ends = new AbortController();
    const { signal } = ends;
    let isMoved = false;
    const between = (value: number, most: number) => Math.ceil(Math.min(Math.max(0, value), most));
    const move = ({ clientX, clientY }: PointerEvent) => {
      isMoved ||= Math.hypot(clientX - down.clientX, clientY - down.clientY) > isDrag;
      if (!isMoved) return;
      cancelAnimationFrame(this.frame);
      this.frame = requestAnimationFrame(() => {
        // Open it is as wide as the frame.
        if (!isOpen) this.left.set(between(clientX - hold.x - frame.left, frame.width - held.width));
        this.top.set(between(clientY - hold.y - frame.top, frame.height - held.height));
      });
    };
    const end = ({ clientX }: PointerEvent) => {
      ends.abort();
      // A move that still waits would undo the snap.
      cancelAnimationFrame(this.frame);
      if (!isMoved) return;
      const swallow = (event: Event) => event.stopPropagation();
      player.addEventListener('click', swallow, { capture: true, once: true });
      setTimeout(() => player.removeEventListener('click', swallow, { capture: true }));
      if (!isOpen) this.snap(player, clientX - frame.left > frame.width / 2 ? 'right' : 'left');
      dropped();
    };
    addEventListener('pointermove', move, { signal });
    addEventListener('pointerup', end, { signal });
    addEventListener('pointercancel', end, { signal });
  }

  /** It glides to its side from where it was dropped. */
  private snap(player: HTMLElement, side: 'left' | 'right'): void {
    const before = player.getBoundingClientRect().left;
    this.side.set(side);
    this.left.set(undefined);
    requestAnimationFrame(() => {
      const way = before - player.getBoundingClientRect().left;
      const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
      if (!isCalm)
        player.animate([{ translate: `${way}px` }, { translate: '0' }], { duration: 200, easing: 'ease-out' });
    });
  }
}
