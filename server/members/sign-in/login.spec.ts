/*
 * Tests the login handlers against a test database: how wrong passwords are counted, for whom they
 * lock the account, and what logging out ends. Each test starts a world of its own, so counts and
 * sessions don't carry over. The handlers are called directly with a made-up Call, and time moves
 * when a test changes `world.time`.
 */
import { expect, test } from 'vitest';
import { Call, type World } from '../../base/call.ts';
import { minute } from '../../base/durations.ts';
import { demoPassword } from '../../seed/people.ts';
import { testDatabase, testTime } from '../../test-world.ts';
import { loginHandlers } from './login.ts';
import { userOfSecretKey, userOfToken } from './sessions.ts';

function startWorld() {
  // Logging out tells the sockets to drop a session, so there must be something to call.
  const sockets = { leaveSession: () => undefined };
  // `now` reads the field at each call, which is why adding to `world.time` moves the clock.
  const world = { db: testDatabase(), time: testTime, sockets, now: () => world.time };
  const callWith = (token = '', viewer?: number, installId = '') =>
    new Call(world as unknown as World, {
      token,
      installId,
      language: 'en_US',
      timeZone: 'UTC',
      ...(viewer && { viewer }),
    });
  // do_login passes the phone fields through phoneOf even for a login by username, so they have to
  // be strings.
  const nothing = { area_code: '', phone_number: '', nc_token: '', sig: '', csessionid: '' };
  const logIn = async (password: string, installId = '') =>
    loginHandlers['members/login/do_login'](
      { ...nothing, login_type: 'account', username: 'demo1', password },
      callWith('', undefined, installId),
    );
  return { world, callWith, logIn };
}

test('guesses are limited, also when they come all at once, and the right password waits with them', async () => {
  const { world, logIn } = startWorld();
  // All twenty start before the first is awaited. A count made only after each password check
  // could let more than five through.
  const answers = await Promise.allSettled(Array.from({ length: 20 }, (_, guess) => logIn(`guess ${guess}`)));
  const reasons = answers.map((answer) => String((answer as PromiseRejectedResult).reason));
  expect(reasons.filter((reason) => reason.includes('密码不正确'))).toHaveLength(5);
  await expect(logIn(demoPassword)).rejects.toThrow('次数过多');
  // Fifteen minutes later the same password is accepted.
  world.time += 15 * minute;
  await expect(logIn(demoPassword)).resolves.toBeTruthy();
});

test('a right password counts as no guess, however many phones sign in at the same moment', async () => {
  const { logIn } = startWorld();
  // Eight is more than the five guesses allowed, so right passwords that were counted while being
  // checked would fail here.
  await expect(Promise.all(Array.from({ length: 8 }, () => logIn(demoPassword)))).resolves.toHaveLength(8);
});

test('wrong passwords of others keep nobody out of his known phone, where his own count', async () => {
  const { logIn } = startWorld();
  await logIn(demoPassword, 'his phone');
  for (let guess = 0; guess < 6; guess++) await expect(logIn('guess', 'a thief')).rejects.toThrow();
  await expect(logIn(demoPassword, 'a thief')).rejects.toThrow('次数过多');
  await expect(logIn(demoPassword, 'his phone')).resolves.toBeTruthy();
  // The stranger's guesses left his own count at zero: five are answered as wrong, and after them
  // even the right password has to wait.
  for (let guess = 0; guess < 5; guess++) await expect(logIn('guess', 'his phone')).rejects.toThrow('不正确');
  await expect(logIn(demoPassword, 'his phone')).rejects.toThrow('次数过多');
});

test('leaving ends this session, its socket key included, and no other', async () => {
  const { world, callWith, logIn } = startWorld();
  const [one, other] = [await logIn(demoPassword), await logIn(demoPassword)] as {
    token: string;
    secret_key: string;
  }[];
  if (!one || !other) throw new Error('not logged in');
  expect(one.token).not.toBe(one.secret_key);
  // The handler does its work before it returns, so the sessions can be looked up at once.
  void loginHandlers['members/login/logout']({}, callWith(one.token, 1001));
  const holders = [one, other].flatMap(({ token, secret_key }) => [
    userOfToken(world.db, token, world.time),
    userOfSecretKey(world.db, secret_key, world.time),
  ]);
  // The order is token, then socket key, first of the ended session and then of the other.
  expect(holders).toEqual([undefined, undefined, 1001, 1001]);
});
