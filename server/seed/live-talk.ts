/*
 * Gives each live room a recent conversation and some gifts to its teacher. It reads the rooms
 * from the database, so they must be there before, as must the crowd's coins. One generator for
 * each room, seeded by its rid, decides the length of the talk, the speakers and the gifts.
 */
import { pay } from '../base/coins/ledger.ts';
import { day } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { pick, random } from '../files/drawings/random.ts';
import { gifts } from '../live/gifts.ts';
import { nextAnswer, nextRemark } from '../live/talk/talk.ts';

/** Seconds until the teacher has answered. */
const thought = 30;

/** What was said in the rooms before, and who gave most there in the last weeks. */
export function seedLiveTalk(db: Database, now: number, crowd: readonly number[]): void {
  const rooms = db.all<{ rid: number; uid: number }>('SELECT rid, uid FROM live_rooms');
  for (const { rid, uid: teacher } of rooms) {
    const draw = random(rid * 7);
    const count = 16 + Math.floor(draw() * 30);
    // Counts down from the oldest of 16 to 45 remarks. They are 70 seconds apart with up to 59
    // taken off, so each comes at least 11 seconds after the one before.
    for (let said = count; said > 0; said--) {
      const sent_at = now - said * 70 - Math.floor(draw() * 60);
      db.insert('live_messages', { rid, uid: pick(draw, crowd), msg: nextRemark(db, rid, sent_at, draw), sent_at });
      const answer = nextAnswer(db, rid, sent_at + thought);
      if (answer) db.insert('live_messages', answer);
    }
    // Fourteen attempts, not fourteen gifts: one that fails isn't made up for.
    for (let given = 0; given < 14; given++) {
      const from = pick(draw, crowd);
      const gift = pick(draw, gifts.slice(0, 6));
      const coins = gift.price * pick(draw, [1, 1, 2, 6]);
      // A giver must hold 200 times what he gives, so 60 coins need 12,000.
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
