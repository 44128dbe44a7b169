import { day, hour } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { random } from '../files/drawings/random.ts';

/** Gold coins that people buy at a time. */
const offered = [10_000, 5000, 2000, 1000, 500, 100];

interface Change {
  uid: number;
  /** Hundredths of a coin. */
  change: number;
  at: number;
}

/** Each seed gives people the coins that they pay with. In truth they buy round sums, and when they run short. */
export function roundTopUps(db: Database, now: number): void {
  const given = db.all<{ uid: number; coins: number }>(
    `SELECT to_uid AS uid, SUM(amount) / 100 AS coins FROM coin_moves WHERE reason = 'recharge' GROUP BY to_uid`,
  );
  db.run(`DELETE FROM coin_moves WHERE reason = 'recharge'`);
  const changes = Map.groupBy(
    db.all<Change>(
      `SELECT uid, IIF(to_uid = uid, amount, -amount) AS change, moved_at AS at
       FROM users JOIN coin_moves ON uid IN (from_uid, to_uid) ORDER BY moved_at, id`,
    ),
    ({ uid }) => uid,
  );
  for (const { uid, coins } of given) {
    topUps(random(uid), now, roundSums(coins), changes.get(uid) ?? []).forEach(([sum, moved_at], index) => {
      const move = { to_uid: uid, amount: sum * 100, reason: 'recharge', request_id: `top-up ${index} of ${uid}` };
      db.insert('coin_moves', { ...move, moved_at });
    });
  }
  db.run(`UPDATE users SET coins = (SELECT COALESCE(SUM(IIF(to_uid = uid, amount, -amount)), 0)
    FROM coin_moves WHERE uid IN (from_uid, to_uid))`);
}

/** 3,680 as 2,000, 1,000, 500, 100 and 80. */
function roundSums(coins: number): number[] {
  const sums = offered.flatMap((sum, place) => {
    const left = place ? coins % (offered[place - 1] as number) : coins;
    return Array.from({ length: Math.floor(left / sum) }, () => sum);
  });
  const rest = coins % 100;
  return rest ? [...sums, rest] : sums;
}

/** When somebody buys which sum: the smallest that suffices, some hours before he needs it, and the others now and then. */
function topUps(draw: () => number, now: number, sums: number[], changes: readonly Change[]): [number, number][] {
  const made: [sum: number, at: number][] = [];
  let balance = 0;
  for (const { change, at } of changes) {
    balance += change;
    while (balance < 0) {
      const missing = -balance / 100;
      const place = Math.max(
        0,
        sums.findLastIndex((sum) => sum >= missing),
      );
      const [sum = Math.ceil(missing / 100) * 100] = sums.splice(place, 1);
      made.push([sum, at - Math.ceil((0.1 + draw() * 9) * hour)]);
      balance += sum * 100;
    }
  }
  return [...made, ...sums.map((sum): [number, number] => [sum, now - Math.ceil((9 + draw() * 260) * day)])];
}
