/*
 * Handles a friend request from asking to answering. A request is written with `askFriend`, waits
 * with status '0', and is settled once by `answerRequest`, which makes the two friends if the
 * answer is '1'. Changes are stored first and the phones are told afterwards, because the badge is
 * counted afresh from the database.
 */
import type { FriendApply } from '../../contract/wchat/friend.ts';
import type { Call, World } from '../base/call.ts';
import { isUnblocked } from '../base/people.ts';
import { type Message, Refusal } from '../base/refusal.ts';
import { userNamed } from '../base/users.ts';
import type { Database } from '../db/database.ts';
import { areFriends } from './bans.ts';
import { tellContacts } from './contacts.ts';
import { befriend, chatBetween, chatOfTwo } from './members.ts';
import { sendNotice } from './messages.ts';
import { befriended } from './notices.ts';

const longestWords = 100;

/** How many requests wait for a user. */
export const waitingRequests = (db: Database, uid: number): number =>
  db.count(
    `SELECT COUNT(*) FROM friend_requests r JOIN users u ON u.uid = r.uid
     WHERE asked_uid = ?1 AND status = '0' AND closed_at IS NULL AND ${isUnblocked('r.uid')}`,
    uid,
  );

/** Asks somebody to be a friend. Between two people one request is open at a time. */
export function askFriend(
  { db, world, now }: Pick<Call, 'db' | 'world' | 'now'>,
  uid: number,
  asked: number,
  words: string,
): number {
  userNamed(db, asked);
  // Checked before anything is written, so a refused request leaves no row and sends nothing.
  const refusal = refusalOf(db, uid, asked);
  if (refusal) throw new Refusal(refusal);
  // No status is set here; the table's own default has to be the '0' by which waiting requests are
  // found.
  const row = { uid, asked_uid: asked, words: shortened(words), asked_at: now };
  const id = db.insert('friend_requests', row);
  // Must follow the insert, or the badge would be sent without the new request.
  tellWaiting(world, asked);
  tellContacts(world, [uid, asked]);
  return id;
}

/** Corrected after a lost answer. */
export const rewordRequest = ({ db }: Call, id: number, words: string): unknown =>
  db.update('friend_requests', id, { words: shortened(words) });

/**
 * `Array.from` splits by code points, so the cut at 100 can't leave half of an emoji's surrogate
 * pair, as slicing the string could.
 */
const shortened = (words: string) => Array.from(words.trim()).slice(0, longestWords).join('');

/**
 * Gives the reason why a request can't be made, or undefined when it can. A block counts in either
 * direction, and the text doesn't tell who blocked whom.
 */
function refusalOf(db: Database, uid: number, asked: number): Message | undefined {
  if (uid === asked) return ['不能加自己为好友', '不能加自己為好友', "You can't add yourself"];
  if (areFriends(db, uid, asked)) return ['你们已经是好友了', '你們已經是好友了', "You're already friends"];
  if (
    db.get('SELECT 1 FROM blocks WHERE (uid = ?1 AND blocked_uid = ?2) OR (uid = ?2 AND blocked_uid = ?1)', uid, asked)
  )
    return ['暂时不能加对方为好友', '暫時不能加對方為好友', "This person can't be added right now"];
  // The smaller uid goes first on both sides of the comparison, so direction doesn't matter: 7
  // asking 3 and 3 asking 7 both look for the pair 3, 7.
  const open = db.get<{ uid: number }>(
    `SELECT uid FROM friend_requests WHERE status = '0' AND MIN(uid, asked_uid) = ? AND MAX(uid, asked_uid) = ?`,
    Math.min(uid, asked),
    Math.max(uid, asked),
  );
  if (!open) return undefined;
  return open.uid === uid
    ? ['申请已发送，请等待对方确认', '申請已傳送，請等待對方確認', 'Your request is waiting for an answer']
    : [
        '对方已向你发出申请，请在“新的朋友”中处理',
        '對方已向你發出申請，請在「新的朋友」中處理',
        'This person has already asked you. See New friends.',
      ];
}

/** The badge of the contacts, on every phone of that user. */
export const tellWaiting = ({ db, sockets }: World, uid: number) =>
  sockets.send(uid, { action: 'wchat-friend-apply', friend_apply: waitingRequests(db, uid) });

/** The answer of who was asked. The first one stands. */
export function answerRequest(world: World, uid: number, id: number, status: '1' | '2'): void {
  const { db } = world;
  // Bound to the person asked, so who sent a request can't accept it himself; to him it doesn't
  // exist.
  const request = db.get<{ uid: number; status: string }>(
    'SELECT uid, status FROM friend_requests WHERE id = ? AND asked_uid = ?',
    id,
    uid,
  );
  if (!request) throw new Refusal(['申请不存在', '申請不存在', "This request doesn't exist"]);
  // The same answer again, for instance after a retry, ends quietly without a second notice. Only
  // a different answer to a settled request is refused below.
  if (request.status === status) return;
  if (request.status !== '0')
    throw new Refusal(['这条申请已经处理过了', '這則申請已經處理過了', 'This request has already been answered']);
  // The status and the friendship change together; if `befriend` fails, the request stays open and
  // can be answered again.
  db.transaction(() => {
    db.run('UPDATE friend_requests SET status = ? WHERE id = ?', status, id);
    if (status === '1') befriend(db, uid, request.uid, world.now());
  });
  tellWaiting(world, uid);
  tellContacts(world, [uid, request.uid], chatOfTwo(db, uid, request.uid));
  // `chatBetween` opens the conversation if the two have none yet, so the notice has a place to
  // go.
  if (status === '1') sendNotice(world, chatBetween(db, uid, request.uid), uid, '6', befriended);
}

/** Requests to the viewer and by him, the newest first. */
export const requestsOf = (db: Database, uid: number): (FriendApply & { row: number })[] =>
  db
    .all<{
      id: number;
      /**
       * Who asked; compared with the viewer it gives type '1' for his own requests and '2' for
       * those made to him.
       */
      uid: number;
      /**
       * The person on the far side, whichever of the two asked. Nickname and avatar are this
       * person's.
       */
      other: number;
      nickname: string;
      avatar: string;
      words: string;
      status: FriendApply['status'];
      asked_at: number;
    }>(
      `SELECT r.*, u.uid AS other, u.nickname, u.avatar FROM friend_requests r
       JOIN users u ON u.uid = IIF(r.uid = ?1, r.asked_uid, r.uid)
       WHERE (r.uid = ?1 OR r.asked_uid = ?1) AND u.closed_at IS NULL AND ${isUnblocked('u.uid')} ORDER BY r.id DESC`,
      uid,
    )
    .map((row) => ({
      row: row.id,
      id: String(row.id),
      type: row.uid === uid ? '1' : '2',
      status: row.status,
      friend_nickname: row.nickname,
      friend_mzqheadimg: row.avatar,
      friend_uid: String(row.other),
      remark: row.words,
      addtime: row.asked_at,
    }));
