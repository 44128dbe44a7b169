import { pay } from '../base/coins/ledger.ts';
import { day } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { pick, random } from '../files/drawings/random.ts';
import { gifts } from '../live/gifts.ts';
import { remarks } from '../live/simulated.ts';

const answers = [
  '放在你会认错的地方。整数关口人太多。',
  '先把问题打在公屏上，讲完这段一起回答。',
  '对，顺序不能反：先退出条件，再看价格。',
  '能，道理一样，波动不一样，仓位要更小。',
  '课件下课后放在我的主页。',
];

/** What was said in the rooms before, and who gave most there in the last weeks. */
export function seedLiveTalk(db: Database, now: number, crowd: readonly number[]): void {
  const rooms = db.all<{ rid: number; uid: number }>('SELECT rid, uid FROM live_rooms');
  for (const { rid, uid: teacher } of rooms) {
    const draw = random(rid * 7);
    const count = 16 + Math.floor(draw() * 30);
    for (let said = count; said > 0; said--) {
      const sent_at = now - said * 70 - Math.floor(draw() * 60);
      const asker = pick(draw, crowd);
      db.insert('live_messages', { rid, uid: asker, msg: pick(draw, remarks), sent_at });
      if (said % 6 !== 3) continue;
      db.insert('live_messages', { rid, uid: teacher, msg: pick(draw, answers), to_uid: asker, sent_at: sent_at + 30 });
    }
    for (let given = 0; given < 14; given++) {
      const from = pick(draw, crowd);
      const gift = pick(draw, gifts.slice(0, 6));
      const coins = gift.price * pick(draw, [1, 1, 2, 6]);
      if (from === teacher || db.count('SELECT coins FROM users WHERE uid = ?', from) < coins * 200) continue;
      const at = now - Math.floor(draw() * 20 * day);
      pay(db, at, {
        from,
        to: teacher,
        coins,
        reason: 'live_gift',
        subject: rid,
        requestId: `live gift ${rid} ${given}`,
      });
    }
  }
}
