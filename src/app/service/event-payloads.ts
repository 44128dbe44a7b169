import type { UserInfo } from '../../../contract/members/userinfo';
import type { AppSetting, HomeColumn, SignInInfo } from '../utils/records';

/** The usual value: what happened and to whom. First values lack the members or carry `code` "1". */
type Payload<Members = object> = Partial<{ code: '0' | '1'; msg: 'success' } & Members>;

export type AuthorizeEvent = Payload<{ type: 'login' | 'logout'; data: UserInfo }>;
export interface LoginEvent {
  code: 'login' | '1';
  uid?: string;
}
export type UserOperationEvent =
  { code: '1' | 'tabs/ucenter' } | { code: '0'; msg: 'success'; type: 'theme_mode'; data: AppSetting };
export type BanEvent = Payload<{ method: 'ban' | 'del_ban'; uid: string }>;
export type AttentionEvent = Payload<{ method: 'attention' | 'cancel_attention'; uid: string }>;
/** A make-up sign-in carries the number 0, today's the text "0". */
export interface SignInEvent {
  code?: '0' | 0;
  msg?: 'success';
  data?: SignInInfo;
  page?: 'task';
  type?: 'sup-sign';
}

/** What can be liked; all but the last keep a list on the phone. */
export type LikeType =
  | 'community_article'
  | 'community_reply'
  | 'course_chapter_comment'
  | 'news_article'
  | 'news_article_comment'
  | 'news_specialtopic'
  | 'edu_course'
  | 'edu_broadcast'
  | 'qa_answer'
  | 'qa_answer_comment'
  | 'community_group_rate_comment'
  | 'creator_course';
export type LikeEvent = Payload<{ method: 'like' | 'del_like'; type: LikeType; target_id: string }>;
export type CollectEvent = Payload<{
  module: 'community' | 'course';
  method: 'collect' | 'cancel_collect';
  aid: string;
}>;
export type CollectCourseEvent = Payload<{
  method: 'collect_edu_course' | 'cancel_collect_edu_course';
  course_id: string;
}>;
export type PostEvent = Payload<{ aid: string }>;
export type ItemEvent = Payload<{ id: string }>;
export type FontSizeEvent = Payload<{ data: { size: string } }>;
export type QaEvent = Payload<{ type: 'question-del' | 'answer-edit'; aid: string; page: string }>;

export type ActiveIndexEvent = Payload<{ activeIndex: number; method: 'change' | 'init' }>;
export type EditColumnsEvent = Payload<{ method: 'change'; data: HomeColumn[] }>;
export interface HomeTabBadgeEvent {
  code: '0' | '1';
  type: 'articleBadge' | 'newBadge' | 'attentionBadge' | '';
}
export interface ImportantMsgEvent {
  code: '0' | '1';
  data?: { title: string; content: string };
}
/** A command to another page; its `code` is the number or the text 0. */
export interface TakeEvent {
  code?: 0 | '0';
  page?: 'home' | 'message' | 'edit-userinfo' | 'shop-choose-address' | 'article-list' | 'group-detail';
  type?: string;
  data?: { code?: string; id?: string; type?: string };
}
export interface SearchStatus {
  isBlur: boolean;
  index: number;
  unsub: boolean;
}
export interface SearchInputEvent {
  input: string;
  index?: number;
  mode?: 'cache';
}

export type NotificationCode =
  | 'app_version_update'
  | 'important_msg'
  | 'birth_date_gift'
  | 'sign_in'
  | 'notice'
  | 'trade_plan'
  | 'bill_2022'
  | 'hb_2022';
export interface NotificationItem {
  code: NotificationCode;
  title: string;
  /** HTML. */
  content: string;
  order_by: string;
  btns: { text: string; url?: string }[];
  version?: string;
}
export interface NotificationData {
  data?: NotificationItem[];
  /** The contest plan that the contest card opens. */
  code?: string;
}

/** A message of the main socket. Its other members depend on the action. */
export interface SocketMessage {
  action: string;
}
/** Somebody has done something to the reader, perhaps in a circle. */
export interface NoticeMessage extends SocketMessage {
  group_id: string;
}
export interface PrizeMessage extends SocketMessage {
  extras: { prize: { image: string; name: string; prize_total: string | number; current_total: string | number } };
}
export interface TitleMessage extends SocketMessage {
  action_type?: string;
  extras?: { title: { id: string; name?: string; animation: string } };
}
export interface CommentMessage extends SocketMessage {
  extras: LiveComment[];
}
export interface LiveComment {
  aid: string;
  id: string;
  uid: string;
  nickname: string;
  mzqheadimg: string;
  content: string;
  addtime: string;
  /** How many comments the post has now. */
  reply?: string;
}
export interface ChatMessage extends SocketMessage {
  /** "1" adds nothing to the unread count. */
  chat_no_notify?: string | number;
  msg_data: {
    chats_id: string;
    /** HTML. */
    content: string;
    /** What it holds besides or instead of words, as in the room. */
    image?: string;
    emoticons?: string;
    media_type?: string;
    addtime: string;
    /** "3" and "4" are messages of the system. */
    msg_type?: string;
    /** "2" is a chat group. */
    chat_type?: string;
    nickname?: string;
    mzqheadimg?: string;
    group_name?: string;
    group_image?: string;
    /** With whom the conversation is: a user, a group or an institution. */
    friend_uid?: string;
    wgroup_id?: string;
    institution_id?: string;
  };
}
/** The reader has read a conversation, or all of them, on one of his phones. */
export interface ChatReading extends SocketMessage {
  chats_id: string;
  /** What he hasn't read of it. */
  unread: number;
}
export interface ToastEvent {
  show?: boolean;
  data?: PrizeMessage | '';
}
export interface DataEvent<Data = unknown> {
  code: '0' | '1';
  data?: Data;
}
