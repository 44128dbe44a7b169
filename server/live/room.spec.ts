/*
 * Tests the live rooms from the outside: most cases ask handlers as a certain viewer and compare
 * the answers, the database and world.said, which collects what was told to the room. Each test
 * gets a new world, so rows and clock can be changed freely. Time passes only when a test moves
 * world.clock.now. The last test needs real sockets and therefore starts a server of its own with
 * its own world.
 */
import { io } from 'socket.io-client';
import { beforeEach, expect, test } from 'vitest';
import { doWhatIsDue } from '../due.ts';
import { testServer, testWorld } from '../test-world.ts';
import { visitRooms } from './simulated.ts';

let world: ReturnType<typeof testWorld>;
/**
 * 0 asks as somebody who hasn't signed in.
 */
const [guest, reader, other] = [0, 1001, 1003];
/** Of a free course that runs, and its teacher. */
const rid = 7001;
let teacher = 0;

beforeEach(() => {
  world = testWorld();
  teacher = world.db.count('SELECT uid FROM live_rooms WHERE rid = ?', rid);
});

/**
 * Coins are stored in hundredths, so 33000 in the table are 330 coins here.
 */
const coinsOf = (uid: number) => world.db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;
const room = async (viewer: number, id = rid) => (await world.ask(viewer, 'live/room/get', { rid: id }))[0]!;
const history = (viewer: number) => world.ask(viewer, 'live/message/get', { rid });
const send = (viewer: number, body: object) => world.ask(viewer, 'live/message/send', { rid, ...body });

test('a room holds what runs, else what comes next, and only those who may watch pass for buyers', async () => {
  const paid = world.db.get<{ rid: number; uid: number; id: number }>(
    'SELECT rid, uid, id FROM live_courses WHERE price > 0 AND begin_at <= ?1 AND end_at >= ?1',
    world.clock.now,
  )!;
  // The id is part of the result to prove that the room shows the paid course that runs, not
  // another one of the same room.
  const flags = async (viewer: number) => {
    const { id, is_free, is_buy } = (await room(viewer, paid.rid)).current_course;
    return [Number(id), is_free, is_buy];
  };
  // is_free is 2 for a paid course. The teacher counts as a buyer without any purchase.
  expect([await flags(guest), await flags(paid.uid)]).toEqual([
    [paid.id, 2, 0],
    [paid.id, 2, 1],
  ]);
  // Writing is tied to the purchase as well, not just the stream.
  await expect(world.ask(reader, 'live/message/send', { rid: paid.rid, content: '你好' })).rejects.toThrow('购买');
  await expect(room(guest, 1)).rejects.toThrow('不存在');
});

test('a message reaches everybody once, also when it is sent again with a corrected word', async () => {
  await expect(send(guest, { content: '你好' })).rejects.toMatchObject({ errcode: '00098' });
  // An encoded space counts as blank too, so nothing is left of this message.
  await expect(send(reader, { content: ' &nbsp; ' })).rejects.toThrow('空消息');
  const name = world.db.get<{ nickname: string }>('SELECT nickname FROM users WHERE uid = ?', teacher)!.nickname;
  // What the input field of the page produces: a face is an image whose alt holds its number, a
  // mention is a span with the name.
  const face = ' <img class="live-emoji-icon holdfocus" alt="#12#" src="http://here/face/12.gif"> ';
  const mention = `<span class="holdfocus at-span"> @${name} </span>`;
  const first = await send(reader, { content: `a&lt;b${face}${mention}<img src=x onerror=y>`, request_id: 'one' });
  // The face shrinks to [12], the mention stays as markup because it names somebody real, and the
  // foreign image is escaped into plain text. What was already escaped isn't escaped twice.
  expect(first.msg).toBe(`a&lt;b [12] ${mention}&lt;img src=x onerror=y&gt;`);
  expect([first.tname, first.tuid]).toEqual([name, String(teacher)]);
  // The same request_id with other words corrects the message: it keeps its id, and the history
  // holds it once.
  const again = await send(reader, { content: 'a&lt;c', request_id: 'one' });
  expect([again.id, again.msg]).toEqual([first.id, 'a&lt;c']);
  expect((await history(other)).filter(({ uid }) => uid === String(reader))[0]?.msg).toBe('a&lt;c');
  // The correction is told under the id of the first message, so that a client can replace what it
  // shows.
  expect(world.said.map(({ action, id, msg }) => [action, id, msg])).toEqual([
    ['live-new-message', first.id, first.msg],
    ['live-new-message', first.id, 'a&lt;c'],
  ]);
});

test('another picture after a lost answer is another message, words added to the same one are not', async () => {
  // Each call uses the same request_id, so picture and words alone decide whether it is the same
  // message.
  const show = async (number: number, content = '') =>
    (await send(reader, { content, image: `/face/TZ/${number}.png`, request_id: 'one' })).id;
  const first = await show(1);
  expect(await show(1, '你好')).toBe(first);
  expect(await show(2)).not.toBe(first);
});

