import type { Call } from '../../call.ts';
import { Refusal } from '../../refusal.ts';
import { topicsIn } from './texts.ts';

/** Into the circles that its author has chosen among his own. */
export function intoGroups(call: Call, post_id: number, groups: readonly number[]): void {
  for (const group_id of new Set(groups)) {
    if (!call.db.get('SELECT 1 FROM group_members WHERE group_id = ? AND uid = ?', group_id, call.user())) {
      throw new Refusal(['加入圈子后才能发帖', '加入圈子後才能發帖', 'Join the group before you post there']);
    }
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
