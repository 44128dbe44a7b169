/*
 * Checks the news socket with a real client: the number of rows that each question gives, and the
 * push of an important flash in two languages. The second test stores its flash through
 * `publishFlash` itself and listens on the main socket, where the phones have joined with their
 * language.
 */
import { io } from 'socket.io-client';
import { expect, it } from 'vitest';
import { soon, testServer } from '../test-world.ts';
import { publishFlash } from './news.ts';

it('answers each question under its own name, with as many rows as are asked for', async () => {
  const server = await testServer();
  const socket = io(`${server.url}/news`, { transports: ['websocket'] });
  // The server holds questions back until it knows the language, or a second has gone by; joining
  // spares the wait.
  socket.on('connection', () => socket.emit('join', { lang: 'zh_CN' }));
  const ask = async (name: string, members: object) => {
    const heard = new Promise<object[]>((resolve) => socket.once(name, resolve));
    socket.emit(name, members);
    return (await heard).length;
  };
  const PUBLISH_TIME = '2027-01-18';
  expect(await ask('get_news_flash', { page: 1, pageSize: 5 })).toBe(5);
  expect(await ask('get_economic_calendar', { page: 1, pageSize: 200, PUBLISH_TIME })).toBe(10);
  // The day has ten releases, so a second page, which would start after row 200, is empty.
  expect(await ask('get_economic_calendar', { page: 2, pageSize: 200, PUBLISH_TIME })).toBe(0);
  expect(await ask('get_economic_event', { page: 1, pageSize: 200, EVENT_TIME: '2027-01-26', TYPE: 'holiday' })).toBe(
    2,
  );
  expect(await ask('get_autochartist', { page: 1, pageSize: 200 })).toBe(200);
  socket.close();
  await server.close();
});

it('tells important news to everybody in his own language', async () => {
  const server = await testServer();
  const heard: string[] = [];
  const phones = ['en_US', 'zh_CN'].map((lang) => {
    const phone = io(`${server.url}/main`, { transports: ['websocket'], forceNew: true });
    // Other messages also come as 'd'; those without extras are skipped.
    phone.on('d', ({ extras }: { extras?: { content: string } }) => extras && heard.push(`${lang} ${extras.content}`));
    phone.emit('join_in', { secret_key: '', lang });
    return phone;
  });
  // Whoever is not in the room of his language yet would miss the push, so both rooms must be
  // filled first.
  await soon(() => expect(server.world.sockets.of('main').adapter.rooms.get('all en_US')?.size).toBe(1));
  await soon(() => expect(server.world.sockets.of('main').adapter.rooms.get('all zh_CN')?.size).toBe(1));
  const rest = { type: '1', analysis: '', release_id: null, published_at: server.world.now() };
  publishFlash(server.world, { ...rest, importance: '3', title: '利率不变', title_en: 'Rates unchanged' });
  // The phones may hear it in either order, hence the sorting.
  await soon(() => expect(heard.sort()).toEqual(['en_US Rates unchanged', 'zh_CN 利率不变']));
  for (const phone of phones) phone.close();
  await server.close();
});
