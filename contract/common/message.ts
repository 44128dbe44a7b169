import { z } from 'zod';
import type { ArticleQuote, ShowOffOrder } from '../community/article.ts';
import { type Flag, operation, optionalId, optionalText, page, pageSize, text } from '../define.ts';
import type { Person } from '../members/person.ts';

export interface UnreadCounts {
  count_all: string;
  /** Conversations with unread messages. */
  wchat_chats: string;
  system_count: string;
  community_count: string;
  trade_count: string;
  /** Requests of people who want to be friends. */
  friend_apply: string;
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
  /** What he had paid to somebody who has closed his account. */
  | 'payment_back'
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

/**
 * The `audit_type` of "administrator_ban_me": for how long somebody is muted in a circle, or that he was removed from
 * it. The client has a sentence for each.
 */
export const memberMeasures = {
  removed: '',
  muted_half_an_hour: '1',
  muted_1_hour: '2',
  muted_3_hours: '3',
  muted_6_hours: '4',
  muted_12_hours: '5',
  muted_1_day: '6',
  muted_3_days: '7',
  muted_5_days: '8',
  muted_1_week: '9',
  muted_2_weeks: '10',
  muted_3_weeks: '11',
  muted_1_month: '12',
} as const;

/** The `audit_type` of "8": what else a circle does to somebody. The client has a sentence for each. */
export const circleEvents = {
  /** Its name, introduction, prices or questions are other ones now. */
  information_changed: '',
  made_administrator: '1',
  no_longer_administrator: '2',
  /** He may write again before his time was over. */
  unmuted: '3',
  /** To the owner of a fee-based circle: somebody has paid and is in, or has left and got his coins back. */
  member_paid: '4',
  member_refunded: '5',
  /** He was removed, and what he paid in the last 72 hours came back. */
  removed_and_refunded: '6',
  /** The paid time was charged again and lasts until `endtime`. */
  renewed: '7',
  /** The paid time ends at `endtime`. */
  ends_soon: '8',
  /** The paid time is over: there were too few coins to renew it, or he didn't want to. */
  renewal_failed: '9',
  ended: '10',
  /** The circle is no more; with what he paid in the last 72 hours, or without. */
  dissolved: '11',
  dissolved_and_refunded: '12',
  /** A post of his was marked in the circle. */
  post_pinned: '13',
  post_made_essence: '14',
  post_made_notice: '15',
  post_made_preview: '16',
  /** To its owner: an application waits because there is no place left. */
  full: '17',
  /** To its owner: an administrator has removed somebody who paid. */
  payer_removed: '18',
} as const;

export type MemberMeasure = (typeof memberMeasures)[keyof typeof memberMeasures];
export type CircleEvent = (typeof circleEvents)[keyof typeof circleEvents];

/** An announcement of the house. */
export interface SystemMessage {
  id: string;
  /** Plain text. */
  title: string;
  /** HTML with face codes. */
  content: string;
  /** Unix seconds. */
  page_time: string;
  read: Flag;
}

/** Of copy trading. */
export interface TradeMessage {
  id: string;
  type: TradeMessageType;
  read: Flag;
  /** The subscription that it is about. */
  follow_order_id: string;
  /** Unix seconds. */
  create_time: string;
  /** Of the trader whose signals are copied. */
  mzqheadimg: string;
  /** The trade that it tells of, if any. */
  order?: Pick<ShowOffOrder, 'symbol' | 'order_direction' | 'lots'> & { price: string };
}

/**
 * What somebody did, with his name and picture. Ids of things that a kind has nothing to do with are "". All that people
 * typed is escaped text with face codes.
 */
export interface CommunityMessage extends Person {
  id: string;
  type: CommunityMessageType;
  read: Flag;
  /** Unix seconds. */
  addtime: string;
  /** Who did it. */
  sendid: string;
  article_id: string;
  group_id: string;
  group_name: string;
  /** Who runs the circle. */
  getid: string;
  /** "1" is a circle that one pays for. */
  pay_type: Flag;
  audit_type: MemberMeasure | CircleEvent;
  /** Unix seconds; "0" for none. */
  endtime: string;
  /** The words of a comment, a tip or a post. */
  description: string;
  /** What a circle's notice says of coins: whose, unless it is clear, and how many. */
  account: string;
  /** The adopted answer with its reward; the sentence of a circle's notice without a label. */
  content: string;
  answer_id: string;
  /** The comment that it tells of, which can be liked, and the floor on which an answer to it stands. */
  reply_id: string;
  floorid: string;
  /** What the post quotes in which the user is mentioned. */
  quote?: ArticleQuote;
  /** The post on which somebody commented. "0" is no picture. */
  article_image: string;
  article_content: string;
  /** The rating of a circle on which somebody commented. */
  group_rate_content: string;
}

/** Unread ones of the three lists of one's own. */
export interface ArticleMessageCounts {
  my_message: string;
  repy_message: string;
  group_message: string;
}

const messageModules = ['system_message', 'community_message', 'trade_message'] as const;
export type MessageModule = (typeof messageModules)[number];

/** "1" mentions, "2" comments, "3" news of circles; "" is all that the message centre shows. */
const category = text.default('').pipe(z.enum(['', '1', '2', '3']));

export const message = {
  'common/message/count_unread': operation<UnreadCounts>()({}),
  /** For guests, too. */
  'common/message/system_message': operation<SystemMessage[]>()({ page, pageSize }),
  'common/message/community_type_message': operation<CommunityMessage[]>()({ type: category, page, pageSize }),
  /** Without `follow_order_id` those of all subscriptions. */
  'common/message/trade_message': operation<TradeMessage[]>()({ page, pageSize, follow_order_id: optionalText }),
  'common/message/count_article_msg': operation<ArticleMessageCounts>()({}),
  /** Marks one notice (`target_id`), a category (`type`), or all of the module. */
  'common/message/set_read': operation<null>()({
    module: z.enum(messageModules),
    target_id: optionalId,
    type: category,
  }),
};
