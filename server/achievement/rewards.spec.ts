import { beforeEach, expect, test } from 'vitest';
import { Call } from '../base/call.ts';
import { day } from '../base/durations.ts';
import { hasBirthdayGift } from '../base/rewards/birthday.ts';
import { did } from '../base/rewards/deeds.ts';
import { testWorld } from '../test-world.ts';

const [reader, economist, newcomer, service] = [1001, 1002, 1005, 1006];
let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  world = testWorld();
});

const points = (uid: number) => world.db.count('SELECT COALESCE(SUM(amount), 0) FROM points WHERE uid = ?', uid);
const experience = async (uid: number) => (await world.ask(0, 'common/general/get_my_experience', { uid })).my_exp;
const like = (target_id: number) =>
  world.ask(newcomer, 'common/user_action/do_like', { like_type: 'community_article', target_id });
const task = async (id: number) =>
  (await world.ask(newcomer, 'achievement/rule_set/daily_task', {})).find((one) => one.id === id);
const give = (uid: number, type: string) =>
  world.db.insert('user_goods', {
    uid,
    goods_id: world.db.count('SELECT id FROM goods WHERE type = ?', type),
    bought_at: world.clock.now,
  });

test('a deed is rewarded once a day, and the same one never again', async () => {
  const [first, second] = world.db.all<{ id: number }>('SELECT id FROM posts WHERE price = 0 ORDER BY id LIMIT 2');
  expect((await task(73))?.done).toBe(0);
  await like(first!.id);
  await like(second!.id);
  expect([points(newcomer), await experience(newcomer), (await task(73))?.done]).toEqual([5, 5, 1]);
  world.clock.now += day;
  await world.ask(newcomer, 'common/user_action/del_like', { like_type: 'community_article', target_id: first!.id });
  await like(first!.id);
  expect([points(newcomer), (await task(73))?.done]).toEqual([5, 0]);
});

test('whoever names another time zone every hour has no new day each time', () => {
  for (let hour = 0; hour < 24; hour++) {
    // Where a day has just begun.
    const offset = ((36 - new Date(world.clock.now * 1000).getUTCHours()) % 24) - 12;
    const timeZone = `${offset < 0 ? '-' : '+'}${String(Math.abs(offset)).padStart(2, '0')}:00`;
    const request = { token: '', installId: '', viewer: newcomer, language: 'zh_CN', timeZone } as const;
    did(new Call(world.world, request), 'like', hour);
    world.clock.now += hour;
  }
  expect(points(newcomer)).toBeLessThanOrEqual(3 * 5);
});

test('experience raises the level, twice as fast with one boost card at a time', async () => {
  const use = (id: number) => world.ask(newcomer, 'achievement/user_goods/do_use_goods', { user_goods_id: id });
  const [one, other] = [give(newcomer, 'boost'), give(newcomer, 'boost')];
  await use(one);
  await use(one);
  await expect(use(other)).rejects.toThrow('正在生效');
  world.db.insert('experience', { uid: newcomer, amount: 495, reason: 'gift', granted_at: world.clock.now });
  await like(world.db.count('SELECT MIN(id) FROM posts WHERE price = 0'));
  expect(await world.ask(0, 'common/general/get_my_experience', { uid: newcomer })).toEqual({
    ...{ current_level: 2, my_exp: 505, next_level: 3, next_exp: 1495 },
  });
  expect(world.db.count('SELECT exp_level FROM users WHERE uid = ?', newcomer)).toBe(2);
});

test('a missed day of this week is made up with a card, which is spent for nothing else', async () => {
  // A Friday.
  world.clock.now = Date.parse('2027-01-08T10:00:00+08:00') / 1000;
  const makeUp = (date_time: string, request_id = date_time) =>
    world.ask(newcomer, 'members/sign_in/complement_sign', { date_time, request_id });
  const missed = async () => (await world.ask(newcomer, 'members/sign_in/get_time_limit', { time_type: '' })).length;
  // Before he came there was nothing to miss.
  world.db.run('UPDATE users SET registered_at = ? WHERE uid = ?', world.clock.now - 2 * day, newcomer);
  await expect(makeUp('2027-01-05')).rejects.toThrow('本周');
  expect(await missed()).toBe(5);
  world.db.run('UPDATE users SET registered_at = 0 WHERE uid = ?', newcomer);
  expect(await missed()).toBe(7);
  await expect(makeUp('2027-01-05')).rejects.toThrow('商城');
  const card = give(newcomer, 'makeup');
  for (const day of ['2027-01-03', '2027-01-08', '2027-01-09', 'no day'])
    await expect(makeUp(day)).rejects.toThrow('本周');
  await makeUp('2027-01-05');
  await makeUp('2027-01-05');
  await expect(makeUp('2027-01-05', 'another')).rejects.toThrow('已经签到');
  expect(world.db.count('SELECT used_at FROM user_goods WHERE id = ?', card)).toBe(world.clock.now);
  // The day brings its points, and leaves today's task open.
  expect([points(newcomer), (await task(28))?.done]).toEqual([10, 0]);
  const [gain] = await world.ask(newcomer, 'achievement/user_prize/my_score_history', {});
  expect(gain?.prize_name).toBe('补签 · 1月5日');
});

