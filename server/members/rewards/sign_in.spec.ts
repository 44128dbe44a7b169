/*
 * Tests that signing in for the day follows the phone's time zone and can't be repeated by
 * changing it. The handlers are called directly, with a small world around a test database and a
 * clock that stands still. Since the moment never changes, differences between the answers come
 * from the zone, the viewer or what was signed before.
 */
import { expect, test } from 'vitest';
import { Call, type World } from '../../base/call.ts';
import { testDatabase } from '../../test-world.ts';
import { signInHandlers } from './sign_in.ts';

/** Sunday evening in Shanghai, Monday morning in Auckland. */
const now = Date.parse('2027-01-03T20:30:00+08:00') / 1000;

test("the week and its days are those of the user's phone", async () => {
  const db = testDatabase();
  // Earlier sign-ins and deeds would alter the week and the points expected below.
  db.run('DELETE FROM sign_ins');
  db.run('DELETE FROM deeds');
  const world = { db, now: () => now, sockets: { tell: () => undefined } } as unknown as World;
  // Without a viewer the key is left out altogether, which makes the call a guest's.
  const callFrom = (timeZone: string, viewer?: number) =>
    new Call(world, { token: '', installId: '', language: 'zh_CN', timeZone, ...(viewer && { viewer }) });
  const week = async (timeZone: string) =>
    ((await signInHandlers['members/sign_in/get_time_limit']({ time_type: 'this_week' }, callFrom(timeZone, 1001))) ??
      []) as { date: string; sign_in: string }[];
  const signIn = (timeZone: string, viewer?: number) =>
    signInHandlers['members/sign_in/do_sign_in']({}, callFrom(timeZone, viewer));

  expect((await week('+08:00')).map(({ date }) => date)).toEqual(
    [28, 29, 30, 31].map((day) => `2026-12-${day}`).concat(['2027-01-01', '2027-01-02', '2027-01-03']),
  );
  void signIn('+08:00', 1001);
  expect((await week('+08:00')).at(-1)?.sign_in).toBe('1');
  // At +13:00 it is already 01:30 on Monday, the first day of a new week, and still unsigned.
  expect((await week('+13:00'))[0]).toEqual({ date: '2027-01-04', sign_in: '0' });

  expect(() => signIn('+08:00', 1001)).toThrow('今天已经签到过了');
  // That Monday shows as unsigned, yet signing it is refused so soon after the first time.
  expect(() => signIn('+13:00', 1001)).toThrow('今天已经签到过了');
  expect(() => signIn('-11:00', 1001)).toThrow('今天已经签到过了');
  expect(() => signIn('+08:00')).toThrow('登录已过期');
  // The refused attempts have added nothing to the 50 points of the first.
  expect(db.count('SELECT SUM(amount) FROM points WHERE uid = 1001 AND granted_at = ?', now)).toBe(50);
  expect(signInHandlers['members/sign_in/get_time_limit']({ time_type: 'this_week' }, callFrom('UTC'))).toBeNull();
});
