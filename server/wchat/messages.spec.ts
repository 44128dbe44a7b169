/*
 * Runs a real server with real sockets and checks what connected phones hear when messages are
 * sent. The tests share one server and its data, so conversations and unread counts carry over
 * from one test to the next. Each test that needs phones gets fresh ones from listen, whose record
 * starts empty. Messages go in directly through sendMessage; what comes out arrives later over the
 * network, so the tests poll for it.
 */
import { once } from 'node:events';
import { io, type Socket } from 'socket.io-client';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openSession } from '../members/sign-in/sessions.ts';
import type { RunningServer } from '../start.ts';
import { testServer } from '../test-world.ts';
import { chatBetween } from './members.ts';
import { sendMessage } from './messages.ts';

let server: RunningServer;
/**
 * Filled by listen before it waits for anything, so that a phone is disconnected at the end even
 * if joining has failed.
 */
const phones: Socket[] = [];
beforeAll(async () => {
  server = await testServer();
});
afterAll(async () => {
  for (const phone of phones) phone.disconnect();
  await server.close();
});

type Heard = { action: string; chat_no_notify?: string; unread?: number; msg_data?: Record<string, unknown> };

/** What a signed-in phone hears from now on. */
async function listen(uid: number): Promise<{ heard: Heard[]; phone: Socket; token: string }> {
  const { world, url } = server;
  const phone = io(`${url}/main`, { transports: ['websocket'] });
  phones.push(phone);
  const session = openSession(world.db, uid, world.now());
  phone.emit('join_in', { secret_key: session.secret_key });
  // The first "d" is waited for but not recorded, so heard begins after it.
  await once(phone as never, 'd');
  const heard: Heard[] = [];
  phone.on('d', (message: Heard) => heard.push(message));
  return { heard, phone, token: session.token };
}

it('brings a message to both phones and counts the conversation once with the one who has not read it', async () => {
  const { world } = server;
  const [from, to] = [1502, 1005];
  const [sender, receiver] = await Promise.all([listen(from), listen(to)]);
  const chat = chatBetween(world.db, from, to);
  expect(chatBetween(world.db, to, from)).toBe(chat);
  for (const content of ['你好', '在吗']) sendMessage(world, { chat, from, content });
  // Two messages make four events on each phone: the message itself, then the unread count, twice.
  await expect.poll(() => [sender.heard.length, receiver.heard.length]).toEqual([4, 4]);
  const told = ({ heard }: { heard: Heard[] }) =>
    heard.map(({ chat_no_notify, unread, msg_data }) =>
      msg_data ? [msg_data['content'], msg_data['friend_uid'], chat_no_notify] : unread,
    );
  expect(told(sender)).toEqual([['你好', '1005', '1'], 0, ['在吗', '1005', '1'], 0]);
  // The count stays at 1 after the second message, as it counts conversations and not messages.
  expect(told(receiver)).toEqual([['你好', '1502', '0'], 1, ['在吗', '1502', '0'], 1]);
});

it('takes no message from somebody outside the conversation', () => {
  const chat = chatBetween(server.world.db, 1502, 1005);
  expect(() => sendMessage(server.world, { chat, from: 1003, content: '…' })).toThrow();
});

it('tells nothing more to a phone whose session has ended, and goes on telling the other one', async () => {
  const { world, url } = server;
  const [ended, open] = await Promise.all([listen(1005), listen(1005)]);
  const headers = { Authorization: `Bearer ${ended.token}` };
  await fetch(`${url}/index.php?route=members/login/logout`, { method: 'POST', headers, body: '{}' });
  sendMessage(world, { chat: chatBetween(world.db, 1502, 1005), from: 1502, content: '还在吗' });
  // Once the open phone has both events, delivery is over; looking at the ended one any earlier
  // would prove nothing.
  await expect.poll(() => open.heard.length).toBe(2);
  expect(ended.heard).toEqual([]);
});
