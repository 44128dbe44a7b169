import type { Notice } from '../../../contract/common/general';
import type { LiveActions, LiveGiftMessage } from '../../../contract/live/actions';
import type { ShippingAddress } from '../../../contract/members/address';
import type { CertificationStatus } from '../../../contract/members/creator_auth';
import type { UserInfo } from '../../../contract/members/userinfo';
import type { MainMessage } from '../../../contract/sockets/main';
import type { MessageOf } from '../../../contract/sockets/sockets';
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
  page?: 'home' | 'message' | 'edit-userinfo' | 'shop-choose-address' | 'article-list' | 'group-detail' | 'task';
  type?: string;
  data?: { code?: string; id?: string; type?: string } & Partial<ShippingAddress>;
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

export interface NotificationData {
  data?: Notice[];
  /** The contest plan that the contest card opens. */
  code?: string;
}

export interface ToastEvent {
  show?: boolean;
  data?: MainMessage<'user_prize_tips'> | '';
}
export interface DataEvent<Data = unknown> {
  code: '0' | '1';
  data?: Data;
}

/** The reader's certifications, as the server has them now. */
export type CertificationEvent = Payload<{ type: 'login'; data: CertificationStatus }>;

/** What the chat of a live room shows. */
export type LiveChatEvent = MessageOf<
  LiveActions,
  'live-new-message' | 'live-callback-message' | 'live-gift-message' | 'live-del-message' | 'live-teacher-advise'
>;
/** A banner for a gift, or for somebody who comes in. */
export type GiftAnimateRequest = { data?: LiveGiftMessage } | MessageOf<LiveActions, 'online-member-in'>;