test('an answer carries the words that it answers, and nothing that nobody has said', async () => {
  const { msg } = await send(reader, { content: '会降息吗？' });
  const answer = async (atcontent: string) => (await send(other, { content: '会', atcontent })).atcontent;
  expect(await answer(encodeURIComponent(msg))).toBe(encodeURIComponent(msg));
  // The first decodes to an image tag, the second is no valid percent encoding, and the third is
  // plain text that nobody has written in this room. Each leaves the quotation empty, while the
  // answer itself is still sent.
  for (const forged of ['%3Cimg%20src%3D%22%2F%2Fevil.test%2Fa.png%22%3E', '%', '我全仓了'])
    expect(await answer(forged)).toBe('');
});

test('one takes back only what is his own; what the house deletes only its author still sees', async () => {
  const [{ id }, { id: kept }] = [await send(reader, { content: '一' }), await send(reader, { content: '二' })];
  await expect(world.ask(other, 'live/message/recall', { id })).rejects.toThrow('自己');
  await world.ask(reader, 'live/message/recall', { id });
  expect(world.said.at(-1)).toEqual({ action: 'live-callback-message', id });
  // The deletion is written straight into the table, since no handler used here deletes for the
  // house.
  world.db.run(`UPDATE live_messages SET gone = 'deleted' WHERE id = ?`, Number(kept));
  const sees = async (viewer: number) => (await history(viewer)).filter((one) => [id, kept].includes(one.id)).length;
  // Of the two messages, the one taken back is gone for both, and the deleted one is left for its
  // author: 1 and 0.
  expect([await sees(reader), await sees(other)]).toEqual([1, 0]);
});

test('what was taken back can be said again, and nothing brings back what the teacher has deleted', async () => {
  // Every attempt shares one request_id, as when a client repeats itself.
  const say = (content = '会涨') => send(reader, { content, request_id: 'one' });
  const heard = async () => (await history(other)).filter(({ uid }) => uid === String(reader)).map(({ msg }) => msg);
  await world.ask(reader, 'live/message/recall', { id: (await say()).id });
  const { id } = await say('会跌');
  expect(await heard()).toEqual(['会跌']);
  world.db.run(`UPDATE live_messages SET gone = 'deleted' WHERE id = ?`, Number(id));
  // Remembered to show below that neither attempt after the deletion tells the room anything.
  const { length } = world.said;
  // Repeating the same words gets the old id back, so the author doesn't learn of the deletion.
  // Changed words are refused, because a correction would have to bring the message back.
  expect((await say('会跌')).id).toBe(id);
  await expect(say('会大跌')).rejects.toThrow('已经成功');
  expect([await heard(), world.said.length]).toEqual([[], length]);
});

test('who is muted is told until when, and in a muted room only the teacher writes', async () => {
  const until = world.clock.now + 60;
  world.db.insert('live_mutes', { rid, uid: reader, end_at: until });
  expect((await room(reader)).ban_me_msg).toContain('禁言至');
  await expect(send(reader, { content: '你好' })).rejects.toThrow('禁言至');
  // muteIn asks for end_at > now, so the mute is over once the clock has reached its end.
  world.clock.now = until + 1;
  expect((await room(reader)).ban_me_msg).toBe(0);
  await send(reader, { content: '你好' });
  world.db.run('UPDATE live_rooms SET is_muted = 1 WHERE rid = ?', rid);
  // ban_msg spares the teacher, which matches who can still write below.
  expect([(await room(reader)).ban_msg, (await room(teacher)).ban_msg]).toEqual([1, 0]);
  await expect(send(reader, { content: '你好' })).rejects.toThrow('全员禁言');
  await send(teacher, { content: '你好' });
});

test('the people of the demo are silent, too, while only the teacher may write, and when he has muted them', () => {
  const { db } = world;
  // This connection doesn't begin with 'played', so the room counts as watched, and visitRooms
  // lets people act just in watched rooms.
  db.insert('live_visitors', { connection: 'reader', rid, uid: reader });
  const heard = () => {
    db.run('DELETE FROM live_messages');
    // What happens at each step is drawn by chance. 200 steps make it practically certain that
    // somebody talks, so an empty set later means silence and not bad luck.
    for (let moment = 0; moment < 200; moment++) {
      world.clock.now += 1;
      visitRooms(world.world);
    }
    // The teacher is left out, since he may still answer while the others are muted.
    return new Set(
      db.all<{ uid: number }>('SELECT uid FROM live_messages WHERE uid <> ?', teacher).map(({ uid }) => uid),
    );
  };
  const [loud] = heard();
  // Without an end the mute outlasts the 200 seconds that the next round takes.
  db.insert('live_mutes', { rid, uid: loud ?? 0, end_at: null });
  expect(heard()).not.toContain(loud);
  db.run('UPDATE live_rooms SET is_muted = 1 WHERE rid = ?', rid);
  expect(heard()).toEqual(new Set());
});

