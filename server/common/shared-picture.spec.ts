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

it('keeps a smaller copy of a photo that is too large to be shown, and no empty file', async () => {
  const { token } = openSession(server.world.db, 1001, server.world.now());
  const send = async (content: Uint8Array<ArrayBuffer>) => {
    const form = new FormData();
    form.append('file', new File([content], 'photo.jpg'));
    const headers = { Authorization: `Bearer ${token}` };
    const answer = await fetch(`${server.url}/index.php?route=common/upload/file`, {
      method: 'POST',
      headers,
      body: form,
    });
    return (await answer.json()) as ApiResponse<UploadedFile>;
  };
  const size = { width: 16_000, height: 4000 };
  const photo = await sharp({ create: { ...size, channels: 3, background: '#37c' } })
    .jpeg()
    .toBuffer();
  const { data } = await send(Uint8Array.from(photo));
  expect(data?.url).toContain('-4096x1024.jpg');
  expect((await fetch(server.url + data?.url)).status).toBe(200);
  expect((await send(new Uint8Array())).errcode).toBe('01');
});

it('draws the card of somebody whose name is markup, and none of a closed account', async () => {
  server.world.db.run(`UPDATE users SET nickname = '<image href="x"/> & "Co"' || char(7) WHERE uid = 1002`);
  const card = await ask<{ image_path: string }>('members/members/u_qrcode', { uid: '1002' });
  const picture = await fetch(card.data?.image_path ?? '');
  expect((await sharp(await picture.arrayBuffer()).metadata()).width).toBe(1005);

  server.world.db.run('UPDATE users SET closed_at = 1 WHERE uid = 1002');
  expect((await ask('members/members/u_qrcode', { uid: '1002' })).errcode).toBe('01');
});
