import type { ContestWinner } from '../../../contract/cms/contest-document.ts';
import type { ContestRow } from '../../base/contests/entries.ts';
import { week } from '../../base/durations.ts';
import { guest, isThere } from '../../base/post-row.ts';
import type { Database } from '../../db/database.ts';

export type SideActivity = 'wish' | 'trade' | 'chat' | 'guess';

/** What goes on beside a final is written into topics of its own. */
export const sideTopics = ({ side_name }: ContestRow): Record<SideActivity, string> => ({
  wish: `${side_name}许愿池`,
  trade: `${side_name}交易策略`,
  chat: `${side_name}比赛聊天室`,
  guess: `${side_name}竞猜`,
});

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

/** The first three, in somebody's mind; "" for a place that he doesn't name. */
export type Guess = [first: string, second: string, third: string];

const labels = /第\s*([一二三123])\s*名\s*[:：]?/;

/** Reads "第一名：…" and so on; without these words the names count in their order. Undefined when it names nobody. */
export function guessIn(content: string, names: readonly string[]): Guess | undefined {
  const longestFirst = names.toSorted((one, other) => other.length - one.length);
  const [start = '', ...labelled] = content.split(labels);
  const guess: Guess = ['', '', ''];
  if (labelled.length) {
    for (let at = 0; at < labelled.length; at += 2) {
      const place = '一二三123'.indexOf(labelled[at] ?? '') % 3;
      guess[place] ||= longestFirst.find((name) => labelled[at + 1]?.includes(name)) ?? '';
    }
  } else {
    let rest = start;
    const found = longestFirst.flatMap((name) => {
      const at = rest.indexOf(name);
      rest = rest.replaceAll(name, ' '.repeat(name.length));
      return at < 0 ? [] : [{ name, at }];
    });
    found
      .sort((one, other) => one.at - other.at)
      .slice(0, 3)
      .forEach(({ name }, place) => (guess[place] = name));
  }
  return guess.some(Boolean) ? guess : undefined;
}

/** The first guess of each, or of one. */
export function guessesIn(db: Database, contest: ContestRow, until: number, uid?: number): Map<number, Guess> {
  const names = db
    .all<{ nickname: string }>(
      'SELECT nickname FROM contest_entries JOIN users USING (uid) WHERE contest_id = ?',
      contest.id,
    )
    .map(({ nickname }) => nickname);
  const posts = db.all<{ uid: number; content: string }>(
    `SELECT p.uid, p.content FROM ${postsIn} AND (?5 IS NULL OR p.uid = ?5) ORDER BY p.published_at, p.id`,
    guest,
    Math.min(until, contest.end_at) - 1,
    sideTopics(contest).guess,
    contest.join_from_at,
    uid ?? null,
  );
  const guesses = new Map<number, Guess>();
  for (const { uid: author, content } of posts) {
    const guess = guesses.has(author) ? undefined : guessIn(content, names);
    if (guess) guesses.set(author, guess);
  }
  return guesses;
}
