import { beforeEach, expect, test } from 'vitest';
import { circleEvents, memberMeasures } from '../../contract/common/message.ts';
import type { BodyOf } from '../../contract/index.ts';
import { notify } from '../base/notices.ts';
import { testTime, testWorld } from '../test-world.ts';
import { kindsIn } from './messages/kinds.ts';

let world: ReturnType<typeof testWorld>;
const [reader, writer, trader, newcomer] = [1001, 1002, 1003, 1005];
const pageSize = 200;
const lists = ['1', '2', '3'] as const;

beforeEach(() => {
  world = testWorld();
});

const notices = (uid: number, type: '' | '1' | '2' | '3' = '') =>
  world.ask(uid, 'common/message/community_type_message', { type, pageSize });
const unreadIn = (rows: { read: string }[]) => rows.filter(({ read }) => read === '0').length;
const mark = (uid: number, body: BodyOf<'common/message/set_read'>) => world.ask(uid, 'common/message/set_read', body);

/** What the lists hold, beside what the server counts. */
async function unread(uid: number) {
  const counts = await world.ask(uid, 'common/message/count_unread', {});
  const mine = await world.ask(uid, 'common/message/count_article_msg', {});
  const community = await Promise.all((['', ...lists] as const).map((type) => notices(uid, type)));
  const known = new Map(community.flat().map((notice) => [notice.id, notice] as const));
  const system = await world.ask(uid, 'common/message/system_message', { pageSize });
  const trade = await world.ask(uid, 'common/message/trade_message', { pageSize });
  return {
    counted: [
      counts.system_count,
      counts.community_count,
      counts.trade_count,
      mine.my_message,
      mine.repy_message,
      mine.group_message,
    ].map(Number),
    listed: [
      unreadIn(system),
      unreadIn([...known.values()]),
      unreadIn(trade),
      ...community.slice(1).map((rows) => unreadIn(rows)),
    ],
    total: Number(counts.count_all),
  };
}

test('counts and lists agree, and fall with each mark', async () => {
  const sizes = async () => {
    const { counted, listed, total } = await unread(reader);
    expect(counted).toEqual(listed);
    expect(total).toBe(counted.slice(0, 3).reduce((sum, count) => sum + count, 0));
    return counted;
  };
  const [system = 0, community = 0, trade = 0, mentions = 0, comments = 0, circles = 0] = await sizes();
  expect(Math.min(system, community, trade, mentions, comments, circles)).toBeGreaterThan(0);

  const target_id = (await notices(reader, '2')).find(({ read }) => read === '0')?.id ?? '';
  await mark(writer, { module: 'community_message', target_id });
  expect(await sizes()).toEqual([system, community, trade, mentions, comments, circles]);
  for (const uid of [reader, reader]) await mark(uid, { module: 'community_message', target_id });
  expect(await sizes()).toEqual([system, community - 1, trade, mentions, comments - 1, circles]);
  await mark(reader, { module: 'community_message', type: '1' });
  expect(await sizes()).toEqual([system, community - 1 - mentions, trade, 0, comments - 1, circles]);
  for (const module of ['system_message', 'community_message', 'trade_message'] as const)
    await mark(reader, { module });
  expect(await sizes()).toEqual([0, 0, 0, 0, 0, 0]);
});

test('the other phones of a reader hear what he has read on one', async () => {
  const heard = async (body: BodyOf<'common/message/set_read'>) => {
    world.said.length = 0;
    await mark(reader, body);
    return world.said.map(({ action, to, module, ids }) => ({ action, to, module, ids }));
  };
  const fresh = (rows: { id: string; read: string }[]) => rows.filter(({ read }) => read === '0').map(({ id }) => id);
  const comments = fresh(await notices(reader, '2'));
  const [target_id = ''] = comments;
  const told = { action: 'notices-read', to: reader, module: 'community_message' };
  expect(await heard({ module: 'community_message', target_id })).toEqual([{ ...told, ids: [target_id] }]);
  const [rest] = await heard({ module: 'community_message', type: '2' });
  expect((rest?.ids as string[]).toSorted()).toEqual(comments.slice(1).toSorted());
  expect(await heard({ module: 'community_message', type: '2' })).toEqual([]);
  for (const module of ['system_message', 'trade_message'] as const)
    expect(await heard({ module })).toMatchObject([{ ...told, module }]);
});

