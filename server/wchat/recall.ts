import type { World } from '../base/call.ts';
import type { Database } from '../db/database.ts';

/** Nothing but its place is left of a message, in answers to it neither; all members' phones show it at once. */
export function takeAway(world: World, id: number, how: 'recalled' | 'removed'): void {
  const { db, sockets } = world;
  const message = db.get<{ chat_id: number; uid: number }>('SELECT chat_id, uid FROM chat_messages WHERE id = ?', id);
  if (!message) return;
  db.run(
    `UPDATE chat_messages SET gone = ?, content = '', words = '', image = '', emoticons = '', media_src = '',
       media_long = 0, quote_id = NULL, article_id = NULL WHERE id = ?`,
    how,
    id,
  );
  const action = how === 'recalled' ? 'wchat-recall-message' : 'wchat-ban-message';
  for (const { uid, remark_name } of membersWithNames(db, message.chat_id, message.uid)) {
    const msg_data = { chats_id: String(message.chat_id), unique_id: String(id), remark_name };
    sockets.send(uid, { action, msg_data });
  }
}

/** Each member with the name under which he knows this user. */
const membersWithNames = (db: Database, chat: number, uid: number) =>
  db.all<{ uid: number; remark_name: string }>(
    `SELECT m.uid, COALESCE(NULLIF(f.remark, ''), u.nickname) AS remark_name FROM chat_members m
     JOIN users u ON u.uid = ?2 LEFT JOIN friends f ON f.uid = m.uid AND f.friend_uid = ?2 WHERE m.chat_id = ?1`,
    chat,
    uid,
  );
