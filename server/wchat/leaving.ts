import type { Call, World } from '../base/call.ts';
import type { Database } from '../db/database.ts';
import { tellContacts } from './contacts.ts';
import { sendNotice } from './messages.ts';
import { outsider } from './members.ts';
import { dismissed } from './notices.ts';

export const membersOfChat = (db: Database, chat: number): number[] =>
  db.all<{ uid: number }>('SELECT uid FROM chat_members WHERE chat_id = ?', chat).map(({ uid }) => uid);

/** A group without this member, on everybody's phones. */
export function leaveChat({ db, sockets }: Pick<World, 'db' | 'sockets'>, chat: number, uid: number): void {
  const { changes } = db.run('DELETE FROM chat_members WHERE chat_id = ? AND uid = ?', chat, uid);
  if (!changes) return;
  sockets.sendUnreadChats(uid);
  tellContacts({ sockets }, membersOfChat(db, chat), chat);
  // A room that he has open on another phone closes.
  const [action, chats_id] = ['wchat-contacts', String(chat)] as const;
  sockets.tell(uid, (language) => ({ action, chats_id, refusal: outsider().in(language) }));
}

/** Nobody writes there any more; its members go on reading. Its circle can open another one. */
export function closeChat({ db, now, world }: Pick<Call, 'db' | 'now' | 'world'>, chat: number, by: number): void {
  db.run('UPDATE chats SET closed_at = ? WHERE id = ?', now, chat);
  db.run('UPDATE groups SET chat_id = NULL WHERE chat_id = ?', chat);
  sendNotice(world, chat, by, '4', dismissed);
  tellContacts(world, membersOfChat(db, chat), chat);
}
