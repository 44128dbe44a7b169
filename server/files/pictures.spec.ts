import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { RunningServer } from '../start.ts';
import { testServer } from '../test-world.ts';
import { filmAddress, pictureAddress, portraitAddress, sceneAddress } from './addresses.ts';
import { Shelf } from './shelf.ts';
import { inNameOf, turnsOf } from './turns.ts';

const uploads = mkdtempSync(join(tmpdir(), 'uploads-'));
let server: RunningServer;
beforeAll(async () => {
  server = await testServer({ uploads, client: uploads });
});
afterAll(() => server.close());

const ask = (path: string, headers: Record<string, string> = {}) => fetch(server.url + path, { headers });
async function sizeOf(path: string): Promise<string> {
  const response = await ask(path);
  const { width, height, format } = await sharp(Buffer.from(await response.arrayBuffer())).metadata();
  return `${width}x${height} ${format}`;
}

const scene = sceneAddress('chart', 7);
const face = portraitAddress('woman', 12);

it.each([
  [scene, '', '1200x800 jpeg'],
  [scene, 'image/resize,limit_0,m_fill,w_180,h_180/quality,q_100', '180x180 jpeg'],
  [scene, 'image/crop,x_0,y_0,w_264,h_384,g_center', '264x384 jpeg'],
  [scene, 'image/resize,limit_0,m_fill,w_600,h_400/crop,x_0,y_0,w_100,h_900,g_center', '100x400 jpeg'],
  [scene, 'image/auto-orient,1/format,gif/resize,m_lfit,w_110/quality,q_90', '110x73 jpeg'],
  [face, 'image/resize,limit_0,m_fill,w_96', '96x96 png'],
  ['/vantorelle/upload/images/default_avatar.png', 'image/crop,x_0,y_0,w_200,h_200,g_center', '200x200 png'],
  ['/vantorelle/upload/patterns/499998-686x458.png', '', '1372x916 png'],
  [filmAddress(3), 'video/snapshot,t_10000,m_fast', '960x540 png'],
  [pictureAddress('animal/cat'), 'image/crop,w_1,h_400/resize,limit_0,m_mfit,w_1600,h_1', '80x32000 png'],
  [scene, 'image/resize,w_60/resize,w_50/resize,limit_0,w_1600', '50x33 jpeg'],
  // Nothing that makes no sense may break the picture or take the server's memory.
  [scene, 'image/resize,limit_0,m_fill,w_99999999,h_99999999', '1600x1600 jpeg'],
  [scene, 'image/resize,m_constructor,w_-5,h_1e9/crop,g_toString,w_NaN,h_0.5//,,__proto__', '1200x800 jpeg'],
])('sends %s with "%s" as %s', async (path, process, size) => {
  expect(await sizeOf(`${path}?x-oss-process=${encodeURIComponent(process)}`)).toBe(size);
});

it('sends the whole of a picture that is sold to those alone who know where it is', async () => {
  const sold = server.world.db.all<{ images: string; illustration: string }>(
    `SELECT images, illustration FROM goods WHERE illustration <> ''`,
  );
  for (const { images, illustration } of sold) {
    const [preview = ''] = JSON.parse(images) as string[];
    expect([await sizeOf(preview), await sizeOf(illustration)]).toEqual(['840x840 jpeg', '1200x800 jpeg']);
    const [, kind = '', seed = ''] = /previews\/(\w+)-(\d+)/.exec(preview) ?? [];
    const guesses = [
      preview.replace(/420x420/, '600x400'),
      sceneAddress(kind as 'city', 1_000_000 + Number(seed)),
      illustration.replace(/\w+\.jpg/, `${'0'.repeat(24)}.jpg`),
    ];
    for (const guess of guesses) expect(await sizeOf(guess).catch(() => '')).not.toBe('1200x800 jpeg');
  }
});

it('finds nothing at addresses that name no drawing, and goes on', async () => {
  writeFileSync(join(uploads, 'broken.png'), 'this is no picture');
  const wrong = [
    pictureAddress('animal/constructor'),
    pictureAddress('constructor/name'),
    '/vantorelle/upload/people/people-toString.png',
    '/vantorelle/upload/scenes/chart-99999999999.jpg',
    '/vantorelle/upload/scenes/chart-1-huge.jpg',
    '/vantorelle/upload/films/..%2F3.mp4',
    '/vantorelle/upload/user/..%2F..%2Fpackage.json',
    '/vantorelle/upload/user/broken.png',
  ];
  for (const path of wrong) expect([path, (await ask(path)).status]).toEqual([path, 404]);
  expect((await ask(face)).status).toBe(200);
});

it('sends videos in the parts that players ask for', async () => {
  writeFileSync(join(uploads, 'film.mp4'), '0123456789');
  const film = '/vantorelle/upload/user/film.mp4';
  const parts = [
    ['bytes=2-4', 206, '234'],
    ['bytes=7-', 206, '789'],
    ['bytes=-2', 206, '89'],
    ['bytes=20-', 416, ''],
  ] as const;
  for (const [range, status, content] of parts) {
    const response = await ask(film, { range });
    expect([range, response.status, await response.text()]).toEqual([range, status, content]);
  }
});

it('does so many things at a time, also after one has failed', async () => {
  const inTurns = turnsOf(2);
  let running = 0;
  const work = async (number: number) => {
    expect(++running).toBeLessThan(3);
    await new Promise((resolve) => setImmediate(resolve));
    running--;
    if (number === 1) throw new Error('no picture');
    return number;
  };
  const done = await Promise.allSettled([0, 1, 2, 3, 4].map((number) => inTurns(() => work(number))));
  expect(done.map(({ status }) => status === 'fulfilled')).toEqual([true, false, true, true, true]);
});

it('lets senders take turns, and the phones at one place', async () => {
  const [inTurns, done] = [turnsOf(1), [] as string[]];
  const wish = (place: string, phone: string, times: number) =>
    Array.from({ length: times }, () =>
      inNameOf([place, phone], () => inTurns(() => Promise.resolve(done.push(place + phone)))),
    );
  await Promise.all([...wish('a', '1', 4), ...wish('a', '2', 1), ...wish('b', '1', 1)]);
  expect(done).toEqual(['a1', 'a1', 'b1', 'a2', 'a1', 'a1']);
});

it('waits with nobody for a thing that he wants last', async () => {
  const [shelf, done] = [new Shelf(100, turnsOf(1)), [] as string[]];
  const want = (place: string, name: string) =>
    inNameOf([place, ''], () => shelf.get(name, () => Promise.resolve(Buffer.of(1)))).then(() =>
      done.push(place + name),
    );
  await Promise.all([...['1', '2', '3', '4'].map((name) => want('a', name)), want('b', '4')]);
  expect(done.indexOf('b4')).toBeLessThan(done.indexOf('a3'));
});
