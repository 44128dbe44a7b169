import type { ChatRecommendArticle } from '../../contract/wchat/wmsg.ts';
import type { Call } from '../base/call.ts';
import { guest, isThereFor } from '../base/post-row.ts';
import { beginning, plainText } from '../base/texts.ts';

interface Row {
  id: number;
  type: string;
  title: string;
  content: string;
  price: number;
  support_preview: string;
}

const lineLength = 60;

/** What everybody may read of a post, as one line; "" when that is nothing. */
function lineOf({ type, title, content, price, support_preview }: Row): string {
  const isReadable = price === 0 || support_preview === '1';
  const text = title || (isReadable ? plainText(type, content) : '');
  return beginning(text.replace(/\s+/g, ' ').trim(), lineLength);
}

const select = `SELECT p.id, p.type, p.title, p.content, p.price, p.support_preview FROM posts p JOIN users u USING (uid)
  WHERE ${isThereFor(String(guest), '?1')}`;
const recordsOf = (rows: Row[]): ChatRecommendArticle[] =>
  rows.map((row) => ({ id: String(row.id), content: lineOf(row) })).filter(({ content }) => content);

/** The viewer's own posts that everybody may read, the newest first. */
export const ownArticles = ({ db, now }: Call, uid: number): ChatRecommendArticle[] =>
  recordsOf(db.all<Row>(`${select} AND p.uid = ?2 ORDER BY p.published_at DESC, p.id DESC`, now, uid));

/** Recommended posts by their ids; those that have been deleted or closed meanwhile are missing. */
export function articlesNamed({ db, now }: Pick<Call, 'db' | 'now'>, ids: readonly number[]) {
  if (!ids.length) return new Map<string, ChatRecommendArticle>();
  const rows = db.all<Row>(`${select} AND p.id IN (SELECT value FROM json_each(?2))`, now, JSON.stringify(ids));
  return new Map(recordsOf(rows).map((article) => [article.id, article]));
}
