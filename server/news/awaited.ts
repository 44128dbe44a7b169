import { type Language, type Message, textIn } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { type Release, releaseRecord, releasesOn, titleOf } from './releases.ts';
import { dayNumber, dayText, timeText } from './rhythm.ts';

const soon = 24 * 3600;
const evening = '18:00';

/** The figures that everybody waits for, by country and name: in traditional characters, and in English. */
const names: Record<string, [zh_TW: string, en_US: string] | undefined> = {
  美国非农就业人口变动: ['美國非農就業人口變動', 'US nonfarm payrolls'],
  美国失业率: ['美國失業率', 'US unemployment rate'],
  美国居民消费价格指数年率: ['美國消費者物價指數年增率', 'US CPI'],
  美国核心居民消费价格指数年率: ['美國核心消費者物價指數年增率', 'US core CPI'],
  美国零售销售月率: ['美國零售銷售月增率', 'US retail sales'],
  美国制造业采购经理人指数: ['美國製造業採購經理人指數', 'US manufacturing PMI'],
  美国核心个人消费支出价格指数年率: ['美國核心個人消費支出物價指數年增率', 'US core PCE price index'],
  美国国内生产总值年化季率初值: ['美國國內生產毛額年化季增率初值', 'US GDP, first estimate'],
  美国联邦基金利率目标上限: ['美國聯邦基金利率目標上限', 'Fed rate decision'],
  中国官方制造业采购经理指数: ['中國官方製造業採購經理指數', 'China manufacturing PMI'],
  中国居民消费价格指数年率: ['中國消費者物價指數年增率', 'China CPI'],
  中国国内生产总值年率: ['中國國內生產毛額年增率', 'China GDP'],
  中国一年期贷款市场报价利率: ['中國一年期貸款市場報價利率', 'China one-year loan prime rate'],
  欧元区居民消费价格指数年率初值: ['歐元區消費者物價指數年增率初值', 'Euro area CPI, first estimate'],
  欧元区主要再融资利率: ['歐元區主要再融資利率', 'ECB rate decision'],
  英国居民消费价格指数年率: ['英國消費者物價指數年增率', 'UK CPI'],
  英国央行基准利率: ['英國央行基準利率', 'Bank of England rate decision'],
  日本央行政策目标利率: ['日本央行政策目標利率', 'Bank of Japan rate decision'],
  澳大利亚居民消费价格指数年率: ['澳洲消費者物價指數年增率', 'Australia CPI'],
  澳大利亚央行现金利率: ['澳洲央行現金利率', 'RBA rate decision'],
};

/** The next figures that everybody waits for, when they come within a day. */
function awaited(db: Database, now: number): Release | undefined {
  const today = dayNumber(now);
  return [today, today + 1]
    .flatMap((day) => releasesOn(db, dayText(day)))
    .find(({ indicator, time }) => indicator.importance === '3' && time > now && time <= now + soon);
}

/** "今晚 21:30" */
function whenSaid(time: number, now: number): Message {
  const clock = timeText(time).slice(11, 16);
  const [chinese, english] =
    dayNumber(time) !== dayNumber(now)
      ? ['明天', 'tomorrow']
      : clock < evening
        ? ['今天', 'today']
        : ['今晚', 'tonight'];
  return [`${chinese} ${clock}`, `${chinese} ${clock}`, `${english} at ${clock}`];
}

/** "7.2万" is "72K". */
const inEnglish = (figure: string): string =>
  figure.replace(/^(-?[\d.]+)万$/, (_, count) => `${Math.round(count * 10)}K`);

/** What readers are told before such a figure is out, as a title and the words below it. */
export function whatIsAwaited(
  db: Database,
  now: number,
  language: Language = 'zh_CN',
): { title: string; content: string } | undefined {
  const release = awaited(db, now);
  if (!release) return undefined;
  const { SURVEY_PRICE: survey, PREVIOUS_PRICE: previous } = releaseRecord(release, { now });
  const { country, name } = release.indicator;
  const own = titleOf(release);
  const [traditional, english] = names[country + name] ?? [own, own];
  const when = whenSaid(release.time, now);
  return {
    title: textIn(language, [`${when[0]} 公布${own}`, `${when[1]} 公布${traditional}`, `${english}: ${when[2]}`]),
    content: textIn(language, [
      `市场预期 ${survey}，前值 ${previous}。公布前后行情波动较大，请提前检查止损与可用保证金。`,
      `市場預期 ${survey}，前值 ${previous}。公布前後行情波動較大，請提前檢查止損與可用保證金。`,
      `Forecast ${inEnglish(survey)}, previous ${inEnglish(previous)}. Prices can move fast around the release: check your stop-losses and free margin.`,
    ]),
  };
}
