/*
 * Tests who sees a paid stream and how viewers come to speak with the teacher, from the
 * application through the token to the line itself. The first tests use a world without a server
 * and move its clock by hand. The last two open real sockets on the /rtc channel, and one of them
 * fakes the timers to get through the seconds of waiting. held prepares a running course for the
 * tests in between and sets the room that record asks for.
 */
import { io } from 'socket.io-client';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { hour } from '../base/durations.ts';
import { testServer, testWorld } from '../test-world.ts';
import { acceptSpeaker, removeSpeaker, spokenWith, takeMicrophone } from './channel.ts';
import { deeds, deskOf } from './desk.ts';

const [viewer, other] = [1001, 1002];
let world: ReturnType<typeof testWorld>;
let rid = 0;

/** A course that runs now in a room of its own teacher. */
function held(price = 0) {
  const { db, clock } = world;
  // The two viewers must not be the teacher, who may watch everything and can't apply.
  const known = db.get<{ rid: number; uid: number }>('SELECT rid, uid FROM live_rooms WHERE uid NOT IN (1001, 1002)');
  if (!known) throw new Error('There is no room.');
  rid = known.rid;
  // Every older course of the room is put into the past, so the new one is what the room shows.
  db.run('UPDATE live_courses SET begin_at = 0, end_at = 1 WHERE rid = ?', rid);
  const times = { begin_at: clock.now - 60, end_at: clock.now + hour, added_at: 0 };
  const words = { title: '课', description: '', image: '', category: 'macro', price };
  // rtc_status and live_type aren't given, so the test of the applications relies on the table's
  // defaults to let them in.
  return { ...known, id: db.insert('live_courses', { ...known, ...words, ...times }) };
}

const record = async (uid: number) => (await world.ask(uid, 'live/room/get', { rid }))[0];

beforeEach(() => {
  world = testWorld();
});
afterEach(() => void vi.useRealTimers());

it('shows the stream of a paid course to its buyers and its teacher, until the teacher ends it', async () => {
  const { id, uid: teacher } = held(50);
  // In this order: a guest, the later buyer, another viewer, the teacher.
  const posters = async () =>
    (await Promise.all([0, viewer, other, teacher].map(record))).map((room) => !!room?.liveposter);
  expect(await posters()).toEqual([false, false, false, true]);
  world.db.insert('live_purchases', { course_id: id, uid: viewer, bought_at: 0 });
  expect(await posters()).toEqual([false, true, false, true]);
  const desk = deskOf(world.world, rid);
  if (desk) deeds['stream']?.(desk, { id: 0, text: '' });
  expect(world.said.at(-1)?.action).toBe('live-video-done');
  // Once the stream has ended, neither the purchase nor being the teacher brings an address.
  expect(await posters()).toEqual([false, false, false, false]);
});

it('takes applications only while they are open, once from each, and gives tokens only to those accepted', async () => {
  const course = held();
  const apply = () => world.ask(viewer, 'live/rtc_apply/user_apply_rtc', { arrangement_id: course.id });
  await apply();
  // The second application meets the row of the first and leaves it as it is.
  await apply();
  expect((await record(viewer))?.current_course.is_rtc).toBe(1);
  const token = () => world.ask(viewer, 'live/ali_rtc/apply_rtc_token', { rid });
  await expect(token()).rejects.toThrow('老师还没有邀请您连麦');
  acceptSpeaker(world.world, course, viewer, world.clock.now);
  expect((await token()).channel_id).toBe(`live-${course.id}`);
  // Cancelling deletes the accepted row, so the next request for a token finds no invitation.
  await world.ask(viewer, 'live/rtc_apply/user_cancel_rtc', { arrangement_id: course.id });
  await expect(token()).rejects.toThrow();
  world.db.run('UPDATE live_courses SET rtc_status = 0');
  await expect(apply()).rejects.toThrow('老师现在不接受连麦申请');
});

