import type { ArticleQuote, QuoteModule } from '../contract/community/article.ts';
import type { Call } from './base/call.ts';
import { postRow } from './base/post-row.ts';
import { Refusal } from './base/refusal.ts';
import { beginning, escaped, plainText } from './base/texts.ts';
import { refuseMuted } from './community/groups/manage/people.ts';
import { refuseSecondReply, tellRater } from './community/groups/manage/rating-replies.ts';
import { isUnpaid, postFor, postToRead, refuseNonReaders, refuseOutsiders } from './community/posts/rights.ts';
import { tellComment } from './community/tell-comment.ts';

/** Lets those pass to whom the thing of this id is open, and refuses all others. */
type Gate = (call: Call, id: number) => void;

/** A kind of thing that people like, comment, quote, share and report. */
interface Kind {
  /** Where its rows are, with a column for each deed that is counted there. */
  table: string;
  counts: { like?: string; comment?: string; share?: string };
  /** Who may see it, and so its comments. */
  see: Gate;
  /** Who may like it; without this, who sees it. */
  like?: Gate;
  /** Who may comment on it; a kind without this takes no comments. */
  comment?: Gate;
  /** Tells of a new comment. */
  commented?: (call: Call, id: number, commentId: number) => void;
  /** What stands of it in a post that quotes it; nothing for whom it isn't there. */
  quote?: (call: Call, id: number) => Omit<ArticleQuote, 'module' | 'source_id'> | undefined;
}

const isGone = () => new Refusal(['内容不存在或已删除', '內容不存在或已刪除', 'This is no longer available']);

/** Things that everybody sees as long as they exist. */
const open =
  (table: string, condition: string): Gate =>
  ({ db, now }, id) => {
    if (!db.get(`SELECT 1 FROM ${table}, (SELECT ? AS now) WHERE id = ? AND ${condition}`, now, id)) throw isGone();
  };

function refuseClosedNews(call: Call, id: number): void {
  open('news_articles', 'published_at <= now')(call, id);
  if (!call.db.get(`SELECT 1 FROM news_articles WHERE id = ? AND canreply = '1'`, id))
    throw new Refusal(['这篇文章不接受评论', '這篇文章不接受評論', 'Comments are off for this article']);
}

/** Comments are seen and liked like what they stand under. */
function commentsOn(comment_type: string): Kind {
  const under = (call: Call, id: number): [Call, number] => {
    const comment = call.db.get<{ target_id: number }>(
      'SELECT target_id FROM comments WHERE id = ? AND comment_type = ? AND deleted_at IS NULL',
      id,
      comment_type,
    );
    if (!comment) throw isGone();
    return [call, comment.target_id];
  };
  const gate = (): Kind => kinds[comment_type] as Kind;
  return {
    table: 'comments',
    counts: { like: 'likes' },
    see: (call, id) => gate().see(...under(call, id)),
    like: (call, id) => (gate().like ?? gate().see)(...under(call, id)),
  };
}

