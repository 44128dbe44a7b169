import { id, operation, optionalId, optionalText, requestId, textUpTo } from '../define.ts';

export interface LiveChatMessage {
  id: string;
  uid: string;
  uname: string;
  headimg: string;
  avatar_frame: string;
  /** Group of the sender. */
  ugid: string;
  /** Of an institution's account. */
  institution: { id: string } | null;
  exp_level: number;
  /** Unix seconds. */
  mtime: number;
  /** HTML with [face] codes. */
  msg: string;
  /** The words that it answers, encoded as a part of an address; "" for none. */
  atcontent: string;
  /** Whom it addresses. */
  tname: string;
  tuid: string;
}

export const liveMessage = {
  /** The latest ones, newest first. */
  'live/message/get': operation<LiveChatMessage[]>()({
    rid: id,
    uid: optionalId,
    /** "1": what the room's teachers say. */
    teacher_all: optionalText,
  }),
  'live/message/send': operation<LiveChatMessage>()({
    rid: id,
    /** The field's markup: each face is a picture in it. */
    content: textUpTo(50_000).default(''),
    image: optionalText,
    atcontent: textUpTo(50_000).nullable().default(null),
    request_id: requestId,
  }),
  /** Takes back one's own message. */
  'live/message/recall': operation<null>()({ id }),
};
