/** The first character of each letter in the dictionary's order; no word begins with I, U or V. */
const firsts: [letter: string, character: string][] = [
  ...'A吖 B八 C嚓 D咑 E妸 F发 G旮 H哈 J丌 K咔 L垃 M妈 N拏 O噢 P妑 Q七 R呥 S仨 T他 W屲 X夕 Y丫 Z帀'.matchAll(
    /(\w)(\S)/g,
  ),
].map(([, letter = '', character = '']) => [letter, character]);

export const byPinyin = new Intl.Collator('zh-CN-u-co-pinyin').compare;

/** Under which letter a name stands: that of its first character, or "#". */
export function initialOf(name: string): string {
  const [first = ''] = name.trim();
  if (/[a-z]/i.test(first)) return first.toUpperCase();
  if (!/\p{Script=Han}/u.test(first)) return '#';
  return firsts.findLast(([, character]) => byPinyin(character, first) <= 0)?.[0] ?? '#';
}
