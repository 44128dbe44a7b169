/*
 * Answers the requests about messages: reading a page of them, sending, marking one as played,
 * recalling one, and paging through the viewer's own articles. What acts on a single message goes
 * through `messageNamed` first, which finds it and checks its chat before anything is written.
 */
import type { wmsg } from '../../contract/wchat/wmsg.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { pageOf } from '../base/paging.ts';
import { Refusal } from '../base/refusal.ts';
import { ownArticles } from './articles.ts';
import { messagesOf } from './history.ts';
import { namedChat, ownChat } from './members.ts';
import { takeAway } from './recall.ts';
import { messageRecords } from './records.ts';
import { send } from './sending.ts';

const recallable = 120;

/** A message in one of the viewer's conversations. */
function messageNamed(call: Call, id: number): { uid: number; sent_at: number; gone: string } {
  const message = call.db.get<{ chat_id: number; uid: number; sent_at: number; gone: string }>(
    'SELECT chat_id, uid, sent_at, gone FROM chat_messages WHERE id = ?',
    id,
  );
  if (!message) throw new Refusal(['消息不存在', '訊息不存在', "This message doesn't exist"]);
  // Called for its check alone, the result is dropped. Without it, an id would be enough to act on
  // a message from a stranger's chat.
  ownChat(call, message.chat_id, call.user());
  return message;
}

export const wmsgHandlers: HandlersOf<typeof wmsg> = {
  'wchat/wmsg/get_wmsgs': (query, call) => {
    const { db, now, language } = call;
    const viewer = call.user();
    const chat = namedChat(call, query);
    // A query that leads to no chat gets an empty list, not a refusal.
    return chat ? messageRecords({ db, now, language, viewer }, messagesOf(call, chat, query)) : [];
  },

  'wchat/wmsg/send_msg': (body, call) => send(call, body),

  'wchat/wmsg/set_is_read': ({ unique_id }, call) => {
    messageNamed(call, unique_id);
    // A row that clashes with a stored one is skipped, so marking a message twice doesn't fail.
    call.db.run('INSERT OR IGNORE INTO voice_plays VALUES (?, ?)', unique_id, call.user());
    return null;
  },

  'wchat/wmsg/recall_msg': ({ unique_id }, call) => {
    const { uid, sent_at, gone } = messageNamed(call, unique_id);
    // Looked at before the sender and the time, so a repeated recall still answers null when the
    // two minutes are over.
    if (gone) return null;
    if (uid !== call.user())
      throw new Refusal(['只能撤回自己的消息', '只能收回自己的訊息', 'You can only recall your own messages']);
    // Counted in seconds, with the limit included: a message sent at 1000 can be recalled at 1120,
    // but not at 1121.
    if (call.now - sent_at > recallable)
      throw new Refusal([
        '超过两分钟的消息不能撤回',
        '超過兩分鐘的訊息不能收回',
        'Messages can only be recalled within two minutes',
      ]);
    takeAway(call.world, unique_id, 'recalled');
    return null;
  },

  'wchat/wmsg/my_recommend_articles': ({ page, page_size: pageSize }, call) => {
    const articles = ownArticles(call, call.user());
    const ids = pageOf(call, 'recommendable', { page, pageSize }, () => articles.map(({ id }) => Number(id)));
    // Filtering keeps the order of `ownArticles`, whatever the order of `ids`. Both sides go
    // through `Number`, since `includes` wouldn't match a text with a number.
    return articles.filter(({ id }) => ids.includes(Number(id)));
  },
};
