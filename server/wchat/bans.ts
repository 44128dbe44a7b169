import type { Call } from '../base/call.ts';
import type { Message } from '../base/refusal.ts';
import { userRow } from '../base/users.ts';
import type { Database } from '../db/database.ts';
import type { ChatRow } from './members.ts';
import { dismissed } from './notices.ts';

export const areFriends = (db: Database, one: number, other: number): boolean =>
  !!db.get('SELECT 1 FROM friends WHERE uid = ? AND friend_uid = ?', one, other);

interface Ban {
  /** Whom it concerns: everybody, or the viewer. */
  of: 'all' | 'viewer';
  texts: Message;
}

/** Why a member can't write here. */
export function banOf({ db, now }: Pick<Call, 'db' | 'now'>, chat: ChatRow, uid: number): Ban | undefined {
  if (chat.chat_type === '2') return banInGroup(db, now, chat, uid);
  const other = db.count('SELECT uid FROM chat_members WHERE chat_id = ? AND uid <> ?', chat.id, uid);
  // A customer needs no friendship with who answers him.
  const texts = refusalBetween(db, uid, other) ?? (chat.chat_type === '1' ? noFriends(db, uid, other) : undefined);
  return texts && { of: 'viewer', texts };
}

const noFriends = (db: Database, uid: number, other: number): Message | undefined =>
  areFriends(db, uid, other)
    ? undefined
    : [
        '你们还不是好友，加为好友后才能发消息',
        '你們還不是好友，加為好友後才能傳訊息',
        'You can only message friends. Add this person first',
      ];

function refusalBetween(db: Database, uid: number, friend: number): Message | undefined {
  if (!userRow(db, friend)) return ['对方的账号已注销', '對方的帳號已註銷', 'This account has been closed'];
  const hasBlocked = (one: number, other: number) =>
    db.get('SELECT 1 FROM blocks WHERE uid = ? AND blocked_uid = ?', one, other);
  if (hasBlocked(uid, friend))
    return [
      '你已将对方拉黑，解除后才能发消息',
      '你已封鎖對方，解除後才能傳訊息',
      'You have blocked this person. Unblock them to send messages',
    ];
  if (hasBlocked(friend, uid))
    return ['对方暂时不接收你的消息', '對方暫時不接收你的訊息', 'This person is not taking messages from you'];
  return undefined;
}

function banInGroup(db: Database, now: number, { id, closed_at }: ChatRow, uid: number): Ban | undefined {
  if (closed_at !== null) return { of: 'all', texts: dismissed };
  const isMuted = db.get(
    `SELECT 1 FROM groups g JOIN group_members m ON m.group_id = g.id
     WHERE g.chat_id = ? AND m.uid = ? AND m.mute_end_at > ?`,
    id,
    uid,
    now,
  );
  return isMuted ? { of: 'viewer', texts: ['你已被禁言', '你已被禁言', "You've been muted in this group"] } : undefined;
}
