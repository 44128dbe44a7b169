import { day } from '../base/durations.ts';
import { instruments, priceAt, type Quoted, wander } from '../base/trading/market.ts';
import type { Database } from '../db/database.ts';
import { whatIsAwaited } from './awaited.ts';
import type { Flash } from './flashes.ts';

/** Of which the news speak, though nobody trades it here. */
const others: Record<string, Quoted> = {
  AUDUSD: { price: 0.6618, step: 0.003, digits: 4 },
  USDCHF: { price: 0.7894, step: 0.003, digits: 4 },
  USDCAD: { price: 1.3712, step: 0.004, digits: 4 },
  USDCNH: { price: 6.9708, step: 0.006, digits: 4 },
  COPPER: { price: 11_850, step: 110, digits: 0 },
  ALUMINIUM: { price: 2986, step: 24, digits: 0 },
  IRON: { price: 792, step: 9, digits: 0 },
  STEEL: { price: 3128, step: 26, digits: 0 },
  SOYMEAL: { price: 2764, step: 22, digits: 0 },
  PALM: { price: 4038, step: 46, digits: 0 },
  BRENT: { price: 65.3, step: 0.8, digits: 2 },
  GAS: { price: 3.62, step: 0.09, digits: 3 },
  BITCOIN: { price: 92_300, step: 1400, digits: 0 },
  PALLADIUM: { price: 1582, step: 21, digits: 0 },
  PLATINUM: { price: 1946, step: 23, digits: 0 },
  A50: { price: 15_460, step: 120, digits: 0 },
  HANGSENG: { price: 26_940, step: 210, digits: 0 },
  NIKKEI: { price: 51_820, step: 390, digits: 0 },
  SPX: { price: 7052, step: 38, digits: 0 },
  DAX: { price: 25_310, step: 170, digits: 0 },
  FEAR: { price: 14.6, step: 0.6, digits: 1 },
  FREIGHT: { price: 1842, step: 31, digits: 0 },
  US10Y: { price: 4.128, step: 0.03, digits: 3 },
  CN10Y: { price: 1.7775, step: 0.008, digits: 4 },
  GOLDFUND: { price: 1062.3, step: 2.2, digits: 1 },
  STOCKS: { price: 14.6, step: 0.3, digits: 1 },
};

/**
 * importance | favours | weighs on | text. {XAUUSD} is what it costs now, {XAUUSD%} how it has moved within a day. With
 * {calendar} it tells which figures come next.
 */
