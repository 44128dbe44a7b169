import type { ContestOrder } from '../cms/plan_join.ts';
import type { Notice } from '../common/general.ts';
import type { MessageModule } from '../common/message.ts';
import type { Flag } from '../define.ts';
import type { Person } from '../members/person.ts';
import type { SentMessage } from '../wchat/wmsg.ts';
import type { MessageOf } from './sockets.ts';

/** A comment as every open client hears of it. */
export interface LiveComment extends Pick<Person, 'uid' | 'nickname' | 'mzqheadimg'> {
  /** The post. */
  aid: string;
  id: string;
  content: string;
  addtime: string;
  /** How many comments the post has now. */
  reply?: string;
}

export interface CoinMove {
  /** Such as "live_course". */
  reason: string;
  /** What was paid for, by its id. */
  subject: string;
}

/** What is left of a message that was taken away. */
type Gone = { msg_data: Pick<SentMessage, 'chats_id' | 'unique_id' | 'remark_name'> };

/** What the server tells the whole client, on the main socket: action → members. An area adds its own by name. */
export interface MainActions {
  /** Somebody has done something to the reader, perhaps in a circle. */
  'community-notice': { group_id: string };
  community_comment: { extras: LiveComment[] };
  /** The reader has seen these notices, perhaps on another phone. */
  'notices-read': { module: MessageModule; ids: string[] };
  /** `code` is the contest that the card of a contest opens. */
  notification: { code?: string; data: Notice[] };
  'proposal-trade-orders': { data: ContestOrder[] };
  /** Coins of the reader have moved, by the phone of this installation. */
  'purse-changed': CoinMove & { install_id: string };
  recommend_news_push: { extras: { news_time: string; content: string } };
  user_prize_tips: {
    /** `reason` is what it was for. */
    extras: { prize: { image: string; name: string; reason?: string; prize_total: number; current_total: number } };
  };
  user_title_tips: {
    action_type: 'open_lottie';
    extras: { title: { id: string; name: string; image: string; animation: string } };
  };
  /** A message that the house has removed. */
  'wchat-ban-message': Gone;
  /** Conversations with unread messages. The first one after `join_in` says that the server knows who is there. */
  'wchat-chats-unread': { unread: number };
  /**
   * Friends, requests or groups are no longer what they were; with an id, that conversation's room isn't either. A
   * `refusal` says why the reader is no longer in it.
   */
  'wchat-contacts': { chats_id?: string; refusal?: string };
  /** Requests that wait for an answer. */
  'wchat-friend-apply': { friend_apply: number };
  /** "1" adds nothing to the unread count; some servers send the number. */
  'wchat-new-message': { chat_no_notify: Flag | 0 | 1; msg_data: SentMessage };
  /** Read on another phone of the user; "" is every conversation. */
  'wchat-read': { chats_id: string; unread: number; read: number };
  'wchat-recall-message': Gone;
}
export type MainMessage<Action extends keyof MainActions = keyof MainActions> = MessageOf<MainActions, Action>;