test('announcements are new to who was here before them, and to nobody without an account', async () => {
  const messages = (uid: number) => world.ask(uid, 'common/message/system_message', { pageSize });
  expect(unreadIn(await messages(0))).toBe(0);
  const since = world.db.count('SELECT registered_at FROM users WHERE uid = ?', newcomer);
  const seen = await messages(newcomer);
  expect(unreadIn(seen)).toBe(seen.filter(({ page_time }) => Number(page_time) >= since).length);
  const after = { title: '["预告"]', content: '["<p>明天见</p>"]', published_at: testTime + 60 };
  world.db.insert('system_messages', after);
  expect(await messages(newcomer)).toHaveLength(seen.length);
  world.clock.now += 60;
  expect((await messages(newcomer))[0]).toMatchObject({ title: '预告', read: '0' });
});

test('a notice says no more of a post than the post itself, and passes typed markup on as text', async () => {
  const at = { added_at: testTime, updated_at: testTime, published_at: testTime };
  const paid = { price: 9, support_preview: '2', images: '["/secret.png"]' };
  const post_id = world.db.insert('posts', { uid: writer, content: '藏起来的话', ...at, ...paid });
  notify({ db: world.db, now: testTime }, { type: 'send_article_at_me', to: reader, from: writer, post_id });
  expect(JSON.stringify((await notices(reader))[0])).not.toMatch(/藏起来|secret/);
  world.db.run('UPDATE posts SET price = 0 WHERE id = ?', post_id);
  expect((await notices(reader, '1'))[0]).toMatchObject({ article_id: String(post_id), description: '藏起来的话' });

  const target = { comment_type: 'community_article', target_id: post_id };
  await world.ask(reader, 'common/user_action/do_comment', { ...target, content: '<b onclick="x()">早</b>' });
  expect((await notices(writer, '2'))[0]?.description).toBe('&lt;b onclick="x()"&gt;早&lt;/b&gt;');
});

test('who is blocked takes his notices along', async () => {
  const from = (await notices(reader)).map(({ sendid }) => sendid);
  await world.ask(reader, 'members/ban/do_ban', { uid: from[0] ?? '' });
  expect((await notices(reader)).map(({ sendid }) => sendid)).toEqual(from.filter((uid) => uid !== from[0]));
  const { counted, listed } = await unread(reader);
  expect(counted).toEqual(listed);
});

test('the demo accounts have a notice of each kind and of each measure, with something to say', async () => {
  const rows = (
    await Promise.all(
      [reader, writer, trader].flatMap((uid) => (['', ...lists] as const).map((type) => notices(uid, type))),
    )
  ).flat();
  const found = (type: string) => new Set(rows.filter((row) => row.type === type).map(({ audit_type }) => audit_type));
  expect(new Set(rows.map(({ type }) => type))).toEqual(new Set(Object.values(kindsIn).flat()));
  expect(found('administrator_ban_me')).toEqual(new Set(Object.values(memberMeasures)));
  expect(found('8')).toEqual(new Set(Object.values(circleEvents)));
  const told = ['8', 'group_join_create', 'administrator_ban_me'];
  for (const row of rows.filter(({ type }) => told.includes(type))) {
    expect(row.content && row.group_name, row.type + row.audit_type).toBeTruthy();
  }
});

test("one's own comments name themselves, and what they stand under", async () => {
  const comment_type = 'community_article';
  const target_id = world.db.count('SELECT id FROM posts WHERE uid = ? AND type = 1', trader);
  const { id } = await world.ask(reader, 'common/user_action/do_comment', { comment_type, target_id, content: '收到' });
  const sent = await world.ask(reader, 'community/reply/get_my_reply_comment', { type: '2', pageSize });
  expect(sent[0]).toMatchObject({ reply_id: id, target_id: String(target_id), nickname: '唐小满', read: '1' });
  expect(new Set(sent.map((row) => row.uid))).toEqual(new Set([String(reader)]));
  expect(sent.map((row) => row.comment_type)).toContain('qa');
  const [answer] = await world
    .ask(writer, 'community/reply/get_my_reply_comment', {})
    .then((rows) => rows.filter((row) => row.comment_type === 'community_group_rate'));
  expect(answer?.target_text).toContain('早上');
  expect(Number(answer?.group_id)).toBeGreaterThan(0);
});
