/*
 * Plants a running contest with scores and recent orders, and a later league without either. All
 * times are in seconds, counted from `now`.
 */
import type { Database } from '../db/database.ts';
import { sceneAddress } from '../files/addresses.ts';
import { random } from '../files/drawings/random.ts';
import { contestOrder } from '../sockets/contest-orders.ts';

const day = 86_400;

/** The contest's result file on the file host has the same code. */
const contestCode = 'trade_final_1';

/** The final that runs now, and the league that comes after it. */
export function seedContest(db: Database, now: number, traders: readonly { uid: number }[]): void {
  const contest_id = db.insert('contests', {
    code: contestCode,
    title: '第一届年度总决赛',
    image: sceneAddress('board', 140, 'wide'),
    topic: '第一届年度总决赛',
    begin_at: now - 9 * day,
    end_at: now + 12 * day,
  });
  db.insert('contests', {
    code: 'spring_league',
    title: '春季联赛 · 报名中',
    image: sceneAddress('field', 141, 'wide'),
    begin_at: now + 40 * day,
    end_at: now + 68 * day,
  });
  // Scores and orders share one draw, so another order of calls changes the numbers. The first
  // trader scores from 46 to 49, the eleventh from 1.18 to 4.18.
  const draw = random(88);
  traders.forEach(({ uid }, index) => {
    const score = Math.round((58 / (1 + index * 0.34) - 12 + draw() * 3) * 100) / 100;
    db.insert('contest_traders', { contest_id, uid, score });
  });
  // Counts down so that higher ids are mostly newer: order 40 is 4,560 to 7,600 seconds old, order
  // 1 at most 190.
  for (let index = 40; index > 0; index--) {
    const uid = traders[Math.floor(draw() * traders.length)]?.uid ?? 0;
    db.insert('contest_orders', {
      contest_id,
      uid,
      ...contestOrder(draw),
      added_at: now - Math.round(index * 190 * (0.6 + draw() * 0.4)),
    });
  }
}
