import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { UploadedFile } from '../../contract/common/upload.ts';
import type { ApiResponse } from '../../contract/define.ts';
import { openSession } from '../members/sign-in/sessions.ts';
import type { RunningServer } from '../start.ts';
import { testServer } from '../test-world.ts';

const uploads = mkdtempSync(join(tmpdir(), 'shared-'));
let server: RunningServer;
beforeAll(async () => {
  server = await testServer({ uploads });
});
afterAll(async () => {
  await server.close();
  rmSync(uploads, { recursive: true });
});

const ask = async <Data>(route: string, body: object) => {
  const answer = await fetch(`${server.url}/index.php?route=${route}`, { method: 'POST', body: JSON.stringify(body) });
  return (await answer.json()) as ApiResponse<Data>;
};
const upload = (type: string, content: Buffer | string) => {
  const imgbase64 = `data:image/${type};base64,${Buffer.from(content).toString('base64')}`;
  return ask<UploadedFile>('common/general/upload_image_base64', { imgbase64, upload_for: 'share' });
};
const dot = () => sharp({ create: { width: 2, height: 2, channels: 3, background: '#fff' } });

it('keeps real PNG and JPEG pictures, whatever they call themselves, and nothing else', async () => {
  expect((await upload('png', await dot().jpeg().toBuffer())).data?.ext_name).toBe('jpg');
  const kept = await upload('png', await dot().png().toBuffer());
  expect((await fetch(server.url + kept.data?.url)).status).toBe(200);

  const others = [await dot().gif().toBuffer(), '<svg xmlns="http://www.w3.org/2000/svg"/>', 'no picture', ''];
  for (const content of others) expect((await upload('png', content)).errcode).toBe('01');
  expect(readdirSync(uploads)).toHaveLength(2);
});

const send = async (content: Uint8Array<ArrayBuffer>, name = 'photo.jpg') => {
  const { token } = openSession(server.world.db, 1001, server.world.now());
  const form = new FormData();
  form.append('file', new File([content], name));
  const headers = { Authorization: `Bearer ${token}` };
  const address = `${server.url}/index.php?route=common/upload/file`;
  return (await (await fetch(address, { method: 'POST', headers, body: form })).json()) as ApiResponse<UploadedFile>;
};

it('keeps a smaller copy of a photo that is too large to be shown, and no empty file', async () => {
  const size = { width: 16_000, height: 4000 };
  const photo = await sharp({ create: { ...size, channels: 3, background: '#37c' } })
    .png({ compressionLevel: 1 })
    .toBuffer();
  const { data } = await send(Uint8Array.from(photo));
  expect(data?.url).toContain('-4096x1024.png');
  expect((await fetch(server.url + data?.url)).status).toBe(200);
  expect((await send(new Uint8Array())).errcode).toBe('01');
});

it('refuses a damaged photo, and a drawing before anything of it is drawn', async () => {
  const photo = await dot().resize(300, 300).png({ compressionLevel: 0 }).toBuffer();
  expect((await send(Uint8Array.from(photo.subarray(0, 9000)))).msg).toContain('损坏');

  const doubled = Array.from({ length: 7 }, (_, at) => `<g id="g${at + 1}">${`<use href="#g${at}"/>`.repeat(10)}</g>`);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg"><path id="g0" d="M0 0L9 9"/>${doubled.join('')}</svg>`;
  const begun = performance.now();
  expect((await send(new TextEncoder().encode(drawing))).msg).toContain('不支持');
  expect((await upload('png', drawing)).errcode).toBe('01');
  expect(performance.now() - begun).toBeLessThan(1000);
});

it("lets a guest's pictures make room for one another, and never for those of others", async () => {
  const { db, now } = server.world;
  const of = (sender: string, name: string) =>
    db.insert('uploads', { name, sender, original_name: '', uploaded_at: 1 });
  db.run('DELETE FROM uploads');
  of('192.0.2.1', 'of another guest');
  for (let number = 0; number < 500; number++) of('127.0.0.1', `${number}`);
  expect((await upload('png', await dot().png().toBuffer())).errcode).toBe('0');
  const left = db.all<{ name: string }>('SELECT name FROM uploads WHERE uploaded_at = 1 ORDER BY rowid LIMIT 2');
  expect(left.map(({ name }) => name)).toEqual(['of another guest', '1']);

  db.run("UPDATE uploads SET uploaded_at = ? WHERE sender = '127.0.0.1'", now());
  expect((await upload('png', await dot().png().toBuffer())).msg).toContain('太快');
});

it('draws the card of somebody whose name is markup, and none of a closed account', async () => {
  server.world.db.run(`UPDATE users SET nickname = '<image href="x"/> & "Co"' || char(7) WHERE uid = 1002`);
  const card = await ask<{ image_path: string }>('members/members/u_qrcode', { uid: '1002' });
  const picture = await fetch(card.data?.image_path ?? '');
  expect((await sharp(await picture.arrayBuffer()).metadata()).width).toBe(1005);

  server.world.db.run('UPDATE users SET closed_at = 1 WHERE uid = 1002');
  expect((await ask('members/members/u_qrcode', { uid: '1002' })).errcode).toBe('01');
});
