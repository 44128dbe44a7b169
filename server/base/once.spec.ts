/*
 * Checks what happens when a request comes again: whether it gets the first result, changes it,
 * makes something new or is refused. The requests go through feedback, posts, tips and
 * withdrawals, and the tests count the rows or coins that are left. Each test has a world of its
 * own and moves its clock by hand, because the outcome depends on ages in seconds.
 */
import { beforeEach, expect, test } from 'vitest';
import { testWorld } from '../test-world.ts';
import { pay } from './coins/ledger.ts';

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  world = testWorld();
});

const report = (uid: number, request_id: string, content: string) =>
  world.ask(uid, 'members/feedback_info/insert', { aaa: 1, zzz: 1, type: 4, content, request_id });
const stored = () => world.db.all<{ content: string }>('SELECT content FROM feedback').map(({ content }) => content);

test('a request that comes again creates nothing new, whoever else uses its id', async () => {
  await report(1001, 'a', '第一条');
  await report(1001, 'a', '第一条');
  await report(1002, 'a', '别人的');
  await report(1001, 'b', '第二条');
  // An empty id is replaced by a random one, so these two never match each other and both are
  // stored.
  await report(1001, '', '旧版本');
  await report(1001, '', '旧版本');
  expect(stored()).toEqual(['第一条', '别人的', '第二条', '旧版本', '旧版本']);
});

test('other words are told that the first ones arrived, and stand beside them then', async () => {
  await report(1001, 'a', '第一条');
  await expect(report(1001, 'a', '另一条')).rejects.toThrow('已经成功');
  await report(1001, 'b', '另一条');
  expect(stored()).toEqual(['第一条', '另一条']);
});

test('changed words of a post replace the first ones, until these have been read', async () => {
  const post = (content: string) => world.ask(1001, 'community/article/add', { content, request_id: 'a' });
  const { id } = await post('第一条');
  const last = () => world.db.get('SELECT content FROM posts WHERE id = ?', id);
  await post('第一条，改过');
  expect(last()).toEqual({ content: '第一条，改过' });
  // One second past the ten minutes in which changed words are still taken over. The same words
  // get their old answer even after that.
  world.clock.now += 601;
  await post('第一条，改过');
  await expect(post('第一条，又改过')).rejects.toThrow('已经成功');
  expect(last()).toEqual({ content: '第一条，改过' });
  // Typed over the words that were still there: the first one stands in the list.
  expect(await post('今晚还播吗？')).not.toMatchObject({ id });
  expect(last()).toEqual({ content: '第一条，改过' });
});

test('what was paid is a new wish after ten minutes, and he hears that the first one came true', async () => {
  const { db, clock } = world;
  const coins = () => db.count('SELECT coins FROM users WHERE uid = 1001') / 100;
  const aid = db.count('SELECT id FROM posts WHERE uid = 1002 AND price = 0 ORDER BY published_at LIMIT 1');
  const tip = (request_id?: string) =>
    world.ask(1001, 'community/article/reward_to_author', { aid, reward_value: 10, request_id });
  const before = coins();
  await tip('a');
  await tip('a');
  expect(coins()).toBe(before - 10);
  clock.now += 601;
  // A tip has terms, so after ten minutes even an identical repeat is refused instead of getting
  // the first answer.
  await expect(tip('a')).rejects.toThrow('已经成功');
  await tip('b');
  // Other callers of the API name none.
  await tip();
  await tip();
  // Four tips of 10 were paid: "a", "b" and the two without an id. The repeat and the late one of
  // "a" cost nothing.
  expect(coins()).toBe(before - 40);
});

test('what hardly anybody wants twice is told to a phone that has not heard of it, until it has', async () => {
  const { db, clock } = world;
  const bank_id = db.insert('bank_cards', { uid: 1002, name: '银行', num: '1234', branch: '', bound_at: 0 });
  // As much as the six withdrawals below ask for together: five of 1000 and one of 2000.
  pay(db, clock.now, { to: 1002, coins: 7000, reason: 'answer', requestId: 'earned' });
  const withdrawals = () => db.count('SELECT COUNT(*) FROM withdrawals WHERE bank_card_id = ?', bank_id);
  const withdraw = (request_id: string, value = 1000) =>
    world.ask(1002, 'members/userinfo/user_tixian', { bank_id, value, request_id });
  await withdraw('a');
  // A second phone, twice, since the first notice got lost; and a third one.
  for (const other of ['b', 'b', 'c']) await expect(withdraw(other)).rejects.toThrow('已经成功');
  await withdraw('a');
  expect(withdrawals()).toBe(1);
  // Puts a2 and a3 one second after the refusal that "b" got. In the same second they would not
  // count as later than "b", and b2 would go through.
  clock.now += 1;
  await withdraw('a2 after x,a');
  await withdraw('a3 after x,a,a2');
  await withdraw('a3 after x,a,a2');
  expect(withdrawals()).toBe(3);
  // The second phone knows of the first one alone.
  clock.now += 1;
  // Having heard of "b" covers what was made up to that second, so a2 and a3 are still news to
  // this phone. The refusal is kept under b2, which is why b3 can name it and pass.
  await expect(withdraw('b2 after b')).rejects.toThrow('已经成功');
  await withdraw('b3 after b,b2');
  // Passes without naming any earlier request, because another value is not the same wish.
  await withdraw('d', 2000);
  clock.now += 601;
  await withdraw('e');
  expect(withdrawals()).toBe(6);
});

test('what failed on its way can be sent again, and a flood ends', async () => {
  // The row in `creations` is written after the feedback itself, so this failure shows that the
  // transaction takes the feedback back, too.
  world.db.execute('CREATE TRIGGER full BEFORE INSERT ON creations BEGIN SELECT RAISE(ABORT, "disk full"); END');
  await expect(report(1001, 'a', '第一条')).rejects.toThrow();
  expect(stored()).toEqual([]);
  world.db.execute('DROP TRIGGER full');

  const flood = Array.from({ length: 100 }, (_, index) => report(1001, `flood ${index}`, '又一条'));
  const answers = await Promise.allSettled(flood);
  expect(answers.filter(({ status }) => status === 'fulfilled').length).toBeLessThan(30);
  // A repeat is answered before the limit is looked at, so it gets through in the middle of the
  // flood and adds no row.
  await report(1001, 'flood 0', '又一条');
  await report(1002, 'c', '别人');
  // The limit counts what is younger than ten seconds; at exactly ten the flood no longer counts.
  world.clock.now += 10;
  await report(1001, 'd', '慢慢来');
  expect(stored().slice(-2)).toEqual(['别人', '慢慢来']);
});
