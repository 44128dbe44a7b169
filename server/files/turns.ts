/**
 * Does so many things at a time, and the others after them:
 *   const inTurns = turnsOf(3);
 *   await inTurns(() => resized(picture));
 */
export function turnsOf(most: number): <Result>(work: () => Promise<Result>) => Promise<Result> {
  const waiting: (() => void)[] = [];
  let running = 0;
  return async (work) => {
    if (running < most) running++;
    else await new Promise<void>((begin) => waiting.push(begin));
    try {
      return await work();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else running--;
    }
  };
}

/**
 * For whatever opens or draws pictures. One of the four threads is left for packing answers and looking at passwords:
 * nobody waits with these for pictures.
 */
export const picturesInTurns = turnsOf(3);