/** By the client's words. An area that brings a new kind adds its row. */
const kinds: Record<string, Kind> = {
  community_article: {
    table: 'posts',
    counts: { like: 'likes', comment: 'replies' },
    see: postToRead,
    like: (call, id) => refuseOutsiders(postFor(call, id), call),
    comment: (call, id) => {
      refuseNonReaders(postFor(call, id), call);
      refuseMuted(call, id);
    },
    commented: tellComment,
    quote: quotedPost,
  },
  community_reply: commentsOn('community_article'),

  news_article: {
    table: 'news_articles',
    counts: { like: 'likes', comment: 'replies', share: 'shares' },
    see: open('news_articles', 'published_at <= now'),
    comment: refuseClosedNews,
    quote: ({ db, now }, id) =>
      db.get(
        `SELECT title, COALESCE(images ->> 0, '') AS image FROM news_articles WHERE id = ? AND published_at <= ?`,
        id,
        now,
      ),
  },
  news_article_comment: commentsOn('news_article'),

  qa_question: {
    table: 'questions',
    counts: {},
    see: open('questions', 'deleted_at IS NULL'),
    quote: ({ db }, id) =>
      db.get(`SELECT title, question_type, '' AS image FROM questions WHERE id = ? AND deleted_at IS NULL`, id),
  },
  qa_answer: {
    table: 'answers',
    counts: { like: 'likes', comment: 'replies' },
    see: open('answers', 'deleted_at IS NULL'),
    comment: open('answers', 'deleted_at IS NULL'),
  },
  qa_answer_comment: commentsOn('qa_answer'),

  edu_course: {
    table: 'courses',
    counts: {},
    see: open('courses', 'deleted_at IS NULL'),
    quote: ({ db }, id) => db.get('SELECT title, image FROM courses WHERE id = ? AND deleted_at IS NULL', id),
  },
  community_group_rate: {
    table: 'group_ratings',
    counts: {},
    see: open('group_ratings', 'TRUE'),
    comment: refuseSecondReply,
    commented: tellRater,
  },
  community_group_rate_comment: commentsOn('community_group_rate'),

  live_arrangement: {
    table: 'live_courses',
    counts: {},
    see: open('live_courses', 'TRUE'),
    quote: ({ db }, id) =>
      db.get(
        `SELECT title, image, '' AS live_url, CAST(rid AS TEXT) AS rid, CAST(begin_at AS TEXT) AS btime,
           CAST(end_at AS TEXT) AS etime FROM live_courses WHERE id = ?`,
        id,
      ),
  },
};

/** Undefined for a word outside the table: such things can still be liked. */
export const kindOf = (word: string): Kind | undefined => (Object.hasOwn(kinds, word) ? kinds[word] : undefined);

/** A kind that takes comments. */
export function commentedKind(comment_type: string): Kind & { comment: Gate } {
  const kind = kindOf(comment_type);
  if (!kind?.comment) throw new Refusal(['这里不能评论', '這裡不能評論', "You can't comment here"]);
  return kind as Kind & { comment: Gate };
}

/** What a complaint can be about, by the client's numbers. */
const complaintTargets: Record<string, string> = { '1': 'community_article', '2': 'news_article', '3': 'qa_question' };

/** Complaints are about something that the reader could see. */
export function refuseUnseen(call: Call, target: string, id: number): void {
  const word = Object.hasOwn(complaintTargets, target) ? complaintTargets[target] : undefined;
  if (word) kindOf(word)?.see(call, id);
}

/** Keeps the count beside the rows that it counts. */
export function count({ db }: Call, kind: Kind | undefined, deed: keyof Kind['counts'], id: number, step = 1): void {
  const column = kind?.counts[deed];
  if (kind && column) db.run(`UPDATE ${kind.table} SET ${column} = ${column} + ? WHERE id = ?`, step, id);
}

const quotedTitle = 40;

/** A post without a title is quoted with its beginning, of which a reader who hasn't paid sees what he sees elsewhere. */
function quotedPost(call: Call, id: number) {
  const post = postRow(call, id);
  if (!post) return undefined;
  const isLocked = isUnpaid(post, call);
  const text = isLocked && post.support_preview !== '1' ? `${post.nickname}的帖子` : plainText(post.type, post.content);
  const [image = ''] = isLocked ? [] : (JSON.parse(post.images) as string[]);
  return { title: post.title || beginning(text.replace(/\s+/g, ' '), quotedTitle), image };
}

/** What a post quotes, as it is now. */
export function quoteOf(call: Call, module: string | null, id: number | null): ArticleQuote | undefined {
  if (!module || !id) return undefined;
  const quoted = kindOf(module === 'news_aritcle' ? 'news_article' : module)?.quote?.(call, id);
  return quoted && { module: module as QuoteModule, source_id: String(id), ...quoted, title: escaped(quoted.title) };
}
