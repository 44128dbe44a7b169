import type { Call } from '../base/call.ts';
import type { OwnChat } from './members.ts';

interface HistoryQuery {
  page_size: number;
  limit_id: number;
  images: string;
  send_uid: number;
  keyword: string;
}

/** Recalled ones aren't found, neither are notices. */
const isSaid = `gone = '' AND msg_type IN ('1', '2', '5')`;

/** The messages that a query means, the newest first; none that the viewer has cleared away. */
export function messagesOf({ db }: Call, chat: OwnChat, query: HistoryQuery): number[] {
  const conditions = ['chat_id = ?1', 'id > ?2', 'id < ?3'];
  if (query.images === '1') conditions.push(`image <> '' AND gone = ''`);
  if (query.send_uid) conditions.push(`uid = ?4 AND ${isSaid}`);
  const keyword = query.keyword.trim().toLowerCase();
  if (keyword) conditions.push(`instr(words, ?5) AND ${isSaid}`);
  return db
    .all<{ id: number }>(
      `SELECT id FROM chat_messages, (SELECT ?4, ?5) WHERE ${conditions.join(' AND ')} ORDER BY id DESC LIMIT ?6`,
      chat.id,
      chat.cleared_id,
      query.limit_id || Number.MAX_SAFE_INTEGER,
      query.send_uid,
      keyword,
      query.page_size,
    )
    .map(({ id }) => id);
}
