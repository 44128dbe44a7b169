/*
 * Plants the brokers with which the demo's accounts are held. A constant list gives one row each,
 * and the only values worked out on the way are the address of the logo and the joined
 * description.
 */
import type { Database } from '../../db/database.ts';
import { pictureAddress } from '../../files/addresses.ts';

/** Code, name, logo, who supervises it, smallest deposit, and what it says of itself, a paragraph a line. */
const brokers: [
  code: string,
  name: string,
  logo: string,
  regulator: string,
  recharge_limit: number,
  about: string[],
][] = [
  [
    'LANSHI',
    '澜石金业',
    'stone',
    'FCA',
    200,
    [
      '伦敦金、伦敦银做了十四年，点差全天固定，周五结算当天到账。',
      '可交易：黄金、白银、白金，最小 0.01 手。',
      '出入金：银行卡和电汇，不收手续费；周末提交的出金周一处理。',
    ],
  ],
  [
    'YUNFAN',
    '云帆外汇',
    'sail',
    'ASIC',
    100,
    [
      '四十二个货币对和贵金属，手机开户十分钟，支持微型手。',
      '可交易：主要和交叉货币对、黄金、白银。',
      '点差浮动，主要货币对在伦敦和纽约时段最低；隔夜利息每天公布。',
    ],
  ],
  [
    'BEICHEN',
    '北辰资本市场',
    'star',
    'CySEC',
    500,
    [
      '面向程序化交易者，提供专线接口和逐笔成交记录。',
      '可交易：外汇、贵金属、原油和主要股指。',
      '按成交额收佣金，点差接近零；成交报告可以按月下载。',
    ],
  ],
  [
    'QINGHE',
    '清河环球',
    'river',
    'FSCA',
    50,
    [
      '入金门槛低，模拟账户永久有效，客服中文在线。',
      '可交易：主要货币对、黄金和美国原油。',
      '新用户先在模拟账户练满二十笔，再决定要不要入金。',
    ],
  ],
  [
    'SHANYUE',
    '山岳证券国际',
    'peak',
    'SFC',
    1000,
    [
      '持牌经营二十年，客户资金全部存放在独立账户。',
      '可交易：贵金属、外汇和主要股指。',
      '每位客户有固定的客户经理，工作日九点到二十二点接听。',
    ],
  ],
  [
    'BEITING',
    'Beiting International Markets',
    'wind',
    'MAS',
    300,
    [
      '美国原油、美元指数和主要外汇，夜盘深度好。',
      '可交易：原油、天然气、美元指数和主要货币对。',
      '重要数据公布前后不限制下单，滑点记录公开可查。',
    ],
  ],
];

/**
 * Accounts name their broker by code, here and among the copiers, so a code changed in the list
 * has to change in those places too.
 */
export function seedBrokers(db: Database): void {
  for (const [code, name, logo, regulator, recharge_limit, about] of brokers) {
    const cover = pictureAddress(`logo/${logo}`);
    // The paragraphs go into one column with a line break between them, so a text in the list must
    // not contain a break of its own.
    db.insert('brokers', { code, name, cover, regulator, recharge_limit, description: about.join('\n') });
  }
}
