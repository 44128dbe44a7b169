import { signal } from '@angular/core';

/** Points a millisecond: at this speed a post crosses the screen in a quarter of a second. */
const fast = 2.5;
const calmsDown = 100;

const thrown = signal(false);
/** A list flies past faster than anybody sees its pictures. They wait, and most are never asked for. */
export const isThrown = thrown.asReadonly();

/** Watches a list that scrolls: tell it in every frame where the list stands, until it says that the flight is over. */
export class Flight {
  private top = 0;
  private at = 0;
  private fastAt = -calmsDown;

  isGoingOn(top: number): boolean {
    const now = performance.now();
    const speed = Math.abs(top - this.top) / (now - this.at);
    if (speed > fast && this.at) this.fastAt = now;
    this.top = top;
    this.at = now;
    thrown.set(now - this.fastAt < calmsDown);
    return thrown();
  }

  end(): void {
    thrown.set(false);
  }
}
