/*
 * Tests pay() against a real test database: a request moves coins once, and an impossible payment
 * throws and leaves both balances as they were.
 */
import { beforeEach, expect, test } from 'vitest';
import { type Database } from '../../db/database.ts';
import { testDatabase } from '../../test-world.ts';
import { pay } from './ledger.ts';

let db: Database;
const payer = 1001;
const author = 1002;
/**
 * Balances are stored in hundredths of a coin.
 */
const coins = (uid: number) => db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;

beforeEach(() => {
  db = testDatabase();
  // Everybody starts with 100 coins, and 1003 is the only one whose account is closed.
  db.run('UPDATE users SET coins = 10000, closed_at = IIF(uid = 1003, 1, NULL)');
});

test('a request pays once, however often it is repeated', () => {
  const tip = { from: payer, to: author, coins: 30, reason: 'tip', requestId: 'a' } as const;
  expect(pay(db, 1, tip)).toBe(true);
  // The later time doesn't make it a new payment; the request id decides, and false says that
  // nothing moved.
  expect(pay(db, 2, tip)).toBe(false);
  expect([coins(payer), coins(author)]).toEqual([70, 130]);
  // The same request id with another amount, receiver or subject is a contradiction and no
  // repetition, so it throws instead of returning false.
  for (const change of [{ coins: 40 }, { to: 1003 }, { subject: 7 }]) {
    expect(() => pay(db, 3, { ...tip, ...change })).toThrow();
  }
  expect([coins(payer), coins(author)]).toEqual([70, 130]);
});

// 100.01 is one hundredth more than the balance. The infinite payment has no payer, so no balance
// could stop it and the amount itself must be refused. 1.005 coins would be 100.5 hundredths,
// which can't be stored as a whole number.
test.each([
  ['more than there is', { from: payer, to: author, coins: 100.01 }],
  ['nothing', { from: payer, to: author, coins: 0 }],
  ['less than nothing', { from: payer, to: author, coins: -5 }],
  ['no number', { from: payer, to: author, coins: NaN }],
  ['more than can be counted', { to: author, coins: Infinity }],
  ['a part of a hundredth', { from: payer, to: author, coins: 1.005 }],
  ['oneself', { from: payer, to: payer, coins: 5 }],
  ['somebody who has closed his account', { from: payer, to: 1003, coins: 5 }],
])('%s is refused and moves nothing', (_case, payment) => {
  expect(() => pay(db, 1, { ...payment, reason: 'tip', requestId: 'a' })).toThrow();
  expect([coins(payer), coins(author)]).toEqual([100, 100]);
});
