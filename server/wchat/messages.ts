import type { MainMessage } from '../../contract/sockets/main.ts';
import type { ChatMessage, SentMessage } from '../../contract/wchat/wmsg.ts';
import type { World } from '../base/call.ts';
import type { Language, Message } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { wordsOf } from './content.ts';
import { type ChatRow, outsider } from './members.ts';
import { messageRecords } from './records.ts';

interface MemberRow {
  uid: number;
  silent: number;
}

interface NewMessage {
  chat: number;
  from: number;
  /** HTML. */
  content: string;
  image?: string;
  emoticons?: string;
  media_src?: string;
  media_long?: number;
  quote_id?: number | null;
  article_id?: number | null;
  /** Made by the sender's phone: the same one again brings the message that it has sent the first time. */
  request_id?: string;
  /** Who is mentioned hears of it, also in a muted group. */
  mentioned?: readonly number[] | 'all';
}

const messageTypes = { '1': '1', '2': '2', '3': '5' } as const;

/**
 * Sends a message of a member and gives its id: it is stored, counts as unread with the others, and reaches everybody's
 * phones at once.
 */
export function sendMessage(world: World, { chat: chat_id, from, mentioned = [], ...said }: NewMessage): number {
  const known = sentBefore(world.db, from, said.request_id);
  if (known) return known;
  const chat = chatWith(world.db, chat_id, from);
  const message = { ...said, msg_type: messageTypes[chat.chat_type], words: wordsOf(said.content) };
  return deliver(world, chat, from, message, mentioned);
}

/** The house tells a conversation something: "3" a warning, "4" a change of the group, "6" a new friendship. */
export function sendNotice(
  world: World,
  chat_id: number,
  from: number,
  msg_type: '3' | '4' | '6',
  texts: Message,
): void {
  deliver(world, chatWith(world.db, chat_id, from), from, { msg_type, content: JSON.stringify(texts) }, []);
}

const sentBefore = (db: Database, uid: number, request_id = ''): number | undefined =>
  request_id
    ? db.get<{ id: number }>('SELECT id FROM chat_messages WHERE uid = ? AND request_id = ?', uid, request_id)?.id
    : undefined;

function chatWith(db: Database, id: number, uid: number): ChatRow {
  const chat = db.get<ChatRow>(
    'SELECT c.* FROM chats c JOIN chat_members m ON m.chat_id = c.id WHERE c.id = ? AND m.uid = ?',
    id,
    uid,
  );
  if (!chat) throw outsider();
  return chat;
}

function deliver(
  world: World,
  chat: ChatRow,
  from: number,
  message: Record<string, string | number | null>,
  mentioned: readonly number[] | 'all',
): number {
  const { db } = world;
  const id = db.transaction(() => {
    db.run('UPDATE chat_members SET listed = 1, unread = unread + (uid <> ?2) WHERE chat_id = ?1', chat.id, from);
    return db.insert('chat_messages', { ...message, chat_id: chat.id, uid: from, sent_at: world.now() });
  });
  tell(world, chat, from, id, mentioned);
  return id;
}

/** Each member's phones get the message as he sees it. */
function tell(world: World, chat: ChatRow, from: number, id: number, mentioned: readonly number[] | 'all'): void {
  const { db, sockets } = world;
  const members = db.all<MemberRow>('SELECT uid, silent FROM chat_members WHERE chat_id = ?', chat.id);
  for (const { uid, silent } of members) {
    const isMentioned = mentioned === 'all' || mentioned.includes(uid);
    const recordIn = (language: Language): MainMessage<'wchat-new-message'> => {
      const [record] = messageRecords({ db, now: world.now(), language, viewer: uid }, [id]) as [ChatMessage];
      return {
        action: 'wchat-new-message',
        // The count below already says it all to the sender; to the others it adds one until that count arrives.
        chat_no_notify: uid === from || (silent && !isMentioned) ? '1' : '0',
        msg_data: { ...record, ...placeOf(chat, uid, members) },
      };
    };
    sockets.tell(uid, recordIn);
  }
  for (const { uid } of members) sockets.sendUnreadChats(uid);
}

/** With whom the conversation is, as one of its members names it. */
function placeOf(chat: ChatRow, uid: number, members: readonly MemberRow[]) {
  const isGroup = chat.chat_type === '2';
  const isCustomer = chat.chat_type === '3' && chat.uid === uid;
  const friend = members.find((member) => member.uid !== uid);
  return {
    chat_type: chat.chat_type,
    friend_uid: isGroup || isCustomer ? '' : String(friend?.uid ?? ''),
    wgroup_id: isGroup ? String(chat.id) : '',
    institution_id: String(chat.institution_id ?? ''),
    group_name: chat.name,
    group_image: chat.image,
  } satisfies Omit<SentMessage, keyof ChatMessage>;
}
