import type { Database } from '../../db/database.ts';
import { pictureAddress } from '../../files/addresses.ts';

/** Code, name, logo, who supervises it, smallest deposit, and what it says of itself. */
const brokers: [code: string, name: string, logo: string, regulator: string, recharge_limit: number, about: string][] =
  [
    ['LANSHI', '澜石金业', 'stone', 'FCA', 200, '伦敦金、伦敦银做了十四年，点差全天固定，周五结算当天到账。'],
    ['YUNFAN', '云帆外汇', 'sail', 'ASIC', 100, '四十二个货币对和贵金属，手机开户十分钟，支持微型手。'],
    ['BEICHEN', '北辰资本市场', 'star', 'CySEC', 500, '面向程序化交易者，提供专线接口和逐笔成交记录。'],
    ['QINGHE', '清河环球', 'river', 'FSCA', 50, '入金门槛低，模拟账户永久有效，客服中文在线。'],
    ['SHANYUE', '山岳证券国际', 'peak', 'SFC', 1000, '持牌经营二十年，客户资金全部存放在独立账户。'],
    ['BEITING', 'Beiting International Markets', 'wind', 'MAS', 300, '美国原油、美元指数和主要外汇，夜盘深度好。'],
  ];

export function seedBrokers(db: Database): void {
  for (const [code, name, logo, regulator, recharge_limit, description] of brokers)
    db.insert('brokers', { code, name, cover: pictureAddress(`logo/${logo}`), regulator, recharge_limit, description });
}
