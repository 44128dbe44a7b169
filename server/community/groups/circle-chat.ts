/*
 * Links a circle to its group chat. chatLinkOf reads the link as one viewer sees it, and the
 * handler brings a member into the chat, creating it when the owner is the first to ask. The
 * handler checks the circle, then membership, then whether there is a chat to enter, and does its
 * writes in one transaction. Its answer is read back through chatLinkOf after those writes, so it
 * already shows the caller as joined.
 */
import type { GroupChatLink, circleChat } from '../../../contract/wchat/circle-chat.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { viewerOf } from '../../base/post-row.ts';
import { Refusal } from '../../base/refusal.ts';
import { tellContacts } from '../../wchat/contacts.ts';
import { membersOfChat } from '../../wchat/leaving.ts';
import { memberOf } from './membership.ts';
import { openGroup } from './records.ts';

/** The chat group of a circle; null when it has none. */
export function chatLinkOf(call: Call, groupId: number): GroupChatLink | null {
  const chat = call.db.get<{ id: string; name: string; is_in: number }>(
    `SELECT CAST(c.id AS TEXT) AS id, c.name,
       EXISTS (SELECT 1 FROM chat_members m WHERE m.chat_id = c.id AND m.uid = ?2) AS is_in
     FROM groups g JOIN chats c ON c.id = g.chat_id WHERE g.id = ?1 AND g.status <> '2'`,
    groupId,
    viewerOf(call),
  );
  return chat ? { id: chat.id, name: chat.name, join_in: chat.is_in ? '1' : '0' } : null;
}

export const circleChatHandlers: HandlersOf<typeof circleChat> = {
  'wchat/wgroup/cgroup_to_wgroup': ({ cgroup_id }, call) => {
    const { db } = call;
    const uid = call.user();
    const circle = openGroup(db, cgroup_id);
    if (!memberOf(db, cgroup_id, uid)) {
      throw new Refusal(['加入圈子后才能进群聊天', '加入圈子後才能進群組聊天', 'Join the group to chat there']);
    }
    if (circle.chat_id === null && circle.uid !== uid) {
      throw new Refusal(['圈主还没有创建群聊', '圈主還沒有建立群組', "The owner hasn't opened a chat yet"]);
    }
    // With chat_id still null only the owner gets this far, so the new chat is created in his
    // name. Later calls reuse the id, and the UPDATE just writes the same value again.
    db.transaction(() => {
      const { name, cover: image, uid: owner } = circle;
      const chat_id = circle.chat_id ?? db.insert('chats', { chat_type: '2', name, image, uid: owner });
      db.run('UPDATE groups SET chat_id = ? WHERE id = ?', chat_id, cgroup_id);
      // Somebody who is already in the chat changes no row, so a repeated request doesn't tell the
      // contacts again.
      const { changes } = db.run('INSERT OR IGNORE INTO chat_members (chat_id, uid) VALUES (?, ?)', chat_id, uid);
      if (changes) tellContacts(call.world, membersOfChat(db, chat_id), chat_id);
    });
    return chatLinkOf(call, cgroup_id);
  },
};
