import { z } from 'zod';
import { type Flag, id, keyword, operation, optionalText, page, pageSize, requestId, text } from '../define.ts';

export interface ChatFriend {
  friend_uid: string;
  /** As the viewer has noted it, else the friend's own name. */
  remark_name: string;
  /** "" or "0" means none. */
  mzqheadimg: string;
  /** Files him: "A" to "Z", or "#". */
  name_pinyin: string;
  /** "1": the viewer has pinned him. */
  friend_top: Flag;
}

/** Counts for the contacts: requests that wait for the viewer, and unread messages in his groups. */
export interface FriendExtras {
  friend_apply: number;
  group_chats: number;
}

export interface FriendInfo extends Omit<ChatFriend, 'name_pinyin'> {
  avatar_frame: string;
  nickname: string;
  /** The user's public id. */
  username: string;
  /** "1" man, "2" woman. */
  sex: string;
  user_title: { id: string; name: string; image: string }[];
  /** Pictures of his latest posts. */
  images: string[];
  is_friend: Flag;
  /** The viewer's request waits for an answer. */
  is_asked: Flag;
  chat_top: Flag;
  chat_no_notify: Flag;
}

export interface FoundFriend {
  uid: string;
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  is_friend: Flag;
  /** The viewer's request waits for an answer. */
  is_asked: Flag;
}

export interface FriendApply {
  id: string;
  /** "2" was sent to the viewer, "1" by him. */
  type: '1' | '2';
  /** "0" waits, "1" accepted, "2" declined. */
  status: '0' | '1' | '2';
  /** The other one. */
  friend_nickname: string;
  friend_mzqheadimg: string;
  friend_uid: string;
  /** What was written with it. */
  remark: string;
  /** Unix seconds. */
  addtime: number;
}

const friend_uid = id;

export const friend = {
  'wchat/friend/get_my_friends': operation<ChatFriend[], FriendExtras>()({ update_data: optionalText }),
  'wchat/friend/friend_info': operation<FriendInfo>()({ friend_uid }),
  'wchat/friend/drop_friend': operation<null>()({ friend_uid }),
  /** An empty name gives back the friend's own. */
  'wchat/friend/set_remark_name': operation<null>()({ friend_uid, remark_name: optionalText }),
  'wchat/friend/set_friend_top': operation<null>()({ friend_uid, friend_top: z.enum(['0', '1']) }),
  /** By nickname or public id. */
  'wchat/friend/search_to_friend': operation<FoundFriend[]>()({ keyword }),
  /** Asks somebody to be a friend; `remark` introduces the one who asks. */
  'wchat/friend/add_friend_apply': operation<null>()({ friend_uid, remark: optionalText, request_id: requestId }),
  'wchat/friend/get_my_apply': operation<FriendApply[]>()({ page, page_size: pageSize }),
  'wchat/friend/deal_friend_apply': operation<null>()({
    apply_id: id,
    status: z.enum(['1', '2']),
    reply: text.default(''),
  }),
};
