/*
 * Tests profiles through whole requests to a test world: what a home shows to whom, which edits
 * are refused, and how phone number, e-mail address, daily figures and blocks behave. Each test
 * starts from a new world, then asks as a given uid, with 0 for a guest. Where no request would
 * bring about the state that is needed, the tests write to the database or move the world's clock.
 */
import { beforeEach, expect, test } from 'vitest';
import { day, hour } from '../base/durations.ts';
import { testTime, testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
/**
 * These uids exist in the test world. Some SQL below writes 1001 for the reader directly.
 */
const [reader, writer, trader, institution, newcomer] = [1001, 1002, 1003, 1004, 1005];

// Tests close accounts, delete likes and move the clock, so none may inherit the world of another.
beforeEach(() => {
  world = testWorld();
});

const edit = (uid: number, body: object) => world.ask(uid, 'members/userinfo/edit_personal_data', body);
const homeOf = (uid: number, viewer = 0) => world.ask(viewer, 'common/general/userinfo', { uid });
/**
 * Only the database row is made, no file. The address returned is what a client would send as its
 * picture.
 */
const upload = (name: string, uid: number) => {
  world.db.insert('uploads', { name, uid, original_name: name, uploaded_at: testTime });
  return `/vantorelle/upload/user/${name}`;
};

test('a home tells guests nothing that is private', async () => {
  world.db.run(`UPDATE users SET email = 'secret', first_name = 'secret', last_name = 'secret' WHERE uid = ?`, writer);
  const home = await homeOf(writer);
  expect(home).toMatchObject({ nickname: '何知夏', sex: '0', attention_to: '0' });
  // Searches the whole answer as text, so a private value is found under whatever key it might
  // appear.
  expect(JSON.stringify(home)).not.toMatch(/secret|1380|12500|demo2/);
  expect((await homeOf(institution)).sex).toBe('');
  // The same home that was just shown must be refused once the account is closed.
  world.db.run('UPDATE users SET closed_at = 1 WHERE uid = ?', writer);
  await expect(homeOf(writer)).rejects.toThrow('用户不存在');
});

test('the figures of a home are the lengths of its lists, for each viewer', async () => {
  // The follow has to come before the closing, so that the trader has a fan whose account is
  // closed.
  const [closed, blocked] = [1101, 1102];
  await world.ask(closed, 'community/attention/do_attention', { uid: trader });
  world.db.run('UPDATE users SET closed_at = 1 WHERE uid = ?', closed);
  // The trader collects articles by the reader and by 1102, whom the reader blocks further down. A
  // collect that is refused is passed over, since the figures are compared with whatever the lists
  // then hold.
  for (const aid of world.db.all<{ id: number }>('SELECT id FROM posts WHERE uid IN (1001, 1102) AND type = 1')) {
    await world.ask(trader, 'community/collect/do_collect', { aid: aid.id }).catch(() => undefined);
  }
  const at = { added_at: testTime, updated_at: testTime };
  // One post is due a day from now and one is for the trader's eyes only, so viewers may differ in
  // what they can see.
  world.db.insert('posts', { uid: trader, content: '明天见', ...at, published_at: testTime + day });
  world.db.insert('posts', { uid: trader, content: '只给自己', ...at, published_at: testTime, private: 'only_me' });
  await world.ask(reader, 'members/ban/do_ban', { uid: blocked });

  // Large enough for each list to fit on one page; otherwise its length would not be the total.
  const pageSize = 200;
  const articles = [];
  for (const viewer of [0, reader, trader]) {
    // The trader sees himself through another request than visitors do, and its figures must agree
    // with the lists too.
    const home =
      viewer === trader ? await world.ask(trader, 'members/userinfo/get_userdata', {}) : await homeOf(trader, viewer);
    const lists = {
      article: await world.ask(viewer, 'community/article/get_article', { author_uid: trader, pageSize }),
      collect_article: (await world.ask(viewer, 'community/collect/get', { uid: trader, pageSize })).list,
      attention: (await world.ask(viewer, 'community/attention/get_attention', { uid: trader, pageSize })).list,
      fans: (await world.ask(viewer, 'community/attention/get_fans', { uid: trader, pageSize })).list,
    };
    for (const [name, list] of Object.entries(lists)) {
      // The label tells which figure failed for which viewer, as one loop checks them all.
      expect(home[name as keyof typeof lists], `${name} for ${viewer}`).toBe(String(list.length));
    }
    articles.push(home.article);
  }
  // The places follow the order of viewers: 0 is the guest, 2 the trader. He sees exactly one
  // article more, though two posts were added.
  expect(Number(articles[2])).toBe(Number(articles[0]) + 1);
});

test('a follow shows in both lists, as each viewer sees it', async () => {
  await world.ask(newcomer, 'community/attention/do_attention', { uid: writer });
  const fans = async (viewer: number) =>
    (await world.ask(viewer, 'community/attention/get_fans', { uid: writer })).list[0];
  // `attention_to` tells whether the viewer follows the person listed, not the reverse: the
  // newcomer follows the writer, yet it is '0' until the writer follows back.
  expect(await fans(writer)).toMatchObject({ fansid: String(newcomer), attention_to: '0', country: '中国大陆' });
  await world.ask(writer, 'community/attention/do_attention', { uid: newcomer });
  expect(await fans(writer)).toMatchObject({ attention_to: '1' });
  // A guest follows nobody, so the same entry stays '0' for him.
  expect(await fans(0)).toMatchObject({ attention_to: '0' });
});

// Each row is a body and a part of the expected message, so a refusal for the wrong reason fails
// too. Several names differ from a taken one only by spaces, invisible characters or case; '用户99'
// and 'User 99' are names kept for newcomers.
test.each([
  [{ nickname: '' }, '不能为空'],
  [{ nickname: ' 1e3 ' }, '纯数字'],
  [{ nickname: '　　　' }, '纯数字'],
  [{ nickname: 'ab' }, '3 到 8'],
  [{ nickname: '黄金#1' }, '@ 和 #'],
  [{ nickname: '一二三四五六七八九' }, '3 到 8'],
  [{ nickname: '何知夏' }, '有人用了'],
  [{ nickname: ' 何知夏\u200b' }, '有人用了'],
  [{ nickname: 'mr.pip' }, '有人用了'],
  [{ nickname: '用户99' }, '有人用了'],
  [{ nickname: 'User 99' }, '有人用了'],
  [{ mood: '' }, '不能为空'],
  [{ mood: '二'.repeat(21) }, '15'],
  [{ country: 'XX' }, '没有这个'],
  [{ avatar_frame: '/vantorelle/upload/frames/house.png' }, '头像框'],
  [{ sex: '3' }, '性别'],
  [{ mzqheadimg: 'https://example.com/track.png' }, '上传'],
  [{ mzqheadimg: '/vantorelle/upload/user/of-another.png' }, '上传'],
  [{ bg_image: '/vantorelle/upload/user/film.mp4' }, '上传'],
  [{}, '没有要修改'],
])('a profile refuses %j, and all that comes with it', async (body, reason) => {
  // Each file isolates one reason: the first is a picture but the writer's, the second is the
  // reader's own but a film.
  upload('of-another.png', writer);
  upload('film.mp4', reader);
  const before = world.db.get('SELECT * FROM users WHERE uid = ?', reader);
  // A valid last name goes along with each bad value, to show that it isn't saved alone. The empty
  // body stays empty, or there would be something to change.
  await expect(edit(reader, Object.keys(body).length ? { last_name: '唐', ...body } : body)).rejects.toThrow(reason);
  expect(world.db.get('SELECT * FROM users WHERE uid = ?', reader)).toEqual(before);
});

test('what somebody changes shows at once, also on his older posts', async () => {
  const mzqheadimg = upload('face.png', reader);
  await edit(reader, { nickname: '小满同学' });
  await edit(reader, { mzqheadimg });
  // An empty frame means none, and is expected back as '0' below.
  await edit(reader, { avatar_frame: '' });
  // The goods id is there for `spendCards`, which wants a card when somebody who has a name
  // changes it.
  await edit(reader, { first_name: '小满', last_name: '唐', sex: '2', user_goods_id: '7' });
  // Read as a guest and after all edits, so the post must show the author as he is now.
  const [post] = await world.ask(0, 'community/article/get_article', { author_uid: reader });
  expect(post).toMatchObject({ nickname: '小满同学', mzqheadimg, avatar_frame: '0', sex: '2' });
  // The own name again, and the first one of a newcomer.
  await edit(reader, { nickname: '小满同学' });
  await edit(newcomer, { nickname: '小禾苗' });
  // `had_nick` is set along with the nickname.
  expect(await world.ask(newcomer, 'members/userinfo/get_userdata', {})).toMatchObject({ had_nick: '1' });
});

test('everybody in the demo may wear the frame that he wears', async () => {
  for (const { uid, avatar_frame } of world.db.all<{ uid: number; avatar_frame: string }>(
    `SELECT uid, avatar_frame FROM users WHERE avatar_frame <> '0'`,
  )) {
    // The address stored in the row must equal one that the server builds for this user; otherwise
    // he couldn't save his own frame again.
    const frames = await world.ask(uid, 'members/userinfo/get_avatar_frames', {});
    expect(frames.map(({ image }) => image)).toContain(avatar_frame);
  }
});

test('a new phone number takes the code that was sent to it', async () => {
  const phone = { area_code: '+852', phone_number: '61234567' };
  const change = (number: object, verification_code: string) =>
    world.ask(reader, 'members/userinfo/do_change_phone', { ...phone, ...number, verification_code });
  const send = async (number = {}) => {
    // A minute passes before each message, so the newest code has the latest `sent_at` and comes
    // first in the query.
    world.clock.now += 60;
    await world.ask(reader, 'members/userinfo/change_phone_sms', { ...phone, ...number });
    return world.db.get<{ code: string }>('SELECT code FROM sms_codes ORDER BY sent_at DESC')?.code ?? '';
  };
  const code = await send();
  // The wrong code must differ from the one drawn: if that happens to be 000000, 111111 is tried.
  await expect(change({}, code === '000000' ? '111111' : '000000')).rejects.toThrow('不正确');
  await change({}, code);
  // The answer may have got lost.
  await change({}, code);
  expect(world.db.get('SELECT area_code, phone FROM users WHERE uid = ?', reader)).toEqual({
    area_code: '+852',
    phone: '61234567',
  });

  const taken = { area_code: '86', phone_number: '13800138002' };
  // No code has been sent to this number yet. With a proper one, the next line gets as far as the
  // refusal because another account has the number.
  await expect(change(taken, '123456')).rejects.toThrow('已失效');
  await expect(change(taken, await send(taken))).rejects.toThrow('其他账号');
});

// In turn: no @, no dot in the domain, a space, nothing before the @, and a well-formed address of
// 262 characters.
test.each(['someone', 'a@b', 'a b@example.com', '@example.com', `${'a'.repeat(250)}@example.com`])(
  'the e-mail address "%s" is none',
  async (email) => {
    await expect(world.ask(reader, 'members/userinfo/do_change_email', { email })).rejects.toThrow('邮箱');
  },
);

test('today begins at midnight of the phone', async () => {
  const figures = async () => {
    const { my_data } = await world.ask(reader, 'members/my_publish/my_all_data', {});
    return [Number(my_data.today_readnum), Number(my_data.today_likenum)];
  };
  // `count` serves here to read a single number, the id of one of the reader's articles.
  const aid = world.db.count('SELECT id FROM posts WHERE uid = ? AND type = 1 AND deleted_at IS NULL', reader);
  // Seconds since midnight at +08:00. If it were 10:00 there, that is 36000, and the clock moves
  // on by 86400 - 36000 - 60 = 50340 seconds, to 23:59.
  const sinceMidnight = (testTime + 8 * hour) % day;
  world.clock.now += day - sinceMidnight - 60;
  const before = await figures();
  await world.ask(trader, 'community/article/article_details', { aid });
  // Takes away earlier likes, so that the one below is new.
  world.db.run('DELETE FROM likes WHERE uid = ?', newcomer);
  await world.ask(newcomer, 'common/user_action/do_like', { target_id: aid, like_type: 'community_article' });
  expect(await figures()).toEqual(before.map((count) => count + 1));
  // From 23:59:00 to one second past midnight: the reading and the like just made are now
  // yesterday's.
  world.clock.now += 61;
  // The sum has no upper limit, so readings stored for later hours of the new day would be
  // counted.
  world.db.run('DELETE FROM post_readings WHERE hour_at > ?', world.clock.now - 1);
  expect(await figures()).toEqual([0, 0]);
});

test('blocks are the own ones, and go away one by one', async () => {
  await world.ask(newcomer, 'members/ban/do_ban', { uid: trader });
  const blocked = async (uid: number) => (await world.ask(uid, 'members/ban/get', {})).map(({ banuid }) => banuid);
  expect(await blocked(newcomer)).toEqual([String(trader)]);
  // The reader must not see whom the newcomer has blocked.
  expect(await blocked(reader)).not.toContain(String(trader));
  await world.ask(newcomer, 'members/ban/del_ban', { uid: trader });
  expect(await blocked(newcomer)).toEqual([]);
  await expect(world.ask(0, 'members/ban/get', {})).rejects.toThrow('登录');
});
