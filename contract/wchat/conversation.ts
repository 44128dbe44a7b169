import { type Flag, optionalId } from '../define.ts';

/** "1" with a friend, "2" a group, "3" with the customer service of an institution. */
export type ChatType = '1' | '2' | '3';

/** Names one conversation: by a friend, a group or an institution, for whose service also by the customer. */
export const whichChat = { friend_uid: optionalId, wgroup_id: optionalId, institution_id: optionalId };

/** What the last message is when it has no words. */
export type PreviewKind = '' | 'image' | 'emoticons' | 'audio';

/** A conversation as one of its members sees it. */
export interface ChatConversation {
  id: string;
  chat_type: ChatType;
  /** The other one; "" in a group. */
  friend_uid: string;
  wgroup_id: string;
  institution_id: string;
  /** Its name: a friend's as the viewer has noted it. */
  remark_name: string;
  /** The other one's own name. */
  nickname: string;
  image: string;
  unread: number | '99+';
  /** "1": the viewer has pinned it. */
  chat_top: Flag;
  /** "1": the viewer has muted it. */
  chat_no_notify: Flag;
  /** The last message: HTML with face codes, the length of a clip, "" for a picture and before the first one. */
  msg_content: string;
  msg_kind: PreviewKind;
  /** Who sent it, in a group. */
  msg_from: string;
  /** Unix seconds. */
  msg_time: string;
}
