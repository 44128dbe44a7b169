/*
 * Answers the requests about group chats, from listing members to dismissing a group. Renaming,
 * the announcement and dismissal pass through `administered`, which demands an admin and an open
 * group. A new name or announcement is stored first, then passed on as a notice in the chat and to
 * its members. A request whose effect is already there answers null and changes nothing, so a
 * client may send it again.
 */
import type { ChatGroupMember, wgroup } from '../../contract/wchat/wgroup.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { type Message, Refusal } from '../base/refusal.ts';
import { tellContacts } from './contacts.ts';
import { closeChat, leaveChat, membersOfChat } from './leaving.ts';
import { conversations, groupChats } from './list.ts';
import { isAdmin, memberCount, type OwnChat, ownGroup } from './members.ts';
import { sendNotice } from './messages.ts';
import { announcement, dismissed, renamed } from './notices.ts';

const longest = { name: 30, notice: 500 };
/**
 * `Array.from` splits by code point, so an emoji that takes two UTF-16 units counts as 1. Thirty
 * of them pass as a name although their `length` is 60.
 */
const characters = (text: string) => Array.from(text.trim());

/** A group that the viewer administers and that is still open. */
function administered(call: Call, id: number): OwnChat {
  const chat = ownGroup(call, id);
  // The role is checked before the state: a plain member of a dismissed group hears that only
  // admins can act, not that the group is closed.
  if (!isAdmin(call.db, chat, call.user()))
    throw new Refusal(['只有管理员可以操作', '只有管理員可以操作', 'Only admins can do this']);
  if (chat.closed_at !== null) throw new Refusal(dismissed);
  return chat;
}

const tell = (call: Call, chat: OwnChat, texts: Message) => sendNotice(call.world, chat.id, call.user(), '4', texts);

const tellMembers = ({ db, world }: Call, { id }: OwnChat) => tellContacts(world, membersOfChat(db, id), id);

/** Who made the group, then in the order of their ids. */
const membersOf = ({ db }: Call, { id, uid }: OwnChat): ChatGroupMember[] =>
  db
    .all<{ uid: number; nickname: string; avatar: string; avatar_frame: string }>(
      `SELECT u.uid, u.nickname, u.avatar, u.avatar_frame FROM chat_members m JOIN users u USING (uid)
       WHERE m.chat_id = ? AND u.closed_at IS NULL ORDER BY u.uid = ? DESC, u.uid`,
      id,
      uid,
    )
    .map((user) => ({
      uid: String(user.uid),
      nickname: user.nickname,
      uname: '',
      mzqheadimg: user.avatar,
      avatar_frame: user.avatar_frame,
      is_creator: user.uid === uid ? '1' : '0',
    }));

export const wgroupHandlers: HandlersOf<typeof wgroup> = {
  'wchat/wgroup/get_all_u': ({ wgroup_id }, call) => membersOf(call, ownGroup(call, wgroup_id)),

  'wchat/wgroup/get_my_groups': (_body, call) => {
    const rows = groupChats(call);
    // `rows[index]` pairs by position, so `conversations` has to return one chat for each row, in
    // the same order. Otherwise `is_admin` would land on the wrong group.
    return conversations(call, rows).map((chat, index) => ({
      ...chat,
      wgroup_name: chat.remark_name,
      chat_image: chat.image,
      is_admin: rows[index] && isAdmin(call.db, rows[index], call.user()) ? '1' : '0',
    }));
  },

  'wchat/wgroup/get_group': ({ wgroup_id }, call) => {
    const chat = ownGroup(call, wgroup_id);
    return {
      name: chat.name,
      notice: chat.notice,
      join_num: memberCount(call.db, chat.id),
      // A dismissed group has nothing left to run, and whoever made it can leave it as well.
      is_admin: chat.closed_at === null && isAdmin(call.db, chat, call.user()) ? '1' : '0',
      chat_no_notify: chat.silent ? '1' : '0',
      chat_top: chat.top ? '1' : '0',
    };
  },

  'wchat/wgroup/set_remark_name': ({ wgroup_id, remarks }, call) => {
    const chat = administered(call, wgroup_id);
    const name = characters(remarks);
    // Spaces alone are trimmed to nothing and refused here, whereas an announcement may be
    // emptied.
    if (!name.length) throw new Refusal(['群名称不能为空', '群組名稱不能為空', 'The chat needs a name']);
    if (name.length > longest.name)
      throw new Refusal(['群名称最多 30 个字', '群組名稱最多 30 個字', 'The name can have up to 30 characters']);
    const text = name.join('');
    // Compared after trimming, so a name that differs only by outer spaces is no change and sends
    // no notice.
    if (text === chat.name) return null;
    call.db.run('UPDATE chats SET name = ? WHERE id = ?', text, chat.id);
    tell(call, chat, renamed(text));
    tellMembers(call, chat);
    return null;
  },

  'wchat/wgroup/set_notice': ({ wgroup_id, notice }, call) => {
    const chat = administered(call, wgroup_id);
    const text = notice.trim();
    if (characters(text).length > longest.notice)
      throw new Refusal([
        '群公告最多 500 个字',
        '群組公告最多 500 個字',
        'The announcement can have up to 500 characters',
      ]);
    if (text === chat.notice) return null;
    call.db.run('UPDATE chats SET notice = ? WHERE id = ?', text, chat.id);
    // Emptying the announcement is stored and the members are told, but the chat gets no notice
    // without a text.
    if (text) tell(call, chat, announcement(text));
    tellMembers(call, chat);
    return null;
  },

  'wchat/wgroup/quit_group': ({ wgroup_id }, call) => {
    // Membership is looked up before `ownGroup`, which refuses someone who has left. In the other
    // order a second request to quit would end in an error.
    const uid = call.user();
    // The answer to the first request may have got lost, here and below.
    if (!membersOfChat(call.db, wgroup_id).includes(uid)) return null;
    const chat = ownGroup(call, wgroup_id);
    // An admin is held back only while `closed_at` is null. After the dismissal he leaves like
    // everyone else.
    if (isAdmin(call.db, chat, uid) && chat.closed_at === null)
      throw new Refusal([
        '群主不能退出群聊，可以在群聊信息里解散',
        '群主不能退出群組，可以在群組資訊裡解散',
        "You run this group chat, so you can't leave it. You can close it on its info page.",
      ]);
    leaveChat(call.world, chat.id, uid);
    return null;
  },

  'wchat/wgroup/dismiss_group': ({ wgroup_id }, call) => {
    // This has to come before `administered`, which refuses a closed group, or a second dismissal
    // would fail. It also means that a member who is no admin gets null once the group is
    // dismissed.
    if (ownGroup(call, wgroup_id).closed_at !== null) return null;
    const chat = administered(call, wgroup_id);
    closeChat(call, chat.id, call.user());
    return null;
  },
};
