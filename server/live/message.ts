/*
 * Reads, sends and recalls the chat messages of live rooms. Sending first refuses who may not
 * write, then cleans the words, adds the picture, finds whom the text addresses and stores it all
 * through once, so that a repeated request can correct its message instead of adding another.
 * Stored messages are read back through messageRows and messageRecord, which gives the list, the
 * sender and the room the same shape. Messages are never removed: the column "gone" tells whether
 * they are deleted or withdrawn.
 */
import type { LiveChatMessage, liveMessage } from '../../contract/live/message.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { isCorrected } from '../base/corrections.ts';
import { once } from '../base/once.ts';
import { isUnblocked, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { alreadyDone, Refusal } from '../base/refusal.ts';
import { composerPicture, ownPicture } from '../base/uploads.ts';
import type { Database } from '../db/database.ts';
import { cleanContent, isBlank } from '../wchat/content.ts';
import { tellRoom, tellRoomOf } from './audience.ts';
import { isRoomMuted, muteOf } from './mutes.ts';
import { mayWatch } from './records.ts';
import { presentCourse } from './room.ts';

/**
 * The newest messages of a room; older ones can't be asked for.
 */
const latest = 100;
/**
 * Counts the cleaned words, without the markup of a picture.
 */
const longest = 5000;

interface MessageRow extends PersonRow {
  id: number;
  rid: number;
  msg: string;
  /**
   * The words that are answered, still URI-encoded as the client sent them, or "".
   */
  atcontent: string;
  /**
   * Null when the text addresses nobody.
   */
  to_uid: number | null;
  /**
   * Comes from a LEFT JOIN, so it is null whenever there is no such user.
   */
  to_name: string | null;
  sent_at: number;
}

/**
 * Newest first, by id. The condition becomes part of the SQL, so it must be fixed text, with
 * everything from a request among the values. It can use "m" for the message, "u" for its writer
 * and "t" for the person addressed.
 */
const messageRows = (db: Database, condition: string, ...values: (string | number)[]): MessageRow[] =>
  db.all<MessageRow>(
    `SELECT ${personColumns}, m.id, m.rid, m.msg, m.atcontent, m.to_uid, m.sent_at, t.nickname AS to_name
     FROM live_messages m JOIN users u ON u.uid = m.uid LEFT JOIN users t ON t.uid = m.to_uid
     WHERE ${condition} ORDER BY m.id DESC LIMIT ${latest}`,
    ...values,
  );

function messageRecord(row: MessageRow): LiveChatMessage {
  // The nested names of the person are spread into the flat fields that a chat message has; a
  // missing addressee becomes "" in both of its fields.
  const { uid, nickname, mzqheadimg, avatar_frame, gid, institution, exp_level } = personOf(row);
  return {
    id: String(row.id),
    uid,
    uname: nickname,
    headimg: mzqheadimg,
    avatar_frame,
    ugid: gid,
    institution,
    exp_level: Number(exp_level),
    mtime: row.sent_at,
    msg: row.msg,
    atcontent: row.atcontent,
    tname: row.to_name ?? '',
    tuid: row.to_uid === null ? '' : String(row.to_uid),
  };
}

/**
 * Only for ids that exist: the cast hides a missing row, and reading it would then throw.
 */
export const messageOf = (db: Database, id: number): LiveChatMessage =>
  messageRecord(messageRows(db, 'm.id = ?', id)[0] as MessageRow);

/** Whether a message was deleted by the teacher, or withdrawn by who wrote it. */
const goneOf = (db: Database, id: number) =>
  db.get<{ gone: '' | 'deleted' | 'withdrawn' }>('SELECT gone FROM live_messages WHERE id = ?', id)?.gone;

/** Whom a text addresses first, by the longest name that fits. */
function addressed(db: Database, msg: string): number | null {
  const from = msg.indexOf('@');
  if (from < 0) return null;
  return (
    db.get<{ uid: number }>(
      `SELECT uid FROM users WHERE closed_at IS NULL AND substr(?1, 1, length(nickname)) = nickname
       ORDER BY length(nickname) DESC, uid LIMIT 1`,
      msg
        .slice(from + 1)
        .replaceAll('&lt;', '<')
        .replaceAll('&gt;', '>')
        .replaceAll('&amp;', '&'),
    )?.uid ?? null
  );
}

/** The words that a message answers, if somebody has said them in this room: anything else could come along with them. */
function answered(db: Database, rid: number, atcontent: string): string {
  // The whole message must be equal, and one that is gone no longer counts.
  const isSaid = (msg: string) =>
    db.get(`SELECT 1 FROM live_messages WHERE rid = ? AND msg = ? AND gone = ''`, rid, msg);
  try {
    // Compared decoded but returned as it came, since clients get the encoded form back.
    return isSaid(decodeURIComponent(atcontent)) ? atcontent : '';
  } catch {
    // decodeURIComponent throws on a broken escape such as "%E0%"; the message is then sent
    // without the words it answers.
    return '';
  }
}

/**
 * Throws the first reason that applies: the course isn't open to the viewer, he is muted himself,
 * or the whole room is.
 */
function refuseSilenced(call: Call, rid: number): void {
  const course = presentCourse(call, rid);
  if (!mayWatch(course, call)) {
    throw new Refusal(['购买课程后才能发言', '購買課程後才能發言', 'Buy this course to write here']);
  }
  // A finished sentence rather than a flag, so it stands in for all three languages.
  const mute = muteOf(call, rid);
  if (mute) throw new Refusal([mute, mute, mute]);
  // The teacher can go on writing while his room is muted.
  if (isRoomMuted(call.db, rid) && course.uid !== call.viewer) {
    throw new Refusal(['直播间已开启全员禁言', '直播間已開啟全員禁言', 'Only the teacher can write here now']);
  }
}

/** Its words and the name of its picture, without the markup that all messages share. */
const saidIn = (msg: string): string =>
  msg.replace(/<img class="live-picture" src="[^"]*\/([^"/.]*)[^"/]*">|<[^<>]*>/g, '$1');

export const liveMessageHandlers: HandlersOf<typeof liveMessage> = {
  'live/message/get': ({ rid, uid, teacher_all }, { db, viewer }) =>
    messageRows(
      db,
      `m.rid = ?1 AND (m.gone = '' OR m.gone = 'deleted' AND m.uid = ?2) AND (?3 = 0 OR m.uid = ?3)
       AND (?4 <> '1' OR m.uid = (SELECT uid FROM live_rooms WHERE rid = ?1)) AND ${isUnblocked('m.uid', '?2')}`,
      rid,
      viewer ?? 0,
      uid,
      teacher_all,
    ).map(messageRecord),

  'live/message/send': ({ rid, content, image, atcontent, request_id }, call) => {
    const uid = call.user();
    refuseSilenced(call, rid);
    // From here on the cleaned words are used for the checks, for the addressee and for what is
    // stored.
    const words = cleanContent(content);
    // Tries the composer's own pictures first and then the uploads of this user.
    const picture = image && (composerPicture(image) ?? ownPicture(call, image));
    if (isBlank(words) && !picture) {
      throw new Refusal(['不能发送空消息', '不能傳送空訊息', 'There is nothing to send']);
    }
    // Measured after cleaning, so it is the stored length that counts.
    if (words.length > longest) throw new Refusal(['消息太长了', '訊息太長了', 'This message is too long']);
    const msg = words + (picture && `<img class="live-picture" src="${picture}">`);
    // The addressee is sought in the words alone, so an "@" in the picture's address can't name
    // anybody.
    const said = { msg, atcontent: answered(call.db, rid, atcontent ?? ''), to_uid: addressed(call.db, words) };
    // Returns the id of the new message or of the one already known. For a known one, "change"
    // writes the new words over the old and refuses if it is gone, and "isThere" compares words
    // and picture names without their markup.
    const { id } = once(
      call,
      'live message',
      request_id,
      () => call.db.insert('live_messages', { ...said, rid, uid, sent_at: call.now }),
      {
        terms: rid,
        words: said,
        change: (known) => {
          if (goneOf(call.db, known)) throw alreadyDone();
          call.db.update('live_messages', known, said);
        },
        // Nothing brings back what the teacher has deleted.
        isThere: (known) =>
          goneOf(call.db, known) === 'deleted' ||
          (!goneOf(call.db, known) && isCorrected(saidIn(messageOf(call.db, known).msg), saidIn(msg))),
      },
    );
    // Read back from the database, so a new and a corrected message both go out as they are
    // stored.
    const message = messageOf(call.db, id);
    // Also for one that comes again: the others have it under its id, perhaps with other words. Who wrote one that the
    // teacher has deleted still sees it, and nobody else does.
    if (!goneOf(call.db, id)) tellRoomOf(call, rid, uid, { action: 'live-new-message', ...message });
    return message;
  },

  'live/message/recall': ({ id }, call) => {
    // One statement checks the writer and withdraws, and RETURNING names the room to tell. The old
    // state isn't asked for: recalling twice succeeds, and a message deleted by the teacher
    // becomes "withdrawn", which also takes it out of its writer's own list.
    const known = call.db.get<{ rid: number }>(
      `UPDATE live_messages SET gone = 'withdrawn' WHERE id = ? AND uid = ? RETURNING rid`,
      id,
      call.user(),
    );
    // No row means that the id is unknown or that somebody else wrote it; both get the same
    // answer.
    if (!known)
      throw new Refusal(['只能撤回自己的消息', '只能收回自己的訊息', 'You can only recall your own messages']);
    tellRoom(call, known.rid, { action: 'live-callback-message', id: String(id) });
    return null;
  },
};
