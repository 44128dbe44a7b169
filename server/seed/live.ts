/*
 * Writes the questions and their answers. One generator serves all of them, so a new question or
 * answerer changes the draws that follow.
 */
import type { Database } from '../db/database.ts';
import { random } from '../files/drawings/random.ts';

const day = 86_400;

/** asker | answerer of a question to one person | title. */
const questions: [asker: string, to: string, title: string][] = [
  ['小鱼儿', '', '定投遇到连跌三个月，是该加倍还是按计划走？'],
  ['糖糖妈', '', '给孩子存十八年的钱，股债比例怎么定才不折腾？'],
  ['东北大个儿', '陆一鸣', '黄金隔夜仓，周五收盘前到底要不要减？'],
  ['Jason 张', '衡岳期货·铜博士', '采购想锁三个月的铜价，用期货还是期权更合适？'],
  ['护士长小赵', '', '上夜班的人适合做哪个时段？'],
  ['图书馆占座员', '', '论文想写套息交易，数据从哪里开始找？'],
  ['卷不动了先躺平', '', '每个月只有八百块能投，从什么开始不亏？'],
];

const answerers = [
  '陆一鸣',
  '衡岳期货·铜博士',
  '陶然',
  '江一苇',
  '只买指数的老顾',
  'Grace 周',
  '方老师讲财报',
  '老韩的期货入门课',
  '白杨讲宏观',
  'Vincent Lau',
  '许多多研究黄金',
  '青禾基金邵经理',
];
const answers = [
  '先把这笔钱多久不用写下来，答案会自己出来。',
  '按计划走。计划之外的加倍，本质是对计划没信心。',
  '减到睡得着的仓位，不是减到不心疼的仓位。',
  '两种都行，区别在于你愿不愿意付保险费。',
];

export function seedLive(db: Database, now: number, uids: ReadonlyMap<string, number>): void {
  const uidOf = (nickname: string) => uids.get(nickname) as number;
  const draw = random(404);
  questions.forEach(([asker, to, title], index) => {
    const question = { uid: uidOf(asker), title, question_type: to ? '1' : '0', to_uid: to ? uidOf(to) : null };
    // Questions are two days apart and their answers half as old: the third was asked six days ago
    // and answered three days ago.
    const question_id = db.insert('questions', { ...question, added_at: now - (index + 1) * 2 * day });
    answerers.forEach((answerer, place) => {
      // A question to one person is answered by him alone, without a draw, and only if he is among
      // the answerers. For open ones the chance falls with the place in the list, from 75% for the
      // first to 31% for the twelfth.
      if (to ? answerer !== to : draw() > 0.75 - place * 0.04) return;
      // Three to five stars, five a little less often.
      const stars = 3 + Math.floor(draw() * 2.9);
      const content = answers[(place + index) % answers.length] as string;
      db.insert('answers', { question_id, uid: uidOf(answerer), content, stars, added_at: now - (index + 1) * day });
    });
  });
}
