/*
 * Tests the stream of invented news and the announcement of awaited figures on a test database.
 * The flashes are inserted one after the other, because the number of those stored decides which
 * text comes next.
 */
import { expect, it } from 'vitest';
import { testDatabase, testTime } from '../test-world.ts';
import { whatIsAwaited } from './awaited.ts';
import { flashPage } from './flashes.ts';
import { flashToCome } from './flashes-to-come.ts';
import { releasesOn } from './releases.ts';
import { dayNumber, dayText } from './rhythm.ts';

it('tells each piece of news again only after all others, with figures that go on from the last ones', () => {
  const db = testDatabase();
  const told = Array.from({ length: 120 }, (_, index) => {
    const flash = flashToCome(db, testTime + index * 40);
    db.insert('news_flashes', { ...flash });
    return flash.title;
  });
  // Without their digits, two flashes from the same text look alike, so 60 different ones prove
  // that none came twice in the first round.
  expect(new Set(told.slice(0, 60).map((title) => title.replace(/\d/g, ''))).size).toBe(60);
  const gold = told
    .filter((title) => title.startsWith('现货黄金'))
    .map((title) => Number(/[\d,.]+/.exec(title)?.[0].replace(',', '')));
  // 120 flashes are two rounds of 60 texts, so the gold price is told twice, 40 minutes apart.
  expect(gold).toHaveLength(2);
  expect(Math.abs((gold[0] ?? 0) - (gold[1] ?? 0))).toBeLessThan(24);
  expect(told.join()).not.toMatch(/[{}]|NaN|undefined/);
});

it('tells everything in English, too', () => {
  const db = testDatabase();
  for (let count = 0; count < 60; count++) db.insert('news_flashes', { ...flashToCome(db, testTime) });
  const told = flashPage(db, testTime, 1, 200, 'en_US').map(({ NEWS_TITLE }) => NEWS_TITLE);
  expect(told.length).toBeGreaterThan(90);
  expect(told.filter((title) => /\p{Script=Han}|[{}]|NaN/u.test(title))).toEqual([]);
});

it('announces the figures of the evening until they are out', () => {
  const db = testDatabase();
  const night = releasesOn(db, dayText(dayNumber(testTime + 9000))).find(({ indicator }) => indicator.id === 1);
  const time = night?.time ?? 0;
  // A minute before the release it is still announced; at its very second it no longer is.
  expect(whatIsAwaited(db, time - 60)?.title).toMatch(/^今晚 21:30 公布美国.*非农/);
  expect(whatIsAwaited(db, time)?.title ?? '').not.toContain('非农');
});
