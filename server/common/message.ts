import type { message, MessageModule } from '../../contract/common/message.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import type { Database } from '../db/database.ts';
import { waitingRequests } from '../wchat/friend-requests.ts';
import { markNotices, noticePage, unreadNotices } from './messages/community.ts';
import { markSystemMessages, systemMessagePage, unreadSystemMessages } from './messages/system.ts';
import { markTradeMessages, tradeMessagePage, unreadTradeMessages } from './messages/trade.ts';

/** Conversations with unread messages, the silent ones left out. */
export const unreadChats = (db: Database, uid: number): number =>
  db.count('SELECT COUNT(*) FROM chat_members WHERE uid = ? AND unread > 0 AND silent = 0', uid);

type List = '' | '1' | '2' | '3';

/** Marks one, those of a list, or all, and gives those that were new. */
const mark: Record<MessageModule, (call: Call, uid: number, target: number, list: List) => { id: number }[]> = {
  system_message: markSystemMessages,
  community_message: markNotices,
  trade_message: markTradeMessages,
};

export const messageHandlers: HandlersOf<typeof message> = {
  'common/message/count_unread': (_body, call) => {
    const uid = call.user();
    const counts = [unreadSystemMessages(call, uid), unreadNotices(call, uid), unreadTradeMessages(call, uid)] as const;
    const [system, community, trade] = counts;
    return {
      count_all: String(system + community + trade),
      wchat_chats: String(unreadChats(call.db, uid)),
      system_count: String(system),
      community_count: String(community),
      trade_count: String(trade),
      friend_apply: String(waitingRequests(call.db, uid)),
    };
  },

  'common/message/system_message': (query, call) => systemMessagePage(call, query),
  'common/message/community_type_message': (query, call) => noticePage(call, query),
  'common/message/trade_message': (query, call) => tradeMessagePage(call, query),

  'common/message/count_article_msg': (_body, call) => {
    const uid = call.user();
    return {
      my_message: String(unreadNotices(call, uid, '1')),
      repy_message: String(unreadNotices(call, uid, '2')),
      group_message: String(unreadNotices(call, uid, '3')),
    };
  },

  'common/message/set_read': ({ module, target_id, type }, call) => {
    const uid = call.user();
    const ids = mark[module](call, uid, target_id, type).map(({ id }) => String(id));
    if (ids.length) call.sockets.send(uid, { action: 'notices-read', module, ids });
    return null;
  },
};
