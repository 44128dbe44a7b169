/*
 * Checks at one fixed time that long bars agree with the hours within them, that a boundless
 * question is cut short, and that ended bars stay as they are.
 */
import { expect, test } from 'vitest';
import { day } from '../durations.ts';
import { MarketBars } from './market-bars.ts';
import { priceAtAge } from './market.ts';

// 12:34:10 in Shanghai.
const now = Date.UTC(2027, 0, 15, 4, 34, 10) / 1000;
/**
 * Age 0 is `now`, so the expected closes are the prices at ages 0 and 600.
 */
const bars = () => new MarketBars('XAUUSD', (time) => time - now);

test('a day begins at midnight in Shanghai, and is made of its hours', () => {
  const [today, yesterday] = bars().between(1440, now - 3 * day, now, now);
  expect(today).toMatchObject({ time: Date.UTC(2027, 0, 14, 16) / 1000, close: priceAtAge('XAUUSD', 0) });
  const hours = bars().between(60, now - 3 * day, now, now);
  const ofYesterday = hours.filter(({ time }) => time >= (yesterday?.time ?? 0) && time < (today?.time ?? 0));
  expect(ofYesterday).toHaveLength(24);
  expect(yesterday?.high).toBe(Math.max(...ofYesterday.map(({ high }) => high)));
  expect(yesterday?.open).toBe(ofYesterday.at(-1)?.open);
  // A bar also takes the price at its end, where the next one opens.
  expect(yesterday?.close).toBe(today?.open);
});

test('nobody waits for a question about all times', () => {
  // The 600 days that it looks back hold at most 86 weekly bars.
  expect(bars().between(10_080, -1e18, now, now).length).toBeLessThan(100);
});

test('a running bar follows the price, and one that is over never changes', () => {
  const market = bars();
  const [first, before] = market.between(60, now - day, now, now);
  // Ten minutes on it's 12:44:10, still within the same hour.
  const [later, same] = market.between(60, now - day, now + 600, now + 600);
  expect(later).toMatchObject({ time: first?.time, open: first?.open, close: priceAtAge('XAUUSD', 600) });
  expect(same).toEqual(before);
  expect(market.running(60, now + 600)).toEqual(later);
});
