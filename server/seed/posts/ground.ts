import { hour } from '../../base/durations.ts';
import type { Database } from '../../db/database.ts';

/** Where posts are planted. */
export interface Ground {
  db: Database;
  now: number;
  /** User ids by nickname. */
  uids: ReadonlyMap<string, number>;
  /** Who likes, votes and buys, in no order; none of the demo accounts. */
  crowd: readonly number[];
  groups: ReadonlyMap<string, number>;
  /** The ids of posts that others quote, by their `key=…`. */
  keys: Map<string, number>;
}

export const uidOf = ({ uids }: Ground, nickname: string): number => {
  const uid = uids.get(nickname);
  if (uid === undefined) throw new Error(`Nobody is called "${nickname}"`);
  return uid;
};

/** As many people as are wanted from somewhere in the crowd: everybody once at most. */
export const some = ({ crowd }: Ground, from: number, count: number): number[] =>
  Array.from({ length: Math.min(count, crowd.length) }, (_, index) => crowd[(from + index) % crowd.length] as number);

/** One after the other since a moment until now, or some hours before the end. */
export const castVotes = (
  { db, now }: Pick<Ground, 'db' | 'now'>,
  kind: string,
  id: number,
  option: number,
  uids: number[],
  since: number,
  end: number,
): void =>
  void db.run(
    `INSERT INTO votes (kind, target_id, uid, option_id, voted_at)
     SELECT ?1, ?2, value, ?3, ?4 + (?5 - ?4) * (key + 1) / ?6 FROM json_each(?7)`,
    kind,
    id,
    option,
    since,
    end > now ? now : end - 7 * hour,
    uids.length + 1,
    JSON.stringify(uids),
  );
