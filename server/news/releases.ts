import type { CalendarDataItem } from '../../contract/news/calendar.ts';
import type { Call } from '../base/call.ts';
import { hour } from '../base/durations.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { random } from '../files/drawings/random.ts';
import { type Indicator, indicatorsFor } from './indicators.ts';
import { amountIn, capitalized, countryNames, effectIn, figureNames } from './names.ts';
import { dayNumber, dayOfText, secondsAt, timeText } from './rhythm.ts';

const months = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

/** Numbers of releases have this many digits behind that of their indicator. */
const places = 100_000;

/**
 * One figure at one date. There is no table of them: each is worked out from its indicator and its number, the same for
 * whoever asks, a hundred years back and ahead. The calendar, US data, central banks and flash news all ask here.
 */
export interface Release {
  id: number;
  indicator: Indicator;
  /** Unix seconds. */
  time: number;
  index: number;
}

let latest: { night: number; indicators: Indicator[] } | undefined;

/** The evening that everybody talks of is the one after the world began, at half past nine. */
export function indicatorsOf(db: Database): Indicator[] {
  const night = dayNumber(db.count('SELECT planted_at FROM world') + 2.5 * hour);
  if (latest?.night !== night) latest = { night, indicators: indicatorsFor(night).map((one) => inPhase(one, night)) };
  return latest.indicators;
}

/** Banks have moved their rates the way that the whole community talks of, and to where it says that they are. */
function inPhase(indicator: Indicator, night: number): Indicator {
  const { lastMove, middle, rhythm } = indicator;
  if (!lastMove) return indicator;
  const last = rhythm.until(night);
  for (let phase = 0; ; phase++) {
    const shifted = { ...indicator, phase };
    const rate = (ago: number) => actualOf({ indicator: shifted, index: last - ago });
    let ago = 0;
    while (ago < lastMove.rests + 5 && rate(ago + 1) === middle) ago++;
    if (rate(0) === middle && ago >= lastMove.rests && Math.sign(middle - rate(ago + 1)) === lastMove.step)
      return shifted;
  }
}

export const releaseOf = (indicator: Indicator, index: number): Release => ({
  id: indicator.id * places + index,
  indicator,
  time: secondsAt(indicator.rhythm.dayOf(index), indicator.minutes),
  index,
});

export function releaseById(db: Database, id: number): Release | undefined {
  const indicator = indicatorsOf(db)[Math.floor(id / places) - 1];
  return indicator && releaseOf(indicator, id % places);
}

/** The last one that is out. */
export function latestRelease(indicator: Indicator, now: number): Release {
  const last = releaseOf(indicator, indicator.rhythm.until(dayNumber(now)));
  return last.time <= now ? last : releaseOf(indicator, last.index - 1);
}

/** All of one day, "yyyy-MM-dd" in China, in the order of the clock. */
export function releasesOn(db: Database, text: string): Release[] {
  const day = dayOfText(text);
  if (!Number.isFinite(day)) return [];
  return indicatorsOf(db)
    .map((indicator) => releaseOf(indicator, indicator.rhythm.until(day)))
    .filter(({ indicator, index }) => indicator.rhythm.dayOf(index) === day)
    .sort(
      (one, other) => one.time - other.time || Number(other.indicator.importance) - Number(one.indicator.importance),
    );
}

/** Between -1 and 1, on a slow way from one height to the next. */
function height({ id }: Indicator, index: number, turns: number): number {
  const draw = (at: number) => random(id * 7919 + at)() * 2 - 1;
  const turn = Math.floor(index / turns);
  const part = index / turns - turn;
  return draw(turn) * (1 - part) + draw(turn + 1) * part;
}

/** What is published, as a number. */
export function actualOf({ indicator, index }: Pick<Release, 'indicator' | 'index'>): number {
  const { middle, spread, isRate, decimals, phase } = indicator;
  if (isRate) return middle + Math.round(height(indicator, index + phase, 10) * spread * 4) / 4;
  const turn = height(indicator, index, 7) * 0.7 + height(indicator, index + places, 1) * 0.3;
  return Number((middle + turn * spread).toFixed(decimals));
}

