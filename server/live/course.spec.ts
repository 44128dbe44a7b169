/*
 * Tests live courses through the requests of a guest, a reader and a teacher: what is listed,
 * bought, booked and shown. Time is a number in the test world. A test moves the clock forward
 * itself and, where something should happen by then, calls doWhatIsDue, since moving the clock
 * alone triggers nothing. Expected refusals are mostly recognized by a piece of their Chinese
 * text.
 */
import { beforeEach, expect, test } from 'vitest';
import { day } from '../base/durations.ts';
import { doWhatIsDue } from '../due.ts';
import { testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
const [guest, reader, teacher] = [0, 1001, 1002];
const password = 'vant2027';

beforeEach(() => {
  world = testWorld();
});

/**
 * The query is spread last, so a test can override the page size. The large page is meant to hold
 * all courses a test looks through.
 */
const courses = (viewer: number, query = {}) => world.ask(viewer, 'live/course/get', { pageSize: 200, ...query });
/**
 * Balances are stored in hundredths: 12345 is 123.45 coins.
 */
const coinsOf = (uid: number) => world.db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;
/**
 * The teacher's first course in the list that is still to come. Its price isn't looked at here,
 * yet the callers rely on it having one. The empty fallback spares them a check for undefined.
 */
const paidCourse = async () =>
  (await courses(reader, { teacher_uid: teacher })).find(({ btime }) => btime > world.clock.now) ?? {
    id: '',
    dianquan: 0,
  };

test('at any time a free and a paid course run, and another begins within ten minutes', async () => {
  // The steps add up: the clock stands at 0, 300, 1300 and 3700 after the start, then a day later,
  // then three more days on.
  for (const later of [0, 300, 1000, 2400, day, 3 * day]) {
    world.clock.now += later;
    doWhatIsDue(world.world);
    const running = await courses(guest, { living: '1' });
    // In is_free, 1 is free and 2 is paid. A set is compared because several courses of one sort
    // may run together.
    expect(new Set(running.filter(({ live_type }) => live_type === 2).map(({ is_free }) => is_free))).toEqual(
      new Set([1, 2]),
    );
    const starts = (await courses(guest)).map(({ btime }) => btime - world.clock.now).filter((wait) => wait > 0);
    // Without any coming course Math.min gives Infinity, so that fails as well.
    expect(Math.min(...starts)).toBeLessThanOrEqual(600);
  }
});

test('lists running courses first, then what comes next, then what was last', async () => {
  const { now } = world.clock;
  const listed = await courses(guest);
  // Running is 0, coming 1, over 2, and a course still runs at the very moment of its etime. A
  // list like 0, 0, 1, 2 equals its sorted copy; 0, 2, 1 doesn't.
  const places = listed.map(({ btime, etime }) => (btime > now ? 1 : etime >= now ? 0 : 2));
  expect(places).toEqual(places.toSorted());
  const coming = listed.filter(({ btime }) => btime > now).map(({ btime }) => btime);
  expect(coming).toEqual(coming.toSorted((one, other) => one - other));
  const over = listed.filter(({ etime }) => etime < now).map(({ etime }) => etime);
  expect(over).toEqual(over.toSorted((one, other) => other - one));
});

test('a course is paid once, with the right password, and everybody sees it', async () => {
  const { id: arrangement_id, dianquan } = await paidCourse();
  // The last argument is the price that the buyer has seen. It may be left out.
  const buy = (viewer: number, typed: string, seen?: number) =>
    world.ask(viewer, 'live/buy_course/add', { arrangement_id, password: typed, dianquan: seen });
  const before = [coinsOf(reader), coinsOf(teacher)] as const;
  await expect(buy(reader, '')).rejects.toThrow('密码');
  await expect(buy(teacher, password)).rejects.toThrow('自己');
  await expect(buy(reader, password, dianquan - 1)).rejects.toThrow('价格');
  // None of the three refused purchases may have moved a coin.
  expect([coinsOf(reader), coinsOf(teacher)]).toEqual(before);
  // Two requests at once and a third afterwards cost the price a single time. The teacher's
  // balance stays as it was, as he isn't paid yet.
  await Promise.all([buy(reader, password, dianquan), buy(reader, password)]);
  await buy(reader, password);
  expect([coinsOf(reader), coinsOf(teacher)]).toEqual([before[0] - dianquan, before[1]]);
  const course = await world.ask(reader, 'live/course/details', { id: arrangement_id });
  // Buying is not booking: appointed stays "0".
  expect([course.buy_course, course.appointed]).toEqual([1, '0']);

  // The teacher earns it by teaching.
  world.db.run('UPDATE live_courses SET is_told = 2 WHERE uid = ? AND id <> ?', teacher, arrangement_id);
  // His other courses were just marked as settled, so any gain comes from this one. At etime
  // itself nothing is due; one second later it is.
  world.clock.now = course.etime;
  doWhatIsDue(world.world);
  expect(coinsOf(teacher)).toBe(before[1]);
  world.clock.now += 1;
  doWhatIsDue(world.world);
  // The second run must not pay him again.
  doWhatIsDue(world.world);
  // He gets the price once for each buyer: 3 buyers at 50 coins make 150. buy_num was read after
  // the purchase above, so the reader is included.
  expect(coinsOf(teacher)).toBe(before[1] + dianquan * course.buy_num);
});

test('only buyers and the teacher learn where the replay of a paid course is', async () => {
  const over = (await courses(reader)).find((one) => one.is_free === 2 && one.upload_video === '1');
  const film = async (viewer: number) => {
    const { video_url, buy_course } = await world.ask(viewer, 'live/course/details', { id: over?.id ?? '' });
    return { isOpen: !!video_url, buy_course };
  };
  // The teacher counts as a buyer of his own course without having paid.
  expect([await film(guest), await film(reader), await film(Number(over?.teacher_uid))]).toEqual([
    { isOpen: false, buy_course: 0 },
    { isOpen: false, buy_course: 0 },
    { isOpen: true, buy_course: 1 },
  ]);
  await world.ask(reader, 'live/buy_course/add', { arrangement_id: over?.id ?? '', password });
  expect(await film(reader)).toEqual({ isOpen: true, buy_course: 1 });
});

test('a free course is booked once, and only while it can be attended', async () => {
  const [free] = (await courses(reader)).filter(({ is_free, btime }) => is_free === 1 && btime > world.clock.now);
  const id = free?.id ?? '';
  const book = (viewer: number, arrangement_id: string) => world.ask(viewer, 'live/course/ap', { arrangement_id });
  await book(reader, id);
  await book(reader, id);
  const after = await world.ask(reader, 'live/course/details', { id });
  // Two bookings raise the number by one, compared with the list fetched before them.
  expect([after.appointed, Number(after.appointment_n)]).toEqual(['1', Number(free?.appointment_n) + 1]);
  await expect(book(guest, id)).rejects.toMatchObject({ errcode: '00098' });
  // A paid course can't be booked, and the refusal speaks of buying.
  await expect(book(reader, (await paidCourse()).id)).rejects.toThrow('购买');
  // This comes last because the clock isn't turned back: by now the course is over.
  world.clock.now += 40 * day;
  await expect(book(reader, id)).rejects.toThrow('结束');
});

test('positions are shown of teachers only', async () => {
  const positions = (uid: number) => world.ask(guest, 'trade/account/ex_open_order', { uid });
  expect(await positions(1003)).not.toEqual([]);
  // The reader takes over an account that has just shown positions, so the empty answer is due to
  // who he is and not to a lack of them.
  world.db.run('UPDATE trade_accounts SET uid = ? WHERE uid = 1003', reader);
  expect(await positions(reader)).toEqual([]);
});
