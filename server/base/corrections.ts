import type { Database } from '../db/database.ts';

/**
 * For `isThere` of `once`: whether a text that comes again is the one that stands there, perhaps with changes. After a lost
 * answer its words are still in their field, and whoever sees it in the list writes another one over them.
 */
export function standsThere(
  db: Database,
  table: 'comments' | 'posts' | 'questions',
  id: number,
  text?: string,
): boolean {
  const column = table === 'questions' ? 'title' : 'content';
  const first = db.get<{ text: string }>(
    `SELECT ${column} AS text FROM ${table} WHERE id = ? AND deleted_at IS NULL`,
    id,
  );
  return !!first && (text === undefined || isCorrected(first.text, text));
}

/** Whom it mentions and its topics say little: many texts begin with the same ones. Without other words they count. */
const ownWords = (text: string) => text.replace(/@[^\s<]+|#[^#\n]+#/g, '').trim() || text;
/** Characters that are compared. Others would wait while a whole book is. */
const most = 10_000;
const pairsOf = (text: string) => Array.from(text.slice(1), (_, at) => text.slice(at, at + 2));

/** At least half of the shorter one stands in the longer one, too: by pairs of characters, in whatever order. */
export function isCorrected(before: string, now: string): boolean {
  const [shorter = '', longer = ''] = [before, now]
    .map((text) => ownWords(text.slice(0, most)))
    .sort((one, other) => one.length - other.length);
  if (shorter.length < 2) return longer.includes(shorter);
  const [pairs, known] = [pairsOf(shorter), new Set(pairsOf(longer))];
  return 2 * pairs.filter((pair) => known.has(pair)).length >= pairs.length;
}
