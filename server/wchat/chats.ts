/*
 * Answers the requests about somebody's list of conversations and about a single room. openedChat
 * finds the room that is asked for or makes it, and stateOf adds what only the open room shows,
 * such as bans and the unread total elsewhere. Settings, clearing and hiding change just the
 * member's own row in chat_members; tellContacts then has his phones ask anew.
 */
import type { chats, OpenedChat } from '../../contract/wchat/chats.ts';
import type { ChatConversation } from '../../contract/wchat/conversation.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { Refusal, textIn } from '../base/refusal.ts';
import { userNamed } from '../base/users.ts';
import { areFriends, banOf } from './bans.ts';
import { tellContacts } from './contacts.ts';
import { waitingRequests } from './friend-requests.ts';
import { conversations, listedChats, oneChat } from './list.ts';
import {
  chatBetween,
  customerOf,
  isAdmin,
  memberCount,
  namedChat,
  openChat,
  ownChat,
  type OwnChat,
  secretKeyOf,
  serviceOf,
  type Which,
} from './members.ts';
import { markAllRead } from './read-marks.ts';

/** The room that somebody opens; two friends, or a customer and his institution, get one when they first do. */
export function openedChat(call: Call, which: Which): OwnChat {
  // A room that exists is given back without asking for friendship again. Former friends can still
  // open it, and banOf tells them why they can't write.
  const known = namedChat(call, which);
  if (known) return known;
  const uid = call.user();
  const id = which.institution_id ? firstServiceChat(call, which) : firstChat(call, uid, which.friend_uid);
  return ownChat(call, id, uid);
}

function firstChat({ db }: Call, uid: number, friend: number): number {
  userNamed(db, friend);
  // Somebody may open a chat with himself, for which no friendship is needed.
  if (uid === friend || areFriends(db, uid, friend)) return chatBetween(db, uid, friend);
  throw new Refusal(['你们还不是好友', '你們還不是好友', "You aren't friends yet"]);
}

function firstServiceChat(call: Call, which: Which): number {
  const { institution_id } = which;
  const customer = customerOf(call, which);
  const service = serviceOf(call.db, institution_id);
  // The account that answers for the institution can't be its own customer.
  if (!service || !customer || customer === service)
    throw new Refusal(['该机构没有在线客服', '該機構沒有線上客服', 'This institution has no customer service here']);
  // Only the customer's own request gets past here, so the institution can open a conversation
  // that exists but not begin one.
  if (customer !== call.user())
    throw new Refusal(['客户还没有发起咨询', '客戶還沒有發起諮詢', 'Only the customer can start this conversation']);
  return openChat(call.db, { chat_type: '3', institution_id, uid: customer }, [customer, service]);
}

/**
 * The part of an opened chat that the list doesn't have; get_one_chat merges it with the
 * conversation.
 */
function stateOf(call: Call, chat: OwnChat): Omit<OpenedChat, keyof ChatConversation> {
  const { db } = call;
  const uid = call.user();
  const ban = banOf(call, chat, uid);
  const isGroup = chat.chat_type === '2';
  // The unread total leaves out this room and the silent ones. A ban concerns either everybody or
  // the viewer, so banned and banMe are never both '1'.
  return {
    chats_secret_key: secretKeyOf(db, chat.id, uid),
    all_chats_unread: db.count(
      'SELECT COALESCE(SUM(unread), 0) FROM chat_members WHERE uid = ? AND chat_id <> ? AND silent = 0',
      uid,
      chat.id,
    ),
    is_admin: isGroup && isAdmin(db, chat, uid) ? '1' : '0',
    join_num: isGroup ? memberCount(db, chat.id) : 0,
    banned: ban?.of === 'all' ? '1' : '0',
    banMe: ban?.of === 'viewer' ? '1' : '0',
    ban_reason: ban ? textIn(call.language, ban.texts) : '',
    ban_way: ban?.way ?? '',
  };
}

export const chatsHandlers: HandlersOf<typeof chats> = {
  'wchat/chats/get_my_chats': ({ page, page_size: pageSize }, call) => {
    // The rows are read once: pageOf chooses among their ids, and inOrder then picks the rows of
    // that page.
    const rows = listedChats(call);
    const ids = pageOf(call, 'chats', { page, pageSize }, () => rows.map(({ id }) => id));
    const shown = inOrder(ids, rows, ({ id }) => id);
    return new Envelope(conversations(call, shown), {
      extras: { friend_apply: waitingRequests(call.db, call.user()) },
    });
  },

  'wchat/chats/get_one_chat': (which, call) => {
    // This may create the room, so a request that reads can also write.
    const chat = openedChat(call, which);
    const row = oneChat(call, chat.id);
    const [conversation] = row ? conversations(call, [row]) : [];
    return conversation ? { ...conversation, ...stateOf(call, chat) } : null;
  },

  'wchat/chats/delete_my_chat': ({ chats_id }, call) => {
    const uid = call.user();
    ownChat(call, chats_id, uid);
    markAllRead(call.world, uid, chats_id);
    // cleared_id takes over read_id as it stands at this moment, so markAllRead has to come first.
    // The condition on uid leaves the other members' view of the chat untouched.
    call.db.run('UPDATE chat_members SET cleared_id = read_id WHERE chat_id = ? AND uid = ?', chats_id, uid);
    tellContacts(call.world, [uid], chats_id);
    return { id: String(chats_id) };
  },

  'wchat/chats/hide_my_chat': ({ chats_id }, call) => {
    const uid = call.user();
    ownChat(call, chats_id, uid);
    markAllRead(call.world, uid, chats_id);
    // Takes the chat off his list only. Unlike deleting, this leaves cleared_id alone.
    call.db.run('UPDATE chat_members SET listed = 0 WHERE chat_id = ? AND uid = ?', chats_id, uid);
    tellContacts(call.world, [uid], chats_id);
    return null;
  },

  'wchat/chats/read_all': (_body, call) => {
    // Without a chat's id this goes for all his chats.
    markAllRead(call.world, call.user());
    return null;
  },

  'wchat/chats/set_my_chat': ({ chats_id, chat_top, chat_no_notify }, call) => {
    const uid = call.user();
    // The present values stand in for whatever the request leaves out. With chat_top '1' and no
    // chat_no_notify, a silent chat moves to the top and stays silent, while an explicit '0' does
    // switch a setting off.
    const { top, silent } = ownChat(call, chats_id, uid);
    call.db.run(
      'UPDATE chat_members SET top = ?, silent = ? WHERE chat_id = ? AND uid = ?',
      Number(chat_top ?? top),
      Number(chat_no_notify ?? silent),
      chats_id,
      uid,
    );
    // Muted conversations don't count.
    call.world.sockets.sendUnreadChats(uid);
    tellContacts(call.world, [uid], chats_id);
    return null;
  },
};
