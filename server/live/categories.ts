import { type Language, type Message, textIn } from '../base/refusal.ts';

/** The first one means all courses. */
const names: Record<string, Message> = {
  all: ['全部', '全部', 'All'],
  gold: ['黄金', '黃金', 'Gold'],
  forex: ['外汇', '外匯', 'Forex'],
  macro: ['宏观', '總經', 'Macro'],
  beginners: ['新手课堂', '新手課堂', 'Beginners'],
  commodities: ['原油', '原油', 'Oil'],
};

export const categoryNames = (language: Language): string[] =>
  Object.values(names).map((texts) => textIn(language, texts));

export const categoryName = (language: Language, code: string): string =>
  names[code] ? textIn(language, names[code]) : '';

/** By its name in any language: a phone that has just changed its own still asks in the old one. "" is all. */
export function categoryCalled(name: string): string {
  const [code = ''] = Object.entries(names).find(([, texts]) => texts.includes(name)) ?? [];
  return code === 'all' ? '' : code;
}
