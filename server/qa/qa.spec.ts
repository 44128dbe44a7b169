/*
 * Runs the question and answer routes end to end against a test world and checks who pays, who may
 * read and what can still be changed. Most tests follow one path: ask creates a question, reply
 * answers it as the expert, and sitIn lets a third person pay to read it. Each helper sends a
 * request as a given viewer, so a test changes sides by passing another uid. The world is shared
 * by the helpers and replaced before each test, so coins, questions and the clock start afresh.
 */
import { readFileSync } from 'node:fs';
import { beforeEach, expect, test } from 'vitest';
import type { BodyOf } from '../../contract/index.ts';
import { day } from '../base/durations.ts';
import { testWorld } from '../test-world.ts';
import { labels } from './labels.ts';

/**
 * The helpers read this variable when they are called, so they work on the world of the current
 * test.
 */
let world: ReturnType<typeof testWorld>;
const [guest, asker, expert, trader, institution, newcomer] = [0, 1001, 1002, 1003, 1004, 1005];
const password = 'vant2027';

beforeEach(() => {
  world = testWorld();
});

/**
 * Coins are stored in hundredths: 51900 in the table is 519 coins here.
 */
const coinsOf = (uid: number) => world.db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;
const asked = { content: '明年还能买长债吗？', description: '<p>a &lt; b</p>', is_anonymous: 0, is_visit: 1 };
/**
 * The request id is fixed, so calling ask() twice stands for one request that is sent again. A
 * test that wants a second question has to pass another request_id.
 */
const toExpert = { ...asked, type: 1, invited_uid: expert, password, dianquan: 99, request_id: 'one' };
const ask = (change: Partial<BodyOf<'qa/question/add'>> = {}, viewer = asker) =>
  world.ask(viewer, 'qa/question/add', { ...toExpert, ...change });
/** Also as somebody who changes what he has answered. */
const reply = async (question_id: string, content = '<p>分三次买。</p>', viewer = expert) => {
  // An answer_id of '0' means that this viewer has not answered yet. Only another value is sent
  // along as id, which makes the second reply to the same question an edit. A question that the
  // viewer can't see gives null and is treated like an unanswered one.
  const { answer_id: id } = (await world.ask(viewer, 'qa/question/info', { id: question_id })) ?? { answer_id: '0' };
  return world.ask(viewer, 'qa/answer/edit', { question_id, content, is_visit: 1, ...(id !== '0' && { id }) });
};
/**
 * 9.9 is a tenth of the 99 coins that toExpert pays.
 */
const sitIn = (question_id: string, change = {}, viewer = trader) =>
  world.ask(viewer, 'qa/visit/add', { question_id, password, dianquan: 9.9, ...change });
const answerTo = async (question_id: string, viewer = asker) =>
  (await world.ask(viewer, 'qa/answer/search', { question_id, type: 0 }))[0];

// With 99 coins for the question and 9.9 for the sit-in, the asker ends at -99, the answerer at
// +108.9 and the trader at -9.9, however often each step is repeated.
test('a paid question costs once, its first answer earns once, and a sit-in pays a tenth to the answerer', async () => {
  const before = [asker, expert, trader].map(coinsOf) as [number, number, number];
  const { id } = await ask();
  expect((await ask()).id).toBe(id);
  expect((await world.ask(expert, 'qa/question/get_invited', {}))[0]?.id).toBe(id);
  // The asker has paid already, but the answerer has nothing yet: the coins are held until he
  // answers.
  expect([asker, expert].map(coinsOf)).toEqual([before[0] - 99, before[1]]);
  await reply(id);
  await reply(id, '<p>分四次买。</p>');
  // The second reply changed the text and must not pay him again.
  expect(coinsOf(expert)).toBe(before[1] + 99);
  expect((await answerTo(id))?.content).toBe('<p>分四次买。</p>');
  // Two sit-ins at the same time and one more after them have to be charged as one.
  await Promise.all([sitIn(id), sitIn(id)]);
  await sitIn(id);
  expect([expert, trader].map(coinsOf)).toEqual([before[1] + 99 + 9.9, before[2] - 9.9]);
});

