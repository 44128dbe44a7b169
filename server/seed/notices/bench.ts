import { day } from '../../base/durations.ts';
import type { Database } from '../../db/database.ts';

const reader = 1001;
const turns = 30;

/** More notices than anybody scrolls through: those that the reader has, over and over. */
export function plantManyNotices(db: Database): void {
  const told = 'uid, type, from_uid, post_id, comment_id, group_id, answer_id, words, coins, audit_type, end_at';
  db.run(
    `WITH RECURSIVE turns (turn) AS (SELECT 1 UNION ALL SELECT turn + 1 FROM turns WHERE turn < ?1)
     INSERT INTO notices (${told}, read, sent_at)
     SELECT ${told}, 1, sent_at - turn * ?2 FROM notices, turns WHERE uid = ?3`,
    turns,
    day,
    reader,
  );
}
