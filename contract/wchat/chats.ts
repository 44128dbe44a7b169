import { z } from 'zod';
import { type Flag, id, operation, page, pageSize } from '../define.ts';
import { type ChatConversation, whichChat } from './conversation.ts';

/** The conversation of an open room. */
export interface OpenedChat extends ChatConversation {
  /** With it the room says on the main socket what has been read; it holds for this user and conversation alone. */
  chats_secret_key: string;
  /** Unread messages in the viewer's other conversations, the muted ones left out. */
  all_chats_unread: number;
  /** "1": the viewer administers the group. */
  is_admin: Flag;
  /** Members of a group. */
  join_num: number;
  /** "1": nobody writes here any more. */
  banned: Flag;
  /** "1": the viewer may not write here. */
  banMe: Flag;
  /** Why not, as a sentence. */
  ban_reason: string;
  /** What the viewer can do about it. */
  ban_way: '' | 'befriend' | 'unblock';
}

const flag = z.enum(['0', '1']);
const chats_id = id;

export const chats = {
  /** The pinned ones first, then by their last message. `friend_apply`: requests that wait for the viewer. */
  'wchat/chats/get_my_chats': operation<ChatConversation[], { friend_apply: number }>()({ page, page_size: pageSize }),
  /** Made at the first call; it stands in the lists from its first message on. */
  'wchat/chats/get_one_chat': operation<OpenedChat>()(whichChat),
  /** Clears the messages for the viewer alone. */
  'wchat/chats/delete_my_chat': operation<{ id: string }>()({ chats_id }),
  /** Takes it out of the viewer's list until the next message. */
  'wchat/chats/hide_my_chat': operation<null>()({ chats_id }),
  'wchat/chats/read_all': operation<null>()({}),
  /** Pins and mutes; what is absent stays. */
  'wchat/chats/set_my_chat': operation<null>()({
    chats_id,
    chat_top: flag.optional(),
    chat_no_notify: flag.optional(),
  }),
};
