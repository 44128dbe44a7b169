/*
 * Tests passwords, SMS codes, closing, institution logins and captchas over HTTP, against one
 * running server whose database the tests also read and change directly. Time passes by moving
 * stored timestamps back, not by waiting. The rows outlive each test, so order counts: the account
 * that one test registers is closed by the next, and a password must still be the old one when a
 * later test logs in with it.
 */
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import type { CaptchaProof, CaptchaPuzzle } from '../../../contract/common/captcha.ts';
import type { ApiResponse } from '../../../contract/define.ts';
import type { LoginSession } from '../../../contract/members/login.ts';
import type { UserInfo } from '../../../contract/members/userinfo.ts';
import type { RunningServer } from '../../start.ts';
import { testServer } from '../../test-world.ts';
import { institutionSignature } from './login-institution.ts';
import { userOfSecretKey } from './sessions.ts';

let server: RunningServer;
beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.close());

/**
 * The route is pasted in as it is, so a caller can append more query parameters with "&". An empty
 * token spreads to nothing and leaves the header out, while an empty `install` still sends an
 * empty header. Without options, requests come from the installation 'mine'.
 */
async function ask<Data>(route: string, body: object, { install = 'mine', token = '' } = {}) {
  const answer = await fetch(`${server.url}/index.php?route=${route}`, {
    method: 'POST',
    headers: { 'X-Install-Id': install, ...(token && { Authorization: `Bearer ${token}` }) },
    body: JSON.stringify(body),
  });
  return (await answer.json()) as ApiResponse<Data>;
}

const run = (sql: string, ...values: (string | number)[]) => server.world.db.run(sql, ...values);
/**
 * Reads the code from the table in place of a phone. It doesn't look at the purpose, and gives an
 * empty string when there is no row.
 */
const codeOf = (phone: string) =>
  server.world.db.get<{ code: string }>('SELECT code FROM sms_codes WHERE phone = ?', phone)?.code ?? '';
/**
 * A fixed wrong code could happen to be the right one, so there are two to choose from.
 */
const wrongFor = (code: string) => (code === '000000' ? '111111' : '000000');
/**
 * Ages the sends of every phone, which ends the wait between two codes but still counts them
 * towards the day.
 */
const minutePasses = () => run('UPDATE sms_sends SET sent_at = sent_at - 60');
const logIn = (phone_number: string, password: string) =>
  ask<LoginSession>('members/login/do_login', { login_type: 'mobile', area_code: '+86', phone_number, password });

const sendCode = (phone_number: string, purpose: string) =>
  ask(`members/login/sms_verification_code&send_for=${purpose}`, { area_code: '%2B86', phone_number, type: 'text' });

/**
 * The code is asked for by 'mine' and typed in by `install`. The right to set a password therefore
 * belongs to whoever proves the code, not to whoever had it sent.
 */
async function proveOwnership(phone_number: string, install: string) {
  minutePasses();
  await sendCode(phone_number, 'forget_password');
  const body = { area_code: '%2B86', phone_number, verification_code: codeOf(phone_number) };
  return ask('members/login/check_verification_code&send_for=forget_password', body, { install });
}

/**
 * The repetition equals the password unless a test passes another one to make them differ.
 */
const setPassword = (phone_number: string, install: string, password1 = 'brand new 1', password2 = password1) =>
  ask('members/login/do_forget_password', { area_code: '%2B86', phone_number, password1, password2 }, { install });

