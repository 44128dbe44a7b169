/**
 * Pages stay alive under others, and only the one in front may navigate. A page beneath that must go notes how, and goes
 * when it is entered again.
 */
export class Leaving {
  private isInFront = false;
  private way?: () => void;

  enter(): void {
    this.isInFront = true;
    this.way?.();
  }

  rest(): void {
    this.isInFront = false;
  }

  leave(way: () => void): void {
    this.way = way;
    if (this.isInFront) way();
  }
}
