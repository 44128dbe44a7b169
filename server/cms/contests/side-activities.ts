import type { ContestWinner } from '../../../contract/cms/contest-document.ts';
import type { ContestRow } from '../../base/contests/entries.ts';
import { week } from '../../base/durations.ts';
import { guest, isThere } from '../../base/post-row.ts';
import type { Database } from '../../db/database.ts';

export const winnerColumns = `CAST(u.uid AS TEXT) AS uid, u.nickname, u.avatar AS mzqheadimg`;

/**
 * Posts "p" of people "u" in the topic ?3 that anybody may read, published from ?4 until ?2. The house's own accounts win
 * nothing.
 */
const postsIn = `posts p JOIN users u USING (uid) JOIN post_topics ON post_id = p.id
  JOIN topics t ON t.id = topic_id AND t.title = ?3
  WHERE ${isThere} AND p.published_at >= ?4 AND u.gid <> '21'`;

interface Time {
  from: number;
  until: number;
}

/** Whose posts in a topic were liked and answered the most, leaving out those that belong to other topics, too. */
export const leadersIn = (
  db: Database,
  topic: string,
  { from, until }: Time,
  most: number,
  others: readonly string[] = [],
): ContestWinner[] =>
  db.all<ContestWinner>(
    `SELECT ${winnerColumns} FROM ${postsIn} AND NOT EXISTS
       (SELECT 1 FROM post_topics o JOIN topics ot ON ot.id = o.topic_id
        WHERE o.post_id = p.id AND ot.title IN (SELECT value FROM json_each(?5)))
     GROUP BY u.uid HAVING SUM(p.likes + p.replies) > 0
     ORDER BY SUM(p.likes + p.replies) DESC, MIN(p.published_at) LIMIT ?6`,
    guest,
    until - 1,
    topic,
    from,
    JSON.stringify(others),
    most,
  );

/** The weeks of a contest that have ended by now, the first one first. */
export const endedWeeks = ({ begin_at, end_at }: ContestRow, now: number): Time[] =>
  Array.from({ length: Math.ceil((end_at - begin_at) / week) }, (_, index) => ({
    from: begin_at + index * week,
    until: Math.min(begin_at + (index + 1) * week, end_at),
  })).filter(({ until }) => until <= now);

/** Everybody who has written into a topic, in the order in which they did. */
export const authorsIn = (db: Database, topic: string, { from, until }: Time): ContestWinner[] =>
  db.all<ContestWinner>(
    `SELECT ${winnerColumns} FROM ${postsIn} GROUP BY u.uid ORDER BY MIN(p.published_at), u.uid`,
    guest,
    until - 1,
    topic,
    from,
  );
