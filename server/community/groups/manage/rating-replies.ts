/*
 * Guards the answer to a rating and tells the rater about it. The check throws when the rating is
 * gone, hands its circle to `ownGroup`, then refuses if a reply exists; the notice looks the
 * rating up again by the same id.
 */
import type { Call } from '../../../base/call.ts';
import { notify } from '../../../base/notices.ts';
import { Refusal } from '../../../base/refusal.ts';
import { ownGroup } from './leading.ts';

interface Rating {
  group_id: number;
  uid: number;
}

const ratingOf = ({ db }: Call, id: number) =>
  db.get<Rating>('SELECT group_id, uid FROM group_ratings WHERE id = ?', id);

const changedMeanwhile = () =>
  new Refusal([
    '这条评价刚刚修改过，请先看看新的内容',
    '這則評價剛剛修改過，請先看看新的內容',
    'This rating was just changed. Please read it again first',
  ]);

/** The owner answers each rating once, and the words that he has read. */
export function refuseSecondReply(call: Call, id: number): void {
  const rating = ratingOf(call, id);
  if (!rating) throw changedMeanwhile();
  ownGroup(call, rating.group_id);
  // A reply marked as deleted doesn't count, so it doesn't stand in the way of a new one.
  const isAnswered = call.db.get(
    `SELECT 1 FROM comments WHERE comment_type = 'community_group_rate' AND target_id = ? AND deleted_at IS NULL`,
    id,
  );
  if (isAnswered)
    throw new Refusal(['已经回复过这条评价', '已經回覆過這則評價', "You've already replied to this rating"]);
}

export function tellRater(call: Call, id: number, comment_id: number): void {
  const rating = ratingOf(call, id);
  // With the rating gone there is nobody to tell, so this returns quietly where the check above
  // throws.
  if (!rating) return;
  const { uid: to, group_id } = rating;
  notify(call, { type: 'group_rate_comment', to, from: call.user(), group_id, comment_id });
}
