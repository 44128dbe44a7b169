/*
 * Works out chart patterns and the list records, messages and advice made from them; none of the
 * patterns is read from a table. patternOf is the root: a number gives a seeded draw and a time,
 * and the market's prices up to that time give the levels and the direction. patternPage walks
 * back from the newest number, strategies from the one at the world's beginning. Wording comes
 * last, because a pattern carries its names in simplified Chinese, as keys for chartNames.
 */
import type { AutochartistItem, LevelType } from '../../contract/news/autochartist.ts';
import { day, minute } from '../base/durations.ts';
import { instruments, priceAtAge, rounded, type Symbol } from '../base/trading/market.ts';
import { type Language, textIn } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { pick, random } from '../files/drawings/random.ts';
import { capitalized, chartNames } from './names.ts';
import { timeText } from './rhythm.ts';

/** One is found every so often, and they are kept for a week. */
const pause = 41 * minute;
/**
 * 10080 minutes at one every 41 make 245 patterns.
 */
const kept = Math.floor((7 * day) / pause);
/** Added to their numbers, which are below 0 for those from before the world began. */
const first = 500_000;
const bars = 48;

/**
 * Gold stands here twice and so has two of the seven places in the draw. Any change to this list
 * gives existing numbers other markets.
 */
const symbols: readonly Symbol[] = ['XAUUSD', 'EURUSD', 'GBPUSD', 'USDJPY', 'XAGUSD', 'XTIUSD', 'XAUUSD'];
/**
 * Minutes in a bar, the name of that interval, and the time in which the target may be reached.
 * That time is 24 bars in each row, half the width of the chart: 24 times 15 minutes are 6 hours.
 */
const intervals = [
  [15, '15分钟', '6小时'],
  [30, '30分钟', '12小时'],
  [60, '1小时', '1天'],
  [240, '4小时', '4天'],
] as const;
const names = {
  rise: ['上升三角形', '上升通道', '头肩底', '双底', '下降楔形'],
  fall: ['下降三角形', '下降通道', '头肩顶', '双顶', '上升楔形'],
};

/**
 * A pattern in the market's own prices. All of it follows from its number, so the list, the texts and the pictures, which
 * are drawn when somebody asks for them, agree.
 */
export function patternOf(number: number) {
  // The draws come from one sequence: market, interval and, further down, the pattern's name.
  // Another order, or one more draw in between, would change what every number stands for, along
  // with texts and pictures that were already shown.
  const draw = random(number);
  const symbol = pick(draw, symbols);
  const [length, interval, period] = pick(draw, intervals);
  // Counted from the beginning of the world: 500012 lies 12 * 41 = 492 minutes after it, and
  // 499997 lies 123 minutes before it.
  const age = (number - first) * pause;
  const { digits, name } = instruments[symbol];
  const price = (barsAgo: number) => priceAtAge(symbol, age - barsAgo * length * minute);
  const chart = Array.from({ length: bars }, (_, index) => {
    // Six samples from the start of the bar to its end. The last sample of a bar is taken at the
    // same moment as the first of the next, so each bar opens where the one before closed, and the
    // last bar closes at the pattern's own time.
    const prices = [1, 0.8, 0.6, 0.4, 0.2, 0].map((part) => price(bars - 1 - index + part));
    const [open = 0, close = 0] = [prices[0], prices.at(-1)];
    return { open, close, high: Math.max(...prices), low: Math.min(...prices) };
  });
  const [support, resistance] = [Math.min(...chart.map(({ low }) => low)), Math.max(...chart.map(({ high }) => high))];
  const entry = chart.at(-1)?.close ?? 0;
  // A price in the upper half of the range points up; one exactly in the middle counts as falling.
  const rises = entry > (support + resistance) / 2;
  // Signed, so that the same two formulas serve both directions. With support 100, resistance 110
  // and entry 108 it is 10, which puts the target at 115 and the stop at 104.5; with entry 102 it
  // is -10, and they come to 95 and 105.5.
  const height = (resistance - support) * (rises ? 1 : -1);
  const levels: Record<LevelType, number> = {
    SUPPORT: support,
    RESISTANCE: resistance,
    TARGET: rounded(entry + height * 0.7, digits),
    STOP: rounded(entry - height * 0.35, digits),
    ENTRY: entry,
  };
  const pattern = pick(draw, rises ? names.rise : names.fall);
  return { number, age, symbol, name, digits, interval, period, chart, levels, rises, pattern };
}

/** The newest first. */
export function patternPage(
  { db, now, language = 'zh_CN' }: { db: Database; now: number; language?: Language },
  page: number,
  pageSize: number,
): AutochartistItem[] {
  const began = db.count('SELECT planted_at FROM world');
  const newest = first + Math.floor((now - began) / pause);
  // Pages count from 1, and the last one is cut short: with 20 to a page, page 13 has 245 - 240 =
  // 5 records and page 14 has none.
  const count = Math.max(0, Math.min(pageSize, kept - (page - 1) * pageSize));
  return Array.from({ length: count }, (_, index) => recordOf(newest - (page - 1) * pageSize - index, began, language));
}

/**
 * patternAt has this folder and both picture sizes in its own regular expression, so the two have
 * to change together.
 */
const folder = '/vantorelle/upload/patterns/';

type Found = ReturnType<typeof patternOf>;

