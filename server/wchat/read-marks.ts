import type { Sockets } from '../base/sockets.ts';
import type { Database } from '../db/database.ts';

type Place = { db: Database; sockets: Sockets };

/** The phones of a user learn what he has read on one of them; without a conversation that is everything. */
function tellReading({ sockets }: Place, uid: number, read: { chats_id: string; unread: number; read: number }): void {
  sockets.send(uid, { action: 'wchat-read', ...read });
  sockets.sendUnreadChats(uid);
}

interface Mark {
  chat_id: number;
  uid: number;
  unread: number;
  silent: number;
  read_id: number;
}

/** What the phones of a member say with the conversation's key: up to this message he has read it. */
export function markRead(place: Place, uid: number, secretKey: string, id: number): void {
  const { db } = place;
  const member = db.get<Mark>('SELECT * FROM chat_members WHERE secret_key = ? AND uid = ?', secretKey, uid);
  // An older phone may still say what it saw before.
  if (!member || id <= member.read_id) return;
  const unread = db.count(
    'SELECT COUNT(*) FROM chat_messages WHERE chat_id = ? AND id > ? AND uid <> ?',
    member.chat_id,
    id,
    uid,
  );
  db.run(
    'UPDATE chat_members SET read_id = ?, unread = ? WHERE chat_id = ? AND uid = ?',
    id,
    Math.min(unread, member.unread),
    member.chat_id,
    uid,
  );
  if (unread >= member.unread) return;
  const read = member.silent ? 0 : member.unread - unread;
  tellReading(place, uid, { chats_id: String(member.chat_id), unread, read });
}

const newest = '(SELECT COALESCE(MAX(id), 0) FROM chat_messages m WHERE m.chat_id = chat_members.chat_id)';

/** Everything in one conversation, or in all of them. */
export function markAllRead(place: Place, uid: number, chat?: number): void {
  const { db } = place;
  const own = `uid = ?1 AND (?2 IS NULL OR chat_id = ?2)`;
  const read = db.count(
    `SELECT COALESCE(SUM(unread), 0) FROM chat_members WHERE ${own} AND silent = 0`,
    uid,
    chat ?? null,
  );
  db.run(`UPDATE chat_members SET unread = 0, read_id = ${newest} WHERE ${own}`, uid, chat ?? null);
  tellReading(place, uid, { chats_id: String(chat ?? ''), unread: 0, read });
}
