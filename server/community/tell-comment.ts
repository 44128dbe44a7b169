/*
 * Spreads the word of a new comment in two ways: a message over the sockets to those who may read
 * the post, and stored notices for the person answered and the people named. tellComment does
 * both, while noticeComment can be called alone and needs only the database and the time.
 */
import type { MainMessage } from '../../contract/sockets/main.ts';
import type { Call } from '../base/call.ts';
import { notify } from '../base/notices.ts';
import { type PersonRow, personColumns, personOf } from '../base/people.ts';
import { guest, isThereFor } from '../base/post-row.ts';
import { escaped } from '../base/texts.ts';

interface NewComment extends PersonRow {
  id: number;
  content: string;
  added_at: number;
  /** Comments that the post now has. */
  total: number;
}

/** Every open client hears of a new comment on a post; whom it answers and names gets a notice. */
export function tellComment(call: Call, post_id: number, commentId: number): void {
  const comment = call.db.get<NewComment>(
    `SELECT c.id, c.content, c.added_at, ${personColumns}, p.replies AS total
     FROM comments c JOIN users u USING (uid) JOIN posts p ON p.id = c.target_id WHERE c.id = ?`,
    commentId,
  );
  // The joins give no row if the comment, its author or its post is missing; then nobody is told
  // anything.
  if (!comment) return;
  pushComment(call, post_id, comment);
  noticeComment(call, commentId);
}

/** A notice for whom a comment on a post answers, and for those whom it names. */
export function noticeComment(call: Pick<Call, 'db' | 'now'>, comment_id: number): void {
  // The first half finds whom the comment answers: the comment in reply_id if set, else the one in
  // floor_id, else the post's author. With floor_id 5 and reply_id 8 that is the author of 8. The
  // second half adds a row for each mention, so a person both answered and named is handed to
  // notify twice.
  const people = call.db.all<{
    type: 'reply_my_article' | 'reply_my_reply' | 'reply_at_me';
    to: number;
    from: number;
    post_id: number;
  }>(
    `SELECT IIF(c.floor_id, 'reply_my_reply', 'reply_my_article') AS type, COALESCE(a.uid, p.uid) AS "to",
       c.uid AS "from", p.id AS post_id
     FROM comments c JOIN posts p ON p.id = c.target_id
       LEFT JOIN comments a ON a.id = IIF(c.reply_id, c.reply_id, c.floor_id)
     WHERE c.id = ?1
     UNION ALL SELECT 'reply_at_me', m.uid, c.uid, c.target_id
     FROM mentions m JOIN comments c ON c.id = m.target_id WHERE m.kind = 'comment' AND c.id = ?1`,
    comment_id,
  );
  for (const notice of people) notify(call, { ...notice, comment_id });
}

/** To who may read the post and hasn't blocked the comment's author. */
function pushComment({ db, now, world }: Call, postId: number, comment: NewComment): void {
  const message: MainMessage<'community_comment'> = {
    action: 'community_comment',
    extras: [
      {
        ...personOf(comment),
        aid: String(postId),
        id: String(comment.id),
        content: escaped(comment.content),
        addtime: String(comment.added_at),
        reply: String(comment.total),
      },
    ],
  };
  // Refers to v, the user row of the query in people, and so works only inside it. Its number ?3
  // stays right even where the condition doesn't use ?2.
  const isDeaf = 'EXISTS (SELECT 1 FROM blocks b WHERE b.uid = v.uid AND b.blocked_uid = ?3)';
  const people = (condition: string) =>
    db
      .all<{ uid: number }>(
        `SELECT v.uid FROM users v, posts p JOIN users u ON u.uid = p.uid WHERE p.id = ?1 AND ${condition}`,
        postId,
        now,
        comment.uid,
      )
      .map(({ uid }) => uid);
  // What a guest may read is open to everybody, so one broadcast will do, with those who blocked
  // the author passed along as a list. Otherwise each user is tested against the post and sent the
  // message singly.
  const isOpen = db.get(
    `SELECT 1 FROM posts p JOIN users u USING (uid) WHERE p.id = ?1 AND ${isThereFor(String(guest), '?2')}`,
    postId,
    now,
  );
  if (isOpen) return world.sockets.sendToAll(message, people(isDeaf));
  for (const uid of people(`${isThereFor('v.uid', '?2')} AND NOT ${isDeaf}`)) world.sockets.send(uid, message);
}