/** What is said of a pattern: in short, as a heading, and at length. */
function wordsOf({ levels, digits, rises, ...found }: Found, language: Language) {
  const own = (text: string) => chartNames.in(language, text);
  const [name, pattern, interval, period] = [found.name, found.pattern, found.interval, found.period].map(own);
  const say = (level: LevelType) => levels[level].toFixed(digits);
  const [target, stop, entry] = [say('TARGET'), say('STOP'), say('ENTRY')];
  const [support, resistance] = [say('SUPPORT'), say('RESISTANCE')];
  return {
    teaser: textIn(language, [
      `${name}可能在${period}内${rises ? '上探' : '下探'} ${target}`,
      `${name}可能在${period}內${rises ? '上探' : '下探'} ${target}`,
      `${name} may ${rises ? 'rise' : 'fall'} to ${target} within ${period}`,
    ]),
    title: textIn(language, [
      `${name}：${interval}图出现${pattern}`,
      `${name}：${interval}圖出現${pattern}`,
      `${name}: ${pattern}, ${interval} chart`,
    ]),
    analysis: textIn(language, [
      `价格在 ${support} 与 ${resistance} 之间形成${pattern}，现报 ${entry}。${rises ? '站稳' : '失守'}该位后，下一个目标是 ${target}；${rises ? '跌破' : '升破'} ${stop} 则形态失效。`,
      `價格在 ${support} 與 ${resistance} 之間形成${pattern}，現報 ${entry}。${rises ? '站穩' : '失守'}該位後，下一個目標是 ${target}；${rises ? '跌破' : '升破'} ${stop} 則形態失效。`,
      `Between ${support} and ${resistance} the price has drawn this pattern: ${pattern}. It stands at ${entry}, and the next target is ${target}. ${rises ? 'Below' : 'Above'} ${stop} the pattern is void.`,
    ]),
    target_level: target,
  };
}

function recordOf(number: number, began: number, language: Language): AutochartistItem {
  const found = patternOf(number);
  const { age, symbol, name, interval, period, levels, rises, pattern } = found;
  const own = (text: string) => chartNames.in(language, text);
  return {
    trade_uid: String(number),
    generated: timeText(began + age),
    symbol_report: {
      direction: rises ? 1 : -1,
      symbol_display: `${own(name)} ${symbol}`,
      levels: Object.entries(levels).map(([type, level]) => ({ type: type as LevelType, level })),
    },
    messages: {
      ...wordsOf(found, language),
      symbol_name: own(name),
      data_interval: own(interval),
      pattern_name: capitalized(own(pattern)),
      target_period: own(period),
    },
    thumbnail: `${folder}${number}-240x160.png`,
    // The service has no large picture of some.
    chart: number % 23 ? `${folder}${number}-686x458.png` : '',
  };
}

/**
 * Each of these must also be among the symbols above, or the search in latestOf would never end.
 */
const advised: readonly Symbol[] = ['XAUUSD', 'EURUSD', 'XTIUSD', 'USDJPY', 'XAGUSD'];

/** What can be made of a pattern: as a heading, and in two paragraphs. */
function adviceIn(language: Language, { symbol, digits, levels, rises, ...found }: Found) {
  const [name, pattern] = [found.name, found.pattern].map((text) => chartNames.in(language, text));
  // Relies on symbols of two three-letter codes: XAUUSD becomes XAU/USD.
  const pair = `${symbol.slice(0, 3)}/${symbol.slice(3)}`;
  const [entry, stop, target] = (['ENTRY', 'STOP', 'TARGET'] as const).map((level) => levels[level].toFixed(digits));
  const above = rises ? '之上' : '之下';
  const [stays, leaves] = rises ? ['above', 'below'] : ['below', 'above'];
  return {
    title: textIn(language, [
      `${name} ${pair}：${stop} ${above}保持${rises ? '多头' : '空头'}，目标 ${target}`,
      `${name} ${pair}：${stop} ${above}保持${rises ? '多頭' : '空頭'}，目標 ${target}`,
      `${name} ${pair}: ${rises ? 'long' : 'short'} ${stays} ${stop}, target ${target}`,
    ]),
    texts: [
      textIn(language, [
        `图上形成${pattern}，现报 ${entry}。只要价格留在 ${stop} ${above}，思路不变，目标看 ${target}。`,
        `圖上形成${pattern}，現報 ${entry}。只要價格留在 ${stop} ${above}，思路不變，目標看 ${target}。`,
        `The chart shows this pattern: ${pattern}. The price stands at ${entry}. As long as it stays ${stays} ${stop}, the idea holds, with a target of ${target}.`,
      ]),
      textIn(language, [
        `${rises ? '跌破' : '升破'} ${stop} 则思路取消，先离场，再重新看图。重要数据公布前后波动可能扩大，请控制仓位。`,
        `${rises ? '跌破' : '升破'} ${stop} 則思路取消，先離場，再重新看圖。重要數據公布前後波動可能擴大，請控制倉位。`,
        `Once it is ${leaves} ${stop}, the idea is void: get out first, then look at the chart anew. Prices can move fast around important figures, so keep your positions small.`,
      ]),
    ],
  };
}

/** For the latest pattern of each market when the world begins, the newest first. */
export const strategies = () =>
  advised
    .map(latestOf)
    .sort((one, other) => one.age - other.age)
    .map((found) => ({
      image: `${folder}${found.number}-686x458.png`,
      age: found.age,
      // The wording waits for a language, so one pattern can be told in several without being
      // worked out again.
      adviceIn: (language: Language) => adviceIn(language, found),
    }));

/**
 * Steps back one number at a time from the world's beginning until the draw yields this market.
 * The age changes its sign on the way out: -123 minutes becomes 123, the time before the
 * beginning, which is why an ascending sort puts the newest first.
 */
function latestOf(symbol: Symbol) {
  let number = first;
  while (patternOf(number).symbol !== symbol) number--;
  const found = patternOf(number);
  return { ...found, age: -found.age };
}