describe('a new password', () => {
  const phone = '13800138001';

  // Refusals come before the proof, after it from others, and for another phone. The old password
  // working afterwards shows that none of them changed anything.
  it('is refused to everybody but the installation that proved the phone', async () => {
    expect((await setPassword(phone, 'thief')).errcode).toBe('01');
    expect((await proveOwnership(phone, 'owner')).errcode).toBe('0');
    expect((await setPassword(phone, 'thief')).errcode).toBe('01');
    expect((await setPassword(phone, '')).errcode).toBe('01');
    expect((await setPassword('13800138002', 'owner')).errcode).toBe('01');
    expect((await logIn(phone, 'vant2027')).errcode).toBe('0');

    // The owner's grant is still unused here, so its age of ten minutes is the one reason left to
    // refuse him.
    run('UPDATE password_grants SET granted_at = granted_at - 600');
    expect((await setPassword(phone, 'owner')).errcode).toBe('01');
  });

  it('is taken from a caller that names no installation, in the place where it proved the phone', async () => {
    const other = '13800138003';
    expect((await proveOwnership(other, '')).errcode).toBe('0');
    // Without an installation id the caller is known by his place. Somebody who writes a loopback
    // address into the header must not pass for him.
    for (const thief of ['thief', '127.0.0.1', '::ffff:127.0.0.1'])
      expect((await setPassword(other, thief)).errcode).toBe('01');
    expect((await setPassword(other, '')).errcode).toBe('0');
  });

  it('is set on a phone that never heard so and sends everything again', async () => {
    const [other, install] = ['13800138006', 'far away'];
    expect((await proveOwnership(other, install)).errcode).toBe('0');
    // This can't be the code that was sent. It is accepted from the installation that has already
    // given the proof, and refused from another.
    const again = { area_code: '%2B86', phone_number: other, verification_code: 'used up' };
    const prove = (from: string) => ask('members/login/check_verification_code', again, { install: from });
    expect([(await prove('thief')).errcode, (await prove(install)).errcode]).toEqual(['01', '0']);
    // The same password from the same installation succeeds again, as a repeat whose first answer
    // was lost. Another password would be a second change, which the spent proof doesn't cover.
    for (const [from, password, errcode] of [
      [install, 'brand new 1', '0'],
      [install, 'brand new 1', '0'],
      ['thief', 'brand new 1', '01'],
      [install, 'brand new 2', '01'],
    ] as const) {
      expect((await setPassword(other, from, password)).errcode).toBe(errcode);
    }
  });

  it('ends every session, and needs a new proof for the next one', async () => {
    // This works because the first test left the old password in place.
    const session = (await logIn(phone, 'vant2027')).data as LoginSession;
    await proveOwnership(phone, 'owner');
    // One is too short with 7 characters, one too long with 21, and the last pair differs. None of
    // them uses up the proof, since the next call still succeeds with it.
    for (const [one, other] of [
      ['short 1', 'short 1'],
      ['x'.repeat(21), 'x'.repeat(21)],
      ['brand new 1', 'brand new 2'],
    ] as const) {
      expect((await setPassword(phone, 'owner', one, other)).errcode).toBe('01');
    }
    expect((await setPassword(phone, 'owner')).errcode).toBe('0');
    // A different password, so this can't count as a repeat of the last request.
    expect((await setPassword(phone, 'owner', 'once again 1')).errcode).toBe('01');

    // Both keys of the old session must be dead: the token that goes with requests, and the secret
    // key that is looked up separately.
    expect((await ask('members/userinfo/get_userdata', {}, { token: session.token })).errcode).toBe('00098');
    expect(userOfSecretKey(server.world.db, session.secret_key, server.world.now())).toBeUndefined();
    expect((await logIn(phone, 'vant2027')).errcode).toBe('01');
    expect((await logIn(phone, 'brand new 1')).errcode).toBe('0');
  });
});

