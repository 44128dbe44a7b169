import type { Message } from '../base/refusal.ts';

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

/** Tags are kept as their owner wrote them: a label finds them in any language. */
export function hasLabel(tags: readonly string[], label: string): boolean {
  const wanted = label.toLowerCase();
  const same = labels.find((texts) => texts.some((text) => text.toLowerCase() === wanted)) ?? [label];
  return tags.some((tag) => same.some((text) => tag.toLowerCase().includes(text.toLowerCase())));
}
