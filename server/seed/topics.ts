/*
 * Plants the topics and the votes that some of them hold. Each row of a text table becomes a
 * topic, and a map from title to id then leads the votes to their topics. The voters come from the
 * crowd that the caller hands in, and castVotes records them option by option.
 */
import { day } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { coverAddress, type SceneKind } from '../files/addresses.ts';
import { castVotes } from './posts/ground.ts';

/** name | cover | days old | news word | what it is about. The first ones are the newest. */
const table = `
非农怎么看 | board:1 | 0.4 | 非农 | 公布前写下仓位，公布后来对答案
2027 年第一笔交易 | sunrise:2 | 0.8 |  | 新的一年，从一张完整的计划开始
年度复盘 | notes:3 | 6 |  | 这一年教会你的一件事，和你还没学会的那件
黄金 | gold:4 | 210 | 黄金 | 多空都欢迎，带上依据和止损
美联储议息 | bank:5 | 160 | 美联储 | 会议、纪要、点阵图，以及它们说漏嘴的部分
宏观早餐会 | table:6 | 140 |  | 每周五早上八点，挑三条评论逐条回
新手日记 | desk:7 | 190 |  | 第一次下单、第一次止损、第一次看懂财报
止损故事会 | notes:8 | 120 |  | 救过你的那次止损，和你没设的那次
原油 | port:9 | 205 | 原油 | 库存、炼厂、船期和地缘
人民币汇率 | yuan:10 | 150 | 人民币 | 出口商、留学生和炒汇的人，看的是同一个数字
晒单不晒命 | orders:11 | 130 |  | 盈亏都晒，截图要有止损
长期主义 | field:12 | 170 |  | 持有三年以上的东西，值得单独说说
读财报 | table:13 | 155 | 财报 | 从附注读起，猜猜它没说什么
打工人的钱包 | city:14 | 90 |  | 工资到账以后的四十八小时
债市观察 | hall:15 | 135 | 国债 | 收益率曲线是一封写给所有资产的信
铜博士出诊 | port:16 | 88 | 铜 | 从矿山到空调外机
量化小实验 | chart:17 | 76 |  | 贴代码、贴回测、贴它失效的那一天
我的交易桌 | desk:18 | 64 |  | 几块屏不重要，桌上那张便签写了什么
定投打卡 | field:19 | 200 |  | 每月一次，不问涨跌
A 股收盘以后 | hall:20 | 180 | A股 | 三点以后聊的才是真话
港股那点事 | city:21 | 118 | 港股 | 南向资金和它的脾气
日元去哪儿 | yen:22 | 72 | 日元 | 套息、干预和一碗拉面的价格
农产品天气局 | field:23 | 96 | 大豆 | 看天吃饭，也看天下单
第一届年度总决赛 | board:24 | 12 |  | 决赛选手的策略、心态和凌晨三点
总决赛交易策略 | orders:25 | 11 |  | 写下你的计划，别人才能帮你挑错
总决赛比赛聊天室 | hall:26 | 10 |  | 选手、教练和观众都在
总决赛许愿池 | sunrise:31 | 9 |  | 给选手，也给自己许一个愿
总决赛竞猜 | seats:32 | 8 |  | 写下你心里的前三名
春季联赛报名 | field:33 | 5 |  | 带这个话题发一条帖子，就算报名
新年杯 | sunrise:34 | 7 |  | 新年第一场比赛的选手和看客
秋季联赛 | port:35 | 78 |  | 四周比赛，选手自己写的复盘
夏季总决赛 | hall:36 | 135 |  | 比赛散场以后，大家还在聊
错过比亏钱更难受吗 | sunrise:27 | 3 |  | 两边都有道理，投一票再说
给孩子的第一堂理财课 | meal:28 | 52 |  | 压岁钱正在路上
每周一图 | chart:29 | 58 |  | 一张图，三句话，不许多
逛超市看通胀 | shelf:30 | 44 | 物价 | 鸡蛋、牛奶和一卷纸
夏季总决赛交易策略 | orders:37 | 121 |  | 夏天写下的计划，秋天再看
夏季总决赛比赛聊天室 | hall:38 | 121 |  | 三周比赛里的闲话
夏季总决赛许愿池 | sunrise:39 | 121 |  | 夏天许下的愿
夏季总决赛竞猜 | seats:40 | 121 |  | 那时候大家心里的前三名
`;

/**
 * Titles must be spelled as in the table above, because they are the keys by which a vote finds
 * its topic. The last number is in days from now: 0.4 ends today or tomorrow, -4 ended four days
 * ago.
 */
const votes: [topic: string, options: [content: string, votes: number][], endsIn: number][] = [
  [
    '非农怎么看',
    [
      ['高于预期', 58],
      ['低于预期', 43],
    ],
    0.4,
  ],
  [
    '错过比亏钱更难受吗',
    [
      ['错过更难受', 37],
      ['亏钱更难受', 74],
    ],
    9,
  ],
  [
    '黄金',
    [
      ['先到 4,400', 66],
      ['先到 4,100', 41],
    ],
    20,
  ],
  [
    '日元去哪儿',
    [
      ['年内见 145', 39],
      ['年内见 160', 28],
    ],
    -4,
  ],
];

export function seedTopics(db: Database, now: number, crowd: readonly number[]): void {
  // Trimmed first, or the line breaks at both ends of the text would become topics without a
  // title.
  const rows = table.trim().split('\n');
  const topics = new Map(
    rows.map((row, index) => {
      // An empty news word still has its cell between two bars; leaving the bars out would shift
      // the description into its place.
      const [title = '', cover = '', age = '', news_word = '', content = ''] = row
        .split('|')
        .map((cell) => cell.trim());
      const [kind, seed] = cover.split(':');
      // Older topics have more readings, and the place in the table adds an uneven rest. The
      // fourth row, 210 days old, gets 7,770 + 400 + 993 % 900 = 8,263.
      const id = db.insert('topics', {
        title,
        cover: coverAddress(kind as SceneKind, Number(seed), 'wide'),
        content,
        news_word,
        readings: Math.round(Number(age) * 37) + 400 + ((index * 331) % 900),
        added_at: now - Math.round(Number(age) * day),
      });
      return [title, id] as const;
    }),
  );
  for (const [title, options, endsIn] of votes) {
    const target_id = topics.get(title) as number;
    // The scattering of times leaves this column alone, since its name ends in end_at.
    db.run('UPDATE topics SET vote_end_at = ? WHERE id = ?', now + endsIn * day, target_id);
    // MAX with two arguments picks the greater value within the row. Voting starts nine days ago,
    // or when the topic was added if that is later: a topic of three days has votes of three days
    // at most.
    const since = db.count('SELECT MAX(added_at, ?) FROM topics WHERE id = ?', now - 9 * day, target_id);
    // A copy for each topic, so that the crowd stays whole for the next one.
    const voters = [...crowd];
    for (const [content, count] of options) {
      const option_id = db.insert('vote_options', { kind: 'topic', target_id, content });
      // Splice takes the voters out, so nobody in the crowd votes for two options of a topic. The
      // crowd should hold at least 111 people, the 37 and 74 of the largest vote; with fewer, the
      // later option would come up short.
      castVotes({ db, now }, 'topic', target_id, option_id, voters.splice(0, count), since, now + endsIn * day);
    }
  }
}
