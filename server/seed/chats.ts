/*
 * Fills a database with friendships, chats, messages and stickers, all dated back from one `now`.
 * A talk becomes a chat with its members, then its messages in order, then the read, unread,
 * silent and pinned marks. Talks are planted before the friend lists because a remark or a pin
 * only updates friendships that are already there, and some of these come from a talk.
 */
import { day, hour, minute } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { pictureAddress, sceneAddress } from '../files/addresses.ts';
import { wordsOf } from '../wchat/content.ts';
import { befriend, openChat } from '../wchat/members.ts';
import { announcement, befriended, fraudWarning } from '../wchat/notices.ts';
import { friendships, pinnedFriends, remarks, requests } from './chats/friends.ts';
import { type Extra, type Talk, talks } from './chats/talks.ts';

/** Friends and conversations of the accounts to sign in with; some are unread, some silent. */
export function seedChats(db: Database, now: number): void {
  // Later messages have higher ids.
  for (const talk of talks.toSorted((one, other) => endOf(other) - endOf(one))) seedTalk(db, now, talk);
  seedFriends(db, now);
  // Links the groups to their chats by name, so it has to run after the talks; a group without a
  // chat of that name gets null.
  db.run(`UPDATE groups SET chat_id = (SELECT id FROM chats c WHERE c.name = groups.name AND c.chat_type = '2')`);
  const stickers = ['animal/cat', 'animal/dog', 'animal/bear'].map(pictureAddress);
  stickers.forEach((image, place) => db.insert('stickers', { uid: 1001, image, place }));
}

function seedFriends(db: Database, now: number): void {
  for (const [uid, friends] of Object.entries(friendships)) {
    friends.forEach((friend, index) => befriend(db, Number(uid), friend, now - (index + 9) * day));
  }
  for (const [uid, asked_uid, hoursAgo, words, status] of requests) {
    const asked_at = now - hoursAgo * hour;
    db.insert('friend_requests', { uid, asked_uid, words, status, asked_at });
    // An accepted request needs the friendship as well, dated by the asking; the others stay
    // requests only.
    if (status === '1') befriend(db, uid, asked_uid, asked_at);
  }
  for (const [uid, friend, remark] of remarks)
    db.run('UPDATE friends SET remark = ? WHERE uid = ? AND friend_uid = ?', remark, uid, friend);
  for (const [uid, friend] of pinnedFriends)
    db.run('UPDATE friends SET top = 1 WHERE uid = ? AND friend_uid = ?', uid, friend);
}

/**
 * Minutes since the last line, or 0 for a talk without lines, which then sorts as the newest.
 */
const endOf = ({ lines }: Talk) => lines.at(-1)?.[1] ?? 0;

/** People who chat are friends. */
function seedTalk(db: Database, now: number, talk: Talk): void {
  // Speakers come in the order of their first words, then the silent members; the Set drops
  // repeats. The talk in which only 1502 speaks gets 1003 from `alsoIn`.
  const members = [...new Set([...talk.lines.map(([uid]) => uid), ...(talk.alsoIn ?? [])])];
  const [first = 0, other = 0] = members;
  const chat_id = openChat(db, placeOf(talk, first), members);
  if (!talk.group && !talk.institution) befriend(db, first, other, now - 30 * day);
  const ids: number[] = [];
  const msg_type = talk.group ? '2' : talk.institution ? '5' : '1';
  for (const [uid, minutesAgo, content, extra = {}] of talk.lines) {
    const sent_at = now - minutesAgo * minute;
    // The columns of `saidAs` come after `msg_type`, so a notice replaces the chat's own type.
    // `ids` still lacks this line, so a quote finds earlier lines only.
    ids.push(db.insert('chat_messages', { chat_id, uid, msg_type, ...saidAs(db, uid, content, extra, ids), sent_at }));
  }
  // First everybody has read everything; the loop below takes it back for those with unread
  // messages.
  db.run('UPDATE chat_members SET read_id = ? WHERE chat_id = ?', ids.at(-1) ?? 0, chat_id);
  for (const [uid, unread] of Object.entries(talk.unread ?? {})) {
    // The last message before the unread ones: with 7 lines and 5 unread, `at(-6)` is the second.
    // With 2 lines and 2 unread there is none, which gives 0.
    const read_id = ids.at(-1 - unread) ?? 0;
    db.run(
      'UPDATE chat_members SET unread = ?, read_id = ? WHERE chat_id = ? AND uid = ?',
      unread,
      read_id,
      chat_id,
      uid,
    );
  }
  for (const uid of talk.silentFor ?? [])
    db.run('UPDATE chat_members SET silent = 1 WHERE chat_id = ? AND uid = ?', chat_id, uid);
  for (const uid of talk.pinnedBy ?? [])
    db.run('UPDATE chat_members SET top = 1 WHERE chat_id = ? AND uid = ?', chat_id, uid);
}

function placeOf({ group, founder, scene = 'sunrise', announces = '', institution }: Talk, first: number) {
  if (institution) return { chat_type: '3', institution_id: institution, uid: first } as const;
  if (!group) return { chat_type: '1' } as const;
  const image = sceneAddress(scene, 40 + group.length, 'square');
  return { chat_type: '2', name: group, image, uid: founder ?? first, notice: announces } as const;
}

const noticeTexts = { '3': () => fraudWarning, '4': announcement, '6': () => befriended };

/** Of a user, the newest first. */
const publicPosts = `SELECT id FROM posts WHERE uid = ? AND price = 0 AND private = '' AND title = ''
  AND id NOT IN (SELECT post_id FROM post_groups) ORDER BY published_at DESC`;

function saidAs(
  db: Database,
  uid: number,
  content: string,
  extra: Extra,
  before: readonly number[],
): Record<string, string | number | null> {
  const { picture = '', sticker = '', voice = 0, answers, recommends, gone = '', notice } = extra;
  if (notice) return { msg_type: notice, content: JSON.stringify(noticeTexts[notice](content)) };
  // A recalled or removed line keeps its place and its id but not its words, so `answers` still
  // counts right.
  if (gone) return { gone, content: '' };
  const article = recommends && db.count(publicPosts, uid);
  return {
    content,
    words: wordsOf(content),
    image: picture,
    emoticons: sticker,
    media_src: voice ? `/vantorelle/upload/sounds/${voice}-${voice}.wav` : '',
    media_long: voice,
    quote_id: answers === undefined ? null : (before[answers] ?? null),
    article_id: article || null,
  };
}
