/*
 * Collects what hangs on a page of posts, with one query per kind instead of one per post. The ids
 * go into SQL as one JSON list, byPost groups the rows by post_id, and attachmentsOf hands out
 * functions that look a single post up in those groups. The shared queries run when the
 * attachments are built, not when a lookup is called, so later changes in the database don't show.
 * An id outside the given list finds nothing.
 */
import type { PreviewComment, ShowOffOrder } from '../../../contract/community/article.ts';
import type { Call } from '../../base/call.ts';
import { isUnblocked, type PersonRow, personColumns, personOf } from '../../base/people.ts';
import { viewerOf } from '../../base/post-row.ts';
import { escaped } from '../../base/texts.ts';
import type { Value } from '../../db/database.ts';
import { type Votes, votesOf } from '../votes.ts';

/** Rows that belong to posts, by post. One question for a whole page of posts instead of one for each. */
function byPost<Row extends { post_id: number }>(
  call: Call,
  ids: readonly number[],
  sql: string,
  ...values: Value[]
): (id: number) => Row[] {
  // The ids take ?1 and further values begin at ?2. A statement given to this must use ?1 for the
  // ids and name its post column post_id, or the grouping finds no key.
  const rows = call.db.all<Row>(sql, JSON.stringify(ids), ...values);
  const groups = Map.groupBy(rows, ({ post_id }) => post_id);
  return (id) => groups.get(id) ?? [];
}

/**
 * One bound value holds however many ids there are, so the SQL text stays the same for pages of
 * any length. No ids give "[]", which matches no row.
 */
const amongPosts = 'IN (SELECT value FROM json_each(?1))';

export interface Attachments extends Votes {
  comments: (id: number) => PreviewComment[];
  mentions: (id: number) => { uid: string; nickname: string }[];
  groups: (id: number) => GroupPlace[];
  order: (id: number) => ShowOffOrder | undefined;
  topic: (id: number) => string;
  proposal: (id: number) => { id: string; title: string } | undefined;
}

interface GroupPlace {
  id: string;
  name: string;
  group_top: '0' | '1';
  group_cream: '0' | '1';
  group_notice: '0' | '1';
  group_preview: '0' | '1';
}

const previewedComments = 3;

/** What hangs on a page of posts. */
export function attachmentsOf(call: Call, ids: readonly number[]): Attachments {
  const mentions = byPost<{ post_id: number; uid: number; nickname: string }>(
    call,
    ids,
    `SELECT target_id AS post_id, uid, nickname FROM mentions WHERE kind = 'community_article' AND target_id ${amongPosts}`,
  );
  const groups = byPost<GroupPlace & { post_id: number }>(
    call,
    ids,
    `SELECT g.*, CAST(c.id AS TEXT) AS id, c.name FROM post_groups g JOIN groups c ON c.id = g.group_id
     WHERE g.post_id ${amongPosts}`,
  );
  const topics = byPost<{ post_id: number; title: string }>(
    call,
    ids,
    `SELECT post_id, title FROM post_topics JOIN topics ON topics.id = topic_id WHERE post_id ${amongPosts}`,
  );
  const proposals = byPost<{ post_id: number; id: string; title: string }>(
    call,
    ids,
    `SELECT p.id AS post_id, CAST(c.id AS TEXT) AS id, c.title FROM posts p JOIN contests c ON c.id = p.contest_id
     WHERE p.id ${amongPosts}`,
  );
  return {
    comments: commentsOf(call, ids),
    mentions: (id) => mentions(id).map(({ uid, nickname }) => ({ uid: String(uid), nickname })),
    groups,
    ...votesOf(call, 'post', ids),
    order: ordersOf(call, ids),
    // A post may lie in several topics, but the client gets one: the first row returned.
    topic: (id) => topics(id)[0]?.title ?? '',
    // Copying id and title leaves post_id out of the answer; without a contest, [0] gives
    // undefined.
    proposal: (id) => proposals(id).map((one) => ({ id: one.id, title: one.title }))[0],
  };
}

/** The newest comments and replies of each post. */
function commentsOf(call: Call, ids: readonly number[]): Attachments['comments'] {
  // Blocked and deleted comments are dropped before the numbering, so they use up no place: of
  // five comments whose newest is by somebody blocked, the next three get places 1 to 3. The id
  // decides between comments of the same second. Sorting by place keeps the newest first inside
  // each post's group.
  const rows = byPost<PersonRow & { post_id: number; id: number; content: string }>(
    call,
    ids,
    `SELECT * FROM (
       SELECT c.target_id AS post_id, c.id, c.content, ${personColumns},
         ROW_NUMBER() OVER (PARTITION BY c.target_id ORDER BY c.added_at DESC, c.id DESC) AS place
       FROM comments c JOIN users u USING (uid)
       WHERE c.comment_type = 'community_article' AND c.target_id ${amongPosts} AND c.deleted_at IS NULL
         AND ${isUnblocked('c.uid', '?2')}
     ) WHERE place <= ?3 ORDER BY place`,
    viewerOf(call),
    previewedComments,
  );
  return (id) => rows(id).map((row) => ({ ...personOf(row), id: String(row.id), content: escaped(row.content) }));
}

interface OrderRow extends Omit<ShowOffOrder, 'open_time' | 'close_time' | 'addtime' | 'update_time'> {
  post_id: number;
  open_at: number;
  /**
   * Null as long as the position is open; the client then gets "0" as close_time.
   */
  close_at: number | null;
  added_at: number;
  figures_at: number;
}

/**
 * The fields are named one by one because the row also holds post_id and account_id, which stay
 * out of the answer.
 */
function ordersOf(call: Call, ids: readonly number[]): Attachments['order'] {
  const rows = byPost<OrderRow>(call, ids, `SELECT * FROM shown_orders WHERE post_id ${amongPosts}`);
  return (id) => {
    const row = rows(id)[0];
    return (
      row && {
        order_id: row.order_id,
        symbol: row.symbol,
        order_direction: row.order_direction,
        lots: row.lots,
        open_time: String(row.open_at),
        open_price: row.open_price,
        close_time: String(row.close_at ?? 0),
        close_price: row.close_price,
        take_profit: row.take_profit,
        stop_loss: row.stop_loss,
        profit: row.profit,
        addtime: String(row.added_at),
        update_time: String(row.figures_at),
      }
    );
  };
}