it('lets nobody in with the token of another user, an old one, or one from before he was removed', () => {
  const course = held();
  const { db, clock } = world;
  const token = acceptSpeaker(world.world, course, viewer, clock.now);
  // Only what the test varies has to be passed: the user, or what he says about himself.
  const isIn = (uid = viewer, said: Partial<typeof token> = token) => !!spokenWith(db, uid, said, clock.now);
  acceptSpeaker(world.world, course, other, clock.now);
  expect([isIn(), isIn(other), isIn(viewer, { ...token, token: '' })]).toEqual([true, false, false]);
  // An invitation that nobody has used is too old after 301 seconds.
  clock.now += 301;
  expect(isIn()).toBe(false);
  // Back in time, so that he takes the microphone while his token still counts.
  clock.now -= 301;
  takeMicrophone(db, course, viewer, 'line');
  clock.now += 301;
  // Whoever speaks already comes back with it after a break.
  expect(isIn()).toBe(true);
  // The same token worked a moment ago, so it is the removal that ends it and not its age.
  removeSpeaker(world.world, course, viewer, 'teacher-out-rtc');
  expect(isIn()).toBe(false);
});

it('has room for five speakers beside the teacher', () => {
  const course = held();
  const accept = (uid: number) => acceptSpeaker(world.world, course, uid, world.clock.now);
  const people = world.db.all<{ uid: number }>('SELECT uid FROM users WHERE uid <> ? LIMIT 6', course.uid);
  for (const { uid } of people.slice(0, 5)) accept(uid);
  // Five are in already. The teacher takes none of their places, and somebody who has one can be
  // accepted again.
  accept(course.uid);
  accept(people[0]?.uid ?? 0);
  expect(() => accept(people[5]?.uid ?? 0)).toThrow('连麦人数已满');
  // He is the one of the five whose place outlasts the invitation.
  takeMicrophone(world.db, course, people[1]?.uid ?? 0, 'line');
  // Four have closed the app with their invitation.
  world.clock.now += 301;
  // One speaker and these four fill the five places again.
  for (const { uid } of world.db.all<{ uid: number }>('SELECT uid FROM users WHERE uid > 1500 LIMIT 4')) accept(uid);
  expect(() => accept(people[5]?.uid ?? 0)).toThrow('连麦人数已满');
});

it('goes on when somebody says nonsense on the way into a channel', async () => {
  const server = await testServer();
  const socket = io(`${server.url}/rtc`, { transports: ['websocket'] });
  const refused = new Promise((heard) => socket.once('refused', heard));
  // Turning this object into a string throws, because its toString is a number. The server has to
  // survive that and still answer the second, incomplete request.
  socket.emit('join', { uid: viewer, channel_id: { toString: 1 } });
  socket.emit('join', { uid: viewer });
  await refused;
  socket.close();
  await server.close();
});

it('keeps the microphone of whoever has no line for ten seconds, and hands it to his other phone', async () => {
  const server = await testServer();
  const { db } = server.world;
  const course = db.get<{ id: number; rid: number; uid: number }>('SELECT id, rid, uid FROM live_courses LIMIT 1')!;
  const token = acceptSpeaker(server.world, course, viewer, server.world.now());
  const state = () => db.get<{ state: string }>('SELECT state FROM live_speakers WHERE uid = ?', viewer)?.state;
  // Just the timers are faked; the sockets go on working in real time. That is why each step
  // awaits an event before time is moved on.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
  const join = async () => {
    const socket = io(`${server.url}/rtc`, { transports: ['websocket'], forceNew: true, reconnection: false });
    const heard = (event: string) => new Promise((hear) => socket.once(event, hear));
    const there = heard('there');
    socket.emit('join', { ...token, uid: viewer });
    await there;
    return { socket, heard };
  };
  // This client never answers 'alive', so it stands for a phone that has dropped off the net.
  const silent = await join();
  const asked = silent.heard('alive');
  const cut = silent.heard('disconnect');
  vi.advanceTimersByTime(5000);
  await asked;
  // Five seconds after the unanswered question the server cuts the line itself.
  vi.advanceTimersByTime(5000);
  await cut;
  expect(state()).toBe('lost');
  // 9 of the 10 seconds are gone, so the place is still his.
  vi.advanceTimersByTime(9000);
  const first = await join();
  // That makes 11 seconds since the cut: coming back must have called off the removal.
  vi.advanceTimersByTime(2000);
  expect(state()).toBe('speaking');
  const told = first.heard('elsewhere');
  // The second phone uses the same token; the first is told, and the speaker keeps his state.
  const second = await join();
  await told;
  expect(state()).toBe('speaking');
  second.socket.close();
  // Closing the server may need timers that really run.
  vi.useRealTimers();
  await server.close();
});