// Covers a request id that is used again after the question has been answered, when the words can
// no longer be changed in place.
test('who asks something else after a lost answer has asked two questions', async () => {
  const { id } = await ask();
  await reply(id);
  // Whoever only says more has to hear it as well, but once.
  const more = { description: '<p>还有一点：期限不超过三年。</p>' };
  // The request id is still 'one' and only the description differs, so the asker hears that his
  // question has gone through. Under a new id the same words make a second question.
  await expect(ask(more)).rejects.toThrow('已经成功');
  expect((await ask({ ...more, request_id: 'more after one' })).id).not.toBe(id);
  const next = { content: '那短债怎么样？' };
  await expect(ask(next)).rejects.toThrow('已经成功');
  // Other callers name no price, and pay the present one.
  expect((await ask({ ...next, request_id: 'two', dianquan: undefined })).id).not.toBe(id);
  expect((await world.ask(asker, 'qa/question/info', { id }))?.content).toBe(asked.content);

  // A free question is told apart by its title too. Before an answer a similar title rewords it
  // and keeps its id; after one the reworded title is refused, while a wholly different title
  // becomes a question of its own under the same request id.
  const free = { type: 0, request_id: 'free' };
  const { id: open } = await ask(free);
  expect((await ask({ ...free, content: '还能买长债吗？' })).id).toBe(open);
  await reply(open);
  await expect(ask({ ...free, content: '还能买长债吗？急' })).rejects.toThrow('已经成功');
  expect((await ask({ ...free, ...next })).id).not.toBe(open);
});

// Each row names one change to a valid paid question and a piece of the refusal that it must
// cause. The title in the fifth row has 4 characters, one below the least length.
test.each([
  ['a wrong password', { password: 'no' }, '密码'],
  ['another price', { dianquan: 60 }, '价格'],
  ['too few coins', { invited_uid: 1228, dianquan: 520 }, '余额'],
  ['somebody who takes no paid questions', { invited_uid: newcomer, dianquan: 0 }, '不接受'],
  ['a title that is too short', { content: '四个字？' }, '30'],
  ["somebody else's picture", { description: '<p><img src="https://elsewhere.example/a.png"></p>' }, '上传'],
])('%s costs nothing and says so', async (_what, change, message) => {
  // 51900 is 519 coins, one short of the 520 that this answerer costs.
  if (message === '余额') world.db.run('UPDATE users SET coins = 51900 WHERE uid = ?', asker);
  const before = coinsOf(asker);
  const questions = () => world.db.count('SELECT COUNT(*) FROM questions');
  const count = questions();
  await expect(ask(change)).rejects.toThrow(message);
  // The number of questions matters as much as the coins: a paid question is inserted before its
  // payment, so a payment that fails has to undo the insert.
  expect([coinsOf(asker), questions()]).toEqual([before, count]);
});

// Checks four routes to the same answer, since a rule that is kept on three of them would still
// let its text out by the fourth.
test('a paid answer and its comments are for its asker, its answerer and those who paid, by whichever route', async () => {
  const { id } = await ask();
  await reply(id);
  const { id: target_id = '', share_url } = (await answerTo(id)) ?? {};
  expect(share_url, 'a link that leads others to the price').toMatch(`/qa/sit-question/${id}`);
  const comments = { comment_type: 'qa_answer', target_id };
  // Without a comment the list of floors would be empty for everybody, and the last of the four
  // checks could not tell readers from others.
  await world.ask(asker, 'common/user_action/do_comment', { ...comments, content: '谢谢 @陆一鸣' });
  // The visit page itself is open to outsiders and just lacks the answer, while the comments are
  // refused; both count as false here.
  const reads = async (viewer: number) => [
    !!(await answerTo(id, viewer)),
    !!(await world.ask(viewer, 'qa/answer/detail', { id: target_id })),
    !!(await world.ask(viewer, 'qa/visit/detail', { question_id: id })).answer,
    await world.ask(viewer, 'common/general/get_comment', comments).then(
      (floors) => floors.length > 0,
      () => false,
    ),
  ];
  const [everything, nothing] = [Array(4).fill(true), Array(4).fill(false)];
  expect(await Promise.all([guest, asker, expert, trader].map(reads))).toEqual([
    nothing,
    everything,
    everything,
    nothing,
  ]);
  await expect(
    world.ask(trader, 'common/user_action/do_like', { like_type: 'qa_answer', target_id }),
  ).rejects.toThrow();
  // Paying is the only thing that changes between the two readings, so it must open all four
  // routes.
  await sitIn(id);
  expect(await reads(trader)).toEqual(everything);
});

