import { randomUUID } from 'node:crypto';
import type { Call } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';

export interface ChatRow {
  id: number;
  chat_type: '1' | '2' | '3';
  name: string;
  image: string;
  institution_id: number | null;
  /** Who made the group, or the customer of the institution. */
  uid: number | null;
  notice: string;
  closed_at: number | null;
}

/** A conversation with what one of its members has made of it. */
export interface OwnChat extends ChatRow {
  silent: 0 | 1;
  top: 0 | 1;
  unread: number;
  listed: 0 | 1;
  read_id: number;
  cleared_id: number;
}

/** What a request names: one of these, the others are 0. */
export interface Which {
  friend_uid: number;
  wgroup_id: number;
  institution_id: number;
}

export const outsider = () => new Refusal(['你不在这个会话中', '你不在這個會話中', 'You are not in this conversation']);

/** A conversation that the viewer takes part in; all others are closed to him. */
export function ownChat({ db }: Pick<Call, 'db'>, id: number, uid: number): OwnChat {
  const chat = db.get<OwnChat>(
    `SELECT c.*, m.silent, m.top, m.unread, m.listed, m.read_id, m.cleared_id
     FROM chats c JOIN chat_members m ON m.chat_id = c.id WHERE c.id = ? AND m.uid = ?`,
    id,
    uid,
  );
  if (!chat) throw outsider();
  return chat;
}

/** The same for a group. */
export function ownGroup(call: Call, id: number): OwnChat {
  const chat = ownChat(call, id, call.user());
  if (chat.chat_type !== '2') throw outsider();
  return chat;
}

/** The viewer's conversation that a request names; undefined when it names none, or one that has yet to begin. */
export function namedChat(call: Call, which: Which): OwnChat | undefined {
  const { db } = call;
  const viewer = call.user();
  if (which.wgroup_id) return ownGroup(call, which.wgroup_id);
  const id = which.institution_id
    ? serviceChat(db, which.institution_id, customerOf(call, which))
    : which.friend_uid && chatOfTwo(db, viewer, which.friend_uid);
  return id ? ownChat(call, id, viewer) : undefined;
}

/** Who speaks for an institution names the customer; everybody else is one. */
export function customerOf(call: Call, { institution_id, friend_uid }: Which): number {
  const viewer = call.user();
  const isOwn = call.db.get('SELECT 1 FROM users WHERE uid = ? AND institution_id = ?', viewer, institution_id);
  return isOwn ? friend_uid : viewer;
}

const serviceChat = (db: Database, institution: number, customer: number): number | undefined =>
  db.get<{ id: number }>(
    `SELECT id FROM chats WHERE chat_type = '3' AND institution_id = ? AND uid = ?`,
    institution,
    customer,
  )?.id;

/** Who answers the customers of an institution: the first of its advisers, else its own account. */
export const serviceOf = (db: Database, institution: number): number | undefined =>
  db.get<{ uid: number }>(
    `SELECT uid FROM users WHERE institution_id = ? AND gid IN ('30', '31') AND closed_at IS NULL ORDER BY gid DESC, uid`,
    institution,
  )?.uid;

export const chatOfTwo = (db: Database, one: number, other: number): number | undefined =>
  db.get<{ id: number }>(
    `SELECT c.id FROM chats c JOIN chat_members a ON a.chat_id = c.id AND a.uid = ?
     JOIN chat_members b ON b.chat_id = c.id AND b.uid = ? AND b.uid <> a.uid WHERE c.chat_type = '1'`,
    one,
    other,
  )?.id;

/** The conversation of two people; it begins with the first message. */
export function chatBetween(db: Database, one: number, other: number): number {
  if (one === other) throw new Refusal(['不能和自己聊天', '不能和自己聊天', "You can't chat with yourself"]);
  return chatOfTwo(db, one, other) ?? openChat(db, { chat_type: '1' }, [one, other]);
}

export const openChat = (db: Database, chat: Partial<ChatRow>, members: readonly number[]): number =>
  db.transaction(() => {
    const chat_id = db.insert('chats', { ...chat });
    for (const uid of members) db.insert('chat_members', { chat_id, uid });
    return chat_id;
  });

/** The key with which a member's phones say what he has read. */
export function secretKeyOf(db: Database, chat: number, uid: number): string {
  db.run(
    'UPDATE chat_members SET secret_key = ? WHERE chat_id = ? AND uid = ? AND secret_key IS NULL',
    randomUUID(),
    chat,
    uid,
  );
  const row = db.get<{ secret_key: string }>(
    'SELECT secret_key FROM chat_members WHERE chat_id = ? AND uid = ?',
    chat,
    uid,
  );
  return row?.secret_key ?? '';
}

/** How many are in a group: whoever has closed his account is gone. */
export const memberCount = (db: Database, chat: number): number =>
  db.count(
    'SELECT COUNT(*) FROM chat_members m JOIN users u USING (uid) WHERE chat_id = ? AND closed_at IS NULL',
    chat,
  );

/** Who made a group and who helps to run its circle administer it. */
export const isAdmin = (db: Database, { id, uid }: Pick<ChatRow, 'id' | 'uid'>, viewer: number): boolean =>
  uid === viewer ||
  !!db.get(
    `SELECT 1 FROM groups g JOIN group_members m ON m.group_id = g.id
     WHERE g.chat_id = ? AND m.uid = ? AND m.is_admin = '1'`,
    id,
    viewer,
  );

/** On both sides. */
export function befriend(db: Database, one: number, other: number, since_at: number): void {
  for (const [uid, friend_uid] of [
    [one, other],
    [other, one],
  ] as const) {
    db.run('INSERT OR IGNORE INTO friends (uid, friend_uid, since_at) VALUES (?, ?, ?)', uid, friend_uid, since_at);
  }
}
