import { hash } from 'node:crypto';

/** For a table that keeps how somebody calls himself: of a long name a print. */
export const shortName = (name: string): string => (name.length > 64 ? hash('sha1', name) : name);

/**
 * Keeps so many things by their names, and forgets first what nobody has asked for the longest:
 *   const shuffles = new Recent<number>(10_000);
 * A name may be whatever a phone says of itself: only a print of it stays, since a part of a text would hold the whole one.
 */
export class Recent<Thing> {
  private readonly things = new Map<string, Thing>();
  private readonly most: number;

  constructor(most: number) {
    this.most = most;
  }

  get(name: string): Thing | undefined {
    const print = hash('sha1', name);
    const thing = this.things.get(print);
    if (thing !== undefined) this.put(print, thing);
    return thing;
  }

  set(name: string, thing: Thing): void {
    this.put(hash('sha1', name), thing);
  }

  private put(print: string, thing: Thing): void {
    this.things.delete(print);
    this.things.set(print, thing);
    if (this.things.size > this.most) this.things.delete(this.things.keys().next().value as string);
  }
}
