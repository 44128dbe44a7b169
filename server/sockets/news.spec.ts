import { io } from 'socket.io-client';
import { expect, it } from 'vitest';
import { testServer } from '../test-world.ts';

it('answers each question under its own name, with as many rows as are asked for', async () => {
  const server = await testServer();
  const socket = io(`${server.url}/news`, { transports: ['websocket'] });
  socket.on('connection', () => socket.emit('join', { lang: 'zh_CN' }));
  const ask = async (name: string, members: object) => {
    const heard = new Promise<object[]>((resolve) => socket.once(name, resolve));
    socket.emit(name, members);
    return (await heard).length;
  };
  const PUBLISH_TIME = '2027-01-18';
  expect(await ask('get_news_flash', { page: 1, pageSize: 5 })).toBe(5);
  expect(await ask('get_economic_calendar', { page: 1, pageSize: 200, PUBLISH_TIME })).toBe(10);
  expect(await ask('get_economic_calendar', { page: 2, pageSize: 200, PUBLISH_TIME })).toBe(0);
  expect(await ask('get_economic_event', { page: 1, pageSize: 200, EVENT_TIME: '2027-01-26', TYPE: 'holiday' })).toBe(
    2,
  );
  expect(await ask('get_autochartist', { page: 1, pageSize: 200 })).toBe(200);
  socket.close();
  await server.close();
});
