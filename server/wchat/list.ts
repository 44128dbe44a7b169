/*
 * Builds the viewer's list of conversations. One shared query gives a row for each of his
 * memberships, with the latest message's id and the names and pictures of the other side; three
 * functions narrow it to the visible list, the groups or a single conversation. `conversations`
 * then loads the last messages together and turns the rows into what the phone shows, in the order
 * in which they came.
 */
import type { ChatConversation, PreviewKind } from '../../contract/wchat/conversation.ts';
import type { ChatMessage } from '../../contract/wchat/wmsg.ts';
import type { Call } from '../base/call.ts';
import type { OwnChat } from './members.ts';
import { messageRecords } from './records.ts';

interface ListRow extends OwnChat {
  /**
   * Null while nobody has written. `listedChats` leaves such conversations out; `groupChats` keeps
   * them.
   */
  last_id: number | null;
  last_at: number | null;
  /** The other one of two; the institution's name for its customers. */
  friend_uid: number | null;
  nickname: string | null;
  avatar: string | null;
  remark: string | null;
  /**
   * Filled only when the viewer is the customer of the conversation. Who answers for the
   * institution gets null and so sees the customer's name and avatar.
   */
  institution: string | null;
  logo: string | null;
}

const mostUnread = 99;

/**
 * The other member is joined only outside groups; otherwise a group would come once for each of
 * its other members. The left joins keep rows without a message, a remark or an institution.
 */
const select = `SELECT c.*, m.silent, m.top, m.unread, m.listed, m.read_id, m.cleared_id, l.id AS last_id, l.sent_at AS last_at,
    o.uid AS friend_uid, o.nickname, o.avatar, f.remark,
    CASE WHEN c.uid = m.uid THEN i.name END AS institution,
    (SELECT h.avatar FROM users h WHERE h.institution_id = c.institution_id AND h.gid = '30') AS logo
  FROM chat_members m JOIN chats c ON c.id = m.chat_id
  LEFT JOIN chat_messages l ON l.id = (SELECT MAX(id) FROM chat_messages WHERE chat_id = c.id)
  LEFT JOIN chat_members other ON c.chat_type <> '2' AND other.chat_id = c.id AND other.uid <> m.uid
  LEFT JOIN users o ON o.uid = other.uid
  LEFT JOIN friends f ON f.uid = m.uid AND f.friend_uid = o.uid
  LEFT JOIN institutions i ON i.id = c.institution_id
  WHERE m.uid = ?1`;

/** The viewer's list: what he has pinned, then by the last message. */
export const listedChats = (call: Call): ListRow[] =>
  call.db.all<ListRow>(`${select} AND m.listed = 1 AND l.id IS NOT NULL ORDER BY m.top DESC, l.id DESC`, call.user());

/** His groups, also those in which nobody has written yet, or which he has taken out of his list. */
export const groupChats = (call: Call): ListRow[] =>
  call.db.all<ListRow>(
    `${select} AND c.chat_type = '2' AND c.closed_at IS NULL ORDER BY m.top DESC, l.id DESC, c.id DESC`,
    call.user(),
  );

/**
 * Also finds a conversation taken off the list. Undefined when the viewer isn't a member.
 */
export const oneChat = (call: Call, id: number): ListRow | undefined =>
  call.db.get<ListRow>(`${select} AND c.id = ?2`, call.user(), id);

function nameOf({ chat_type, name, institution, nickname, remark }: ListRow): string {
  if (chat_type === '2') return name;
  // An empty remark has to give way to the nickname, hence `||`; `??` would let the empty string
  // through.
  return institution ?? (remark || (nickname ?? ''));
}

function imageOf({ chat_type, image, institution, logo, avatar }: ListRow): string {
  if (chat_type === '2') return image;
  // The choice goes by the institution's name, not by the logo, so a customer sees '0' when there
  // is no logo, and not an adviser's avatar.
  return (institution === null ? avatar : logo) ?? '0';
}

const kindOf = ({ status, image, emoticons, media_type }: ChatMessage): PreviewKind => {
  // Has to come first: with this status a message gets no kind, even if it still carries sound or
  // a picture.
  if (status === '3') return '';
  if (media_type === '1') return 'audio';
  return image ? 'image' : emoticons ? 'emoticons' : '';
};

/** Of a message that the viewer has cleared away only its time is left. */
function previewOf(row: ListRow, last: ChatMessage | undefined) {
  const msg_time = String(row.last_at ?? '');
  // With `cleared_id` 40, a last message 40 gives an empty preview with its time, while 41 is
  // shown again.
  if (!last || (row.last_id ?? 0) <= row.cleared_id)
    return { msg_content: '', msg_kind: '', msg_from: '', msg_time } as const;
  const msg_kind = kindOf(last);
  const isSaid = last.msg_type === '2' && last.status !== '3';
  return {
    msg_content: msg_kind === 'audio' ? `${last.media_long}″` : last.content,
    msg_kind,
    msg_from: isSaid ? last.remark_name : '',
    msg_time,
  } as const;
}

export function conversations(call: Call, rows: readonly ListRow[]): ChatConversation[] {
  const reader = { db: call.db, now: call.now, language: call.language, viewer: call.user() };
  // Conversations without a message drop out here, as `flatMap` flattens the empty array away.
  const ids = rows.flatMap(({ last_id }) => last_id ?? []);
  // Records carry their ids as strings while the rows hold numbers; without `Number` no lookup
  // would match.
  const last = new Map(messageRecords(reader, ids).map((message) => [Number(message.id), message]));
  return rows.map((row) => ({
    id: String(row.id),
    chat_type: row.chat_type,
    friend_uid: row.chat_type === '2' ? '' : String(row.friend_uid ?? ''),
    wgroup_id: row.chat_type === '2' ? String(row.id) : '',
    institution_id: String(row.institution_id ?? ''),
    remark_name: nameOf(row),
    nickname: row.nickname ?? '',
    image: imageOf(row),
    unread: row.unread > mostUnread ? '99+' : row.unread,
    chat_top: row.top ? '1' : '0',
    chat_no_notify: row.silent ? '1' : '0',
    ...previewOf(row, last.get(row.last_id ?? 0)),
  }));
}