// The requests carry no answer id, as from a phone that doesn't know of an earlier answer.
test('an answer that was written on another phone stays until its writer has seen it', async () => {
  const { id: question_id } = await ask({ type: 0 });
  const send = (content: string, request_id: string) =>
    world.ask(expert, 'qa/answer/edit', { question_id, content, is_visit: 0, request_id });
  await send('<p>第一部手机</p>', 'one');
  // Another request with other words is refused, so the first text isn't overwritten unseen.
  await expect(send('<p>第二部手机</p>', 'two')).rejects.toThrow('已经回答过');
  expect((await answerTo(question_id))?.content).toBe('<p>第一部手机</p>');
  // The first phone hasn't heard that it was done.
  await send('<p>第一部手机！</p>', 'one');
  // A new request id is no obstacle when the words equal what is stored already.
  await send('<p>第一部手机！</p>', 'three');
  expect((await answerTo(question_id))?.content).toBe('<p>第一部手机！</p>');
});

// The reply helper sends is_visit 1, so the asker's 0 alone is enough to keep the answer closed.
test('an answer that asker or answerer keep closed is not for sale, and outsiders learn nothing of its question', async () => {
  const { id } = await ask({ is_visit: 0 });
  await reply(id);
  await expect(sitIn(id)).rejects.toThrow('旁听');
  expect(await world.ask(trader, 'qa/question/info', { id })).toBeNull();
  expect(await world.ask(trader, 'qa/visit/detail', { question_id: id })).toBeNull();
  // The question is null to the trader, so the helper sends no answer id and he tries to write a
  // first answer to a question put to somebody else.
  await expect(reply(id, '<p>我来答</p>', trader)).rejects.toThrow();
});

test('who asks anonymously is named to nobody else, in his rating neither', async () => {
  const { id } = await ask({ is_anonymous: 1 });
  await reply(id);
  const answer_id = (await answerTo(id))?.id ?? '';
  await world.ask(asker, 'qa/answer_rate/add', { answer_id, is_satisfied: 1, score: 5, comment: '好' });
  await sitIn(id);
  // Whole responses are turned into text and searched for the asker's name, uid and picture, so a
  // field added later that gives him away fails the test as well.
  const seen = JSON.stringify([
    await world.ask(expert, 'qa/question/info', { id }),
    await world.ask(expert, 'qa/question/get_invited', { pageSize: 1 }),
    (await world.ask(expert, 'qa/answer/search', { question_id: '', type: 1 }))[0],
    await world.ask(trader, 'qa/visit/detail', { question_id: id }),
    (await world.ask(trader, 'qa/visit/search_buy', {}))[0],
    (await world.ask(trader, 'qa/answer_rate/get', { answer_uid: expert }))[0],
  ]);
  expect(seen).not.toMatch(/唐小满|1001|people\/tang/);
  // He still sees his own name on his question.
  expect((await world.ask(asker, 'qa/question/info', { id })).ask_nickname).toBe('唐小满');
});

// The answer goes through three texts. The asker keeps the first, the trader the one he paid for
// before the change, and the institution the second, which was current when it paid. The answerer
// paid for nothing and gets no paid_content.
test('whoever has paid for an answer keeps its words below the new ones, and nobody else gets them', async () => {
  const { id } = await ask();
  await reply(id, '<p>一</p>');
  await sitIn(id);
  await reply(id, '<p>二</p>');
  await sitIn(id, {}, institution);
  await reply(id, '<p>.</p>');
  // Reads the kept words by two routes, the visit page and the answer search, which have to agree.
  const kept = async (viewer: number) => {
    const { answer } = await world.ask(viewer, 'qa/visit/detail', { question_id: id });
    return [answer?.content, answer?.paid_content, (await answerTo(id, viewer))?.paid_content];
  };
  expect(await Promise.all([asker, trader, institution, expert].map(kept))).toEqual([
    ['<p>.</p>', '<p>一</p>', '<p>一</p>'],
    ['<p>.</p>', '<p>一</p>', '<p>一</p>'],
    ['<p>.</p>', '<p>二</p>', '<p>二</p>'],
    ['<p>.</p>', undefined, undefined],
  ]);
});

