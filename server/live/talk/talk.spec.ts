import { expect, it } from 'vitest';
import { testWorld } from '../../test-world.ts';
import { remarksOn } from './remarks.ts';
import { nextAnswer, nextRemark } from './talk.ts';

it('says nothing again before all else that fits the course, and has the teacher answer once', () => {
  const { db, clock } = testWorld();
  const rid = 7001;
  db.run('DELETE FROM live_messages');
  const say = () => {
    const msg = nextRemark(db, rid, (clock.now += 300));
    db.insert('live_messages', { rid, uid: 1001, msg, sent_at: clock.now });
    return msg;
  };
  const { length } = remarksOn('gold');
  const said = Array.from({ length }, say);
  expect(new Set(said).size).toBe(length);
  expect(said.some((msg) => /现货黄金.*\d{4}\.\d\d/.test(msg))).toBe(true);

  // Some of what was said are questions, too.
  db.run('DELETE FROM live_messages');
  db.insert('live_messages', { rid, uid: 1001, msg: '4,250 守得住吗？', sent_at: clock.now });
  expect(nextAnswer(db, rid, clock.now)).toBeUndefined();
  const answer = nextAnswer(db, rid, clock.now + 30);
  expect(answer).toMatchObject({ to_uid: 1001, msg: expect.stringContaining('收盘') as string });
  db.insert('live_messages', answer!);
  expect(nextAnswer(db, rid, clock.now + 60)).toBeUndefined();
});
