/*
 * Serves the contacts: the list of friends, a person's card, search, remarks, pins, and friend
 * requests. Each handler takes the acting user from the call, and changes to a remark or pin first
 * pass `refuseStrangers`. A friendship is two rows, one for each side, so remarks and pins touch
 * only the caller's row while dropping a friend deletes both. After a change the handlers tell the
 * contacts of those concerned, so that their phones follow.
 */
import type { friend, FriendInfo } from '../../contract/wchat/friend.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { once } from '../base/once.ts';
import { pageOf } from '../base/paging.ts';
import { isUnblocked } from '../base/people.ts';
import { isListed } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { shownTitles } from '../base/rewards/titles.ts';
import { found } from '../base/search.ts';
import { userNamed } from '../base/users.ts';
import type { Database } from '../db/database.ts';
import { areFriends } from './bans.ts';
import { tellContacts } from './contacts.ts';
import { answerRequest, askFriend, requestsOf, rewordRequest, waitingRequests } from './friend-requests.ts';
import { chatOfTwo } from './members.ts';
import { byPinyin, initialOf } from './pinyin.ts';
import { markAllRead } from './read-marks.ts';

const longestName = 30;
const mostFound = 50;
const thumbnails = 3;

interface FriendRow {
  friend_uid: number;
  /**
   * The viewer's remark for this friend, or the nickname if the remark is empty or missing.
   */
  name: string;
  avatar: string;
  top: number;
}

/**
 * Friends with closed accounts are left out. Sorting happens here rather than in SQL because it
 * goes by the pinyin of the name shown, so a new remark can move a friend in the list.
 */
const friendRows = ({ db }: Call, uid: number): FriendRow[] =>
  db
    .all<FriendRow>(
      `SELECT f.friend_uid, COALESCE(NULLIF(f.remark, ''), u.nickname) AS name, u.avatar, f.top
       FROM friends f JOIN users u ON u.uid = f.friend_uid WHERE f.uid = ? AND u.closed_at IS NULL`,
      uid,
    )
    .sort((one, other) => byPinyin(one.name, other.name));

/**
 * Guards the updates of a friend's row. Without it, an update for a stranger would change no row
 * and still be answered as a success.
 */
const refuseStrangers = ({ db }: Call, uid: number, friend: number) => {
  if (!areFriends(db, uid, friend)) throw new Refusal(['你们还不是好友', '你們還不是好友', "You aren't friends yet"]);
};

/** The pictures of somebody's latest posts, as far as the viewer may see them. */
const latestImages = ({ db, now }: Call, viewer: number, uid: number): string[] =>
  db
    .all<{ image: string }>(
      `SELECT p.images ->> 0 AS image FROM posts p JOIN users u USING (uid)
       WHERE ${isListed} AND p.uid = ?3 AND p.price = 0 AND json_array_length(p.images) > 0
       ORDER BY p.published_at DESC LIMIT ?4`,
      viewer,
      now,
      uid,
      thumbnails,
    )
    .map(({ image }) => image);

/**
 * Looks in one direction only: a waiting request from `asked` to `uid` doesn't count.
 */
const hasAsked = (db: Database, uid: number, asked: number) =>
  !!db.get(`SELECT 1 FROM friend_requests WHERE uid = ? AND asked_uid = ? AND status = '0'`, uid, asked);

function friendInfo(call: Call, friend_uid: number): FriendInfo {
  const { db } = call;
  const viewer = call.user();
  const user = userNamed(db, friend_uid);
  // Read from the viewer's side. The row's mere presence decides `is_friend`, so a stranger gets
  // '0' there, an empty remark and no pin.
  const noted = db.get<{ remark: string; top: number }>(
    'SELECT remark, top FROM friends WHERE uid = ? AND friend_uid = ?',
    viewer,
    friend_uid,
  );
  // Two people may have no conversation yet; 0 is then looked up in place of an id, and without a
  // row both chat flags become '0'.
  const chat = db.get<{ top: number; silent: number }>(
    'SELECT top, silent FROM chat_members WHERE chat_id = ? AND uid = ?',
    chatOfTwo(db, viewer, friend_uid) ?? 0,
    viewer,
  );
  return {
    friend_uid: String(friend_uid),
    mzqheadimg: user.avatar,
    avatar_frame: user.avatar_frame,
    remark_name: noted?.remark ?? '',
    nickname: user.nickname,
    username: user.username ?? String(user.uid),
    sex: user.sex,
    user_title: shownTitles(call, friend_uid),
    images: latestImages(call, viewer, friend_uid),
    is_friend: noted ? '1' : '0',
    is_asked: hasAsked(db, viewer, friend_uid) ? '1' : '0',
    friend_top: noted?.top ? '1' : '0',
    chat_top: chat?.top ? '1' : '0',
    chat_no_notify: chat?.silent ? '1' : '0',
  };
}

