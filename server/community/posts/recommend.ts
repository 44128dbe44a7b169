import type { Call } from '../../base/call.ts';
import { day } from '../../base/durations.ts';
import { perWorld } from '../../base/per-world.ts';
import { Recent } from '../../base/recent.ts';
import type { Value } from '../../db/database.ts';
import { random } from '../../files/drawings/random.ts';

interface Candidate {
  id: number;
  uid: number;
  top: number;
  interest: number;
  published_at: number;
}

/** Each reader's shuffle, until he asks for another. */
const shuffles = perWorld(() => new Recent<number>(10_000));
const readerOf = (call: Call) => `${call.viewer ?? ''} ${call.installId}`;
const shuffleOf = (call: Call) => shuffles(call.world).get(readerOf(call)) ?? 0;

export const shuffleAnew = (call: Call): void => void shuffles(call.world).set(readerOf(call), shuffleOf(call) + 1);

/** What the house puts first, then what is new and much discussed, with some chance in it. */
export function recommended(call: Call, from: string, values: Value[]): number[] {
  const candidates = call.db.all<Candidate>(
    `SELECT p.id, p.uid, p.top, p.published_at, p.likes * 2 + p.replies * 3 + 10 AS interest ${from} ORDER BY p.id`,
    ...values,
  );
  const chance = random(shuffleOf(call) * 7919 + (call.viewer ?? 0));
  const weigh = ({ top, interest, published_at }: Candidate) => {
    const age = (call.now - published_at) / day;
    return top * 1e6 + (Math.log(interest) / (1 + age / 6)) * (0.35 + chance());
  };
  const weighed = candidates.map((post) => ({ ...post, weight: weigh(post) })).sort((a, b) => b.weight - a.weight);
  return spread(weighed).map(({ id }) => id);
}

/** No author twice among neighbours, as long as there are others to take. */
function spread<Post extends { uid: number; top: number }>(posts: Post[]): Post[] {
  const waiting = [...posts];
  const row: Post[] = [];
  while (waiting.length) {
    const lately = row.slice(-4).map(({ uid }) => uid);
    const next = waiting.slice(0, 30).findIndex(({ uid, top }) => top > 0 || !lately.includes(uid));
    row.push(...waiting.splice(Math.max(0, next), 1));
  }
  return row;
}
