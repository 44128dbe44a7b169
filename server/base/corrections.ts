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

/** Pairs say nothing about so few characters. */
const few = 4;

/** Characters that were put in, taken out or replaced. */
function changesBetween(before: string, now: string): number {
  if (!before || !now) return before.length + now.length;
  const [rest, next] = [before.slice(1), now.slice(1)];
  if (before[0] === now[0]) return changesBetween(rest, next);
  return 1 + Math.min(changesBetween(rest, next), changesBetween(rest, now), changesBetween(before, next));
}

/**
 * At least half of the shorter one stands in the longer one, too: by pairs of characters, in whatever order. Of a word or two
 * at least half has stayed.
 */
export function isCorrected(before: string, now: string): boolean {
  const [shorter = '', longer = ''] = [before, now]
    .map((text) => ownWords(text.slice(0, most)))
    .sort((one, other) => one.length - other.length);
  if (longer.includes(shorter)) return true;
  if (longer.length <= few) return 2 * changesBetween(shorter, longer) <= longer.length;
  const [pairs, known] = [pairsOf(shorter), new Set(pairsOf(longer))];
  return pairs.length > 0 && 2 * pairs.filter((pair) => known.has(pair)).length >= pairs.length;
}
