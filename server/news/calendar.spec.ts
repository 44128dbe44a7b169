/*
 * Checks that the calendar, the stream of flashes, central banks and chart patterns agree with
 * each other. Figures are made for a day and then read as of a moment, so the same release can be
 * looked at before and after its time. Most tests read them directly with a chosen time; the one
 * about payrolls moves the world's clock and runs the due work, to see the release become known.
 */
import { beforeEach, expect, test } from 'vitest';
import { day } from '../base/durations.ts';
import { doWhatIsDue } from '../due.ts';
import { testTime, testWorld } from '../test-world.ts';
import { calendarEvents } from './calendar.ts';
import { flashPage } from './flashes.ts';
import { patternPage } from './patterns.ts';
import { releaseRecord, releasesOn } from './releases.ts';
import { dayNumber, dayText } from './rhythm.ts';

let world: ReturnType<typeof testWorld>;
const today = dayNumber(testTime);

beforeEach(() => {
  world = testWorld();
});

/**
 * The default is read at each call, so after a test has moved the clock the same call shows what
 * is known by then.
 */
const releases = (text: string, now = world.clock.now) =>
  releasesOn(world.db, text).map((release) => releaseRecord(release, { now }));

test('each of the 61 days around today has figures and events, each once', () => {
  // The range includes both ends: 30 days before, today, and 30 days after.
  for (let number = today - 30; number <= today + 30; number++) {
    const text = dayText(number);
    const [figures, events] = [releases(text), calendarEvents(text, 'event')];
    // Zero if either list is empty; the day is given as the message, to tell which one failed.
    expect(figures.length * events.length, text).toBeGreaterThan(0);
    // An indicator may appear only once a day, and ids must be unique within figures and within
    // events, though not across the two.
    for (const ids of [figures.map((one) => one.IDX_ID), figures.map((one) => one.ID), events.map((one) => one.ID)]) {
      expect(new Set(ids).size, text).toBe(ids.length);
    }
    for (const time of [...figures.map((one) => one.PUBLISH_TIME), ...events.map((one) => one.EVENT_TIME)]) {
      expect(time.startsWith(`${text} `)).toBe(true);
    }
  }
});

test('a year of figures, events and holidays and a week of patterns have English words for all', () => {
  const said = Array.from({ length: 366 }, (_, index) => {
    const text = dayText(today + index);
    // 400 days ahead, all figures of the coming 366 days are already out, so the words about their
    // results are checked as well.
    const [now, language] = [testTime + 400 * day, 'en_US'] as const;
    const figures = releasesOn(world.db, text).map((release) => releaseRecord(release, { now, language }));
    // The country and the word 中性 are taken out first, since they may stay Chinese in an English
    // answer.
    const known = figures.map((row) => ({ ...row, COUNTRY_CN: '', Res: row.Res.replace('中性', '') }));
    const events = ['event', 'holiday'].flatMap((kind) => calendarEvents(text, kind, language));
    return [...known, ...events.map(({ EVENT_DESC }) => EVENT_DESC)];
  });
  const patterns = patternPage({ db: world.db, now: testTime, language: 'en_US' }, 1, 200);
  // Picks each quoted piece of the JSON that holds a Chinese character, so a failure prints the
  // untranslated words themselves.
  expect(JSON.stringify([said, patterns]).match(/[^"]*\p{Script=Han}[^"]*/gu) ?? []).toEqual([]);
});

test.each([
  ['2027-02-07', '春节'],
  ['2027-07-04', '独立日'],
])('%s is a holiday', (text, name) => {
  // Only the beginning is compared, as the description may go on after the name.
  expect(calendarEvents(text, 'holiday').some(({ EVENT_DESC }) => EVENT_DESC.startsWith(name))).toBe(true);
});

// Text that is no date gives empty lists and doesn't throw.
test.each(['', 'undefined', '2027-13-45', '[object Object]'])('there is nothing on the day "%s"', (text) => {
  expect([releases(text), calendarEvents(text, 'event'), calendarEvents(text, 'holiday')]).toEqual([[], [], []]);
});

