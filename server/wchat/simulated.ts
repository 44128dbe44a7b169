/*
 * Lets the played people of the demo react to real users. One call of chatBack accepts at most one
 * friend request and answers at most one conversation, so it has to be called again and again.
 * Nothing is remembered between calls: what waits is read from the database each time, and an
 * answer ends the waiting by being the newest message itself.
 */
import type { World } from '../base/call.ts';
import { plainText } from '../base/texts.ts';
import { pick } from '../files/drawings/random.ts';
import { banOf } from './bans.ts';
import { serviceAnswer } from './customer-service.ts';
import { answerRequest } from './friend-requests.ts';
import { ownChat } from './members.ts';
import { sendMessage } from './messages.ts';

/**
 * In seconds: nothing is answered before 3 have passed, and what is older than 600 is left alone.
 */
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

/**
 * What a played customer writes back to an institution.
 */
const ofCustomers = ['好的，谢谢！', '明白了，我去试试', '收到，我先准备一下', '清楚了，有问题再来问您'];

interface Waiting {
  chat_id: number;
  /**
   * Who is to answer, not who has written.
   */
  uid: number;
  /** Of an institution, who is asked here. */
  customer: number | null;
  content: string;
  keepsAccounts: 0 | 1;
}

/** Codes of institution_types: brokers and funds. */
const accountKeepers = `('1', '3')`;

/** The people of the demo answer whom somebody signed in writes to. */
export function chatBack(world: World): void {
  befriendBack(world);
  const { db, now } = world;
  // The newest message of a conversation must come from somebody who is not played. In a group
  // each played member gives a row, and chance picks one of all the rows.
  const waiting = db.get<Waiting>(
    `SELECT m.chat_id, o.uid, m.content, IIF(c.chat_type = '3', c.uid, NULL) AS customer, EXISTS (SELECT 1 FROM institution_applications a
       WHERE a.institution_id = c.institution_id AND a.type IN ${accountKeepers}) AS keepsAccounts
     FROM chat_messages m JOIN chats c ON c.id = m.chat_id AND c.closed_at IS NULL
     JOIN users s ON s.uid = m.uid AND NOT s.is_played
     JOIN chat_members o ON o.chat_id = m.chat_id AND o.uid <> m.uid
     JOIN users u ON u.uid = o.uid AND u.is_played AND u.closed_at IS NULL
     WHERE m.id = (SELECT MAX(id) FROM chat_messages l WHERE l.chat_id = m.chat_id) AND m.gone = ''
       AND m.msg_type IN ('1', '2', '5') AND m.sent_at BETWEEN ?1 AND ?2 ORDER BY RANDOM() LIMIT 1`,
    now() - thinks.atMost,
    now() - thinks.briefly,
  );
  if (!waiting) return;
  const { chat_id: chat, uid: from, customer, content, keepsAccounts } = waiting;
  // Muted by now, blocked, or no friend any more.
  if (banOf({ db, now: now(), timeZone: 'Asia/Shanghai' }, ownChat({ db }, chat, from), from)) return;
  // In an institution's conversation with customer 1001, an answer from 1006 is service; one from
  // 1001 himself is a customer's reply.
  const isService = customer !== null && from !== customer;
  const answer = isService
    ? serviceAnswer(plainText('2', content), !!keepsAccounts)
    : pick(Math.random, customer === null ? replies : ofCustomers);
  sendMessage(world, { chat, from, content: answer });
}

function befriendBack(world: World): void {
  const { db, now } = world;
  const asked = db.get<{ id: number; asked_uid: number }>(
    `SELECT r.id, asked_uid FROM friend_requests r JOIN users u ON u.uid = asked_uid
     WHERE status = '0' AND u.is_played AND asked_at BETWEEN ? AND ?`,
    now() - thinks.atMost,
    now() - thinks.briefly,
  );
  // Answered in the name of the one who was asked.
  if (asked) answerRequest(world, asked.asked_uid, asked.id, '1');
}
