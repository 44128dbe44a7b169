/*
 * Joins a table of central banks and their record rates with the releases of the matching
 * indicators. For a bank, the rate in force, the next decision and the last move all come from one
 * indicator, found by country and name. A last entry repeats the figures of the first bank under
 * another name and without dates, so the order of the table matters.
 */
import type { CentralBankRate, centralbank } from '../../contract/news/centralbank.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { bankNames, capitalized, figureNames } from './names.ts';
import { actualOf, figure, indicatorsOf, latestRelease, type Release, releaseOf, surveyOf } from './releases.ts';
import { timeText } from './rhythm.ts';

/** bank | country and name of its rate among the indicators | highest, when | lowest, when. */
const banks = `
美联储 | 美国 联邦基金利率目标上限 | 20.00% 1980-03-03 | 0.25% 2008-12-16
欧洲央行 | 欧元区 主要再融资利率 | 4.75% 2000-10-05 | 0.00% 2016-03-10
英国央行 | 英国 央行基准利率 | 17.00% 1979-11-15 | 0.10% 2020-03-19
日本央行 | 日本 央行政策目标利率 | 9.00% 1973-12-22 | -0.10% 2016-01-29
中国人民银行 | 中国 一年期贷款市场报价利率 | 4.31% 2018-01-20 | 3.00% 2025-05-20
澳洲联储 | 澳大利亚 央行现金利率 | 17.50% 1990-01-23 | 0.10% 2020-11-03
新西兰联储 | 新西兰 央行官方现金利率 | 8.25% 2007-07-26 | 0.25% 2020-03-16
加拿大央行 | 加拿大 央行隔夜利率 | 5.75% 2000-05-17 | 0.25% 2009-04-21
瑞士央行 | 瑞士 央行政策利率 | 3.50% 2000-06-15 | -0.75% 2015-01-15
韩国央行 | 韩国 央行基准利率 | 5.25% 2008-08-07 | 0.50% 2020-05-28
`;

/** Moves with the dollar and decides nothing itself: without dates. */
const follower = {
  PUBLISH_TIME: '',
  LAST_PUBLISH_TIME: '',
  HIGH_TIME: '',
  LOW_TIME: '',
  NEXT_PUBLISH_TIME: '',
  CPI: '',
};

export const centralbankHandlers: HandlersOf<typeof centralbank> = {
  'news/centralbank/get': (_body, call) => {
    const rates = banks
      .trim()
      .split('\n')
      .map((row, index) => rateOf(call, row, index + 1));
    // The order of the spreads counts: the first bank's figures come first, then the blanks and
    // the names that overwrite them. With ten banks above, this entry gets the id "11".
    return [
      ...rates,
      {
        ...(rates[0] as CentralBankRate),
        ...follower,
        ...named(call, '香港金管局', '贴现窗基本利率'),
        id: String(rates.length + 1),
      },
    ];
  },
};

/** The rate belongs to the bank whose name stands before it. */
const named = ({ language }: Call, bank: string, rate: string) => ({
  CENTRAL_BANK: bankNames.in(language, bank),
  LILVNAME: capitalized(figureNames.in(language, rate)).replace('央行', ''),
});

function rateOf(call: Call, row: string, id: number): CentralBankRate {
  const [bank = '', rate = '', high = '', low = ''] = row.split('|').map((cell) => cell.trim());
  const [country = '', name = ''] = rate.split(' ');
  const indicators = indicatorsOf(call.db).filter((one) => one.country === country);
  const indicator = indicators.find((one) => one.name === name);
  // The first match wins. Among the American indicators the plain figure stands before the core
  // one, whose name contains the same words.
  const prices = indicators.find((one) => one.name.includes('居民消费价格指数年率'));
  // A name in the table above that matches no indicator fails the whole request instead of
  // dropping the bank.
  if (!indicator) throw new Error(`There is no indicator "${rate}"`);
  const last = latestRelease(indicator, call.now);
  const next = releaseOf(indicator, last.index + 1);
  const change = latestChange(last);
  const [RECORD_HIGH = '', highDay = ''] = high.split(' ');
  const [RECORD_LOW = '', lowDay = ''] = low.split(' ');
  return {
    id: String(id),
    ...named(call, bank, name),
    PREVIOUS_PRICE: figure(indicator, actualOf(last)),
    PUBLISH_TIME: timeText(last.time),
    ACTUAL_PRICE: String(Math.round(stepOf(change) * 100)),
    LAST_PUBLISH_TIME: timeText(change.time),
    RECORD_HIGH,
    HIGH_TIME: `${highDay} 00:00:00`,
    RECORD_LOW,
    LOW_TIME: `${lowDay} 00:00:00`,
    NEXT_SURVEY_PRICE: figure(indicator, surveyOf(next)),
    NEXT_PUBLISH_TIME: timeText(next.time),
    CPI: prices ? figure(prices, actualOf(latestRelease(prices, call.now))) : '',
  };
}

const stepOf = (release: Release) =>
  actualOf(release) - actualOf({ indicator: release.indicator, index: release.index - 1 });

/** The last decision that moved the rate. */
function latestChange(last: Release): Release {
  let change = last;
  // Goes back while a decision left the rate alone, but at most 60 decisions, so that a rate that
  // never moves can't keep it looping. In that case the decision it stopped at is returned, with a
  // step of 0.
  while (!stepOf(change) && last.index - change.index < 60) change = releaseOf(last.indicator, change.index - 1);
  return change;
}