// The asker, the answerer and the one who sat in find '1'; a guest and somebody who hasn't paid
// find '0', though all of them see the item.
test('lists say whose answers are open to the reader', async () => {
  const { id } = await ask();
  await reply(id);
  await sitIn(id);
  const isOpen = async (viewer: number) =>
    (await world.ask(viewer, 'qa/visit/search', {})).find((item) => item.id === id)?.is_open;
  expect(await Promise.all([guest, newcomer, asker, expert, trader].map(isOpen))).toEqual(['0', '0', '1', '1', '1']);
});

// Status '0' is a rating that can still be changed, '1' one whose single change is used up.
test('a rating counts at once, changes once, and then the answer stays as it is', async () => {
  const { id } = await ask();
  await reply(id);
  const answer_id = (await answerTo(id))?.id ?? '';
  const rate = (score: number, viewer = asker) =>
    world.ask(viewer, 'qa/answer_rate/add', { answer_id, is_satisfied: 1, score, comment: '' });
  const statusOf = async () =>
    (await world.ask(asker, 'qa/question/info', { id })).answer_rate.map((one) => one.status);
  expect(await statusOf()).toEqual([]);
  await expect(rate(5, trader)).rejects.toThrow();
  // Sending the same score again is no change: the status below is still '0', and the score can be
  // altered later.
  await rate(1);
  await rate(1);
  // On another phone, which knows of none.
  const first = { answer_id, is_satisfied: 1, score: 2, comment: '', is_change: '0' };
  // With is_change '0' the client claims a first rating. As one with another score exists, it is
  // refused instead of quietly using up the one change.
  await expect(world.ask(asker, 'qa/answer_rate/add', first)).rejects.toThrow('已经评价过');
  expect(await statusOf()).toEqual(['0']);
  expect((await answerTo(id, expert))?.is_final).toBe('0');
  expect((await world.ask(guest, 'qa/set_config/detail', { answer_uid: expert })).rate_data[0]?.score).toBe(1);
  // The answer may still be edited after the first rating. Only the changed rating makes both
  // final, which the last two refusals check.
  await reply(id, '<p>改一改</p>');
  await rate(4);
  expect(await statusOf()).toEqual(['1']);
  expect((await answerTo(id, expert))?.is_final).toBe('1');
  await expect(rate(5)).rejects.toThrow('不能修改');
  await expect(reply(id, '<p>再改</p>')).rejects.toThrow('不能再修改');
});

test('a rating can be changed for a week', async () => {
  const { id } = await ask();
  await reply(id);
  const rating = { answer_id: (await answerTo(id))?.id ?? '', is_satisfied: 1, comment: '' };
  await world.ask(asker, 'qa/answer_rate/add', { ...rating, score: 1 });
  // Exactly seven days later is already too late, so the end of the week is not part of it.
  world.clock.now += 7 * day;
  await expect(world.ask(asker, 'qa/answer_rate/add', { ...rating, score: 2 })).rejects.toThrow('不能修改');
});

// Both are refused to their own writers, the asker and the answerer, who could otherwise delete
// them.
test('a paid question and its answer are deleted by nobody', async () => {
  const { id } = await ask();
  await reply(id);
  await expect(world.ask(asker, 'qa/question/do_delete', { id })).rejects.toThrow('不能取消');
  const answer = await answerTo(id);
  await expect(world.ask(expert, 'qa/answer/do_delete', { id: answer?.id ?? '' })).rejects.toThrow('不能删除');
});