test('at most three titles stand beside a name, and only earned ones', async () => {
  const choose = (...title_ids: number[]) =>
    world.ask(newcomer, 'achievement/user_title/select_to_show', { title_ids });
  for (const title of [1, 2, 3, 4]) world.db.run('INSERT INTO user_titles VALUES (?, ?, 0, 1)', newcomer, title);
  await expect(choose(1, 2, 3, 4)).rejects.toThrow('勋章');
  await expect(choose(5)).rejects.toThrow('还没有获得');
  await choose(3, 1);
  const shown = await world.ask(newcomer, 'achievement/user_title/get', { select_to_show: '1' });
  expect(shown.map(({ id }) => id)).toEqual(['3', '1']);
});

test('what demo accounts did before has earned them its titles', async () => {
  const wall = await world.ask(reader, 'achievement/user_title/wall', { uid: reader });
  const overdue = wall
    .flatMap(({ items }) => items)
    .filter(({ progress }) => {
      const [done = 0, needed = 1] = progress.split('/').map(Number);
      return progress && done >= needed;
    });
  expect(overdue).toEqual([]);
});

test('birthday presents are there on the birthday, once', async () => {
  const claim = (uid: number, request_id: string) =>
    world.ask(uid, 'achievement/user_rule_set/rule_set_reward', { name: '生日奖励', request_id });
  const notices = async () => (await world.ask(service, 'common/general/get_inportant_msg', {})).alert_data ?? [];
  expect((await notices()).map(({ code }) => code)).toContain('birth_date_gift');
  const before = points(service);
  await claim(service, 'a');
  await claim(service, 'a');
  await expect(claim(service, 'b')).rejects.toThrow('已经领过');
  await expect(claim(reader, 'a')).rejects.toThrow('生日当天');
  expect(points(service) - before).toBe(188);
  expect((await notices()).map(({ code }) => code)).not.toContain('birth_date_gift');
});

test('a birthday is the same day in every time zone, and comes every year', () => {
  const bornOn = (day: string) =>
    world.db.run('UPDATE users SET born_at = ? WHERE uid = ?', Date.parse(`${day}T12:00:00+08:00`) / 1000, reader);
  bornOn('1990-05-05');
  const request = { token: '', installId: '', viewer: reader, language: 'zh_CN' } as const;
  const hasGift = (now: string, timeZone: string) => {
    world.clock.now = Date.parse(now) / 1000;
    return hasBirthdayGift(new Call(world.world, { ...request, timeZone }));
  };
  expect(hasGift('2027-05-05T20:00:00-07:00', 'America/Los_Angeles')).toBe(true);
  expect(hasGift('2027-05-04T20:00:00-07:00', 'America/Los_Angeles')).toBe(false);
  bornOn('1996-02-29');
  const days = ['2027-02-28', '2027-03-01', '2028-02-29', '2028-03-01'];
  expect(days.filter((day) => hasGift(`${day}T12:00:00+08:00`, 'Asia/Shanghai'))).toEqual(['2027-03-01', '2028-02-29']);
});

test('a code thanks whoever has invited, as often as it can be used', async () => {
  await world.ask(economist, 'members/invitation_code/generated_code', { request_id: 'a' });
  await world.ask(economist, 'members/invitation_code/generated_code', { request_id: 'a' });
  const own = async () => (await world.ask(economist, 'members/invitation_code/get_my_code', {}))[0]?.code_data ?? [];
  const [{ code = '', remain = '' } = {}, ...others] = await own();
  expect([remain, others]).toEqual(['5', []]);
  const before = points(economist);
  const { comeByInvitation } = await import('../members/rewards/invitation_code.ts');
  for (let phone = 1; phone <= 6; phone++) {
    const uid = world.db.insert('users', { nickname: `friend ${phone}`, registered_at: 1 });
    comeByInvitation({ db: world.db, now: 1, world: world.world } as never, uid, code);
  }
  expect([points(economist) - before, await own()]).toEqual([500, []]);
  const used = await world.ask(economist, 'members/invitation_code/my_code_history', { type: '1' });
  expect(used.find((one) => one.code === code)).toMatchObject({ remain: '5', activity_status: '3', share_url: '' });
});
