import type { Call } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { openedChat } from '../wchat/chats.ts';
import { customerOf, secretKeyOf } from '../wchat/members.ts';

/** Where this server plays the web chats of institutions. */
export const webChatPath = '/vantorelle/web-chat/';

/** The address of an institution whose web chat this server plays: each customer gets one of his own instead. */
export const playedWebChat = 'https://localhost/vantorelle/web-chat/';

/** A customer's way into his conversation with an institution. It needs no login. */
export function webChatFor(call: Call, institution_id: number): string {
  const uid = call.user();
  const which = { institution_id, friend_uid: 0, wgroup_id: 0 };
  if (customerOf(call, which) !== uid)
    throw new Refusal([
      '你是这家机构的客服，客户会出现在你的聊天里',
      '你是這家機構的客服，客戶會出現在你的聊天裡',
      'You answer for this institution. Its customers are in your chats',
    ]);
  return `${call.origin}${webChatPath}${secretKeyOf(call.db, openedChat(call, which).id, uid)}?in=${call.language}`;
}

export interface Visit {
  uid: number;
  chat_id: number;
  institution_id: number;
  name: string;
}

/** Who has come with this key, and to whom. */
export const visitWith = (db: Database, key: string): Visit | undefined =>
  db.get<Visit>(
    `SELECT c.uid, c.id AS chat_id, c.institution_id, i.name FROM chat_members m JOIN chats c ON c.id = m.chat_id
     JOIN institutions i ON i.id = c.institution_id JOIN users u ON u.uid = m.uid AND u.closed_at IS NULL
     WHERE m.secret_key = ? AND c.chat_type = '3' AND c.uid = m.uid`,
    key,
  );