const table = `
1 | | | 现货黄金报 {XAUUSD} 美元/盎司，24 小时{XAUUSD%}
1 | | | 欧元兑美元报 {EURUSD}，24 小时{EURUSD%}
2 | | | 日本财务大臣：汇率应当反映基本面，过度波动不受欢迎
1 | | | 沪铜夜盘持仓小幅增加，伦铜报 {COPPER} 美元/吨
1 | | | 布伦特原油报 {BRENT} 美元/桶，24 小时{BRENT%}
2 | | | 提醒：{calendar}
1 | | | 富时中国 A50 指数期货报 {A50} 点
2 | 原油 | | 欧佩克秘书处：各成员国的减产执行情况总体良好
1 | | | 比特币报 {BITCOIN} 美元，24 小时{BITCOIN%}
1 | | | 美元指数报 {USDX}，交投清淡
2 | 黄金 | | 全球最大黄金上市基金最新持仓为 {GOLDFUND} 吨
1 | | | 欧洲央行管委：下一步的方向取决于数据，而不是日历
1 | | | 恒生指数期货报 {HANGSENG} 点，24 小时{HANGSENG%}
1 | | | 螺纹钢主力合约报 {STEEL} 元/吨，社会库存连续下降
1 | | | 美元兑日元报 {USDJPY}，24 小时{USDJPY%}
3 | | | 央行：继续实施适度宽松的货币政策，保持流动性充裕
1 | | | 现货白银报 {XAGUSD} 美元/盎司，24 小时{XAGUSD%}
1 | | | 美国十年期国债收益率报 {US10Y}%
1 | | 原油 | 美国石油协会：汽油需求略低于往年同期
1 | | | 离岸人民币兑美元报 {USDCNH}
1 | | | 波罗的海干散货指数报 {FREIGHT} 点，海岬型船运价领先
3 | | 美元 | 美联储理事：政策处在合适的位置，可以耐心等待
1 | | | 铁矿石主力合约报 {IRON} 元/吨，24 小时{IRON%}
1 | | | 英镑兑美元报 {GBPUSD}，24 小时{GBPUSD%}
1 | | | 上海期货交易所：节前将适时调整部分品种的保证金比例
1 | | | 美国天然气期货报 {GAS} 美元/百万英热，气温预报再次修正
1 | | | 澳元兑美元报 {AUDUSD}，24 小时{AUDUSD%}
2 | 黄金 | | 世界黄金协会：央行买入仍是需求中最稳定的部分
1 | | | 标普 500 指数期货报 {SPX} 点
1 | | | 马来西亚棕榈油期货报 {PALM} 林吉特/吨，24 小时{PALM%}
1 | | | 国家能源局：电煤供应平稳，重点电厂库存充足
1 | | | 美国原油期货报 {XTIUSD} 美元/桶，24 小时{XTIUSD%}
1 | | | 瑞士央行行长：不排除任何工具，但负利率的门槛很高
1 | | | 伦铝报 {ALUMINIUM} 美元/吨，现货升水收窄
2 | | | 十年期国债活跃券收益率报 {CN10Y}%，资金面均衡
1 | | | 日经 225 指数期货报 {NIKKEI} 点，24 小时{NIKKEI%}
1 | | | 豆粕主力合约报 {SOYMEAL} 元/吨，油厂开机率回升
1 | | | 恐慌指数报 {FEAR}，期权市场预期平静
1 | | | 英国央行委员：服务业通胀的回落比预想的慢一些
1 | | | 铂金报 {PLATINUM} 美元/盎司，24 小时{PLATINUM%}
2 | | 日元 | 日本央行审议委员：加息的节奏不会预先设定
1 | | | 美元兑加元报 {USDCAD}，油价与数据互相抵消
1 | | | 德国 DAX 指数期货报 {DAX} 点，24 小时{DAX%}
1 | | | 智利铜业委员会：矿石品位下降，产量恢复需要时间
1 | | | 沪铜社会库存约 {STOCKS} 万吨
1 | | | 国际能源署：非欧佩克国家的供应增量仍高于需求增量
1 | | | 美元兑瑞郎报 {USDCHF}，24 小时{USDCHF%}
2 | | | 财政部：专项债发行进度快于去年同期
1 | | | 钯金报 {PALLADIUM} 美元/盎司，汽车厂采购保持谨慎
1 | | | 新西兰联储：房价平稳，对通胀的影响有限
1 | | | 多家银行上调金价年度预测，区间明显变宽
1 | | | 商务部：汽车以旧换新申请量保持增长
1 | | | 巴西雷亚尔走稳，大豆出口报价变化不大
2 | 黄金 | | 土耳其央行上周继续增持黄金
1 | | | 证监会：支持中长期资金入市，完善考核周期
1 | | | 韩国央行：密切关注家庭债务与汇率的变化
1 | | | 国际货币基金组织：全球增长韧性好于预期，风险仍偏下行
1 | | | 印度贸易部：黄金进口关税暂无调整计划
1 | | 原油 | 哈萨克斯坦：管道检修结束，原油出口恢复正常
1 | | | 乘联会：新能源车零售渗透率稳定在六成附近
`;

const rows = table
  .trim()
  .split('\n')
  .map((row) => row.split('|').map((cell) => cell.trim()) as [string, string, string, string]);

const quote = (db: Database, name: string, time: number): number =>
  name in instruments
    ? priceAt(db, name as keyof typeof instruments, time)
    : wander(name, others[name] as Quoted, time - db.count('SELECT planted_at FROM world'));

function figureText(db: Database, name: string, now: number): string {
  const digits = (others[name] ?? instruments[name as keyof typeof instruments]).digits;
  return quote(db, name, now).toLocaleString('en-US', { minimumFractionDigits: digits, maximumFractionDigits: digits });
}

/** "涨 0.31%" */
function moveText(db: Database, name: string, now: number): string {
  const percent = (quote(db, name, now) / quote(db, name, now - day) - 1) * 100;
  const size = Math.abs(percent).toFixed(2);
  return size === '0.00' ? '持平' : `${percent > 0 ? '涨' : '跌'} ${size}%`;
}

/** What comes next in the stream. Each text comes again only after all others, with the figures of its moment. */
export function flashToCome(db: Database, now: number): Flash {
  const told = db.count('SELECT COUNT(*) FROM news_flashes WHERE release_id IS NULL');
  const [importance, favours, weighs, text] = rows[told % rows.length] as (typeof rows)[number];
  return {
    type: '1',
    importance,
    title: text
      .replace('{calendar}', () => whatIsAwaited(db, now)?.title ?? '未来 24 小时没有重磅数据公布')
      .replace(/\{(\w+)(%?)\}/g, (_, name: string, moved) => (moved ? moveText : figureText)(db, name, now)),
    analysis: favours || weighs ? `${favours}|${weighs}|` : '',
    release_id: null,
    published_at: now,
  };
}
