import type { Database } from '../db/database.ts';
import { type SceneKind, sceneAddress } from '../files/addresses.ts';
import { random } from '../files/drawings/random.ts';

const day = 86_400;

/** name | cover | owner | coins to join, popularity in percent | what it is about | what it is. */
const table = `
黄金日内交流圈 | chart:31 | 陆一鸣 | 0 46 | 贵金属 | 每天 8:30 发计划，盘中只聊关键位，晚上对账。
宏观早餐会 | table:32 | 何知夏 | 0 52 | 宏观 | 一杯豆浆的时间，聊一个数据。
长跑者 | field:33 | 梁见山 | 0 34 | 长期投资 | 持有期以年为单位的人。这里不聊明天。
晚风量化实验室 | chart:34 | 晚风量化 | 68 14 | 量化 | 策略代码、实盘回撤和失败记录，只对成员开放。
老徐的书房 | notes:35 | 南浦老徐 | 99 17 | 宏观 | 每月一本书，一篇没发出去的长文，一次连麦。
新手村 | desk:36 | 陶然 | 0 41 | 新手 | 问什么都可以，笑话别人的人会被请出去。
原油观察哨 | port:37 | 原油观察哨 | 0 22 | 原油 | 周三晚上的库存，周四早上的后悔。
债市小屋 | hall:38 | 信用利差先生 | 0 15 | 债券 | 人不多，话也不多，数字很多。
外汇早餐 | bank:39 | 老贺的外汇早餐 | 0 29 | 外汇 | 7:30 准时开门，隔夜行情三句话讲完。
期权慢慢来 | board:40 | Vincent Lau | 88 11 | 期权 | 从卖出第一张看跌期权开始。作业会批改。
定投打卡群 | field:41 | 只买指数的老顾 | 0 38 | 长期投资 | 每月 15 号打卡，其它时间各忙各的。
港股下午茶 | city:42 | Lynn读央行 | 0 18 | 股票 | 三点到四点，聊聊南向资金今天的心情。
财报共读 | table:43 | 方老师讲财报 | 0 21 | 股票 | 每周共读一份年报，从附注第一条开始。
农产品天气局 | field:44 | 北纬三十度的风 | 0 12 | 农产品 | 巴西下没下雨，这里比新闻早半天知道。
打工人攒钱小组 | city:45 | 喵喵理财日记 | 0 33 | 理财 | 晒账单，不晒自拍。
澜石读者会 | hall:46 | 澜石研究院 | 0 26 | 宏观 | 研报解读、数据更正和每月一次的答疑。
铜与铝 | port:47 | 衡岳期货·铜博士 | 0 13 | 有色金属 | 现货升贴水、仓单和下游订单。
交易员的下班时间 | sunrise:48 | 江一苇 | 0 24 | 生活 | 聊睡眠、家人和怎样把手机放远一点。
总决赛观察团 | board:49 | 活动君 | 0 30 | 大赛 | 选手动态、每日战报和不负责任的猜测。
咖啡与可可 | table:50 | 老街咖啡 | 0 9 | 农产品 | 豆子涨价这件事，店主和交易员各有各的愁。
`;

const firstGroups = ['黄金日内交流圈', '新手村', '定投打卡群', '宏观早餐会'];

/** Gives the groups' ids by their names. */
export function seedGroups(
  db: Database,
  now: number,
  people: readonly { uid: number; nickname: string }[],
): Map<string, number> {
  return new Map(
    table
      .trim()
      .split('\n')
      .map((row, index) => {
        const [name = '', cover = '', owner = '', fame = '', topic_type = '', description = ''] = row
          .split('|')
          .map((cell) => cell.trim());
        const [kind, seed] = cover.split(':');
        const [price = 0, popularity = 0] = fame.split(' ').map(Number);
        const { uid } = people.find(({ nickname }) => nickname === owner) ?? { uid: 0 };
        const added_at = now - (40 + index * 23) * day;
        const id = db.insert('groups', {
          name,
          cover: sceneAddress(kind as SceneKind, Number(seed), 'square'),
          description,
          topic_type,
          uid,
          price,
          added_at,
        });
        const draw = random(index + 900);
        const isMember = (member: { uid: number; nickname: string }) =>
          draw() * 100 < popularity ||
          member.uid === uid ||
          (member.nickname === '唐小满' && firstGroups.includes(name));
        const members = people.filter(isMember).map((member) => [member.uid, Math.floor(draw() * (now - added_at))]);
        db.run(
          `INSERT INTO group_members (group_id, uid, is_admin, joined_at)
           SELECT ?1, value ->> 0, IIF(value ->> 0 = ?2, '1', '0'), ?3 + (value ->> 1) FROM json_each(?4)`,
          id,
          uid,
          added_at,
          JSON.stringify(members),
        );
        return [name, id] as const;
      }),
  );
}
