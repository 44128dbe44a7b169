import type { Database } from '../db/database.ts';
import { type Release, releaseRecord, releasesOn, titleOf } from './releases.ts';
import { dayNumber, dayText, timeText } from './rhythm.ts';

const soon = 24 * 3600;
const evening = '18:00';

/** The next figures that everybody waits for, when they come within a day. */
function awaited(db: Database, now: number): Release | undefined {
  const today = dayNumber(now);
  return [today, today + 1]
    .flatMap((day) => releasesOn(db, dayText(day)))
    .find(({ indicator, time }) => indicator.importance === '3' && time > now && time <= now + soon);
}

/** "今晚 21:30" */
function whenSaid(time: number, now: number): string {
  const clock = timeText(time).slice(11, 16);
  if (dayNumber(time) !== dayNumber(now)) return `明天 ${clock}`;
  return `${clock < evening ? '今天' : '今晚'} ${clock}`;
}

/** What readers are told before such a figure is out, as a title and the words below it. */
export function whatIsAwaited(db: Database, now: number): { title: string; content: string } | undefined {
  const release = awaited(db, now);
  if (!release) return undefined;
  const { SURVEY_PRICE, PREVIOUS_PRICE } = releaseRecord(release, { now });
  return {
    title: `${whenSaid(release.time, now)} 公布${titleOf(release)}`,
    content: `市场预期 ${SURVEY_PRICE}，前值 ${PREVIOUS_PRICE}。公布前后行情波动较大，请提前检查止损与可用保证金。`,
  };
}
