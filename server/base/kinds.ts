import type { ArticleQuote, QuoteModule } from '../../contract/community/article.ts';
import type { Call } from './call.ts';
import { Refusal } from './refusal.ts';
import { escaped } from './texts.ts';

/** Lets those pass to whom the thing of this id is open, and refuses all others. */
export type Gate = (call: Call, id: number) => void;

/** A kind of thing that people like, comment, quote, share and report. */
export interface Kind {
  /** Where its rows are, with a column for each deed that is counted there. */
  table: string;
  counts: { like?: string; dislike?: string; comment?: string; share?: string };
  /** Who may see it, and so its comments. */
  see: Gate;
  /** Who may like it; without this, who sees it. */
  like?: Gate;
  /** The same for disliking it. */
  dislike?: Gate;
  /** Who may comment on it; a kind without this takes no comments. */
  comment?: Gate;
  /** Tells of a new comment. */
  commented?: (call: Call, id: number, commentId: number) => void;
  /** What stands of it in a post that quotes it; nothing for whom it isn't there. */
  quote?: (call: Call, id: number) => Omit<ArticleQuote, 'module' | 'source_id'> | undefined;
}

/** By the client's words. Each area has its own in `<area>/kinds.ts`; `server/kinds.ts` puts them together. */
export type Kinds = Readonly<Record<string, Kind>>;

const isGone = () => new Refusal(['内容不存在或已删除', '內容不存在或已刪除', 'This is no longer available']);

/** Things that everybody sees as long as they exist. */
export const open =
  (table: string, condition: string): Gate =>
  ({ db, now }, id) => {
    if (!db.get(`SELECT 1 FROM ${table}, (SELECT ? AS now) WHERE id = ? AND ${condition}`, now, id)) throw isGone();
  };

/** Comments are seen and liked like what they stand under. */
export function commentsOn(comment_type: string): Kind {
  const under = (call: Call, id: number): [Call, number] => {
    const comment = call.db.get<{ target_id: number }>(
      'SELECT target_id FROM comments WHERE id = ? AND comment_type = ? AND deleted_at IS NULL',
      id,
      comment_type,
    );
    if (!comment) throw isGone();
    return [call, comment.target_id];
  };
  const gate = ({ world }: Call): Kind => world.kinds[comment_type] as Kind;
  return {
    table: 'comments',
    counts: { like: 'likes' },
    see: (call, id) => gate(call).see(...under(call, id)),
    like: (call, id) => (gate(call).like ?? gate(call).see)(...under(call, id)),
  };
}

/** Undefined for a word outside the table: such things can still be liked. */
export const kindOf = ({ world: { kinds } }: Call, word: string): Kind | undefined =>
  Object.hasOwn(kinds, word) ? kinds[word] : undefined;

/** A kind that takes comments. */
export function commentedKind(call: Call, comment_type: string): Kind & { comment: Gate } {
  const kind = kindOf(call, comment_type);
  if (!kind?.comment) throw new Refusal(['这里不能评论', '這裡不能評論', "You can't comment here"]);
  return kind as Kind & { comment: Gate };
}

/** What a complaint can be about, by the client's numbers. */
const complaintTargets: Record<string, string> = { '1': 'community_article', '2': 'news_article', '3': 'qa_question' };

/** Complaints are about something that the reader could see. */
export function refuseUnseen(call: Call, target: string, id: number): void {
  const word = Object.hasOwn(complaintTargets, target) ? complaintTargets[target] : undefined;
  if (word) kindOf(call, word)?.see(call, id);
}

/** Keeps the count beside the rows that it counts. */
export function count({ db }: Call, kind: Kind | undefined, deed: keyof Kind['counts'], id: number, step = 1): void {
  const column = kind?.counts[deed];
  if (kind && column) db.run(`UPDATE ${kind.table} SET ${column} = ${column} + ? WHERE id = ?`, step, id);
}

/** What a post quotes, as it is now. */
export function quoteOf(call: Call, module: string | null, id: number | null): ArticleQuote | undefined {
  if (!module || !id) return undefined;
  const quoted = kindOf(call, module === 'news_aritcle' ? 'news_article' : module)?.quote?.(call, id);
  return quoted && { module: module as QuoteModule, source_id: String(id), ...quoted, title: escaped(quoted.title) };
}
