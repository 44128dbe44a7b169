import { operation } from '../define.ts';

export interface UnreadCounts {
  count_all: string;
  /** Conversations with unread messages. */
  wchat_chats: string;
  system_count: string;
  community_count: string;
  trade_count: string;
}

export const message = {
  'common/message/count_unread': operation<UnreadCounts>()({}),
};