test('a gift is paid once by its own price, and both rankings count it', async () => {
  const before = [coinsOf(reader), coinsOf(teacher)] as const;
  const give = (viewer: number, num: number | string, request_id = 'rose') =>
    world.ask(viewer, 'live/gift/send', { rid, gift_id: 2, num, request_id });
  // None of these may move coins, or the sums below would no longer fit.
  for (const num of [0, -1, 10_000]) await expect(give(reader, num)).rejects.toThrow('9999');
  await expect(give(teacher, 1)).rejects.toThrow('自己');
  // At 5 coins each this would cost 49995, more than the reader has, though the number itself is
  // allowed.
  await expect(give(reader, 9999)).rejects.toThrow('余额不足');
  await give(reader, '66');
  // The same request_id again: 66 roses at 5 coins make 330, and they are taken once.
  await give(reader, '66');
  expect([coinsOf(reader), coinsOf(teacher)]).toEqual([before[0] - 330, before[1] + 330]);
  const shown = world.said.filter(({ action }) => action === 'live-gift-message');
  expect(shown).toMatchObject([{ uid: String(reader), num: 66, gift: { name: '玫瑰' } }]);
  const [giver] = await world.ask(guest, 'live/gift/devoteLeaderboard', { rid, count_type: 'week' });
  expect([giver?.teacher_uid, giver?.get_reward]).toEqual([String(reader), '330.00']);
  const teachers = await world.ask(guest, 'live/gift/anchorLeaderboard', { rid, count_type: 'month' });
  // The teacher may have had gifts before this test, so the expected sum is read from the table
  // instead of being 330.
  const earned = world.db.count(
    `SELECT SUM(amount) FROM coin_moves WHERE reason = 'live_gift' AND to_uid = ?`,
    teacher,
  );
  expect(teachers.find(({ teacher_uid }) => teacher_uid === String(teacher))?.get_reward).toBe(
    (earned / 100).toFixed(2),
  );
});

test('hearts warm the course and its teacher', async () => {
  const { id: arrangement_id } = (await room(reader)).current_course;
  const heat = async () => (await world.ask(guest, 'live/course/details', { id: arrangement_id })).teacher_reputation;
  const before = await heat();
  // A negative number would cool the course, and a huge one would spoil the ranking.
  for (const num of [-5, Number.MAX_SAFE_INTEGER])
    await expect(world.ask(reader, 'live/reputation/add', { arrangement_id, num })).rejects.toThrow('数量');
  await world.ask(reader, 'live/reputation/add', { arrangement_id, num: 5 });
  expect(await heat()).toBe(before + 5);
});

test('those who have not bought the course that begins in their room hear of it once', () => {
  const id = world.db.count('SELECT id FROM live_courses WHERE price > 0 AND begin_at > ?', world.clock.now);
  // The clock is set to the very second of the start, when the course already counts as running.
  world.clock.now = world.db.count('SELECT begin_at FROM live_courses WHERE id = ?', id);
  doWhatIsDue(world.world);
  // The second run at the same moment has to find that the notice has already gone out.
  doWhatIsDue(world.world);
  const told = world.said.filter(
    ({ action, arrangement_id }) => action === 'unpay-course' && arrangement_id === String(id),
  );
  expect(told).toHaveLength(1);
});

test('entries and exits are told to the others, each person once, and coming back at once is neither', async () => {
  const server = await testServer();
  const enter = async (nickname: string) => {
    const socket = io(`${server.url}/tserver`, { transports: ['websocket'], forceNew: true });
    const heard: string[] = [];
    socket.on('d', ({ action }: { action: string }) => heard.push(action));
    await new Promise<void>((resolve) => socket.on('connect', resolve));
    socket.emit('join_in', { secret_key: '', live_room: String(rid), uinfo: { nickname, gid: '30' } });
    // Joining has no answer to wait for, so the row in live_visitors shows that the server has
    // dealt with it. Without this the order of the entries would be left to chance.
    await expect
      .poll(() => server.world.db.count('SELECT 1 FROM live_visitors WHERE connection = ?', socket.id!))
      .toBe(1);
    return { socket, heard };
  };
  const first = await enter('游客A');
  const second = await enter('游客B');
  // A second connection under the same name is the same person, so the first visitor hears of one
  // entry only.
  const tab = await enter('游客B');
  await expect.poll(() => first.heard).toEqual(['online-tourist-in']);
  tab.socket.close();
  second.socket.close();
  // He is back before his exit has been told, so neither that exit nor a new entry is announced.
  // Only the last closing counts.
  const back = await enter('游客B');
  back.socket.close();
  // An exit is told after a delay, hence the longer timeout here and for the whole test.
  await expect.poll(() => first.heard, { timeout: 6000 }).toEqual(['online-tourist-in', 'online-out']);
  first.socket.close();
  await server.close();
}, 15_000);