describe('an SMS code', () => {
  // Shared by the tests below: codes are tried on it, then an account is opened with it and closed
  // again.
  const phone = '13900139000';
  const register = (verification_code: string, password = 'first one 1', install = 'mine') => {
    const passwords = { password1: password, password2: password };
    const body = { area_code: '%2B86', phone_number: phone, verification_code, ...passwords, agree: '1' };
    return ask<LoginSession>('members/login/register', body, { install });
  };

  it('is sent once a minute and void after five wrong tries', async () => {
    expect((await sendCode(phone, 'register')).errcode).toBe('0');
    expect((await sendCode(phone, 'register')).errcode).toBe('01');
    const code = codeOf(phone);
    for (let tries = 0; tries < 5; tries++) expect((await register(wrongFor(code))).errcode).toBe('01');
    // Even the right code fails now, because the five wrong ones have used it up.
    expect((await register(code)).errcode).toBe('01');
  });

  // Within the same minute, a repeat for the same purpose is told that the code was sent. For
  // another purpose that would mislead, as the code on the phone wouldn't work there, so the
  // answer gives the seconds to wait.
  it('isn’t called sent when it was one for something else', async () => {
    const { token } = (await logIn('13800138004', 'vant2027')).data as LoginSession;
    await sendCode('13800138004', 'forget_password');
    expect((await sendCode('13800138004', 'forget_password')).msg).toContain('已发送');
    expect((await ask('members/close_account/send_sms', {}, { token })).msg).toMatch(/^请在 \d+ 秒后/);
  });

  it('comes no more than ten times a day to a phone, and twenty times from an installation', async () => {
    const sendTo = async (phone_number: string, install: string) => {
      // Takes the one-minute wait out of the way, so that only the daily limits can refuse.
      minutePasses();
      const body = { area_code: '86', phone_number, type: 'text', send_for: 'register' };
      return (await ask('members/login/sms_verification_code', body, { install })).errcode;
    };
    // Sends one after another, so that each request meets the counts left by those before it, and
    // returns how many got through.
    const flood = async (count: number, send: (index: number) => Promise<string>) => {
      const answers: string[] = [];
      for (let index = 0; index < count; index++) answers.push(await send(index));
      return answers.filter((errcode) => errcode === '0').length;
    };
    // Every request has its own installation, so only the limit of the phone applies: 10 of 12
    // pass.
    expect(await flood(12, (index) => sendTo('13500135000', `phone ${index}`))).toBe(10);
    // Now every request has its own phone, and 20 of 22 pass. Adding 10 keeps the ending at two
    // digits, from 10 to 31, and so the numbers at full length.
    expect(await flood(22, (index) => sendTo(`135001350${index + 10}`, 'flood'))).toBe(20);
    // Both the phone and the installation had reached their limits. Once their sends are a day
    // old, one request with the two together passes.
    run('UPDATE sms_sends SET sent_at = sent_at - 86400');
    expect(await sendTo('13500135000', 'flood')).toBe('0');
  });

  it('comes to the owner of a number on his own phone, whatever strangers ask for and type', async () => {
    const [owned, install] = ['13800138005', 'his own'];
    const login = { login_type: 'mobile', area_code: '+86', phone_number: owned, password: 'vant2027' };
    // Logging in makes this installation known as the owner's, on which his special treatment
    // below rests.
    expect((await ask('members/login/do_login', login, { install })).errcode).toBe('0');
    const body = { area_code: '86', phone_number: owned, send_for: 'forget_password' };
    const send = async (from: string) =>
      (await ask('members/login/sms_verification_code', body, { install: from })).msg;
    const { now } = server.world;
    const sent = { area_code: '+86', device: 'a stranger', address: '127.0.0.1', sent_at: now() - 60 };
    // Each row has another phone, so these fill up the stranger's side and leave the owner's
    // number untouched.
    for (let code = 0; code < 300; code++) server.world.db.insert('sms_sends', { ...sent, phone: `1380${code}` });
    expect(await send('a stranger')).toContain('太多');
    // Clears that limit, so that the next refusal comes from the ten sends to the owner's number.
    run("DELETE FROM sms_sends WHERE device = 'a stranger'");
    for (let code = 0; code < 10; code++) server.world.db.insert('sms_sends', { ...sent, phone: owned });
    expect(await send('a stranger')).toContain('太多');
    // Makes the strangers' sends brand new, so the owner would also have to wait a minute if they
    // counted against him.
    run('UPDATE sms_sends SET sent_at = ?', now());

    expect(await send(install)).toBe('success');
    const prove = async (verification_code: string, from: string) => {
      const proof = { ...body, verification_code };
      return (await ask('members/login/check_verification_code', proof, { install: from })).errcode;
    };
    const code = codeOf(owned);
    // Wrong tries from elsewhere count apart. They void the code for the stranger, even when he
    // then types it correctly, but not for the owner's installation.
    for (let tries = 0; tries < 5; tries++) expect(await prove(wrongFor(code), 'a stranger')).toBe('01');
    expect(await prove(code, 'a stranger')).toBe('01');
    expect(await prove(code, install)).toBe('0');
  });

  it('opens one account for a phone', async () => {
    minutePasses();
    await sendCode(phone, 'register');
    const { token } = (await register(codeOf(phone))).data as LoginSession;
    const { data } = await ask<UserInfo>('members/userinfo/get_userdata', {}, { token });
    expect(data).toMatchObject({ had_nick: '0', phone: '139****9000' });

    // The phone never heard so, and sends the same again.
    const again = (await register('used up')).data as LoginSession;
    const { data: same } = await ask<UserInfo>('members/userinfo/get_userdata', {}, { token: again.token });
    expect(same?.uid).toBe(data?.uid);
    // The repeat is recognised by installation and password together. Another password is told
    // that the number is registered, and another installation that the code is void.
    expect((await register('used up', 'another 1')).msg).toContain('已注册');
    expect((await register('used up', 'first one 1', 'a stranger')).msg).toContain('已失效');

    minutePasses();
    await sendCode(phone, 'register');
    // With a valid code the stranger has proved the phone, but he gets neither a second account
    // nor a session of the first.
    expect((await register(codeOf(phone), 'first one 1', 'a stranger')).msg).toContain('已注册');
  });

  it('closes the account and its circle; its number is free then', async () => {
    const { token } = (await logIn(phone, 'first one 1')).data as LoginSession;
    minutePasses();
    await ask('members/close_account/send_sms', {}, { token });
    const code = codeOf(phone);
    const { db } = server.world;
    // `count` returns the number in the first column, so it can read an id as well.
    const uid = db.count('SELECT uid FROM users WHERE phone = ?', phone);
    const circle = { name: '圈子', cover: '0', description: '', topic_type: '宏观', added_at: 0 };
    const id = db.insert('groups', { ...circle, uid });
    const close = (verification_code: string) =>
      ask('members/close_account/go_close', { verification_code }, { token });
    // A wrong code closes nothing, and the right one still works after it.
    expect((await close(wrongFor(code))).errcode).toBe('01');
    expect((await close(code)).errcode).toBe('0');
    expect(db.get('SELECT status FROM groups WHERE id = ?', id)).toEqual({ status: '2' });
    expect((await ask('members/userinfo/get_userdata', {}, { token })).errcode).toBe('00098');
    expect((await logIn(phone, 'first one 1')).errcode).toBe('01');

    // The code for closing went to the same number just now, so the wait must pass before another.
    minutePasses();
    await sendCode(phone, 'register');
    expect((await register(codeOf(phone))).errcode).toBe('0');
  });
});

