import { AsyncLocalStorage } from 'node:async_hooks';
import { setImmediate } from 'node:timers/promises';

/** From the largest to the smallest: a place in the network, who asks from there, and with which phone. */
type Sender = readonly string[];
const sender = new AsyncLocalStorage<Sender>();
const nobody: Sender = ['', '', ''];

/** Whatever `work` has to wait for in a line of `turnsOf`, it waits for as this sender. */
export const inNameOf = <Result>(named: Sender, work: () => Result): Result => sender.run(named, work);

/** For what many look at: it doesn't wait with all else that the first of them has asked for. */
export const forAll = <Result>(work: () => Result): Result => inNameOf(nobody, work);

/** Those who wait, in lines of their own that take turns: whoever wants much at once delays himself alone. */
class Lines {
  private readonly own: (() => void)[] = [];
  private readonly lines = new Map<string, Lines>();

  add(begin: () => void, [name, ...further]: readonly string[]): void {
    if (name === undefined) return void this.own.push(begin);
    const line = this.lines.get(name) ?? new Lines();
    this.lines.set(name, line);
    line.add(begin, further);
  }

  next(): (() => void) | undefined {
    const [first] = this.lines;
    if (!first) return this.own.shift();
    const [name, line] = first;
    const begin = line.next();
    this.lines.delete(name);
    if (line.own.length || line.lines.size) this.lines.set(name, line);
    return begin;
  }
}

/** Does work when there is a place for it. */
export type Turns = <Result>(work: () => Promise<Result>) => Promise<Result>;

/**
 * Does so many things at a time, and the others after them, one of each sender before the second one of anybody:
 *   const inTurns = turnsOf(3);
 *   await inTurns(() => resized(picture));
 */
export function turnsOf(most: number): Turns {
  const waiting = new Lines();
  let running = 0;
  return async (work) => {
    if (running < most) running++;
    else await new Promise<void>((begin) => waiting.add(begin, sender.getStore() ?? nobody));
    try {
      return await work();
    } finally {
      const next = waiting.next();
      if (next) next();
      else running--;
    }
  };
}

/**
 * For what is soon done and comes in thousands: one thing at a time, in its sender's name, and all else goes on in between.
 *   const inTurn = oneByOne();
 *   await inTurn(senderOn(socket), () => tellEverybody());
 */
export function oneByOne(): <Result>(named: Sender, work: () => Result | Promise<Result>) => Promise<Result> {
  const inTurns = turnsOf(1);
  return (named, work) => inNameOf(named, () => inTurns(() => setImmediate().then(work)));
}

/**
 * For whatever opens or draws pictures. One of the four threads is left for packing answers and looking at passwords:
 * nobody waits with these for pictures.
 */
export const picturesInTurns = turnsOf(3);

const photosTakeTurns = turnsOf(1);
/** For photos that people send: a dear one leaves two places for all pictures that are looked at. */
export const photosInTurns: Turns = (work) => photosTakeTurns(() => picturesInTurns(work));

const filmsTakeTurns = turnsOf(2);
/** For films, which draw their pictures one by one. */
export const filmsInTurns: Turns = (work) => filmsTakeTurns(() => forAll(work));
