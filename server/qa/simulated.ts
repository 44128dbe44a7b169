/*
 * Plays the experts of the demo. It finds paid questions that have waited long enough without an
 * answer and sends a ready text for each through the same handler that real answers take.
 */
import { Call, type World } from '../base/call.ts';
import { pick } from '../files/drawings/random.ts';
import { answerHandlers } from './answer.ts';

/**
 * In the units of world.now(): a question added at 100 is first picked up at 125.
 */
const considered = 25;
const words = [
  '<p>先把最坏的情况写成一个数字。写得出来，就按它倒推仓位；写不出来，就先别动。</p><p>三十天后再看一次，把结果告诉我。</p>',
  '<p>我会分三步：这周只减到睡得着的仓位，下周把理由写成一行，再下周只做符合那一行的单。</p>',
  '<p>你问的是方向，真正缺的是期限。先定这笔钱多久不用，再回来看，答案通常只剩一个。</p>',
  '<p>两种都行，区别在于你愿不愿意付保险费。愿意，就现在锁一半；不愿意，就把止损放到你能说出口的位置。</p>',
];

/** Experts of the demo answer what they were paid for; the accounts to sign in with do it themselves. */
export function answerQuestions(world: World): void {
  // Deleted answers count here too, so a question whose answer was deleted isn't answered again.
  const waiting = world.db.all<{ id: number; uid: number; is_visit: string }>(
    `SELECT q.id, u.uid, q.is_visit FROM questions q JOIN users u ON u.uid = q.to_uid
     WHERE u.is_played AND u.closed_at IS NULL AND question_type = '1' AND status = '1' AND deleted_at IS NULL
       AND added_at <= ? AND NOT EXISTS (SELECT 1 FROM answers a WHERE a.question_id = q.id)`,
    world.now() - considered,
  );
  for (const { id, uid, is_visit } of waiting) {
    // The expert is the viewer, so the handler runs in his name.
    const request = { token: '', installId: '', viewer: uid, timeZone: 'Asia/Shanghai', language: 'zh_CN' } as const;
    // The expert copies the asker's is_visit, because a sale needs '1' from both.
    const answer = { question_id: id, content: pick(Math.random, words), is_visit, id: 0, request_id: '' };
    void answerHandlers['qa/answer/edit'](answer, new Call(world, request));
  }
}
