import { dayText, minutesOf, monthly, type Rhythm, rhythmNamed } from './rhythm.ts';

/** An economic figure that is published again and again. */
export interface Indicator {
  /** From 1. */
  id: number;
  /** Also the name of the flag. */
  country: string;
  name: string;
  rhythm: Rhythm;
  /** Of which time it tells: of the week or the quarter before, of the month before or, "+", of the running one. */
  period: 'w' | 'm' | 'm+' | 'q';
  /** Of the day in China. */
  minutes: number;
  /** "1" to "3". */
  importance: string;
  /** Around which figure it moves, and how far from it. */
  middle: number;
  spread: number;
  decimals: number;
  unit: string;
  /** Interest rates move by a quarter or not at all. */
  isRate: boolean;
  /** Which way a rate moved the last time, and how many decisions at least have left it there since. */
  lastMove?: { step: 1 | -1; rests: number };
  /** By how much its ups and downs are shifted, so that they have come to that. */
  phase: number;
  /** The release of which the community talks: the middle is expected of it. */
  awaited?: number;
  /** What a higher figure than expected favours, and what it weighs on. */
  favours: string;
  weighs: string;
}

/**
 * country | name | when | importance | middle, spread, unit | what more than expected favours | and weighs on
 *
 * An interest rate has its last move in the unit's place: "cut2" was followed by two decisions or more that left it alone.
 *
 * When: as in `rhythmNamed`; with a "+" it tells of the running month, and "night" is the evening of which the whole
 * community talks. New ones go to the end: the ids stay.
 */
const table = `
美国 | 非农就业人口变动 | night 21:30 | 3 | 7.2 5.6 万 | 美元 | 黄金
美国 | 失业率 | night 21:30 | 3 | 4.4 0.2 % | 黄金 | 美元
美国 | 平均每小时工资年率 | night 21:30 | 2 | 3.6 0.3 % | 美元 | 黄金
美国 | 初请失业金人数 | w4 21:30 | 2 | 22.4 1.2 万 | 黄金 | 美元
美国 | EIA 原油库存变动 | w3 23:30 | 2 | -60 310 万桶 |  | 原油
美国 | API 原油库存变动 | w3 05:30 | 1 | -40 380 万桶 |  | 原油
美国 | 石油钻井总数 | w6 02:00 | 1 | 412 8 口 |  | 原油
美国 | 黄金投机净多头持仓 | w6 04:30 | 1 | 21.4 1.9 万手 | 黄金 |
美国 | 零售商同店销售年率 | w2 21:55 | 1 | 5.4 0.8 % | 美元 |
美国 | 居民消费价格指数年率 | m13 21:30 | 3 | 2.7 0.3 % | 美元 | 黄金
美国 | 核心居民消费价格指数年率 | m13 21:30 | 3 | 2.9 0.3 % | 美元 | 黄金
美国 | 生产者价格指数年率 | m15 21:30 | 2 | 2.6 0.4 % | 美元 | 黄金
美国 | 零售销售月率 | m16 21:30 | 3 | 0.3 0.6 % | 美元 | 黄金
美国 | 工业产出月率 | m17 22:15 | 1 | 0.1 0.5 % | 美元 |
美国 | 制造业采购经理人指数 | m2 23:00 | 3 | 48.9 1.4 | 美元 | 黄金
美国 | 非制造业采购经理人指数 | m5 23:00 | 2 | 52.1 1.6 | 美元 | 黄金
美国 | 消费者信心指数初值 | m10+ 23:00 | 2 | 54.2 4.1 | 美元 |
美国 | 新屋开工年化户数 | m19 21:30 | 1 | 132 7 万户 | 美元 |
美国 | 成屋销售年化户数 | m21 23:00 | 2 | 409 14 万户 | 美元 |
美国 | 耐用品订单月率 | m25 21:30 | 2 | 0.4 2.6 % | 美元 |
美国 | 核心个人消费支出价格指数年率 | m26 21:30 | 3 | 2.8 0.2 % | 美元 | 黄金
美国 | 国内生产总值年化季率初值 | q26 21:30 | 3 | 2.1 1.3 % | 美元 | 黄金
美国 | 贸易帐 | m6 21:30 | 1 | -612 54 亿美元 | 美元 |
美国 | 联邦基金利率目标上限 | 2m28 03:00 | 3 | 3.75 0.5 cut2 | 美元 | 黄金
中国 | 官方制造业采购经理指数 | m1 09:30 | 3 | 50 0.7 | 人民币 |
中国 | 官方非制造业商务活动指数 | m1 09:30 | 2 | 50.3 0.6 | 人民币 |
中国 | 居民消费价格指数年率 | m9 09:30 | 3 | 0.9 0.4 % | 人民币 |
中国 | 工业生产者出厂价格指数年率 | m9 09:30 | 2 | -1.8 0.6 % | 铜 |
中国 | 以美元计出口年率 | m7 11:00 | 2 | 4.6 3.2 % | 人民币 |
中国 | 外汇储备 | m7 16:00 | 1 | 33420 260 亿美元 | 人民币 |
中国 | 社会融资规模增量 | m11 17:00 | 2 | 2.6 1.1 万亿元 | 股市 |
中国 | 国内生产总值年率 | q17 10:00 | 3 | 4.8 0.3 % | 人民币 |
中国 | 社会消费品零售总额年率 | m17 10:00 | 2 | 3.4 0.9 % | 股市 |
中国 | 规模以上工业增加值年率 | m17 10:00 | 2 | 5.3 0.7 % | 股市 |
中国 | 一年期贷款市场报价利率 | m20 09:00 | 3 | 3.25 0.25 cut6 | 人民币 | 股市
中国 | 三十城商品房成交面积 | w7 10:00 | 1 | 214 36 万平方米 | 铜 |
欧元区 | 居民消费价格指数年率初值 | m3 18:00 | 3 | 2.1 0.2 % | 欧元 |
欧元区 | 制造业采购经理人指数终值 | m2 17:00 | 1 | 49.4 0.9 | 欧元 |
欧元区 | 失业率 | m8 18:00 | 1 | 6.3 0.1 % |  | 欧元
欧元区 | 主要再融资利率 | 2m5 21:15 | 3 | 2.25 0.5 cut5 | 欧元 |
德国 | 失业率 | m4 16:55 | 2 | 6.3 0.1 % |  | 欧元
德国 | 制造业订单月率 | m6 15:00 | 1 | 0.6 2.4 % | 欧元 |
德国 | 商业景气指数 | m24+ 17:00 | 2 | 88.1 1.5 | 欧元 |
法国 | 制造业采购经理人指数初值 | m22+ 16:15 | 1 | 48.2 1.1 | 欧元 |
意大利 | 零售销售月率 | m11 17:00 | 1 | 0.2 0.5 % | 欧元 |
英国 | 国内生产总值月率 | m14 15:00 | 2 | 0.1 0.2 % | 英镑 |
英国 | 居民消费价格指数年率 | m20 15:00 | 3 | 3.4 0.3 % | 英镑 |
英国 | 央行基准利率 | 2m6 20:00 | 3 | 3.75 0.5 cut1 | 英镑 |
日本 | 全国核心居民消费价格指数年率 | m23 07:30 | 2 | 2.6 0.4 % | 日元 |
日本 | 贸易帐 | m18 07:50 | 1 | -1800 2600 亿日元 | 日元 |
日本 | 买进外国债券 | w4 07:50 | 1 | 2400 7100 亿日元 |  | 日元
日本 | 央行政策目标利率 | 2m23 11:00 | 3 | 0.75 0.25 raised2 | 日元 |
澳大利亚 | 失业率 | m18 08:30 | 2 | 4.3 0.1 % |  | 澳元
澳大利亚 | 居民消费价格指数年率 | q28 08:30 | 3 | 3 0.4 % | 澳元 |
澳大利亚 | 央行现金利率 | 2m3 11:30 | 3 | 3.5 0.5 raised1 | 澳元 |
新西兰 | 居民消费价格指数年率 | q21 05:45 | 2 | 2.7 0.4 % | 纽元 |
新西兰 | 央行官方现金利率 | 2m18 09:00 | 2 | 2.25 0.5 cut2 | 纽元 |
加拿大 | 就业人数变动 | m8 21:30 | 2 | 1.4 3.3 万 | 加元 |
加拿大 | 居民消费价格指数年率 | m19 21:30 | 2 | 2.2 0.3 % | 加元 |
加拿大 | 央行隔夜利率 | 2m27 22:45 | 2 | 2.25 0.5 cut3 | 加元 |
瑞士 | 居民消费价格指数年率 | m5 15:30 | 1 | 0.2 0.2 % | 瑞郎 |
瑞士 | 活期存款总额 | w1 17:00 | 1 | 4510 24 亿瑞郎 |  | 瑞郎
瑞士 | 央行政策利率 | q24 16:30 | 2 | 0.25 0.25 cut4 | 瑞郎 |
韩国 | 出口年率 | m1 08:00 | 1 | 5.1 4.4 % |  |
韩国 | 居民消费价格指数年率 | m2 07:00 | 1 | 2.1 0.3 % |  |
韩国 | 央行基准利率 | 2m15 09:00 | 1 | 2.5 0.25 cut3 |  |
印度 | 外汇储备 | w5 19:30 | 1 | 6920 70 亿美元 |  |
新加坡 | 非石油国内出口年率 | m17 08:30 | 1 | 3.8 5.2 % |  |
瑞典 | 失业率 | m22 15:00 | 1 | 8.6 0.2 % |  |
`;

