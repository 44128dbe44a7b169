import type { World } from '../base/call.ts';
import { pick } from '../files/drawings/random.ts';
import { answerRequest } from './friend-requests.ts';
import { sendMessage } from './messages.ts';

const thinks = { briefly: 3, atMost: 600 };

const replies = [
  '收到，我看看',
  '哈哈，说得对[28]',
  '这个问题问得好，等我查一下数据再回你',
  '我也是这么想的',
  '嗯嗯，先忙完手上这单',
  '晚上聊？现在在盯盘',
  '谢谢提醒！',
  '可以呀，回头把图发我',
  '这一点我不太同意，理由晚点写给你',
  '好的[12]',
  '刚吃完饭，你说',
  '记下来了，周末复盘的时候一起看',
];

interface Waiting {
  chat_id: number;
  uid: number;
}

/** The people of the demo answer whom somebody signed in writes to. */
export function chatBack(world: World): void {
  befriendBack(world);
  const { db, now } = world;
  const waiting = db.get<Waiting>(
    `SELECT m.chat_id, o.uid FROM chat_messages m JOIN chats c ON c.id = m.chat_id AND c.closed_at IS NULL
     JOIN users s ON s.uid = m.uid AND NOT s.is_played
     JOIN chat_members o ON o.chat_id = m.chat_id AND o.uid <> m.uid
     JOIN users u ON u.uid = o.uid AND u.is_played AND u.closed_at IS NULL
     WHERE m.id = (SELECT MAX(id) FROM chat_messages l WHERE l.chat_id = m.chat_id) AND m.gone = ''
       AND m.msg_type IN ('1', '2', '5') AND m.sent_at BETWEEN ?1 AND ?2 ORDER BY RANDOM() LIMIT 1`,
    now() - thinks.atMost,
    now() - thinks.briefly,
  );
  if (waiting) sendMessage(world, { chat: waiting.chat_id, from: waiting.uid, content: pick(Math.random, replies) });
}

function befriendBack(world: World): void {
  const { db, now } = world;
  const asked = db.get<{ id: number; asked_uid: number }>(
    `SELECT r.id, asked_uid FROM friend_requests r JOIN users u ON u.uid = asked_uid
     WHERE status = '0' AND u.is_played AND asked_at BETWEEN ? AND ?`,
    now() - thinks.atMost,
    now() - thinks.briefly,
  );
  if (asked) answerRequest(world, asked.asked_uid, asked.id, '1');
}
