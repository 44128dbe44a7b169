/*
 * Drives `MainSocket` through a fake socket.io connection and checks what it sends to the server
 * and what it puts into `EventService`. Server messages are played in with `receive`, which calls
 * the handler the service has registered for that event; the answers are read from the recorded
 * `emit` calls or the event fields. The service counts as greeted only after "connect" followed by
 * a "wchat-chats-unread" message, so tests that need this play both in that order.
 */
import { TestBed } from '@angular/core/testing';
import { whenOnline } from '../utils/coming-back';
import { firstScreenShown } from '../utils/first-screen';
import { storage } from '../utils/storage';
import { EventService } from './event.service';
import { MainSocket } from './main-socket';

type Handler = (message?: unknown) => void;
/**
 * Hoisted, since `vi.mock` is moved above the imports and its factory could not reach an ordinary
 * constant.
 */
const connection = vi.hoisted(() => ({
  active: true,
  handlers: new Map<string, Handler>(),
  on: vi.fn(),
  emit: vi.fn(),
  connect: vi.fn(),
  disconnect: vi.fn(),
}));
vi.mock('socket.io-client', () => ({ io: () => connection }));

let socket: MainSocket;
let events: EventService;
const receive = (event: string, message?: unknown) => connection.handlers.get(event)?.(message);
/**
 * Takes the payload of every `emit`, whatever its event name, so it holds only while a test causes
 * nothing but joins.
 */
const joined = () =>
  (connection.emit.mock.calls as [string, { secret_key: string }][]).map(([, join]) => join.secret_key);

beforeEach(async () => {
  vi.clearAllMocks();
  connection.handlers.clear();
  connection.on.mockImplementation((event: string, handler: Handler) => connection.handlers.set(event, handler));
  // The fake answers at once: a renewed connection joins again without the test playing "connect".
  connection.connect.mockImplementation(() => receive('connect'));
  connection.disconnect.mockReturnValue(connection);
  localStorage.clear();
  // Must come before the injection, as the service reads the key while it is constructed.
  storage.write('secret_key', 'first');
  events = TestBed.inject(EventService);
  socket = TestBed.inject(MainSocket);
  firstScreenShown();
  // "connect", "connect_error", "disconnect" and "d". Another handler in the constructor needs a
  // higher number here.
  await vi.waitFor(() => expect(connection.handlers.size).toBe(4));
});

it('joins with the key of the present session, and renews the connection only for another one', async () => {
  receive('connect');
  socket.followSession();
  storage.write('secret_key', 'second');
  socket.followSession();
  await vi.waitFor(() => expect(joined()).toEqual(['first', 'second']));
  storage.remove('secret_key');
  socket.connectVtSoceket(true);
  await vi.waitFor(() => expect(joined()).toEqual(['first', 'second', '']));
  expect(connection.disconnect).toHaveBeenCalledTimes(2);
});

it('hears the server in the language that was chosen last, and nobody notices a new connection', async () => {
  receive('connect');
  receive('d', { action: 'wchat-chats-unread', unread: 0 });
  TestBed.tick();
  // Leaves the computed language at the same value, so its effect stays quiet and no further join
  // is sent.
  storage.change('setting', { theme_mode: 'night' });
  TestBed.tick();
  storage.change('setting', { lang: 'en_US' });
  TestBed.tick();
  const languages = () => (connection.emit.mock.calls as [string, { lang: string }][]).map(([, join]) => join.lang);
  await vi.waitFor(() => expect(languages()).toEqual(['zh_CN', 'en_US']));
  expect(socket.greetings()).toBe(1);
});

/**
 * Plays hiding and return without real waiting: at the second event the clock stands `lasts`
 * milliseconds later.
 */
const glance = (lasts: number) => {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  hidden.mockRestore();
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + lasts);
  document.dispatchEvent(new Event('visibilitychange'));
  clock.mockRestore();
};

it('connects anew when the phone wakes up, not after a glance at another window', async () => {
  glance(2000);
  glance(60_000);
  await vi.waitFor(() => expect(connection.connect).toHaveBeenCalledOnce());
  expect(connection.disconnect).toHaveBeenCalledOnce();
});

it('tells who waits for the line when the server is back, also after a sleep, and not of a new login', () => {
  const hear = vi.fn();
  TestBed.runInInjectionContext(() => whenOnline(hear));
  const greeted = () => {
    receive('connect');
    receive('d', { action: 'wchat-chats-unread', unread: 0 });
    return hear.mock.calls.length;
  };
  expect(greeted()).toBe(0);
  // A disconnect the client asked for does not mark the line as lost, so the next greeting tells
  // nobody.
  receive('disconnect', 'io client disconnect');
  expect(greeted()).toBe(0);
  receive('disconnect', 'transport close');
  receive('connect_error');
  // The first greeting reports and clears the loss; the second finds nothing lost and the count
  // stays 1.
  expect([greeted(), greeted()]).toEqual([1, 1]);
  glance(60_000);
  // This reason does not undo the loss noted on waking, so the count goes from 1 to 2.
  receive('disconnect', 'io client disconnect');
  expect([greeted(), greeted()]).toEqual([2, 2]);
});

it('counts conversations with unread messages', () => {
  const message = (chat_no_notify: string | number) => ({ action: 'wchat-new-message', chat_no_notify, msg_data: {} });
  receive('d', message('0'));
  receive('d', message(0));
  receive('d', message('1'));
  // "0" and 0 both count, as they are compared as text; "1" adds nothing but still becomes the
  // latest `chatMsg`.
  expect(events.unreadChatMsg).toBe(2);
  expect(events.chatMsg).toEqual(message('1'));
  receive('d', { action: 'wchat-chats-unread', unread: 0 });
  expect(events.unreadChatMsg).toBe(0);
});

it('turns the other messages into events', () => {
  const prize = { action: 'user_prize_tips', extras: { prize: {} } };
  const title = { action: 'user_title_tips', extras: {} };
  for (const message of [prize, title, { action: 'proposal-trade-orders', data: 5 }, { action: 'unknown' }]) {
    receive('d', message);
  }
  expect(events.toastEvent).toEqual({ show: true, data: prize });
  // A title message without "open_lottie" is dropped.
  expect(events.animationData).toEqual({});
  expect(events.proposalTradeOrders).toEqual({ code: '0', data: 5 });
  receive('d', { ...title, action_type: 'open_lottie' });
  expect(events.animationData).toEqual({ ...title, action_type: 'open_lottie' });
});
