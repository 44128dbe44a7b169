import type { Call } from '../../base/call.ts';
import { Refusal } from '../../base/refusal.ts';
import { topicsIn } from '../../base/texts.ts';
import { memberOf, muted } from '../groups/membership.ts';
import { openGroup } from '../groups/records.ts';

/** Whether a member may write in his circle, in SQL: g is the circle, m the member, ?2 the time. */
export const mayPost = `m.uid IS NOT NULL AND g.status = '1' AND COALESCE(m.mute_end_at, 0) <= ?2`;

/** Into the circles that its author has chosen among his own. */
export function intoGroups(call: Call, post_id: number, groups: readonly number[]): void {
  for (const group_id of new Set(groups)) {
    const { id } = openGroup(call.db, group_id);
    const member = memberOf(call.db, id, call.user());
    if (!member) throw new Refusal(['加入圈子后才能发帖', '加入圈子後才能發文', 'Join the group to post there']);
    if ((member.mute_end_at ?? 0) > call.now) throw muted(call, member.mute_end_at ?? 0);
    call.db.insert('post_groups', { post_id, group_id });
  }
}

/** Into the topics that its text names. A new one begins with it, and others see that `from` then on. */
export function intoTopics(
  { db, now }: Pick<Call, 'db' | 'now'>,
  post_id: number,
  text: string,
  { uid, from }: { uid: number | null; from: number },
): void {
  for (const title of topicsIn(text)) {
    const topic = db.get<{ id: number }>(
      `INSERT INTO topics (title, cover, content, uid, added_at) VALUES (?1, '0', '', ?2, ?3)
       ON CONFLICT (title) DO UPDATE SET added_at = IIF(added_at > ?4, MIN(added_at, ?3), added_at) RETURNING id`,
      title,
      uid,
      from,
      now,
    );
    db.run('INSERT OR IGNORE INTO post_topics (post_id, topic_id) VALUES (?, ?)', post_id, topic?.id ?? null);
  }
}