/** What was expected: half of the news is known before. Rates are seldom a surprise. */
export function surveyOf({ indicator, index }: Release): number {
  const [before, actual] = [actualOf({ indicator, index: index - 1 }), actualOf({ indicator, index })];
  if (indicator.isRate) return actual;
  if (indicator.awaited === index) return indicator.middle;
  const guess = random(indicator.id * 31 + index)() * 0.3 * indicator.spread;
  return Number(((before + actual) / 2 + guess - 0.15 * indicator.spread).toFixed(indicator.decimals));
}

export const figure = ({ decimals, unit }: Indicator, value: number, language: Language = 'zh_CN'): string =>
  amountIn(language, value, decimals, unit);

/** What it favours and weighs on, "||中性" when it is as expected. */
export function effectOf(release: Release): string {
  const { favours, weighs } = release.indicator;
  const surprise = actualOf(release) - surveyOf(release);
  if (!surprise) return '||中性';
  const sides = surprise > 0 ? [favours, weighs] : [weighs, favours];
  return sides.some(Boolean) ? `${sides.join('|')}|` : '';
}

/** "12月", "第四季度" or "截至1月9日当周"; "Dec", "Q4" or "Week to Jan 9". */
function periodOf({ indicator, time }: Release, language: Language): string {
  const { period, isRate } = indicator;
  if (isRate) return '';
  const day = new Date((dayNumber(time) - (period === 'w' ? 5 : 0)) * 86_400_000);
  const month = day.getUTCMonth();
  const [date, quarter, told] = [day.getUTCDate(), Math.floor(month / 3), (month + (period === 'm' ? 11 : 0)) % 12];
  const texts: Record<Indicator['period'], Message> = {
    w: [`截至${month + 1}月${date}日当周`, `截至${month + 1}月${date}日當週`, `Week to ${months[month]} ${date}`],
    q: [`第${'四一二三'[quarter]}季度`, `第${'四一二三'[quarter]}季`, `Q${quarter || 4}`],
    m: [`${told + 1}月`, `${told + 1}月`, months[told] ?? ''],
    'm+': [`${told + 1}月`, `${told + 1}月`, months[told] ?? ''],
  };
  return textIn(language, texts[period]);
}

/** Figures stand apart from Chinese characters. */
const spaced = (text: string) => text.replace(/(?<=\p{sc=Han})(?=\d)|(?<=\d)(?=\p{sc=Han})/gu, ' ');

/** "美国 12 月非农就业人口变动", or "US nonfarm payrolls, Dec". */
export function titleOf(release: Release, language: Language = 'zh_CN'): string {
  const { country, name } = release.indicator;
  const period = periodOf(release, language);
  const [whose, what] = [countryNames.in(language, country), figureNames.in(language, name)];
  if (language !== 'en_US') return spaced(whose + period + what);
  return `${whose} ${what}${period && `, ${period.replace('Week', 'week')}`}`;
}

/** Nobody knows a figure before its time has come. */
export function releaseRecord(
  release: Release,
  { now, language = 'zh_CN' }: Pick<Call, 'now'> & { language?: Language },
): CalendarDataItem {
  const { indicator, index, time } = release;
  const isOut = time <= now;
  const before = releaseOf(indicator, index - 1);
  const amount = (value: number) => figure(indicator, value, language);
  const isCorrected = !indicator.isRate && indicator.period !== 'w' && index % 4 === 0;
  return {
    ID: String(release.id),
    IDX_ID: String(indicator.id),
    PUBLISH_TIME: timeText(time),
    COUNTRY_CN: indicator.country,
    IDX_RELEVANCE: indicator.importance,
    TITLE: titleOf(release, language),
    IDX_PERIOD: periodOf(release, language),
    IDX_DESC_CN: capitalized(figureNames.in(language, indicator.name)),
    PREVIOUS_PRICE: before.time <= now ? amount(actualOf(before)) : '',
    SURVEY_PRICE: amount(surveyOf(release)),
    ACTUAL_PRICE: isOut ? amount(actualOf(release)) : '',
    REVISED_PRICE: isOut && isCorrected ? amount(surveyOf(before)) : '',
    NEXT_PUBLISH_TIME: timeText(releaseOf(indicator, index + 1).time),
    Res: isOut ? effectIn(language, effectOf(release)) : '',
  };
}