// The asker's own answer doesn't count, so the first question can go, while the trader's answer
// holds the second.
test('a public question can be taken back until somebody else has answered it', async () => {
  const withdraw = (id: string) => world.ask(asker, 'qa/question/do_delete', { id });
  const { id } = await ask({ type: 0, request_id: 'public' });
  await reply(id, '<p>我先说两句</p>', asker);
  await withdraw(id);
  // Withdrawing again succeeds too, so a request that is repeated after a lost response does no
  // harm.
  await withdraw(id);
  expect(await world.ask(asker, 'qa/question/info', { id })).toBeNull();

  const { id: answered } = await ask({ type: 0, request_id: 'next' });
  await reply(answered, '<p>能</p>', trader);
  await expect(withdraw(answered)).rejects.toThrow('已经有人回答');
  // After the refusal the answer is still in the list of its writer.
  const [own] = await world.ask(trader, 'qa/answer/search', { question_id: '', type: 1 });
  expect(own?.question_id).toBe(answered);
});

test('a public question is first in the square, answered once by each, and never with nothing', async () => {
  const { id } = await ask({ type: 0, request_id: 'public' });
  expect((await world.ask(guest, 'qa/question/search_all', {}))[0]?.id).toBe(id);
  // Tags, line breaks and non-breaking spaces don't make an answer: what counts is the text that
  // is left, or a picture.
  for (const empty of ['', '<p><br></p>', '<p>&nbsp;</p>'])
    await expect(reply(id, empty, trader)).rejects.toThrow('不能为空');
  await reply(id, '<p>能</p>', trader);
  // The second reply replaces the first, so the list below has one answer and a count of '1'.
  await reply(id, '<p>不能</p>', trader);
  const { data, beside } = await world.askWhole(guest, 'qa/answer/search', { question_id: id, type: '0' });
  expect([data.map(({ content }) => content), beside.count]).toEqual([['<p>不能</p>'], '1']);
  const info = await world.ask(trader, 'qa/question/info', { id });
  expect([info.is_answer, info.answer_id]).toEqual(['1', data[0]?.id]);
});

// Each row gives what is sent and what is stored; undefined stands for unchanged, through the
// default of kept. In the fifth, <x> is dropped, and the lone "<" before it is escaped, so the two
// sides can't join into an img tag. In the sixth, a tag ends at its first ">", even inside quotes,
// and the rest becomes plain text.
test.each([
  ['<p style="background: url(https://evil.test/a.png)">能</p>', '<p>能</p>'],
  ['<p style="background: u&#114;l(&#47;&#47;evil.test)">能</p>', '<p>能</p>'],
  ['<p style="position: fixed; inset: 0;">能</p>', '<p>能</p>'],
  ['<video poster="https://evil.test/a.png"></video>能', '能'],
  ['<<x>img src=//evil.test/a.png>能', '&lt;img src=//evil.test/a.png>能'],
  ['<p title=">" style="background:url(//evil.test)">能</p>', '<p>" style="background:url(//evil.test)">能</p>'],
  ['<p style="color: rgb(230, 0, 0);">1 &lt; 2 <a href="https://a.test">能</a></p>', undefined],
])('an answer loads nothing from elsewhere: %s', async (written, kept = written) => {
  const { id } = await ask({ type: 0, request_id: 'public' });
  await reply(id, written, trader);
  const [answer] = await world.ask(guest, 'qa/answer/search', { question_id: id, type: '0' });
  expect(answer?.content).toBe(kept);
});

// Relies on the test world having an unpublished question and an unpublished answer by the asker,
// both with status '0'.
test('what is not published is there for its author alone', async () => {
  const own = (await world.ask(asker, 'qa/question/search', {})).find(({ status }) => status === '0');
  const seen = (viewer: number) => world.ask(viewer, 'qa/question/info', { id: own?.id ?? '' });
  expect([await seen(asker), await seen(trader)]).toEqual([expect.anything(), null]);
  const answer = (await world.ask(asker, 'qa/answer/search', { question_id: '', type: 1 })).find(
    ({ status }) => status === '0',
  );
  const read = (viewer: number) => world.ask(viewer, 'qa/answer/detail', { id: answer?.id ?? '' });
  expect([await read(asker), await read(trader)]).toEqual([expect.anything(), null]);
});

