import { type Flag, id, operation, optionalText } from '../define.ts';
import type { ChatConversation } from './conversation.ts';

export interface ChatGroupMember {
  uid: string;
  nickname: string;
  /** The name for a mention, instead of `nickname`. */
  uname: string;
  mzqheadimg: string;
  avatar_frame: string;
  is_creator: Flag;
}

export interface ChatGroup {
  name: string;
  /** The announcement. */
  notice: string;
  /** How many members it has. */
  join_num: number;
  /** "1": the viewer administers it. */
  is_admin: Flag;
  chat_no_notify: Flag;
  chat_top: Flag;
}

/** A row in the list of one's groups. */
export interface ChatGroupRow extends ChatConversation {
  wgroup_name: string;
  chat_image: string;
  /** "1": the viewer administers it; he can dismiss it, not leave it. */
  is_admin: Flag;
}

const wgroup_id = id;

/** Chat groups themselves; `circle-chat.ts` has what ties them to circles. */
export const wgroup = {
  'wchat/wgroup/get_all_u': operation<ChatGroupMember[]>()({ wgroup_id }),
  'wchat/wgroup/get_my_groups': operation<ChatGroupRow[]>()({}),
  'wchat/wgroup/get_group': operation<ChatGroup>()({ wgroup_id }),
  /** By its administrators; the group is told. */
  'wchat/wgroup/set_remark_name': operation<null>()({ wgroup_id, remarks: optionalText }),
  'wchat/wgroup/set_notice': operation<null>()({ wgroup_id, notice: optionalText }),
  'wchat/wgroup/quit_group': operation<null>()({ wgroup_id }),
  /** By its administrators: nobody writes there any more. */
  'wchat/wgroup/dismiss_group': operation<null>()({ wgroup_id }),
};