it('lets users of an institution in with a fresh signature, after they have bound their phone', async () => {
  const signed = {
    institution_app_id: 'lanshi',
    institution_user_id: 'customer 7',
    region_code: '86',
    phone_number: '13700137000',
    timestamp: String(server.world.now()),
  };
  run("INSERT OR IGNORE INTO institutions (name, app_id, secret) VALUES ('澜石研究院', 'lanshi', 'shared')");
  // Read back because the insert is ignored when the institution exists, and then its own secret
  // counts.
  const { secret } = server.world.db.get<{ secret: string }>(
    "SELECT secret FROM institutions WHERE app_id = 'lanshi'",
  )!;
  const signedNow = { ...signed, institution_sign: institutionSignature(secret, signed) };
  const joined = { ...signed, institution_user_id: 'customer&7' };
  // One second over the hour for which binding accepts a signature, and far over the five minutes
  // for a login. It is signed correctly below, so only its age is wrong.
  const stale = { ...signed, timestamp: String(server.world.now() - 3601) };

  for (const forged of [
    { ...signedNow, phone_number: '13800138001' },
    { ...signedNow, institution_user_id: 'customer 8' },
    { ...signedNow, institution_sign: '' },
    { ...joined, region_code: '7&86', institution_sign: institutionSignature(secret, joined) },
    { ...stale, institution_sign: institutionSignature(secret, stale) },
  ]) {
    expect((await ask('members/login/login_institution', forged)).errcode).toBe('02');
    expect((await ask('members/login/send_bind_sms', forged)).errcode).toBe('02');
    // The signature is checked before the code, so the answer is '02' whatever code is given.
    expect((await ask('members/login/bind_institution', { ...forged, sms_code: '123456' })).errcode).toBe('02');
  }
  // A valid signature alone isn't enough: '01' says that no account is linked yet.
  expect((await ask('members/login/login_institution', signedNow)).errcode).toBe('01');
  await ask('members/login/send_bind_sms', signedNow);
  const sms_code = codeOf(signed.phone_number);
  expect((await ask('members/login/bind_institution', { ...signedNow, sms_code: wrongFor(sms_code) })).errcode).toBe(
    '01',
  );
  const bind = async (install: string) =>
    (await ask('members/login/bind_institution', { ...signedNow, sms_code }, { install })).errcode;
  // The second time for a phone that never heard of the first.
  expect([await bind('mine'), await bind('mine'), await bind('thief')]).toEqual(['0', '0', '01']);
  expect((await ask('members/login/login_institution', signedNow)).data).toHaveProperty('secret_key');
});

it('gives a captcha proof for the right place only, good for one request', async () => {
  const captcha = async () => {
    const puzzle = await ask<CaptchaPuzzle>('common/captcha/get', {
      app_key: 'KQZM3T481726395520HX',
      scene: 'nc_login',
    });
    const { session_id } = puzzle.data as CaptchaPuzzle;
    // The test can't see the picture, so it takes the right place from the table.
    const { gap } = server.world.db.get<{ gap: number }>('SELECT gap FROM captchas WHERE session_id = ?', session_id)!;
    const slide = (place: number) => ask<CaptchaProof>('common/captcha/check', { session_id, place });
    return { gap, slide };
  };
  const missed = await captcha();
  expect((await missed.slide(missed.gap - 30)).data).toBeNull();
  // The right place comes too late, because the miss before it has ended this puzzle.
  expect((await missed.slide(missed.gap)).data).toBeNull();

  const met = await captcha();
  // Five off is still accepted, while thirty off was a miss.
  const { token, sig, sessionId } = (await met.slide(met.gap + 5)).data as CaptchaProof;
  const send = (phone_number: string) =>
    ask('members/login/sms_verification_code&send_for=register', {
      area_code: '%2B86',
      phone_number,
      nc_token: token,
      sig,
      csessionid: sessionId,
    });
  expect((await send('13600136000')).errcode).toBe('0');
  // Another phone, so no wait between codes can be the reason: the proof was spent on the first
  // request.
  expect((await send('13600136001')).errcode).toBe('01');
});