// The second dislike is accepted without counting, and a like after it is refused. The final count
// is compared with the one read before, so it has to be exactly one higher.
test('one likes a question or dislikes it, once', async () => {
  const [item] = await world.ask(guest, 'qa/visit/search', {});
  const target_id = item?.id ?? '';
  const like = () => world.ask(newcomer, 'common/user_action/do_like', { like_type: 'qa_question', target_id });
  const dislike = () => world.ask(newcomer, 'common/user_action/do_dislike', { hit_type: 'qa_question', target_id });
  await dislike();
  await dislike();
  await expect(like()).rejects.toThrow('表过态');
  const after = await world.ask(newcomer, 'qa/visit/detail', { question_id: target_id });
  expect([after.hit_status, after.like_status, after.question_tread]).toEqual(['1', '0', (item?.tread_count ?? 0) + 1]);
});

test('who charges nothing costs others nothing, and keeps his price', async () => {
  // The id and uid name somebody else on purpose; the settings still have to land on the expert
  // who sends them.
  const settings = { content: '慢慢来', is_charge: '0', dianquan: '', tag: ['黄金'], id: 'not his', uid: asker };
  await world.ask(expert, 'qa/set_config/edit', settings);
  const price = async (viewer: number) =>
    (await world.ask(viewer, 'qa/set_config/detail', { answer_uid: expert })).dianquan;
  // Others see what they would pay, 0, while the expert still sees the 99 he had set.
  expect([await price(asker), await price(expert)]).toEqual([0, 99]);
  const before = coinsOf(asker);
  await ask({ dianquan: 0 });
  expect(coinsOf(asker)).toBe(before);
  await expect(world.ask(asker, 'qa/set_config/edit', { ...settings, is_charge: '1', dianquan: '9' })).rejects.toThrow(
    '收费',
  );
});

test('everybody reads the tags of an expert in his own language', async () => {
  const settings = { content: '慢慢来', is_charge: '0', dianquan: '', id: '', uid: '' };
  // 'Gold' and '黃金' are one label in two languages, so the reader gets it once in his own; a tag
  // without translations stays as written.
  await world.ask(expert, 'qa/set_config/edit', { ...settings, tag: ['Gold', '黃金', 'My own'] });
  const { tag } = (await world.ask(asker, 'qa/set_config/detail', { answer_uid: expert })) ?? {};
  expect(tag).toEqual(['黄金', 'My own']);
});

// Band '5' of the price starts at 500 coins and band '4' of the consultations at 100. The last row
// shows that filters are joined by "and". The order of the names is checked as well.
test.each([
  ['a price band', { price_range: '5' }, ['Vincent Lau']],
  ['consultations', { consult_range: '4' }, ['南浦老徐']],
  [
    'a subject in another language',
    { tag: 'Forex', rate_score: '1' },
    ['Kelvin 陈', '海叔实盘', 'Grace 周', 'Lynn读央行'],
  ],
  ['words', { keywords: '铜博士' }, ['衡岳期货·铜博士']],
  ['something that nobody offers', { price_range: '5', tag: '黄金' }, []],
])('finds answerers by %s', async (_what, query, names) => {
  const found = await world.ask(newcomer, 'qa/question/recommend_answer', query);
  expect(found.map(({ nickname }) => nickname)).toEqual(names);
});
test('answerers are found by the labels that the client shows', () => {
  // The languages stand in the order of the texts within a label, so index 0, 1 and 2 below pick
  // the matching translation.
  const shown = ['zh_CN', 'zh_TW', 'en_US'].map((language) => {
    const texts = JSON.parse(readFileSync(`i18n/qa/${language}.json`, 'utf8')) as Record<string, string>;
    return Object.keys(texts)
      .filter((key) => key.startsWith('qa.label.labelList.'))
      .map((key) => texts[key]);
  });
  // Both sides are sorted, because only the set of labels has to agree and not its order.
  expect(shown.map((texts) => texts.toSorted())).toEqual(
    [0, 1, 2].map((place) => labels.map((one) => one[place]).toSorted()),
  );
});
