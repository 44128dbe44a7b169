import { operation } from '../define.ts';

export interface UnreadCounts {
  count_all: string;
  /** Conversations with unread messages. */
  wchat_chats: string;
  system_count: string;
  community_count: string;
  trade_count: string;
}

/** What a notice of the community tells; "8" is a measure or a date of a circle. */
export type CommunityMessageType =
  | 'send_article_at_me'
  | 'reply_at_me'
  | 'qa_comment_at'
  | 'reply_my_article'
  | 'reply_my_reply'
  | 'reward_select_my_reply'
  | 'group_rate_comment'
  | 'attention_me'
  | 'reward_me'
  | 'withdrawal_success'
  | 'administrator_ban_me'
  | 'group_join_apply_add'
  | 'group_join_apply_agree'
  | 'group_join_apply_reject'
  | 'group_article_notice'
  | 'group_join_create'
  | '8';

/** What a notice of copy trading tells. */
export type TradeMessageType =
  | 'cancel_follow_order'
  | 'followed_order_begin'
  | 'trade_open'
  | 'trade_open_success'
  | 'trade_open_fail'
  | 'trade_close'
  | 'trade_close_success'
  | 'trade_close_fail'
  | 'trade_close_success_by_user'
  | 'un_follow_FTP_buy'
  | 'un_follow_FTP_sell'
  | 'un_follow_UFL'
  | 'un_follow_SYMBOL'
  | 'trade_server_error';

export const message = {
  'common/message/count_unread': operation<UnreadCounts>()({}),
};