test('a figure is unknown until its time has come; then the stream tells the same one, once', () => {
  const payrolls = () => releases(dayText(today)).find(({ TITLE }) => TITLE.includes('非农'));
  const before = payrolls();
  expect(before).toMatchObject({ ACTUAL_PRICE: '', Res: '', PUBLISH_TIME: '2027-01-15 21:30:00' });
  // Five seconds after the release at 21:30, and in seconds, as the clock counts.
  world.clock.now = Date.parse('2027-01-15T21:30:05+08:00') / 1000;
  // Run twice on purpose: the second round must not tell the figure again.
  doWhatIsDue(world.world);
  doWhatIsDue(world.world);
  const after = payrolls();
  expect(after?.ACTUAL_PRICE).toMatch(/^-?[\d.]+万$/);
  // The stream names the same three values differently; this maps those of the calendar to its
  // fields.
  const values = { PREV_VAL: after?.PREVIOUS_PRICE, FOCST_VAL: after?.SURVEY_PRICE, CURR_VAL: after?.ACTUAL_PRICE };
  const told = world.said.filter(
    ({ action, NEWS_TITLE }) => action === 'new_news_flash' && String(NEWS_TITLE).includes('非农'),
  );
  // Equality with a list of one proves both the values and that it was told only once.
  expect(told).toEqual([expect.objectContaining({ NEWSTYPE: '118', ...values })]);
  const stream = flashPage(world.db, world.clock.now, 1, 200).filter(({ NEWS_TITLE }) =>
    NEWS_TITLE.includes('非农就业人口变动'),
  );
  expect(stream).toEqual([expect.objectContaining(values)]);
  // Looks at the day of the following release from 40 days later. What is published now must stand
  // there as the previous value, so the series is continuous from one release to the next.
  const next = releases(after?.NEXT_PUBLISH_TIME.slice(0, 10) ?? '', world.clock.now + 40 * day);
  expect(next.find(({ IDX_ID }) => IDX_ID === after?.IDX_ID)?.PREVIOUS_PRICE).toBe(after?.ACTUAL_PRICE);
});

test('central banks tell what the calendar has published and expects', async () => {
  const banks = await world.ask(0, 'news/centralbank/get', {});
  expect(banks.length).toBeGreaterThan(9);
  // Exactly one bank has no time of publication, and the loop below leaves it out.
  expect(banks.filter(({ PUBLISH_TIME }) => !PUBLISH_TIME)).toHaveLength(1);
  for (const bank of banks.filter(({ PUBLISH_TIME }) => PUBLISH_TIME)) {
    // Finds the bank's last and next decision in the calendar by exact time and by the name of the
    // rate at the end of the title.
    const [last, next] = [bank.PUBLISH_TIME, bank.NEXT_PUBLISH_TIME].map((time) =>
      releases(time.slice(0, 10)).find((one) => one.PUBLISH_TIME === time && one.TITLE.endsWith(bank.LILVNAME)),
    );
    // What the calendar calls the actual value of the last decision is the bank's PREVIOUS_PRICE.
    expect([last?.ACTUAL_PRICE, next?.SURVEY_PRICE]).toEqual([bank.PREVIOUS_PRICE, bank.NEXT_SURVEY_PRICE]);
  }
});

test('the levels of a pattern lie on the side to which it points, and the pages end', () => {
  const pages = Array.from({ length: 10 }, (_, index) => patternPage({ db: world.db, now: testTime }, index + 1, 30));
  const all = pages.flat();
  // The tenth page is empty, so there are at most 9 * 30 = 270 patterns and the pages before it
  // hold them all.
  expect(pages.at(-1)).toEqual([]);
  expect(new Set(all.map(({ trade_uid }) => trade_uid)).size).toBe(all.length);
  // Patterns without a chart occur too, already on the first page.
  expect(pages[0]?.filter(({ chart }) => !chart).length).toBeGreaterThan(0);
  for (const { symbol_report, messages } of all) {
    const level = Object.fromEntries(symbol_report.levels.map((one) => [one.type, one.level]));
    const [target, entry, stop] = [level['TARGET'], level['ENTRY'], level['STOP']] as [number, number, number];
    // For direction 1 the order is stop, entry, target, as in 95, 100, 110: both differences are
    // positive. For -1 it is reversed.
    expect(Math.sign(target - entry)).toBe(symbol_report.direction);
    expect(Math.sign(entry - stop)).toBe(symbol_report.direction);
    // The message repeats the target as text and must name the same level.
    expect(Number(messages.target_level)).toBe(target);
  }
});
