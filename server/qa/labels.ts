import { namesIn } from '../base/names.ts';
import type { Language, Message } from '../base/refusal.ts';

/** The subjects by which answerers are found, as the client writes them in its languages. */
export const labels: readonly Message[] = [
  ['黄金', '黃金', 'Gold'],
  ['白银', '白銀', 'Silver'],
  ['外汇', '外匯', 'Forex'],
  ['期货', '期貨', 'Futures'],
  ['K线', 'K線', 'Candlesticks'],
  ['贵金属', '貴金屬', 'Precious metals'],
  ['看多看空', '看多看空', 'Long or short'],
  ['指数', '指數', 'Indices'],
  ['追涨杀跌', '追漲殺跌', 'Chasing moves'],
];

/** Tags that have a name in each language: the labels, what the client recommends, and what experts often write. */
const names = namesIn(`
${labels.map((texts) => texts.join('|')).join('\n')}
期货交易专家 | 期貨交易專家 | Futures expert
指数分析 | 指數分析 | Indices
K线分析师 | K線分析師 | Candlesticks
股票 | 股票 | Stocks
美股 | 美股 | US stocks
港股分析 | 港股分析 | Hong Kong
宏观 | 總經 | Macro
央行 | 央行 | Central banks
期权 | 選擇權 | Options
财报 | 財報 | Earnings
实盘 | 實盤 | Live trading
价值投资 | 價值投資 | Value investing
交易心理 | 交易心理 | Psychology
定投 | 定期定額 | Regular saving
新手 | 新手 | Beginners
`);

/** The tags of an expert in the reader's language. One that is his own stays as he wrote it. */
export const tagsIn = (language: Language, tags: readonly string[]): string[] => [
  ...new Set(tags.map((tag) => names.in(language, names.called(tag) ?? tag))),
];

/** Tags are kept as their owner wrote them: a label finds them in any language. */
export function hasLabel(tags: readonly string[], label: string): boolean {
  const wanted = label.toLowerCase();
  const same = labels.find((texts) => texts.some((text) => text.toLowerCase() === wanted)) ?? [label];
  return tags.some((tag) => same.some((text) => tag.toLowerCase().includes(text.toLowerCase())));
}
