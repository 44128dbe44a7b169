import type { World } from '../call.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../refusal.ts';

interface ChatRow {
  id: number;
  chat_type: string;
  name: string;
  image: string;
  institution_id: number | null;
}
interface MemberRow {
  uid: number;
  silent: number;
  /** For which institution this member speaks. */
  institution_id: number | null;
}
interface NewMessage {
  chat: number;
  from: number;
  /** HTML. */
  content: string;
  image?: string;
}

const messageTypes: Record<string, string> = { '1': '1', '2': '2', '3': '5' };

/** The conversation of two people; it begins with the first message. */
export function chatBetween(db: Database, one: number, other: number): number {
  if (one === other) throw new Refusal(['不能和自己聊天', '不能和自己聊天', 'You cannot chat with yourself']);
  const known = db.get<{ id: number }>(
    `SELECT c.id FROM chats c JOIN chat_members a ON a.chat_id = c.id AND a.uid = ?
     JOIN chat_members b ON b.chat_id = c.id AND b.uid = ? WHERE c.chat_type = '1'`,
    one,
    other,
  );
  if (known) return known.id;
  return db.transaction(() => {
    const chat_id = db.insert('chats', { chat_type: '1' });
    for (const uid of [one, other]) db.insert('chat_members', { chat_id, uid });
    return chat_id;
  });
}

/** Sends a message of a member: it is stored, counts as unread with the others, and reaches everybody's phone at once. */
export function sendMessage(world: World, { chat: chat_id, from, content, image = '' }: NewMessage): void {
  const { db, sockets } = world;
  const chat = db.get<ChatRow>('SELECT * FROM chats WHERE id = ?', chat_id);
  const members = db.all<MemberRow>(
    'SELECT uid, silent, u.institution_id FROM chat_members JOIN users u USING (uid) WHERE chat_id = ?',
    chat_id,
  );
  if (!chat || !members.some(({ uid }) => uid === from)) {
    throw new Refusal(['你不在这个会话中', '你不在這個會話中', 'You are not in this conversation']);
  }
  const sent_at = world.now();
  const msg_type = messageTypes[chat.chat_type] ?? '1';
  const id = db.transaction(() => {
    db.run('UPDATE chat_members SET unread = unread + 1 WHERE chat_id = ? AND uid <> ?', chat_id, from);
    return db.insert('chat_messages', { chat_id, uid: from, msg_type, content, image, sent_at });
  });
  const message = { id: String(id), unique_id: String(id), msg_type, content, image, addtime: sent_at };
  const sender = senderOf(db, from);
  for (const { uid, silent } of members) {
    const friend = members.find((member) => member.uid !== uid);
    sockets.send(uid, {
      action: 'wchat-new-message',
      // The count below already says it all to the sender; to the others it adds one until that count arrives.
      chat_no_notify: uid === from || silent ? '1' : '0',
      msg_data: { ...message, ...sender, ...placeOf(chat, friend) },
    });
  }
  for (const { uid } of members) sockets.sendUnreadChats(uid);
}

function senderOf(db: Database, uid: number) {
  const sender = db.get<{ nickname: string; avatar: string; avatar_frame: string }>(
    'SELECT nickname, avatar, avatar_frame FROM users WHERE uid = ?',
    uid,
  );
  const nickname = sender?.nickname ?? '';
  return {
    send_uid: String(uid),
    nickname,
    remark_name: nickname,
    mzqheadimg: sender?.avatar ?? '0',
    avatar_frame: sender?.avatar_frame ?? '0',
  };
}

/** With whom the conversation is, as one of its members sees it: a group, an institution or somebody. */
function placeOf(chat: ChatRow, friend: MemberRow | undefined) {
  const isGroup = chat.chat_type === '2';
  const isService = chat.institution_id !== null && friend?.institution_id === chat.institution_id;
  return {
    chats_id: String(chat.id),
    chat_type: chat.chat_type,
    friend_uid: isGroup || isService ? '' : String(friend?.uid ?? ''),
    wgroup_id: isGroup ? String(chat.id) : '',
    institution_id: String(chat.institution_id ?? ''),
    group_name: chat.name,
    group_image: chat.image,
  };
}
