/*
 * Checks and stores comments, and notes whom they mention. New and changed texts pass the same
 * check before anything is written. Mentions are kept in rows of their own, so they have to be
 * written anew whenever a text changes.
 */
import type { Call } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';

/**
 * The names are also columns of `comments`, as `addComment` spreads the whole object into the row.
 * A `floor_id` of 0 makes the comment a floor itself.
 */
interface NewComment {
  comment_type: string;
  target_id: number;
  floor_id: number;
  reply_id: number;
  content: string;
}

/**
 * Counted after trimming, in UTF-16 units: most emoji take two or more.
 */
const longest = 1000;
/** Offers of the kind that the community doesn't want. */
const unwanted = ['代客理财', '稳赚不赔', '加微信', '带单收费'];

/** Stores a comment and counts it. */
export function addComment(call: Call, comment: NewComment): number {
  const content = wordsOf(comment.content);
  return call.db.transaction(() => {
    // A refusal here or a failure further down undoes the comment, its mentions and the count
    // together.
    if (comment.floor_id || comment.reply_id) refuseWrongPlace(call.db, comment);
    const id = call.db.insert('comments', { ...comment, content, uid: call.user(), added_at: call.now });
    mention(call.db, 'comment', id, content);
    // For a new floor the id is 0, which matches no comment, so nothing is counted.
    call.db.run('UPDATE comments SET replies = replies + 1 WHERE id = ?', comment.floor_id);
    return id;
  });
}

export function changeComment({ db }: Call, id: number, typed: string): void {
  const content = wordsOf(typed);
  db.update('comments', id, { content });
  // Without this, people whose names were taken out of the text would stay mentioned.
  db.run(`DELETE FROM mentions WHERE kind = 'comment' AND target_id = ?`, id);
  mention(db, 'comment', id, content);
}

/** Those that may stand there. */
function wordsOf(typed: string): string {
  const content = typed.trim();
  if (!content) throw new Refusal(['评论不能为空', '評論不能為空', 'Write something first']);
  if (content.length > longest) {
    throw new Refusal([
      `评论最多 ${longest} 字，现在有 ${content.length} 字`,
      `評論最多 ${longest} 字，現在有 ${content.length} 字`,
      `Up to ${longest} characters. This comment has ${content.length}`,
    ]);
  }
  const word = unwanted.find((one) => content.includes(one));
  if (word) {
    throw new Refusal([
      `评论含有不允许的内容：${word}`,
      `評論含有不允許的內容：${word}`,
      `This isn't allowed in comments: ${word}`,
    ]);
  }
  return content;
}

/** A reply stands under a floor of the same thing, and answers something there. */
function refuseWrongPlace(db: Database, { comment_type, target_id, floor_id, reply_id }: NewComment): void {
  // `floor_id = 0` keeps replies one level deep: a reply can't serve as a floor.
  const floor = db.get(
    `SELECT 1 FROM comments WHERE id = ? AND comment_type = ? AND target_id = ? AND floor_id = 0 AND deleted_at IS NULL`,
    floor_id,
    comment_type,
    target_id,
  );
  // True when the answered comment isn't under this floor. To answer floor 7 itself, `reply_id`
  // stays 0: sending 7 is refused, since a floor's own `floor_id` is 0.
  const reply = reply_id && !db.get('SELECT 1 FROM comments WHERE id = ? AND floor_id = ?', reply_id, floor_id);
  if (!floor || reply) throw new Refusal(['评论不存在', '評論不存在', "This comment doesn't exist"]);
}

/** Notes whom an "@name" in a text means. Where one name begins another, the longer one is meant. */
export function mention(db: Database, kind: string, target_id: number, content: string): void {
  if (!content.includes('@')) return;
  const named = db.all<{ uid: number; nickname: string }>(
    `SELECT uid, nickname FROM users WHERE instr(?, '@' || nickname) > 0 AND closed_at IS NULL
     ORDER BY length(nickname) DESC`,
    content,
  );
  let rest = content;
  for (const { uid, nickname } of named) {
    if (!rest.includes(`@${nickname}`)) continue;
    rest = rest.replaceAll(`@${nickname}`, '');
    db.insert('mentions', { kind, target_id, uid, nickname });
  }
}
