/*
 * Builds recurring posts from lists of words and the prices of their day, without touching the
 * database. Each list goes through posts(), which cuts the comments off a line and hands the rest,
 * with its place, to a maker. The place becomes an age in days, so later lines of a list give
 * older posts. Where a post quotes prices, the same age dates it and picks them, which keeps the
 * two together.
 */
import { day } from '../../base/durations.ts';
import { pick, random } from '../../files/drawings/random.ts';
import { traders } from '../people.ts';
import { price, type Symbol } from './market.ts';
import type { WrittenPost } from './parse.ts';
import * as words from './series-words.ts';

function post(nickname: string, daysAgo: number, content: string, details: Record<string, string> = {}): WrittenPost {
  const age = Math.round(daysAgo * day);
  return { nickname, age, title: '', content, comments: [], detail: (name) => details[name] };
}

/** Posts that come every day or every week, with the figures of their day. */
export function recurringPosts(): WrittenPost[] {
  // The numbered diaries count down as the age grows, by the days between two posts: 1485, 1484
  // for one a day, 811, 809 for one every two days.
  return [
    ...posts(words.breakfastWords, (line, index) => breakfast(line, 1.12 + index * 1.4)),
    ...posts(words.planWords, (line, index) => plan(line, 1.05 + index * 1.4)),
    ...posts(words.accountWords, (line, index) =>
      post('海叔实盘', 1.2 + index, `账户公开第 ${1485 - index} 天。${line}\n#晒单不晒命#`),
    ),
    ...posts(words.ledgerWords, (line, index) =>
      post('王大锤的小本本', 1.5 + index * 2, `记账第 ${811 - index * 2} 天。\n${line}`),
    ),
    ...posts(words.oilWords, (line, index) => oil(line, 7.3 + index * 7)),
    ...posts(words.nightWords, (line, index) =>
      post('衡岳期货研究所', 1.3 + index * 1.4, `夜盘要点：${line}\n完整点评见早 8:30 更新。`),
    ),
    ...posts(words.deskWords, (line, index) => desk(line, 1.7 + index * 2.8)),
    ...posts(words.orderWords, (line, index) => order(line, index)),
  ];
}

const breakfast = (line: string, ago: number) =>
  post(
    '老贺的外汇早餐',
    ago,
    `外汇早餐。美元指数 ${price('USDX', ago)}，欧元 ${price('EURUSD', ago)}，日元 ${price('USDJPY', ago)}。\n${line}`,
    { group: '外汇早餐' },
  );

/**
 * With `ago` at 8.05 the whole days divide by 4 and the post gets the picture `gold:608`;
 * otherwise the spread of false adds nothing.
 */
const plan = (line: string, ago: number) =>
  post(
    '陆一鸣',
    ago,
    `今日计划：黄金 ${price('XAUUSD', ago, -0.7)} 到 ${price('XAUUSD', ago, 0.6)} 之间不动，上破看 ${price('XAUUSD', ago, 1.5)}，下破看 ${price('XAUUSD', ago, -1.6)}。${line}\n#黄金#`,
    { group: '黄金日内交流圈', ...(Math.floor(ago) % 4 === 0 && { pics: `gold:${600 + Math.floor(ago)}` }) },
  );

const oil = (line: string, ago: number) =>
  post('原油观察哨', ago, `周三作业。油价 ${price('XTIUSD', ago)}。${line}\n#原油#`, { group: '原油观察哨' });

const desk = (line: string, ago: number) =>
  post(
    '云帆外汇值班分析师',
    ago,
    `今天我值班。欧美 ${price('EURUSD', ago)}，镑美 ${price('GBPUSD', ago)}，美日 ${price('USDJPY', ago)}。\n${line}`,
  );

const traded: Symbol[] = ['XAUUSD', 'EURUSD', 'XAGUSD', 'GBPUSD', 'XTIUSD'];

/** A trade that somebody has ended and shows. */
function order(line: string, index: number): WrittenPost {
  const draw = random(index + 5000);
  const ago = 0.3 + index * 1.7 + draw();
  // A new line about a loss needs one of these words, or it gets a winning trade. `either` below
  // leaves the choice of buying or selling to plantOrder().
  const outcome = /止损了|亏得|逆势|扫损|周期|扛了/.test(line) ? 'loss' : 'gain';
  const author = traders[(index * 7 + 4) % traders.length]?.nickname ?? '';
  const details = ['either', pick(draw, traded), pick(draw, ['0.10', '0.20', '0.30', '0.50']), outcome];
  return post(author, ago, line, { order: details.join(',') });
}

const readers = [
  '小满未满',
  '豆浆油条',
  '桃子姐姐',
  '周末不看盘',
  '乘风',
  '六六大顺',
  '青柠檬',
  '老李',
  '毛毛雨',
  '冬瓜排骨',
];
const more = ['可可', '知了', 'Leo', '半夏', '蓝莓', '阿布', '苏苏', '绿萝', '牛奶泡芙', '雨打芭蕉'];

/** Makes a post of each line "words > comment > comment". */
function posts(lines: readonly string[], make: (words: string, index: number) => WrittenPost): WrittenPost[] {
  return lines.map((line, index) => {
    const [said = '', ...comments] = line.split(' > ');
    // The 20 is the length of both lists together and has to change with them. For 10 characters
    // said at index 2 the comments get places 16, 3 and 10; steps of 7 repeat no name within 20
    // comments.
    const nickname = (place: number) => [...readers, ...more][(said.length + index * 3 + place * 7) % 20] as string;
    return {
      ...make(said, index),
      comments: comments.map((content, place) => ({ nickname: nickname(place), content, replies: [] })),
    };
  });
}
