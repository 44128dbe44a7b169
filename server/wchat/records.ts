/*
 * Turns stored messages into the records that one reader gets. messageRecords loads the rows, then
 * with one more query each the messages they quote and the articles they recommend, and puts them
 * together. saidBy decides what is left to show of a message, and quoteOf builds on it, so a quote
 * shows no more than the message itself would. Names, played marks and request ids depend on the
 * viewer, so a record made for one reader must not go to another.
 */
import type { ChatMessage, ChatMsgType, ChatQuote } from '../../contract/wchat/wmsg.ts';
import type { Call } from '../base/call.ts';
import { inOrder } from '../base/paging.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import { escaped } from '../base/texts.ts';
import { articlesNamed } from './articles.ts';

/** Who reads, and in which language. */
export type Reader = Pick<Call, 'db' | 'now' | 'language'> & { viewer: number };

interface MessageRow {
  id: number;
  chat_id: number;
  uid: number;
  msg_type: ChatMsgType;
  content: string;
  image: string;
  emoticons: string;
  media_src: string;
  media_long: number;
  quote_id: number | null;
  article_id: number | null;
  /**
   * Empty while the message stands; the checks below rely on that being falsy.
   */
  gone: '' | 'recalled' | 'removed';
  request_id: string;
  sent_at: number;
  nickname: string;
  avatar: string;
  avatar_frame: string;
  gid: string;
  /** As the reader has noted it. */
  remark_name: string;
  is_played: 0 | 1;
}

/** The system's own messages. */
const noticeTypes = ['3', '4', '6'];

/**
 * The leading space parts these words from the name that goodText puts before them; quoteOf trims
 * it off.
 */
const recalled: Message = [' 撤回了一条消息', ' 收回了一則訊息', ' recalled a message'];
const removed: Message = ['该消息已被删除', '該訊息已被刪除', 'This message was removed'];

function goneText({ gone, remark_name }: MessageRow, language: Language): string {
  return gone === 'removed' ? textIn(language, removed) : escaped(remark_name) + textIn(language, recalled);
}

function saidBy(row: MessageRow, language: Language) {
  const { image, emoticons, media_src, media_long } = row;
  // This has to come before the notices are parsed: takeAway empties the content, and JSON.parse
  // throws on an empty string.
  if (row.gone)
    return {
      content: goneText(row, language),
      image: '',
      emoticons: '',
      media_src: '',
      media_long: 0,
      status: '3',
    } as const;
  // sendNotice has stored a notice in all its languages as JSON, so each reader gets it in his
  // own.
  const content = noticeTypes.includes(row.msg_type)
    ? textIn(language, JSON.parse(row.content) as Message)
    : row.content;
  return { content, image, emoticons, media_src, media_long, status: '0' } as const;
}

function quoteOf(row: MessageRow | undefined, language: Language): ChatQuote | null {
  if (!row) return null;
  const said = saidBy(row, language);
  // Its author's name stands before it.
  return {
    nickname: row.remark_name,
    ...said,
    ...(row.gone === 'recalled' && { content: textIn(language, recalled).trim() }),
  };
}

/**
 * The ids travel as one JSON array, so the statement is the same for any number of them. An id
 * given twice yields one row, and the rows come in no promised order.
 */
const rowsOf = ({ db, viewer }: Reader, ids: readonly number[]): MessageRow[] =>
  db.all<MessageRow>(
    `SELECT m.*, u.nickname, u.avatar, u.avatar_frame, u.gid, COALESCE(NULLIF(f.remark, ''), u.nickname) AS remark_name,
       EXISTS (SELECT 1 FROM voice_plays v WHERE v.message_id = m.id AND v.uid = ?1) AS is_played
     FROM chat_messages m JOIN users u USING (uid) LEFT JOIN friends f ON f.uid = ?1 AND f.friend_uid = m.uid
     WHERE m.id IN (SELECT value FROM json_each(?2))`,
    viewer,
    JSON.stringify(ids),
  );

/** Messages by their ids, in the order of the ids, as one reader sees them. */
export function messageRecords(reader: Reader, ids: readonly number[]): ChatMessage[] {
  const rows = inOrder(ids, rowsOf(reader, ids), ({ id }) => id);
  // Quoted messages are loaded for this reader too, but one level deep: what they quote themselves
  // is not followed.
  const quoted = new Map(
    rowsOf(
      reader,
      rows.flatMap(({ quote_id }) => quote_id ?? []),
    ).map((row) => [row.id, row]),
  );
  const articles = articlesNamed(
    reader,
    rows.flatMap(({ article_id }) => article_id ?? []),
  );
  return rows.map((row) => {
    const isOwn = row.uid === reader.viewer;
    const article = row.gone ? undefined : articles.get(String(row.article_id));
    // Without a quote the key is 0, which finds no row, and quoteOf turns that into null.
    const quote = row.gone ? null : quoteOf(quoted.get(row.quote_id ?? 0), reader.language);
    return {
      id: String(row.id),
      unique_id: String(row.id),
      chats_id: String(row.chat_id),
      send_uid: String(row.uid),
      msg_type: row.msg_type,
      media_type: row.media_src ? '1' : '',
      ...saidBy(row, reader.language),
      is_read: isOwn || row.is_played ? '1' : '0',
      quote_unique_id: quote ? String(row.quote_id) : '',
      quote_data: quote,
      quote_article_id: article?.id ?? '',
      quote_article_data: article ?? null,
      attach: '',
      report_btn: row.msg_type === '3' && !isOwn ? '1' : '0',
      link_uid: String(row.uid),
      remark_name: row.remark_name,
      nickname: row.nickname,
      mzqheadimg: row.avatar,
      avatar_frame: row.avatar_frame,
      gid: row.gid,
      addtime: row.sent_at,
      request_id: isOwn ? row.request_id : '',
    };
  });
}
