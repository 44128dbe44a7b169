import type { Database } from '../../db/database.ts';
import { isThereFor } from '../post-row.ts';
import type { ContestRow } from './entries.ts';

export type SideActivity = 'wish' | 'trade' | 'chat' | 'guess';

/** What goes on beside a final is written into topics of its own. */
export const sideTopics = ({ side_name }: Pick<ContestRow, 'side_name'>): Record<SideActivity, string> => ({
  wish: `${side_name}许愿池`,
  trade: `${side_name}交易策略`,
  chat: `${side_name}比赛聊天室`,
  guess: `${side_name}竞猜`,
});

const labels = /(第\s*[一二三123]\s*名|\b[123](?:st|nd|rd)\b)\s*[:：]?/i;
const places = [...'一二三123'];

/**
 * Reads whom "第一名：…" or "1st: …" and so on name for the first three places; "" for a place that is left out. Without
 * these words, or with all names behind one of them, they count in their order. Undefined when it names nobody.
 */
export function guessIn(content: string, names: readonly string[]): string[] | undefined {
  const [start = '', ...labelled] = content.split(labels);
  const parts = labelled.length
    ? labelled.flatMap((label, at) => (at % 2 ? [] : [{ label, text: labelled[at + 1] ?? '' }]))
    : [{ label: '一', text: start }];
  const named = parts
    .map(({ label, text }) => ({
      place: places.findIndex((place) => label.includes(place)) % 3,
      found: namesIn(text, names),
    }))
    .filter(({ found }) => found.length);
  const [only, another] = named;
  if (!only) return undefined;
  if (!another && only.found.length > 1) return [0, 1, 2].map((place) => only.found[place] ?? '');
  const guess = ['', '', ''];
  for (const { place, found } of named) guess[place] ||= found[0] ?? '';
  const further = named.flatMap(({ found }) => found).filter((name) => !guess.includes(name));
  return guess.map((name) => name || (further.shift() ?? ''));
}

/** In the order of the text, however large their letters. A name that is part of a longer one doesn't stand there. */
function namesIn(text: string, names: readonly string[]): string[] {
  let rest = text.toLowerCase();
  return names
    .toSorted((one, other) => other.length - one.length)
    .flatMap((name) => {
      const written = name.toLowerCase();
      const at = rest.indexOf(written);
      rest = rest.replaceAll(written, ' '.repeat(written.length));
      return at < 0 ? [] : [{ name, at }];
    })
    .sort((one, other) => one.at - other.at)
    .map(({ name }) => name);
}

interface GuessPost {
  uid: number;
  content: string;
  published_at: number;
  contest_id: number;
}

/**
 * Keeps whom a post guesses, once it is published for everybody in the time of a final. The first one stays, whoever
 * renames himself or deletes it later; only the same post says it anew. The house's own accounts win nothing.
 */
export function keepGuess(db: Database, postId: number): void {
  db.run('DELETE FROM contest_guesses WHERE post_id = ?', postId);
  const post = db.get<GuessPost>(
    `SELECT p.uid, p.content, p.published_at, c.id AS contest_id FROM posts p JOIN users u USING (uid)
     JOIN contests c ON c.kind = 'final' AND p.published_at >= c.join_from_at AND p.published_at < c.end_at
     WHERE p.id = ?1 AND u.gid <> '21' AND ${isThereFor('0', 'p.published_at')} AND EXISTS
       (SELECT 1 FROM post_topics JOIN topics t ON t.id = topic_id WHERE post_id = ?1 AND t.title = c.side_name || ?2)`,
    postId,
    sideTopics({ side_name: '' }).guess,
  );
  if (!post) return;
  const contestants = db.all<{ uid: number; nickname: string }>(
    'SELECT uid, nickname FROM contest_entries JOIN users USING (uid) WHERE contest_id = ?',
    post.contest_id,
  );
  const guess = guessIn(
    post.content,
    contestants.map(({ nickname }) => nickname),
  );
  if (!guess) return;
  const people = guess.map((name) => contestants.find(({ nickname }) => nickname === name)?.uid ?? null);
  db.run(
    'INSERT OR IGNORE INTO contest_guesses (contest_id, uid, people, post_id, guessed_at) VALUES (?, ?, ?, ?, ?)',
    post.contest_id,
    post.uid,
    JSON.stringify(people),
    postId,
    post.published_at,
  );
}

export interface Guess {
  uid: number;
  /** For the first three places; null for one that he left out. */
  people: (number | null)[];
}

/** Of all who are still here, the first one first. */
export const guessesOf = (db: Database, contestId: number): Guess[] =>
  db
    .all<{ uid: number; people: string }>(
      `SELECT uid, people FROM contest_guesses JOIN users USING (uid)
       WHERE contest_id = ? AND closed_at IS NULL ORDER BY guessed_at, post_id`,
      contestId,
    )
    .map(({ uid, people }) => ({ uid, people: JSON.parse(people) as Guess['people'] }));

/** Whom somebody has guessed, by the names that they have now. Nothing without a guess. */
export const guessedNames = (db: Database, contestId: number, uid: number): string[] =>
  db
    .all<{ nickname: string }>(
      `SELECT COALESCE(u.nickname, '') AS nickname FROM contest_guesses g, json_each(g.people) person
       LEFT JOIN users u ON u.uid = person.value WHERE contest_id = ? AND g.uid = ? ORDER BY person.key`,
      contestId,
      uid,
    )
    .map(({ nickname }) => nickname);
