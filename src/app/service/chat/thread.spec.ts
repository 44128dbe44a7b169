import type { ChatMessage } from '../../../../contract/wchat/wmsg';
import { Bubble } from './bubble';
import { ChatThread } from './thread';

const place = { friend_uid: '5', wgroup_id: '', institution_id: '' };
const now = Math.floor(Date.now() / 1000);
const message = (id: number, more: Partial<ChatMessage> = {}) =>
  ({
    id: String(id),
    unique_id: `u${id}`,
    chats_id: '1',
    content: `Message ${id}`,
    status: '0',
    request_id: '',
    addtime: now - 100_000 + id,
    quote_unique_id: '',
    quote_data: null,
    ...more,
  }) as ChatMessage;
const upTo = (newest: number, count: number) => Array.from({ length: count }, (_, index) => message(newest - index));

/** A server that holds the messages up to `newest`, and notes what it is asked. */
function serverWith(newest: number) {
  const server = {
    newest,
    asked: [] as string[],
    isLost: false,
    whileAsked: () => undefined as void,
    open: () => Promise.resolve({ errcode: '0', msg: '', data: { id: '1', all_chats_unread: 0 } as never }),
    history: async ({ page_size, limit_id = String(server.newest + 1) }: { page_size: string; limit_id?: string }) => {
      server.asked.push(limit_id);
      const last = Number(limit_id) - 1;
      const data = upTo(last, Math.min(Number(page_size), last));
      server.whileAsked();
      await Promise.resolve();
      if (server.isLost) throw new Error('lost');
      return { errcode: '0', msg: '', data };
    },
  };
  return server;
}
const ids = (thread: ChatThread) =>
  thread.chatHistory().map(({ message }) => Number(message().id) || message().request_id);
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

it('keeps what the socket brings while the history is on its way, in the order of its numbers', async () => {
  const server = serverWith(999);
  const thread = new ChatThread(place, server);
  thread.hold();
  server.whileAsked = () => void thread.hear(message(1000));
  await thread.enter();
  expect(ids(thread)).toEqual(range(970, 1000));
  expect(thread.hear(message(1001, { chats_id: '2' }))).toBe(false);
  expect(ids(thread).at(-1)).toBe(1000);
});

it('puts older pages before the others, once', async () => {
  const thread = new ChatThread(place, serverWith(140));
  await thread.enter();
  await Promise.all([thread.loadOlder(), thread.loadOlder()]);
  expect(ids(thread)).toEqual(range(11, 140));
  await thread.loadOlder();
  await thread.loadOlder();
  expect([ids(thread)[0], thread.older()]).toEqual([1, 'end']);
});

it('asks again for a lost page also when the page had entered before the tap prepared it', async () => {
  const server = serverWith(140);
  const thread = new ChatThread(place, server);
  server.isLost = true;
  const entered = thread.enter();
  thread.prepare();
  await entered;
  server.isLost = false;
  await thread.enter();
  expect(thread.state()).toBe('shown');
});

it('offers a lost page again', async () => {
  const server = serverWith(140);
  const thread = new ChatThread(place, server);
  server.isLost = true;
  await thread.enter();
  expect(thread.state()).toBe('failed');
  server.isLost = false;
  await thread.renew();
  expect(thread.state()).toBe('shown');
  server.isLost = true;
  await thread.loadOlder();
  expect(thread.older()).toBe('failed');
});

it('looks ahead once the room is up to date, not without a line, and keeps nothing of it for who has left', async () => {
  const server = serverWith(140);
  const thread = new ChatThread(place, server);
  thread.hold();
  server.isLost = true;
  await thread.enter();
  await thread.lookAhead();
  expect([thread.older(), server.asked.length]).toEqual(['idle', 1]);

  server.isLost = false;
  void thread.enter();
  await thread.lookAhead();
  expect(ids(thread)).toEqual(range(11, 140));

  thread.close();
  thread.hold();
  await thread.enter();
  const ahead = thread.lookAhead();
  await Promise.resolve();
  thread.close();
  await ahead;
  expect(ids(thread)).toEqual(range(111, 140));
  expect(thread.older()).toBe('idle');
});

it('closes the gap after a lost line; when it is too wide, the new messages become the history', async () => {
  const server = serverWith(100);
  const thread = new ChatThread(place, server);
  thread.hold();
  await thread.enter();
  server.newest = 250;
  await thread.catchUp();
  expect(ids(thread)).toEqual(range(21, 250));
  server.newest = 2000;
  await thread.catchUp();
  expect(ids(thread)).toEqual(range(1471, 2000));
});