const periodOf = (when: string): Indicator['period'] =>
  when.includes('w') ? 'w' : when.includes('q') ? 'q' : when.endsWith('+') ? 'm+' : 'm';

/** All of them. `night` is the day on whose evening the figures come out that the whole community talks of. */
export const indicatorsFor = (night: number): Indicator[] =>
  table
    .trim()
    .split('\n')
    .map((row, index) => {
      const [country = '', name = '', when = '', importance = '1', figures = '', favours = '', weighs = ''] = row
        .split('|')
        .map((cell) => cell.trim());
      const [recurs = '', clock = ''] = when.split(' ');
      const isAwaited = recurs === 'night';
      const rhythm = isAwaited ? monthly(Number(dayText(night).slice(8)), 1, 0, true) : rhythmNamed(recurs);
      const [middle = '0', spread = '0', unit = ''] = figures.split(' ');
      const [, move, rests] = /^(cut|raised)(\d)$/.exec(unit) ?? [];
      const isRate = !!move;
      return {
        id: index + 1,
        country,
        name,
        rhythm,
        period: periodOf(recurs),
        minutes: minutesOf(clock),
        importance,
        middle: Number(middle),
        spread: Number(spread),
        decimals: isRate ? 2 : Number(spread.includes('.')),
        unit: isRate ? '%' : unit,
        isRate,
        ...(isRate && { lastMove: { step: move === 'cut' ? -1 : 1, rests: Number(rests) } as const }),
        phase: 0,
        ...(isAwaited && { awaited: rhythm.until(night) }),
        favours,
        weighs,
      };
    });
