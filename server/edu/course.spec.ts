/*
 * Follows courses and lessons through the requests that a client sends: who sees the films,
 * paying, deleting, rating, notes, student counts, history and dislikes. The short helpers wrap
 * one request or one look into the database each. Where a test needs a certain balance, rating or
 * time, it sets that directly in the world.
 */
import { beforeEach, expect, test } from 'vitest';
import { testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
/**
 * 0 asks without an account. The courses under test belong to `author`.
 */
const [guest, reader, author, other] = [0, 1001, 1002, 1003];
const password = 'vant2027';

// Each test gets a new world, so purchases and ratings of one can't change the next.
beforeEach(() => {
  world = testWorld();
});

/**
 * The database holds hundredths of a coin: 1250 stored is 12.5 here.
 */
const coinsOf = (uid: number) => world.db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;
/**
 * `count` returns the first column of the first row, which here is an id and not a number of
 * courses. It is 0 when no course fits.
 */
const courseOf = (uid: number, condition = 'price > 0') =>
  world.db.count(`SELECT id FROM courses WHERE uid = ? AND content_type = '1' AND ${condition}`, uid);
const chapters = (viewer: number, course_id: number) =>
  world.ask(viewer, 'edu/course_chapter/search_by_course_id', { course_id });
/**
 * One boolean for each chapter, true when the answer gives away its film or its text.
 */
const isOpen = async (viewer: number, id: number) =>
  (await chapters(viewer, id)).map(({ video_url, content }) => !!(video_url || content));
const buy = (viewer: number, course_id: number, typed = password) =>
  world.ask(viewer, 'edu/buy_course/add', { course_id, password: typed });
/**
 * The same stars go to all three questions, so looking at one mean is enough later.
 */
const rate = (viewer: number, course_id: number, stars = 5, comment = '') =>
  world.ask(viewer, 'edu/course_rate/insert', {
    course_id,
    rate_of_content: stars,
    rate_of_teacher: stars,
    rate_of_logic: stars,
    comment,
  });

test('only buyers and the author learn where the films of a paid course are', async () => {
  const id = courseOf(author);
  // The first of the five chapters is open to everybody, as a preview.
  const preview = [true, false, false, false, false];
  expect([await isOpen(guest, id), await isOpen(reader, id)]).toEqual([preview, preview]);
  expect(await isOpen(author, id)).toEqual(preview.map(() => true));
  // The author counts as a buyer of his own course without paying.
  expect((await world.ask(author, 'edu/course/info', { id })).is_buy).toBe('1');
  await buy(reader, id);
  expect(await isOpen(reader, id)).toEqual(preview.map(() => true));
});

test('a course is paid once, with the right password, to its author', async () => {
  const id = courseOf(author);
  const { price } = await world.ask(reader, 'edu/course/info', { id });
  const before = [coinsOf(reader), coinsOf(author)] as const;
  await expect(buy(reader, id, 'wrong')).rejects.toThrow('密码');
  // This succeeds but must move no coins, which the comparison of both balances below confirms.
  await buy(author, id);
  // `dianquan` is the price the buyer believes in. One coin less than the real one is refused.
  const order = { course_id: id, password, dianquan: Number(price) - 1 };
  await expect(world.ask(reader, 'edu/buy_course/add', order)).rejects.toThrow('价格');
  // Leaves a hundredth of a coin, too little for the course. The old balance is put back
  // afterwards so that the sums can be compared.
  world.db.run('UPDATE users SET coins = 1 WHERE uid = ?', reader);
  await expect(buy(reader, id)).rejects.toThrow('余额');
  world.db.run('UPDATE users SET coins = ? WHERE uid = ?', before[0] * 100, reader);
  expect([coinsOf(reader), coinsOf(author)]).toEqual(before);
  // Two purchases at the same moment and a third one later all succeed, yet the price moves once:
  // from 500 coins and a price of 99, the reader would have 401 left, not 203.
  await Promise.all([buy(reader, id), buy(reader, id)]);
  await buy(reader, id);
  expect([coinsOf(reader), coinsOf(author)]).toEqual([before[0] - Number(price), before[1] + Number(price)]);
});

test('buyers keep a course that its author deletes, and nobody else finds it', async () => {
  const id = courseOf(author);
  await buy(reader, id);
  // Both collect the course before it is deleted, so the purchase is what makes the difference
  // afterwards.
  for (const viewer of [reader, other]) await world.ask(viewer, 'edu/course/collect', { course_id: id });
  await world.ask(author, 'edu/course/do_delete', { id });
  const keeps = async (viewer: number) =>
    (await world.ask(viewer, 'edu/course/search_my_collect', {})).list.some((course) => course.id === String(id));
  expect([await keeps(reader), await keeps(other)]).toEqual([true, false]);
  expect((await isOpen(reader, id)).every(Boolean)).toBe(true);
  const [order] = await world.ask(reader, 'members/my_order/get_order', { type: '6' });
  expect(order?.quote).toMatchObject({ module: 'edu_course', source_id: String(id) });
  await expect(chapters(guest, id)).rejects.toThrow('不存在');
  // The large page makes it unlikely that the course is missing merely because it stands on a
  // later one.
  const { list } = await world.ask(reader, 'edu/course/search', { pageSize: 200 });
  expect(list.some((course) => course.id === String(id))).toBe(false);
});

test('students rate a course once, and its means follow', async () => {
  const id = courseOf(author);
  await expect(rate(reader, id)).rejects.toThrow('购买');
  await expect(rate(author, id)).rejects.toThrow('自己');
  await buy(reader, id);
  // Comes after the purchase, so that the stars are the reason for the refusal.
  await expect(rate(reader, id, 6)).rejects.toThrow('五星');
  // Ratings that the world began with would otherwise enter the mean and the count.
  world.db.run('DELETE FROM course_ratings WHERE course_id = ?', id);
  await rate(reader, id, 5);
  // The second rating replaces the first: the mean becomes 2, not 3.5, and the count stays 1. The
  // markup in the comment comes back escaped.
  await rate(reader, id, 2, '<b>&');
  const mean = async () => (await world.ask(reader, 'edu/course/info', { id })).rate.rate_of_logic;
  const { list, count } = await world.ask(guest, 'edu/course_rate/search', { course_id: id });
  expect([count, list[0]?.comment, await mean()]).toEqual(['1', '&lt;b&gt;&amp;', '2']);
  // The author's attempt to delete a student's rating raises no error but changes nothing.
  await world.ask(author, 'edu/course_rate/delete', { id: list[0]?.id ?? 0 });
  expect(await mean()).toBe('2');
  await world.ask(reader, 'edu/course_rate/delete', { id: list[0]?.id ?? 0 });
  // Without ratings the mean is an empty text, not "0".
  expect(await mean()).toBe('');
});

test('a note that is sent again is stored once, for its writer alone, and another one does not replace it', async () => {
  const course_id = courseOf(author);
  const chapter_id = (await chapters(reader, course_id))[0]?.id ?? '';
  // The fixed `request_id` makes each call look like a repetition of the first.
  const write = (notes: string) =>
    world.ask(reader, 'edu/course_chapter_notes/insert', { chapter_id, notes, request_id: 'one' });
  const notesOf = async (viewer: number) =>
    (await world.ask(viewer, 'edu/course_chapter_notes/search_my_notes', { course_id, chapter_id })).list;
  await write('一');
  await write('一');
  // The same id with another text is refused, so the writer learns that the new words weren't
  // stored.
  await expect(write('二')).rejects.toThrow('已经成功');
  expect((await notesOf(reader)).map(({ notes }) => notes)).toEqual(['一']);
  expect([await notesOf(author), await notesOf(guest)]).toEqual([[], []]);
});

test('a person counts as one student, its teacher as none, and the last collected course stands first', async () => {
  const id = courseOf(author);
  const students = async (viewer = reader) => Number((await world.ask(viewer, 'edu/course/info', { id })).pv);
  const first = await students();
  // A visit is counted after its own answer is made. If the reader first sees 10, the author sees
  // 11 through that visit, and the reader still sees 11 later: neither the author's visit nor the
  // reader's return adds one.
  expect(await students(author)).toBe(first + 1);
  expect([await students(), await students()]).toEqual([first + 1, first + 1]);
  // Makes this collecting later than anything collected when the world began.
  world.clock.now += 60;
  await world.ask(reader, 'edu/course/collect', { course_id: id });
  expect((await world.ask(reader, 'edu/course/search_my_collect', {})).list[0]?.id).toBe(String(id));
});

test('the history of lessons has each once, the last first, and none of a guest', async () => {
  const [one, two] = (await world.ask(reader, 'cms/creator_course/search', { category_id: 2 })).course_list;
  const history = async (viewer: number) =>
    (await world.ask(viewer, 'cms/creator_course/watch_history', {})).map(({ course_id }) => course_id);
  for (const lesson of [one, two, one]) {
    // A second apart, so the order of watching is clear. Lesson one is watched again last and
    // therefore moves ahead of two instead of appearing twice.
    world.clock.now += 1;
    for (const viewer of [reader, guest]) {
      await world.ask(viewer, 'cms/creator_course/edit_watch_history', { course_id: lesson?.id ?? '' });
    }
  }
  expect([await history(reader), await history(guest)]).toEqual([[one?.id, two?.id], []]);
});

test('a lesson is disliked once', async () => {
  const step = () => world.ask(reader, 'common/user_action/do_dislike', { target_id: 1, hit_type: 'creator_course' });
  await step();
  await step();
  // Both requests succeed, but the second leaves the count at 1.
  expect(world.db.count('SELECT dislikes FROM lessons WHERE id = 1')).toBe(1);
  expect((await world.ask(reader, 'cms/creator_course/info', { id: 1 })).hit_status).toBe('1');
});