it.each([
  ['the socket', (thread: ChatThread, said: ChatMessage) => void thread.hear(said)],
  ['the answer to one’s own', (thread: ChatThread, said: ChatMessage) => thread.accept(said)],
])('leaves no hole when %s is faster than what was missed', async (_case, bring) => {
  const server = serverWith(100);
  const thread = new ChatThread(place, server);
  thread.hold();
  await thread.enter();
  thread.noteCut();
  server.newest = 2000;
  bring(thread, message(2000));
  await thread.catchUp();
  expect(ids(thread)).toEqual(range(1471, 2000));
  server.newest = 2100;
  await thread.catchUp();
  expect(ids(thread)).toEqual(range(1471, 2100));
});

it('shows one’s own message once, whatever brings it first', async () => {
  const thread = new ChatThread(place, serverWith(40));
  await thread.enter();
  const bubble = new Bubble(message(0, { id: '', unique_id: '', request_id: 'mine' }), { standing: 'waiting' });
  thread.add(bubble);
  thread.hear(message(41));
  expect(ids(thread).slice(-2)).toEqual([41, 'mine']);
  const stored = message(42, { request_id: 'mine' });
  thread.hear(stored);
  thread.accept(stored);
  expect(ids(thread).slice(-2)).toEqual([41, 42]);
  expect([bubble.standing(), bubble.message().id, thread.chatHistory().at(-1)?.key]).toEqual(['sent', '42', 'mine']);
});

it('keeps a refused message where it was written, above all that came later', async () => {
  const server = serverWith(140);
  const thread = new ChatThread(place, server);
  await thread.enter();
  const written = { id: '', unique_id: '', addtime: message(140).addtime };
  const [first, second] = ['first', 'second'].map(
    (request_id) => new Bubble(message(0, { ...written, request_id }), { standing: 'refused' }),
  ) as [Bubble, Bubble];
  thread.add(first);
  thread.add(second);
  thread.hear(message(141));
  expect(ids(thread).slice(-4)).toEqual([140, 'first', 'second', 141]);
  server.newest = 300;
  const later = new ChatThread(place, server);
  later.add(first);
  await later.enter();
  expect(ids(later).slice(0, 2)).toEqual(['first', 271]);
  await later.loadOlder();
  await later.loadOlder();
  expect(ids(later).slice(ids(later).indexOf('first') - 1)[0]).toBe(140);
});

it('brings no recalled words back, in answers neither', async () => {
  const server = serverWith(40);
  const thread = new ChatThread(place, server);
  await thread.enter();
  thread.recall('u40', { notice: 'gone', inQuotes: 'recalled' });
  thread.hear(message(41, { quote_unique_id: 'u40', quote_data: { content: 'Message 40', status: '0' } as never }));
  await thread.renew();
  const [quoted, answer] = thread.chatHistory().slice(-2);
  expect(quoted?.message()).toMatchObject({ status: '3', content: 'gone' });
  expect(answer?.message().quote_data ?? { content: 'Message 41' }).not.toMatchObject({ content: 'Message 40' });
});

it('shows what is said in a room whose name the line has lost', async () => {
  const server = serverWith(40);
  const { open } = server;
  server.open = () => Promise.reject(new Error('lost'));
  const thread = new ChatThread(place, server);
  thread.hold();
  await thread.enter();
  server.open = open;
  thread.hear(message(41));
  await expect.poll(() => ids(thread).at(-1)).toBe(41);
});

it('keeps all that waits to be sent when its page closes', async () => {
  const thread = new ChatThread(place, serverWith(40));
  thread.hold();
  await thread.enter();
  const mine = Array.from({ length: 35 }, (_, index) => `mine ${index}`);
  for (const request_id of mine)
    thread.add(new Bubble(message(0, { id: '', unique_id: '', request_id }), { standing: 'waiting' }));
  thread.close();
  expect(ids(thread)).toEqual(mine);
});

it('keeps its newest messages for the next time, unless another page still shows it', async () => {
  const thread = new ChatThread(place, serverWith(200));
  thread.hold();
  thread.hold();
  await thread.enter();
  await thread.loadOlder();
  thread.close();
  expect(ids(thread)).toHaveLength(130);
  thread.close();
  expect(ids(thread)).toEqual(range(171, 200));
  thread.hear(message(201));
  expect(ids(thread)).toEqual(range(172, 201));
});
