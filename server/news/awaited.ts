/*
 * Writes the notice shown before an important release: it looks for the next one within a day,
 * words its time relative to now, and puts forecast and previous value into a title and a text.
 * When nothing is due, there is no notice.
 */
import { day } from '../base/durations.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { type Release, releaseRecord, releasesOn, titleOf } from './releases.ts';
import { dayNumber, dayText, timeText } from './rhythm.ts';

/**
 * Added to a time in seconds, so it must be in seconds too.
 */
const soon = day;
const evening = '18:00';

/** The next figures that everybody waits for, when they come within a day. */
function awaited(db: Database, now: number): Release | undefined {
  // A span of 24 hours touches at most today and tomorrow. A release at exactly now is no longer
  // awaited.
  const today = dayNumber(now);
  return [today, today + 1]
    .flatMap((day) => releasesOn(db, dayText(day)))
    .find(({ indicator, time }) => indicator.importance === '3' && time > now && time <= now + soon);
}

/** "今晚 21:30" */
function whenSaid(time: number, now: number): Message {
  // Cuts "21:30" out of "2027-01-15 21:30:00". Hours have two digits, so comparing with evening as
  // text is right: 21:30 today is "Tonight", 09:00 is "Today".
  const clock = timeText(time).slice(11, 16);
  const [chinese, english] =
    dayNumber(time) !== dayNumber(now)
      ? ['明天', 'Tomorrow']
      : clock < evening
        ? ['今天', 'Today']
        : ['今晚', 'Tonight'];
  return [`${chinese} ${clock}`, `${chinese} ${clock}`, `${english} at ${clock}`];
}

/** What readers are told before such a figure is out, as a title and the words below it. */
export function whatIsAwaited(
  db: Database,
  now: number,
  language: Language = 'zh_CN',
): { title: string; content: string } | undefined {
  const release = awaited(db, now);
  if (!release) return undefined;
  // Taken at now, before the release, so only forecast and previous value are used.
  const { SURVEY_PRICE: survey, PREVIOUS_PRICE: previous } = releaseRecord(release, { now, language });
  const figure = titleOf(release, language);
  const when = whenSaid(release.time, now);
  return {
    title: textIn(language, [`${when[0]} 公布${figure}`, `${when[1]} 公布${figure}`, `${when[2]}: ${figure}`]),
    content: textIn(language, [
      `市场预期 ${survey}，前值 ${previous}。公布前后行情波动较大，请提前检查止损与可用保证金。`,
      `市場預期 ${survey}，前值 ${previous}。公布前後行情波動較大，請提前檢查停損與可用保證金。`,
      `Forecast ${survey}, previous ${previous}. Prices can move fast around the release: check your stop losses and free margin.`,
    ]),
  };
}
