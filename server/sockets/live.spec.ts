/*
 * Lets 60 guests into one live room and checks two things: that the server still answers an HTTP
 * request in the meantime, and that the first guest hears of the 59 others.
 */
import { io } from 'socket.io-client';
import { expect, it } from 'vitest';
import { soon, testServer } from '../test-world.ts';

it('answers others while a crowd enters a live room, and tells who is there of each', async () => {
  const server = await testServer();
  const { db } = server.world;
  const live_room = db.count('SELECT rid FROM live_rooms');
  const visitors = () => db.count('SELECT COUNT(*) FROM live_visitors');
  const phones = Array.from({ length: 60 }, () =>
    io(`${server.url}/tserver`, { transports: ['websocket'], forceNew: true }),
  );
  await Promise.all(phones.map((phone) => new Promise<void>((connected) => phone.on('connect', connected))));
  const enter = (place: number) => phones[place]?.emit('join_in', { live_room, uinfo: { nickname: `guest ${place}` } });
  let told = 0;
  phones[0]?.on('d', ({ action }: { action: string }) => action === 'online-tourist-in' && told++);
  enter(0);
  // The first guest must be in the room before the others come, or he would miss some of them.
  await soon(() => expect(visitors()).toBe(1));
  for (let place = 1; place < phones.length; place++) enter(place);
  await fetch(`${server.url}/pro-hosts.json`);
  // The reply came before the whole crowd was written down, so the entries left room for it.
  expect(visitors()).toBeLessThan(phones.length);
  await soon(() => expect(told).toBe(phones.length - 1));
  for (const phone of phones) phone.close();
  await server.close();
});
