import type { message } from '../../contract/common/message.ts';
import type { HandlersOf } from '../call.ts';
import type { Database } from '../db/database.ts';

/** Conversations with unread messages, the silent ones left out. */
export const unreadChats = (db: Database, uid: number): number =>
  db.count('SELECT COUNT(*) FROM chat_members WHERE uid = ? AND unread > 0 AND silent = 0', uid);

export const messageHandlers: HandlersOf<typeof message> = {
  'common/message/count_unread': (_body, call) => {
    const uid = call.user();
    const unread = new Map(
      call.db
        .all<{ kind: string; count: number }>(
          'SELECT kind, COUNT(*) AS count FROM notices WHERE uid = ? AND read = 0 GROUP BY kind',
          uid,
        )
        .map(({ kind, count }) => [kind, count]),
    );
    const of = (kind: string) => String(unread.get(kind) ?? 0);
    return {
      count_all: String([...unread.values()].reduce((sum, count) => sum + count, 0)),
      wchat_chats: String(unreadChats(call.db, uid)),
      system_count: of('system'),
      community_count: of('community'),
      trade_count: of('trade'),
    };
  },
};
