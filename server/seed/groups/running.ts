/*
 * Gives two accounts a past as people who run circles, and writes lines for their circles.
 * seedRunning works on the database in order: the users, the trader's new circle, its members, one
 * application, then a payment to the economist. It adds the new circle to the caller's map under
 * its name, and circleLines puts the same name into its posts. circleLines touches no table; it
 * only returns posts.
 */
import { pay } from '../../base/coins/ledger.ts';
import { day } from '../../base/durations.ts';
import { circleMoves } from '../../community/groups/membership.ts';
import type { Database } from '../../db/database.ts';
import { coverAddress } from '../../files/addresses.ts';
import { pick, random } from '../../files/drawings/random.ts';
import { payPledge } from '../groups.ts';
import type { Person } from '../people/person.ts';
import { price } from '../posts/market.ts';
import type { WrittenPost } from '../posts/parse.ts';

const [economist, trader] = [1002, 1003];
const room = '收盘对账室';
/**
 * Members besides the owner. The circle gets size + 1 places, 101 in all, so the owner and the
 * first 100 of the crowd fill it exactly.
 */
const size = 100;

/** What the two accounts that run circles have for it: certificates, and a circle with enough life. */
export function seedRunning(db: Database, now: number, groups: Map<string, number>, crowd: readonly number[]): void {
  db.run(
    `UPDATE users SET is_real_name = '1', is_creator = '1', creator_level = 3 WHERE uid IN (?, ?)`,
    trader,
    economist,
  );
  pay(db, now - 190 * day, { to: trader, coins: 3000, reason: 'recharge', requestId: 'coins for a pledge' });

  const added_at = now - 400 * day;
  const id = db.insert('groups', {
    name: room,
    cover: coverAddress('orders', 56, 'square'),
    description: '收盘后一行字：做了什么，赚了还是亏了，按没按计划。对错都写，不解释。',
    topic_type: '生活',
    uid: trader,
    privacy_type: 'private',
    questions: JSON.stringify(['你愿意把亏损也写下来吗？']),
    places: size + 1,
    added_at,
  });
  groups.set(room, id);
  payPledge(db, added_at, id, trader, '0');
  // One joins each day from the founding on, but nobody before his account is a day old. The tenth
  // of the crowd would join 390 days ago; if he registered 350 days ago, he joins 349 days ago.
  // Index 0 is the owner, the one admin.
  [trader, ...crowd.slice(0, size)].forEach((uid, index) => {
    const registered_at = db.count('SELECT registered_at FROM users WHERE uid = ?', uid);
    const joined_at = Math.max(added_at + index * day, registered_at + day);
    db.insert('group_members', { group_id: id, uid, is_admin: index ? '0' : '1', joined_at });
  });
  // The last place is taken.
  const waiting = { group_id: id, uid: crowd[size] ?? 0, applied_at: now - 6 * day };
  // The question repeats the circle's own word for word, and is stored as JSON like that one.
  const answers = [{ question: '你愿意把亏损也写下来吗？', answer: '愿意，已经写了一个月。' }];
  db.insert('group_applications', { ...waiting, answers: JSON.stringify(answers) });
  moveIncome(db, now, groups.get('数据手账') ?? 0);
}

/** She has taken a part of her circle's income before. */
function moveIncome(db: Database, now: number, subject: number): void {
  const move = { to: economist, coins: 1200, reason: circleMoves.income, subject };
  pay(db, now - 11 * day, { ...move, requestId: 'income of the first months' });
}

const symbols = ['XAUUSD', 'EURUSD', 'XTIUSD', 'XAGUSD'] as const;
const endings = [
  '按计划出的。',
  '早走了，计划里写的是明天。',
  '止损碰到了，不改。',
  '没忍住加了一次，记下来。',
  '今天只做了这一笔。',
  '点位对，手数大了。',
  '空仓看了一下午，最后十分钟进的。',
  '和昨天同一个错误。',
];
const lines = [
  '一行数据：失业率看三个月平均，比看一个月安静得多。',
  '一行数据：同比是和去年比，环比是和昨天的心情比。',
  '一行数据：季节调整前后差出来的，多半是天气和假期。',
  '一行数据：修正值比初值晚一个月，也比初值老实。',
  '一行数据：核心通胀去掉的，恰好是买菜和加油。',
  '一行数据：库存上升可能是卖不动，也可能是在备货，先看订单。',
  '一行数据：平均工资涨了，先问是谁离开了样本。',
  '一行数据：百分比前面永远要问一句，分母是谁。',
  '一行数据：图的纵轴不从零开始，故事就从那里开始。',
];

/** One line for each second evening in the trader's circle, and one for each day of a week in the economist's. */
export function circleLines(people: readonly Person[], crowd: readonly number[]): WrittenPost[] {
  const names = new Map(people.map(({ nickname, uid }) => [uid, nickname]));
  const post = (nickname: string, ago: number, content: string, group: string): WrittenPost => ({
    nickname,
    age: Math.round(ago * day),
    title: '',
    content,
    comments: [],
    detail: (name) => (name === 'group' ? group : undefined),
  });
  // 64 is below size, so with the same crowd each writer is a member of the circle. The lines are
  // two days apart, from 3.2 to 129.2 days ago.
  const tallies = crowd.slice(0, 64).map((uid, index) => {
    // Each line has a seed of its own, so a change in one leaves the others alone. Within a line
    // the order of the draws counts: symbol, side, gain, ending.
    const draw = random(index + 7100);
    const [symbol, isBuy, ago] = [pick(draw, symbols), draw() < 0.5, 3.2 + index * 2];
    // From -168 to +232 dollars, with more gains than losses: a draw of 0.92 gives 0.5 * 40,000 /
    // 100 = 200.00, and one of 0.3 gives -48.00.
    const gain = Math.round((draw() - 0.42) * 40_000) / 100;
    const tally = `${symbol} ${isBuy ? '多' : '空'} ${price(symbol, ago)}，${gain > 0 ? '+' : ''}${gain.toFixed(2)} 美元。`;
    return post(names.get(uid) ?? '', ago, tally + pick(draw, endings), room);
  });
  const notes = lines.map((line, index) => post(names.get(economist) ?? '', 19.3 + index, line, '数据手账'));
  return [...tallies, ...notes];
}
