import type { Turns } from './turns.ts';

/** A small thing can have a long name. */
const weight = (name: string, thing: Buffer): number => name.length + thing.length;

/** Keeps what was made, up to a number of bytes; what was not asked for the longest gives way. */
export class Shelf {
  private readonly room: number;
  private readonly inTurns: Turns;
  private readonly things = new Map<string, Buffer>();
  private readonly inWork = new Map<string, Promise<Buffer>>();
  private taken = 0;

  constructor(room: number, inTurns: Turns) {
    this.room = room;
    this.inTurns = inTurns;
  }

  /**
   * The thing of that name; made only once, however many ask at the same time. Each of them waits for a turn of his own:
   * the first one may have a hundred others before it.
   */
  async get(name: string, make: () => Promise<Buffer>): Promise<Buffer> {
    return this.known(name) ?? this.inTurns(async () => this.known(name) ?? this.made(name, make));
  }

  private known(name: string): Buffer | undefined {
    const thing = this.things.get(name);
    if (thing) {
      this.things.delete(name);
      this.things.set(name, thing);
    }
    return thing;
  }

  private async made(name: string, make: () => Promise<Buffer>): Promise<Buffer> {
    const started = this.inWork.get(name) ?? make();
    this.inWork.set(name, started);
    try {
      const thing = await started;
      if (this.inWork.delete(name)) this.put(name, thing);
      return thing;
    } finally {
      this.inWork.delete(name);
    }
  }

  private put(name: string, thing: Buffer): void {
    this.things.set(name, thing);
    this.taken += weight(name, thing);
    for (const [oldest, its] of this.things) {
      if (this.taken <= this.room) return;
      this.things.delete(oldest);
      this.taken -= weight(oldest, its);
    }
  }
}
