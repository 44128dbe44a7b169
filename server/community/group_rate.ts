/*
 * Lets members rate a circle, and lists the ratings with their average. A person has one rating
 * per circle: a changed one takes over the row under a new id, and `replace` marks the replies to
 * the old id as deleted. The list and its count leave out people whom the viewer has blocked,
 * while the average takes in everybody, so it need not match the stars on show.
 */
import type { GroupRate, groupRate } from '../../contract/community/group_rate.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isFollowed, isUnblocked, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { alreadyDone, Refusal } from '../base/refusal.ts';
import { memberOf, muted } from './groups/membership.ts';
import { openGroup } from './groups/records.ts';

interface RatingRow extends PersonRow {
  id: number;
  stars: number;
  comment: string;
  reply: string | null;
  rated_at: number;
  is_followed: number;
}

/**
 * The refusal below names the same number in three languages and has to change with it.
 */
const longest = 500;

export const groupRateHandlers: HandlersOf<typeof groupRate> = {
  'community/group_rate/search': (query, call) => {
    // All visible ratings are read and not just a page, since `count` and `mine` need them
    // whichever page is asked for.
    const rows = call.db.all<RatingRow>(
      `SELECT r.id, r.stars, r.comment, r.rated_at, ${personColumns},
         (SELECT c.content FROM comments c WHERE c.comment_type = 'community_group_rate' AND c.target_id = r.id
          AND c.deleted_at IS NULL) AS reply,
         ${isFollowed('r.uid', '?2')} AS is_followed
       FROM group_ratings r JOIN users u USING (uid) WHERE r.group_id = ?1 AND ${isUnblocked('r.uid', '?2')}
       ORDER BY r.rated_at DESC, r.id DESC`,
      query.group_id,
      viewerOf(call),
    );
    const ids = pageOf(call, 'ratings', query, () => rows.map(({ id }) => id));
    const own = rows.find(({ uid }) => uid === call.viewer);
    return {
      list: inOrder(ids, rows, ({ id }) => id).map(recordOf),
      average: averageOf(call, query.group_id),
      count: String(rows.length),
      mine: own ? recordOf(own) : null,
    };
  },

  'community/group_rate/insert': ({ group_id, rate_of_group: stars, comment, rate_id }, call) => {
    const { db, now: rated_at } = call;
    const uid = call.user();
    const circle = openGroup(db, group_id);
    if (circle.uid === uid)
      throw new Refusal(['不能评价自己的圈子', '不能評價自己的圈子', "You can't rate your own group"]);
    const member = memberOf(db, group_id, uid);
    if (!member) throw new Refusal(['加入圈子后才能评价', '加入圈子後才能評價', 'Only members can rate a group']);
    // A missing end of the mute counts as 0, which is past. An end equal to the present time is
    // over, too.
    if ((member.mute_end_at ?? 0) > rated_at) throw muted(call, member.mute_end_at ?? 0);
    if (stars < 1 || stars > 5 || comment.length > longest) {
      throw new Refusal([
        '请打一到五星，评价不超过 500 字',
        '請打一到五星，評價不超過 500 字',
        'Give one to five stars and write up to 500 characters',
      ]);
    }
    // The new rating and the removal of the old replies stand or fall together.
    db.transaction(() => replace(call, { group_id, stars, comment }, rate_id));
    return null;
  },
};

interface Rating {
  group_id: number;
  stars: number;
  comment: string;
}

/** Everybody has one. `knownId` is the one that he knows of. */
function replace(call: Call, { group_id, stars, comment }: Rating, knownId: number | undefined): void {
  const { db, now: rated_at } = call;
  const uid = call.user();
  // Read before the upsert: that gives the row another id, and the old replies can only be found
  // by the former one.
  const before = db.get<{ id: number; stars: number; comment: string }>(
    'SELECT id, stars, comment FROM group_ratings WHERE group_id = ? AND uid = ?',
    group_id,
    uid,
  );
  // The same rating again, say from a repeated request, keeps its id, its time and the owner's
  // reply.
  if (before?.stars === stars && before.comment === comment) return;
  // Without `knownId` nothing is compared and the rating is replaced. If the row went from id 1 to
  // 3 through another phone, a request that still knows 1 is refused.
  if (before && knownId !== undefined && knownId !== before.id) {
    throw alreadyDone([
      '你已经评价过这个圈子。再提交一次，就会换成现在的评价',
      '你已經評價過這個圈子。再提交一次，就會換成現在的評價',
      "You've already rated this group. Submit again to replace that rating",
    ]);
  }
  // Another one, with an id of its own: what the owner answers, or is just writing, is about the old words.
  const newId = 'SELECT MAX(id) + 1 FROM group_ratings';
  // With ids 1 and 2 in the table, changing rating 1 makes it 3, and nothing is left under 1. A
  // first rating meets no conflict and gets its id from the plain insert.
  db.run(
    `INSERT INTO group_ratings (group_id, uid, stars, comment, rated_at) VALUES (?, ?, ?, ?, ?)
     ON CONFLICT (group_id, uid) DO UPDATE SET id = (${newId}), stars = excluded.stars,
       comment = excluded.comment, rated_at = excluded.rated_at`,
    group_id,
    uid,
    stars,
    comment,
    rated_at,
  );
  // On a first rating the id is null, and `target_id = NULL` is true for no row, so no comment is
  // touched.
  db.run(
    `UPDATE comments SET deleted_at = ? WHERE comment_type = 'community_group_rate' AND target_id = ?
     AND deleted_at IS NULL`,
    rated_at,
    before?.id ?? null,
  );
}

/** The same for everybody, whomever he has blocked. */
const averageOf = ({ db }: Call, group: number) =>
  db.count('SELECT ROUND(AVG(stars), 1) FROM group_ratings WHERE group_id = ?', group);

const recordOf = (row: RatingRow): GroupRate => ({
  id: String(row.id),
  uid: String(row.uid),
  user: personOf(row),
  rate_of_group: row.stars,
  comment: row.comment,
  addtime: String(row.rated_at),
  comment_status: row.reply ? '1' : '0',
  comment_reply: row.reply ? { comment: row.reply } : null,
  attention_author: row.is_followed ? '1' : '0',
});
