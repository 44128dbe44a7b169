/** Keeps what was made, up to a number of bytes; what was not asked for the longest gives way. */
export class Shelf {
  private readonly room: number;
  private readonly things = new Map<string, Buffer>();
  private readonly inWork = new Map<string, Promise<Buffer>>();
  private taken = 0;

  constructor(room: number) {
    this.room = room;
  }

  /** The thing of that name; made only once, however many ask at the same time. */
  async get(name: string, make: () => Promise<Buffer>): Promise<Buffer> {
    const known = this.things.get(name);
    if (known) {
      this.things.delete(name);
      this.things.set(name, known);
      return known;
    }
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
    this.taken += thing.length;
    for (const [oldest, { length }] of this.things) {
      if (this.taken <= this.room) return;
      this.things.delete(oldest);
      this.taken -= length;
    }
  }
}
