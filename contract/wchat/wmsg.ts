import { z } from 'zod';
import {
  type Flag,
  id,
  keyword,
  operation,
  optionalId,
  optionalText,
  textUpTo,
  page,
  pageSize,
  requestId,
  whole,
} from '../define.ts';
import { type ChatType, whichChat } from './conversation.ts';

/**
 * "1" between friends, "2" in a group, "5" with an institution. Notices of the house: "3" warns of fraud, "4" tells of a
 * change in the group, "6" of a new friendship.
 */
export type ChatMsgType = '1' | '2' | '3' | '4' | '5' | '6';

interface Said {
  /** HTML: text with face codes, line breaks and mentions. */
  content: string;
  /** Addresses of a picture and of a sticker. */
  image: string;
  emoticons: string;
  media_src: string;
  /** Seconds. */
  media_long: number;
  /** "3": recalled or removed, and `content` says so. */
  status: '0' | '3';
}

/** A message that another one answers to. */
export interface ChatQuote extends Said {
  nickname: string;
}

export interface ChatMessage extends Said {
  id: string;
  /** By which recalls, quotes and read marks name it. */
  unique_id: string;
  chats_id: string;
  send_uid: string;
  msg_type: ChatMsgType;
  /** "1" is a voice message. */
  media_type: '' | '1';
  /** Of a voice message: "0" until this reader has played it. */
  is_read: Flag;
  quote_unique_id: string;
  quote_data: ChatQuote | null;
  /** A post that the sender recommends with it. */
  quote_article_id: string;
  quote_article_data: ChatRecommendArticle | null;
  attach: string;
  /** "1": the reader is offered to report whom `link_uid` names. */
  report_btn: Flag;
  link_uid: string;
  /** The sender; his name as the reader has noted it. */
  remark_name: string;
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  gid: string;
  /** Unix seconds. */
  addtime: number;
  /** What the sender's phone has called it; "" for all others. */
  request_id: string;
}

/** What the main socket brings with it: where it was said, as this reader knows the place. */
export interface SentMessage extends ChatMessage {
  chat_type: ChatType;
  friend_uid: string;
  wgroup_id: string;
  institution_id: string;
  group_name: string;
  group_image: string;
}

export interface ChatRecommendArticle {
  id: string;
  /** What everybody may read of the post, as plain text. */
  content: string;
}

const unique_id = id;

export const wmsg = {
  /** The newest first, before `limit_id`. */
  'wchat/wmsg/get_wmsgs': operation<ChatMessage[]>()({
    ...whichChat,
    page_size: pageSize,
    limit_id: optionalId,
    gt_lt: optionalText,
    /** "1": those with a picture. */
    images: optionalText,
    send_uid: optionalId,
    keyword,
  }),
  'wchat/wmsg/send_msg': operation<ChatMessage>()({
    ...whichChat,
    /** The markup of faces and mentions is longer than what people see. */
    content: textUpTo(50_000).default(''),
    image: optionalText,
    emoticons: optionalText,
    quote_unique_id: optionalId,
    attach: optionalText,
    media_src: optionalText,
    media_long: whole.pipe(z.number().min(0).max(60)).default(0),
    quote_article_id: optionalId,
    /** Uids of who is mentioned, with commas between them, or "all". */
    atcontent: z.string().max(5000).nullable().default(''),
    request_id: requestId,
  }),
  /** A voice message was played. */
  'wchat/wmsg/set_is_read': operation<null>()({ unique_id }),
  /** One's own, for two minutes. */
  'wchat/wmsg/recall_msg': operation<null>()({ unique_id }),
  'wchat/wmsg/my_recommend_articles': operation<ChatRecommendArticle[]>()({ page, page_size: pageSize }),
};
