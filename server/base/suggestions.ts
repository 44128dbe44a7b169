import type { Call } from './call.ts';
import { perWorld } from './per-world.ts';
import { Recent } from './recent.ts';

/** What was suggested last, by reader and kind. */
const places = perWorld(() => new Recent<number[]>(10_000));

/** Some of all that could be suggested, the best first; `isAnother` goes on to those that the reader hasn't just seen. */
export function suggestions(
  call: Call,
  kind: string,
  all: readonly number[],
  count: number,
  isAnother: boolean,
): number[] {
  const key = `${kind} ${call.viewer ?? ''} ${call.installId}`;
  const seen = (isAnother && places(call.world).get(key)) || [];
  const fresh = all.filter((id) => !seen.includes(id));
  const chosen = fresh.slice(0, count);
  // At the end of the row it begins again, and nothing stands in one set twice.
  const isOver = chosen.length < count;
  if (isOver) chosen.push(...all.filter((id) => !chosen.includes(id)).slice(0, count - chosen.length));
  places(call.world).set(key, isOver ? chosen : [...seen, ...chosen]);
  return chosen;
}
