import type { SystemMessage } from '../../../contract/common/message.ts';
import type { Call } from '../../base/call.ts';
import { viewerOf } from '../../base/post-row.ts';
import { type Message, textIn } from '../../base/refusal.ts';

/** What the house tells everybody. Guests have nothing to mark, nor a newcomer of what was before him. ?1 is the viewer. */
const isUnread = `EXISTS (SELECT 1 FROM users u WHERE u.uid = ?1 AND u.registered_at <= m.published_at)
  AND NOT EXISTS (SELECT 1 FROM system_readings r WHERE r.uid = ?1 AND r.message_id = m.id)`;

export const unreadSystemMessages = ({ db, now }: Call, uid: number): number =>
  db.count(`SELECT COUNT(*) FROM system_messages m WHERE published_at <= ?2 AND ${isUnread}`, uid, now);

/** Marks one of them, or all, as read by the user. */
export function markSystemMessages({ db, now }: Call, uid: number, target: number) {
  return db.all<{ id: number }>(
    `INSERT OR IGNORE INTO system_readings (message_id, uid)
     SELECT id, ?1 FROM system_messages WHERE published_at <= ?2 AND (?3 = 0 OR id = ?3) RETURNING message_id AS id`,
    uid,
    now,
    target,
  );
}

export function systemMessagePage(call: Call, query: { page: number; pageSize: number }): SystemMessage[] {
  const rows = call.db.all<SystemMessage>(
    `SELECT CAST(id AS TEXT) AS id, title, content, CAST(published_at AS TEXT) AS page_time,
       IIF(${isUnread}, '0', '1') AS read
     FROM system_messages m WHERE published_at <= ?2 ORDER BY published_at DESC, id DESC LIMIT ?3 OFFSET ?4`,
    viewerOf(call),
    call.now,
    query.pageSize,
    (query.page - 1) * query.pageSize,
  );
  const own = (texts: string) => textIn(call.language, JSON.parse(texts) as Message);
  return rows.map((row) => ({ ...row, title: own(row.title), content: own(row.content) }));
}
