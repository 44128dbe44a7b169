/*
 * Finds out whether a member may write in a chat and, if not, gives the reason in three languages.
 * banOf chooses the path by the kind of chat: a group is checked for being closed and for a mute,
 * any other chat for what stands between its two members. The first reason found is the one given,
 * and undefined means that he may write.
 */
import type { OpenedChat } from '../../contract/wchat/chats.ts';
import type { Call } from '../base/call.ts';
import { timeIn } from '../base/days.ts';
import type { Message } from '../base/refusal.ts';
import { userRow } from '../base/users.ts';
import type { Database } from '../db/database.ts';
import type { ChatRow } from './members.ts';
import { dismissed } from './notices.ts';

/**
 * Looks for the row in one direction only, from one to the other.
 */
export const areFriends = (db: Database, one: number, other: number): boolean =>
  !!db.get('SELECT 1 FROM friends WHERE uid = ? AND friend_uid = ?', one, other);

/**
 * Just what the checks use, so that code without a whole Call can ask too.
 */
type Asking = Pick<Call, 'db' | 'now' | 'timeZone'>;

interface Reason {
  texts: Message;
  /**
   * Set where the member can remove the obstacle himself, by befriending or unblocking.
   */
  way?: OpenedChat['ban_way'];
}

interface Ban extends Reason {
  /** Whom it concerns: everybody, or the viewer. */
  of: 'all' | 'viewer';
}

/** Why a member can't write here. */
export function banOf(call: Asking, chat: ChatRow, uid: number): Ban | undefined {
  if (chat.chat_type === '2') return banInGroup(call, chat, uid);
  const { db } = call;
  // Reads the other member's uid; it isn't a number of rows.
  const other = db.count('SELECT uid FROM chat_members WHERE chat_id = ? AND uid <> ?', chat.id, uid);
  // A customer needs no friendship with who answers him.
  const ban = refusalBetween(db, uid, other) ?? (chat.chat_type === '1' ? noFriends(db, uid, other) : undefined);
  return ban && { of: 'viewer', ...ban };
}

function noFriends(db: Database, uid: number, other: number): Reason | undefined {
  if (areFriends(db, uid, other)) return undefined;
  const texts: Message = [
    '你们还不是好友，加为好友后才能发消息',
    '你們還不是好友，加為好友後才能傳訊息',
    'You can only message friends. Add this person first',
  ];
  return { texts, way: 'befriend' };
}

function refusalBetween(db: Database, uid: number, friend: number): Reason | undefined {
  if (!userRow(db, friend)) return { texts: ['对方的账号已注销', '對方的帳號已註銷', 'This account has been closed'] };
  const hasBlocked = (one: number, other: number) =>
    db.get('SELECT 1 FROM blocks WHERE uid = ? AND blocked_uid = ?', one, other);
  // His own block is looked for before the other's. When both have blocked, he is told of the one
  // that he can lift.
  if (hasBlocked(uid, friend)) {
    const texts: Message = [
      '你已屏蔽对方，解除后才能发消息',
      '你已封鎖對方，解除後才能傳訊息',
      'You have blocked this person. Unblock them to send messages',
    ];
    return { texts, way: 'unblock' };
  }
  // Has no way, since only the other person can lift this block.
  if (hasBlocked(friend, uid))
    return {
      texts: ['对方暂时不接收你的消息', '對方暫時不接收你的訊息', 'This person is not taking messages from you'],
    };
  return undefined;
}

/** Why somebody can't write in a circle or its chat, and until when. */
export function mutedUntil({ timeZone }: Pick<Call, 'timeZone'>, end: number): Message {
  // The time is written for the reader's own time zone.
  const time = timeIn(timeZone, end);
  return [
    `你在这个圈子被禁言，${time} 后可以发言`,
    `你在這個圈子被禁言，${time} 後可以發言`,
    `You're muted in this group until ${time}`,
  ];
}

function banInGroup(call: Asking, { id, closed_at }: ChatRow, uid: number): Ban | undefined {
  // The only ban that concerns everybody; it comes before any mute.
  if (closed_at !== null) return { of: 'all', texts: dismissed };
  // Only a mute that ends after now counts: one until 500 still holds at 499 but not at 500. When
  // none is left, end is falsy and he may write.
  const end = call.db.count(
    `SELECT MAX(m.mute_end_at) FROM groups g JOIN group_members m ON m.group_id = g.id
     WHERE g.chat_id = ? AND m.uid = ? AND m.mute_end_at > ?`,
    id,
    uid,
    call.now,
  );
  return end ? { of: 'viewer', texts: mutedUntil(call, end) } : undefined;
}
