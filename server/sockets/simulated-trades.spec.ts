/*
 * Lets each kind of simulated trader take a turn and sees whether the orders changed.
 */
import { expect, test } from 'vitest';
import { testWorld } from '../test-world.ts';
import { somebodyCompetes, somebodyTrades } from './simulated-trades.ts';

test('nobody trades for people who sign in', () => {
  const { db, world } = testWorld();
  // COUNT(close_at) skips open orders, so opening raises the first number and closing the second:
  // either adds one.
  const count = () =>
    db.count('SELECT COUNT(*) FROM trade_orders') + db.count('SELECT COUNT(close_at) FROM trade_orders');
  const tradesOf = (turn: typeof somebodyTrades) => {
    const before = count();
    turn(world);
    return count() > before;
  };
  expect([tradesOf(somebodyTrades), tradesOf(somebodyCompetes)]).toEqual([true, true]);
  db.run('UPDATE users SET phone = uid');
  expect([tradesOf(somebodyTrades), tradesOf(somebodyCompetes)]).toEqual([false, false]);
});
