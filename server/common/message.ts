import type { message } from '../../contract/common/message.ts';
import type { HandlersOf } from '../call.ts';
import type { Database } from '../db/database.ts';

/** Conversations with unread messages, the silent ones left out. */
export const unreadChats = (db: Database, uid: number): number =>
  db.count('SELECT COUNT(*) FROM chat_members WHERE uid = ? AND unread > 0 AND silent = 0', uid);

export const messageHandlers: HandlersOf<typeof message> = {
  'common/message/count_unread': (_body, call) => {
    const { db, now } = call;
    const uid = call.user();
    const system = db.count(
      `SELECT COUNT(*) FROM system_messages m JOIN users u ON u.uid = ?1
       WHERE published_at BETWEEN registered_at AND ?2
         AND NOT EXISTS (SELECT 1 FROM system_readings r WHERE r.uid = ?1 AND r.message_id = m.id)`,
      uid,
      now,
    );
    const [community = 0, trade = 0] = ['notices', 'trade_notices'].map((table) =>
      db.count(`SELECT COUNT(*) FROM ${table} WHERE uid = ? AND read = 0 AND sent_at <= ?`, uid, now),
    );
    return {
      count_all: String(system + community + trade),
      wchat_chats: String(unreadChats(db, uid)),
      system_count: String(system),
      community_count: String(community),
      trade_count: String(trade),
    };
  },
};
