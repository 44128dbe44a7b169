import { day, hour } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { random } from '../files/drawings/random.ts';

/** By how much a moment of so many days ago moves back: for yesterday by four hours at most, for last week by twenty. */
const delayAt = (days: number) => random(days)() * Math.min(days * 4, 20) * hour;

/**
 * How long ago it was in truth what is planted as so old. Everybody writes "3 days ago", so all would have written at the
 * minute in which the world began. Whatever was earlier stays earlier, and equal times stay equal.
 */
export function livedAge(age: number): number {
  if (age <= 0) return age;
  const days = Math.floor(age / day);
  const part = (age % day) / day;
  // What has just happened stays so.
  const passed = days ? part : part ** 2;
  return Math.round(age + delayAt(days) * (1 - passed) + delayAt(days + 1) * passed);
}

/** People sleep from one to seven. In Greenwich the night in China begins at five in the afternoon. */
const [bedtime, sleep] = [17 * hour, 6 * hour];

/** What would have happened in the night happens in the morning after it, and the morning's own a little later. */
function awake(time: number, now: number): number {
  const since = (time - bedtime) % day;
  const isOver = time - since + 2 * sleep <= now;
  return since < 2 * sleep && isOver ? time + sleep - Math.ceil(since / 2) : time;
}

/** Where times belong to prices of the market, to contests or to the calendar. */
const keptTables = /^(world|contests|contest_entries|news_flashes|shown_orders|follow_orders|trade_\w+|live_bookings)$/;
/** What was appointed, such as the end of a vote. */
const keptColumns = /(begin|end|held)_at$/;

/** Gives all that has happened its own minute. Contests end at nine sharp, and so do their prizes and titles come. */
export function scatterTimes(db: Database, now: number): void {
  db.define('lived', (time) => awake(now - livedAge(now - time), now));
  for (const { tab, col } of db.timeColumns()) {
    if (keptTables.test(tab) || keptColumns.test(col)) continue;
    db.run(
      `UPDATE ${tab} SET ${col} = lived(${col}) WHERE ${col} < ? AND ${col} NOT IN (SELECT end_at FROM contests)`,
      now,
    );
  }
}