export const friendHandlers: HandlersOf<typeof friend> = {
  'wchat/friend/get_my_friends': (_body, call) => {
    const uid = call.user();
    // `remark_name` already falls back to the nickname here, and the initial is taken from that
    // same name, so it agrees with the sorting. The card from `friendInfo` gives the bare remark
    // instead, which may be empty.
    const friends = friendRows(call, uid).map(
      (row) =>
        ({
          friend_uid: String(row.friend_uid),
          remark_name: row.name,
          mzqheadimg: row.avatar,
          name_pinyin: initialOf(row.name),
          friend_top: row.top ? '1' : '0',
        }) as const,
    );
    // Adds up the unread messages of the viewer's open groups, leaving out silenced ones. Groups
    // with 3 and 4 unread and a silenced one with 10 give 7; no groups give 0 through COALESCE.
    const group_chats = call.db.count(
      `SELECT COALESCE(SUM(unread), 0) FROM chat_members m JOIN chats c ON c.id = m.chat_id
       WHERE m.uid = ? AND m.silent = 0 AND c.chat_type = '2' AND c.closed_at IS NULL`,
      uid,
    );
    return new Envelope(friends, { extras: { friend_apply: waitingRequests(call.db, uid), group_chats } });
  },

  'wchat/friend/friend_info': ({ friend_uid }, call) => friendInfo(call, friend_uid),

  /** On both sides. The conversation leaves one's own list; the other one keeps it. */
  'wchat/friend/drop_friend': ({ friend_uid }, call) => {
    const { db, world } = call;
    const uid = call.user();
    db.run(
      'DELETE FROM friends WHERE (uid = ?1 AND friend_uid = ?2) OR (uid = ?2 AND friend_uid = ?1)',
      uid,
      friend_uid,
    );
    // Still found after the friends' rows are gone, since a conversation hangs on its members and
    // not on the friendship.
    const chat = chatOfTwo(db, uid, friend_uid);
    if (chat) {
      // Only the caller's side is marked as read and taken off the list. His membership stays, so
      // the conversation and its messages aren't lost.
      markAllRead(world, uid, chat);
      db.run('UPDATE chat_members SET listed = 0 WHERE chat_id = ? AND uid = ?', chat, uid);
    }
    tellContacts(world, [uid, friend_uid], chat);
    return null;
  },

  'wchat/friend/set_remark_name': ({ friend_uid, remark_name }, call) => {
    const uid = call.user();
    refuseStrangers(call, uid, friend_uid);
    // Counted in code points, so an emoji isn't cut in half. A remark of blanks becomes empty,
    // which brings the nickname back in the list.
    const remark = Array.from(remark_name.trim()).slice(0, longestName).join('');
    call.db.run('UPDATE friends SET remark = ? WHERE uid = ? AND friend_uid = ?', remark, uid, friend_uid);
    tellContacts(call.world, [uid], chatOfTwo(call.db, uid, friend_uid));
    return null;
  },

  'wchat/friend/set_friend_top': ({ friend_uid, friend_top }, call) => {
    const uid = call.user();
    refuseStrangers(call, uid, friend_uid);
    call.db.run('UPDATE friends SET top = ? WHERE uid = ? AND friend_uid = ?', Number(friend_top), uid, friend_uid);
    tellContacts(call.world, [uid]);
    return null;
  },

  'wchat/friend/search_to_friend': ({ keyword }, call) => {
    // A blank keyword ends here, before the users are read.
    if (!keyword.trim()) return [];
    // Guests may look, too.
    const viewer = call.viewer ?? 0;
    // Blocks are checked in both directions, so neither side finds the other. Guests search as uid
    // 0.
    const users = call.db.all<{
      uid: number;
      nickname: string;
      username: string | null;
      avatar: string;
      avatar_frame: string;
      is_friend: number;
      is_asked: number;
    }>(
      `SELECT u.uid, u.nickname, u.username, u.avatar, u.avatar_frame,
         EXISTS (SELECT 1 FROM friends f WHERE f.uid = ?1 AND f.friend_uid = u.uid) AS is_friend,
         EXISTS (SELECT 1 FROM friend_requests r WHERE r.uid = ?1 AND r.asked_uid = u.uid AND r.status = '0') AS is_asked
       FROM users u WHERE u.uid <> ?1 AND u.closed_at IS NULL
         AND ${isUnblocked('u.uid')} AND ${isUnblocked('?1', 'u.uid')}`,
      viewer,
    );
    // Who has no username is found, as `friendInfo` also shows him, by his uid.
    const idOf = ({ uid, username }: { uid: number; username: string | null }) => username ?? String(uid);
    // The limit of 50 is applied after matching. A limit in the query would cut off people before
    // the keyword had been compared with them.
    return found(users, keyword, (user) => [user.nickname, idOf(user)])
      .slice(0, mostFound)
      .map((user) => ({
        uid: String(user.uid),
        nickname: user.nickname,
        mzqheadimg: user.avatar,
        avatar_frame: user.avatar_frame,
        is_friend: user.is_friend ? '1' : '0',
        is_asked: user.is_asked ? '1' : '0',
      }));
  },

  'wchat/friend/add_friend_apply': ({ friend_uid, remark, request_id }, call) => {
    const uid = call.user();
    // `request_id` ties repeated sendings of one request together. `change` rewords the row whose
    // id `askFriend` returned, rather than asking again, which would be refused while the first
    // request is open.
    once(call, 'friend request', request_id, () => askFriend(call, uid, friend_uid, remark), {
      words: remark,
      change: (id) => rewordRequest(call, id, remark),
      // Friendship counts too: an accepted request no longer has status '0', so `hasAsked` alone
      // would miss it.
      isThere: () => hasAsked(call.db, uid, friend_uid) || areFriends(call.db, uid, friend_uid),
    });
    return null;
  },

  'wchat/friend/get_my_apply': ({ page, page_size: pageSize }, call) => {
    const requests = requestsOf(call.db, call.user());
    // Paging works on the numeric row ids alone. The filter below keeps the order of `requestsOf`,
    // newest first, and `row` is removed before the answer goes out.
    const ids = pageOf(call, 'friend requests', { page, pageSize }, () => requests.map(({ row }) => row));
    return requests.filter(({ row }) => ids.includes(row)).map(({ row: _, ...request }) => request);
  },

  'wchat/friend/deal_friend_apply': ({ apply_id, status }, call) => {
    answerRequest(call.world, call.user(), apply_id, status);
    return null;
  },
};
