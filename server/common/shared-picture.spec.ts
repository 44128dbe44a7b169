/*
 * Runs a real server over a temporary upload folder and sends it pictures by HTTP, to settle which
 * are kept, which are shrunk and which are refused. Pictures travel in two ways: as base64 text
 * from a guest, or as a form file from user 1001. The tests share one server, database and folder,
 * so what one leaves behind is there for the next, and some empty a table first. Most pictures are
 * built in code, some byte by byte, to land just on either side of a limit.
 */
import { mkdtempSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { crc32, deflateSync } from 'node:zlib';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { UploadedFile } from '../../contract/common/upload.ts';
import type { ApiResponse } from '../../contract/define.ts';
import { uploadPath } from '../base/uploads.ts';
import { openSession } from '../members/sign-in/sessions.ts';
import type { RunningServer } from '../start.ts';
import { testServer } from '../test-world.ts';

const uploads = mkdtempSync(join(tmpdir(), 'shared-'));
let server: RunningServer;
beforeAll(async () => {
  server = await testServer({ uploads });
});
afterAll(async () => {
  // The server closes before its folder goes, so that no request is still using the files.
  await server.close();
  rmSync(uploads, { recursive: true });
});

/**
 * Sends no token, so the server sees a guest.
 */
const ask = async <Data>(route: string, body: object) => {
  const answer = await fetch(`${server.url}/index.php?route=${route}`, { method: 'POST', body: JSON.stringify(body) });
  return (await answer.json()) as ApiResponse<Data>;
};
/**
 * The type is just the label in the data address; the content may be something else, which the
 * first test relies on.
 */
const upload = (type: string, content: Buffer | string) => {
  const imgbase64 = `data:image/${type};base64,${Buffer.from(content).toString('base64')}`;
  return ask<UploadedFile>('common/general/upload_image_base64', { imgbase64, upload_for: 'share' });
};
const dot = () => sharp({ create: { width: 2, height: 2, channels: 3, background: '#fff' } });

it('keeps real PNG and JPEG pictures, whatever they call themselves, and nothing else', async () => {
  // A JPEG labelled as PNG comes back as jpg: the bytes decide.
  expect((await upload('png', await dot().jpeg().toBuffer())).data?.ext_name).toBe('jpg');
  const kept = await upload('png', await dot().png().toBuffer());
  expect((await fetch(server.url + kept.data?.url)).status).toBe(200);

  const others = [await dot().gif().toBuffer(), '<svg xmlns="http://www.w3.org/2000/svg"/>', 'no picture', ''];
  for (const content of others) expect((await upload('png', content)).errcode).toBe('01');
  // The JPEG and the PNG from above, and nothing from the four refused ones. The exact number
  // holds because no earlier test has written to the folder.
  expect(readdirSync(uploads)).toHaveLength(2);
});

/**
 * Opens a new session on each call. No Content-Type is set, because fetch has to add the multipart
 * boundary itself.
 */
const send = async (content: Uint8Array<ArrayBuffer>, name = 'photo.jpg') => {
  const { token } = openSession(server.world.db, 1001, server.world.now());
  const form = new FormData();
  form.append('file', new File([content], name));
  const headers = { Authorization: `Bearer ${token}` };
  const address = `${server.url}/index.php?route=common/upload/file`;
  return (await (await fetch(address, { method: 'POST', headers, body: form })).json()) as ApiResponse<UploadedFile>;
};

it('keeps a smaller copy of a photo that is too large to be shown, and no empty file', async () => {
  // These are 64 million points. The kept copy has 8192 × 2048: both sides shrink by 0.512, so the
  // proportions stay.
  const size = { width: 16_000, height: 4000 };
  const photo = await sharp({ create: { ...size, channels: 3, background: '#37c' } })
    .png({ compressionLevel: 1 })
    .toBuffer();
  const { data } = await send(Uint8Array.from(photo));
  expect(data?.url).toContain('-8192x2048.png');
  expect((await fetch(server.url + data?.url)).status).toBe(200);
  expect((await send(new Uint8Array())).errcode).toBe('01');
});

it('refuses a damaged photo, and a drawing before anything of it is drawn', async () => {
  // Without compression the pixels take 300 × 300 × 3 = 270,000 bytes. The first 9000 hold an
  // intact header and a few rows, so the picture is recognised but can't be read to its end.
  const photo = await dot().resize(300, 300).png({ compressionLevel: 0 }).toBuffer();
  expect((await send(Uint8Array.from(photo.subarray(0, 9000)))).msg).toContain('损坏');

  // Each group uses the one before it ten times, so g7 stands for 10^7 copies of the path in a
  // very short file.
  const doubled = Array.from({ length: 7 }, (_, at) => `<g id="g${at + 1}">${`<use href="#g${at}"/>`.repeat(10)}</g>`);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg"><path id="g0" d="M0 0L9 9"/>${doubled.join('')}</svg>`;
  const begun = performance.now();
  expect((await send(new TextEncoder().encode(drawing))).msg).toContain('不支持');
  expect((await upload('png', drawing)).errcode).toBe('01');
  // Drawing ten million paths would take far longer; the limit shows that the refusal comes before
  // any drawing, by both routes.
  expect(performance.now() - begun).toBeLessThan(10_000);
});

it("lets a guest's pictures make room for one another, and never for those of others", async () => {
  const { db } = server.world;
  const of = (sender: string, name: string) =>
    db.insert('uploads', { name, sender, original_name: '', uploaded_at: 1 });
  db.run('DELETE FROM uploads');
  of('192.0.2.1', 'of another guest');
  // Gives this machine's address 500 pictures, named 0 to 499, beside the single one of another
  // address.
  for (let number = 0; number < 500; number++) of('127.0.0.1', `${number}`);
  expect((await upload('png', await dot().png().toBuffer())).errcode).toBe('0');
  const left = db.all<{ name: string }>('SELECT name FROM uploads WHERE uploaded_at = 1 ORDER BY rowid LIMIT 2');
  // The new picture has pushed out 0, the oldest from the same address, while the even older one
  // of the other guest has stayed.
  expect(left.map(({ name }) => name)).toEqual(['of another guest', '1']);
});

it('counts what it refuses, too', async () => {
  const { db } = server.world;
  // Starts the count at nothing, since the tests above have uploaded too.
  db.run('DELETE FROM sent_files');
  for (let count = 0; count < 100; count++) expect((await upload('png', 'no picture')).msg).toContain('PNG');
  // A good picture is turned away here because the hundred refused ones before it were counted.
  expect((await upload('png', await dot().png().toBuffer())).msg).toContain('太快');
  db.run('DELETE FROM sent_files');
});

/** A grey square that gets sharper with each scan. */
function jpegOf(scans: number): Buffer {
  // The length covers its own two bytes but not the marker. Its high byte is fixed at 0, so the
  // content can have 253 bytes at most.
  const segment = (mark: number, ...content: number[]) => [0xff, mark, 0, content.length + 2, ...content];
  // A code table with a single one-bit code, which stands for the symbol 0; kind 0 makes the table
  // for DC values and kind 1 the one for AC values.
  const letters = (kind: number) => segment(0xc4, kind << 4, 1, ...Array<number>(15).fill(0), 0);
  // Two passes over the 64 coefficients, one coefficient per scan: the first leaves out the lowest
  // bit and the second adds it. That makes 128 scans, the most this function can deliver.
  const all = [0x01, 0x10].flatMap((bits) =>
    Array.from({ length: 64 }, (_, at) => [...segment(0xda, 1, 1, 0, at, at, bits), 0x7f]),
  );
  const frame = segment(0xc2, 8, 0, 8, 0, 8, 1, 1, 0x11, 0);
  const head = [0xff, 0xd8, ...segment(0xdb, 0, ...Array<number>(64).fill(1)), ...frame, ...letters(0), ...letters(1)];
  // Any number of leading scans is a complete picture once the end marker follows, which allows
  // 100 and 101 to be compared.
  return Buffer.from([...head, ...all.slice(0, scans).flat(), 0xff, 0xd9]);
}
const blue = (width: number, height: number) =>
  sharp({ create: { width, height, channels: 3, background: '#37c' } })
    .png({ compressionLevel: 1 })
    .toBuffer();

/** A dot with so many megabytes of packed words beside it. */
async function dotWith(megabytes: number): Promise<Buffer> {
  // One mebibyte of the same letter packs into very few bytes, so the file stays small while its
  // unpacked text grows with the number of chunks.
  const words = Buffer.concat([Buffer.from('zTXtwords\0\0'), deflateSync(Buffer.alloc(1024 * 1024, 'a'))]);
  const [length, check] = [Buffer.alloc(4), Buffer.alloc(4)];
  // A PNG chunk's length leaves out its four-letter type, whereas the checksum below includes it.
  length.writeUInt32BE(words.length - 4);
  check.writeUInt32BE(crc32(words));
  const picture = await dot().png().toBuffer();
  const all = Array.from({ length: megabytes }, () => [length, words, check]).flat();
  // The signature (8 bytes) and the header chunk (25) must come first, so the text goes in at byte
  // 33.
  return Buffer.concat([picture.subarray(0, 33), ...all, picture.subarray(33)]);
}

// A row holds a description, the expected errcode and a function that makes the photo. The large
// ones are thus built when their test runs, not while the tests are collected.
it.each([
  ['of 48 million points', '0', () => blue(12_000, 4000)],
  ['of 120 million points', '01', () => blue(12_000, 10_000)],
  [
    'as narrow as a hair',
    '0',
    async () =>
      sharp(await blue(1, 1600))
        .jpeg()
        .toBuffer(),
  ],
  ['with some packed words', '0', () => dotWith(1)],
  ['with a library of them', '01', () => dotWith(80)],
  ['in 100 scans', '0', () => jpegOf(100)],
  ['in 101 scans', '01', () => jpegOf(101)],
  // As phones keep one of the moment before; it may hold any bytes.
  [
    'with a film behind it',
    '0',
    async () => Buffer.concat([await dot().jpeg().toBuffer(), Buffer.alloc(9999, jpegOf(1))]),
  ],
])('answers a photo %s with %s', async (_what, errcode, photo) => {
  expect((await send(Uint8Array.from(await photo()))).errcode).toBe(errcode);
});

it('draws faces small on cards, and nobody in place of a damaged one', async () => {
  // Noise keeps the JPEG large. A flat colour would pack so well that the size limit below would
  // prove nothing.
  const noise = { type: 'gaussian', mean: 128, sigma: 30 } as const;
  const photo = sharp({ create: { width: 2000, height: 2000, channels: 3, background: '#000', noise } });
  writeFileSync(join(uploads, 'face.jpg'), await photo.jpeg().toBuffer());
  writeFileSync(join(uploads, 'damaged.jpg'), 'no picture');
  for (const name of ['face', 'damaged']) {
    server.world.db.run('UPDATE users SET avatar = ? WHERE uid = 1003', `${uploadPath}${name}.jpg`);
    const card = await ask<{ image_path: string }>('members/members/u_qrcode', { uid: '1003' });
    expect((await fetch(card.data?.image_path ?? '')).status).toBe(200);
    // Both rounds write the card to the same path, so the size is checked once with a face and
    // once with the damaged file as avatar.
    expect(statSync(join(uploads, 'card-1003-zh_CN.svg')).size).toBeLessThan(600_000);
  }
});

it('draws the card of somebody whose name is markup, and none of a closed account', async () => {
  // Holds a tag, an ampersand, quotes and a control character that XML doesn't allow; put into the
  // SVG as they are, they would break it.
  server.world.db.run(`UPDATE users SET nickname = '<image href="x"/> & "Co"' || char(7) WHERE uid = 1002`);
  const card = await ask<{ image_path: string }>('members/members/u_qrcode', { uid: '1002' });
  const picture = await fetch(card.data?.image_path ?? '');
  // Reading the picture with sharp proves that it is still well-formed.
  expect((await sharp(await picture.arrayBuffer()).metadata()).width).toBe(1005);

  server.world.db.run('UPDATE users SET closed_at = 1 WHERE uid = 1002');
  expect((await ask('members/members/u_qrcode', { uid: '1002' })).errcode).toBe('01');
});
