/*
 * Opens samples on the share-samples page and checks what comes of them: the size of a poster and
 * the address in its QR code, the uploaded copy that the share stage hands on, an outside page in
 * a frame, the picture preview and the cover cropper. openSample taps a sample by its name, and
 * way finds an action on the stage that this opens. Pictures are judged by their pixels, which
 * sharp decodes and jsqr searches for a code. Routes, request counters and init scripts are set up
 * before the step they are meant to catch, because they do not reach back.
 */
import type { Page } from '@playwright/test';
import jsqr from 'jsqr';
import sharp from 'sharp';
import { changeSupport } from '../server/institution/institution.ts';
import { expect, test } from './journey.ts';

const openSample = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();
const way = (page: Page, name: string) => page.locator('app-share-stage').getByRole('button', { name });
const pictureOf = (page: Page) => page.locator('app-share-stage .picture img');

/** What a phone's camera reads from a picture, and the picture's size. */
async function scan(page: Page, address: string): Promise<{ size: string; code: string | undefined }> {
  // A data address carries the picture itself: base64 has no comma in its alphabet, so the part
  // after the first comma is the whole content. Another address is fetched through the page's own
  // request context.
  const content = address.startsWith('data:')
    ? Buffer.from(address.split(',')[1] ?? '', 'base64')
    : await (await page.request.get(address)).body();
  // jsqr expects four bytes per pixel, so a picture without transparency gets an alpha channel
  // before its raw pixels are taken.
  const { data, info } = await sharp(content).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  // jsqr gives null when it finds no code. That becomes undefined here, so the comparison in the
  // test fails with a readable difference instead of an exception.
  const code = jsqr.default(new Uint8ClampedArray(data), info.width, info.height)?.data;
  return { size: `${info.width} x ${info.height}`, code };
}

/** The page's clipboard, as the browser would let others read it. */
const allowCopying = (page: Page) => page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
const copied = (page: Page) => page.evaluate(() => navigator.clipboard.readText());

test('every poster and card carries a code that a phone reads', async ({ page, open, server }) => {
  test.slow();
  // The third value is what follows the server's address and a slash. With '' the code must hold
  // the bare root, and with '#/group-detail-new?id=3' it must hold that route behind the root.
  const posters: [name: string, size: string, page: string][] = [
    ['快讯海报', '1005 x 1495', ''],
    ['经济数据海报', '1005 x 1685', ''],
    ['课程海报', '1005 x 1295', ''],
    ['圈子数据海报', '1005 x 1535', ''],
    ['活动海报', '1005 x 1538', ''],
    ['好友名片', '1005 x 1340', '#/chat/landing/1003'],
    ['圈子卡片', '1005 x 1476', '#/group-detail-new?id=3'],
    ['我的圈子名片', '1005 x 1450', '#/group-detail-new?id=3'],
    ['邀请卡片', '1005 x 1400', '#/tabs/home?code=VT8K2M'],
  ];
  await open('share-samples', { as: 'demo1' });
  for (const [name, size, target] of posters) {
    await openSample(page, name);
    // The ways to share open when the picture is complete.
    await expect(page.locator('app-share-stage .ways:not([inert])')).toBeVisible();
    const address = (await pictureOf(page).getAttribute('src')) ?? '';
    // The name stands on both sides so that a failure tells which poster of the loop it belongs
    // to.
    expect({ name, ...(await scan(page, address)) }).toEqual({ name, size, code: `${server.url}/${target}` });
    await page.getByRole('button', { name: '取消' }).tap();
    // The next round must not begin while this stage is still there, or it could find the old
    // picture complete and scan that one.
    await expect(page.locator('app-share-stage')).toBeHidden();
  }
});

test('a card is uploaded once, then copied, shared and forwarded by its address', async ({ page, open }) => {
  await allowCopying(page);
  let uploads = 0;
  // Number turns the match into 1 or 0. Requests are counted when they are sent, so a failed or
  // repeated upload would count too.
  page.on('request', (request) => (uploads += Number(request.url().includes('upload_image_base64'))));
  await page.addInitScript(() => {
    navigator.share = (data) => Promise.resolve(void Object.assign(window, { shared: data }));
  });
  await open('share-samples', { as: 'demo1' });
  await openSample(page, '圈子卡片');
  await way(page, '复制链接').tap();
  await expect(page.getByText('复制成功')).toBeVisible();
  // Read after the message of success, because before it the clipboard may not have been written
  // yet.
  const address = await copied(page);
  expect((await page.request.get(address)).headers()['content-type']).toMatch(/^image/);

  await way(page, '更多').tap();
  // The tap does not wait for navigator.share, so the stored data is polled until it arrives.
  await expect
    .poll(() => page.evaluate(() => (window as { shared?: unknown }).shared))
    .toEqual({ title: 'Vantorelle', text: '黄金日内交流圈', url: address });
  // Waiting for the new page starts together with the tap. If it started afterwards, the page
  // could already be open and its event missed.
  const [picture] = await Promise.all([page.context().waitForEvent('page'), way(page, '下载').tap()]);
  expect(picture.url()).toBe(address);
  await picture.close();

  await way(page, '站内转发').tap();
  await expect(page).toHaveURL(/community\/submit-weitie-v2\?type=share-img&shareImg=/);
  // Two rounds of decoding undo an address that was escaped twice, as when %252F becomes %2F and
  // then a slash. The path alone is compared, so the host plays no part.
  expect(decodeURIComponent(decodeURIComponent(page.url()))).toContain(new URL(address).pathname);
  // Copying, sharing, downloading and forwarding have all run by now, so one request means that
  // they used the same stored picture.
  expect(uploads).toBe(1);
});

test('"copied" is said only when something was', async ({ page, open }) => {
  await page.addInitScript(() => {
    // The newer clipboard call rejects and the older command reports false, so falling back from
    // the one to the other does not help.
    navigator.clipboard.write = () => Promise.reject(new Error('refused'));
    document.execCommand = () => false;
  });
  await open('share-samples');
  await openSample(page, '快讯海报');
  await way(page, '复制链接').tap();
  await expect(page.getByText('没能复制，请稍后再试')).toBeVisible();
  // Checked after the message of failure. A hidden text is also one that has not come yet, so an
  // earlier check would prove nothing.
  await expect(page.getByText('复制成功')).toBeHidden();
});

test('after a failed upload the next action tries again', async ({ page, open }) => {
  await allowCopying(page);
  // One matching request is aborted and later ones go through. The route has to stand before the
  // sample opens, because the upload starts then, without a tap on any action.
  await page.route('**/*upload_image_base64*', (route) => route.abort(), { times: 1 });
  await open('share-samples');
  await openSample(page, '课程海报');
  await expect(page.getByText('网络开小差了，请稍后再试')).toBeVisible();
  await way(page, '复制链接').tap();
  await expect(page.getByText('复制成功')).toBeVisible();
  expect(await copied(page)).toContain('/vantorelle/upload/user/');
});

test('an outside page runs in a frame that sees nothing of the session', async ({ page, open, server }) => {
  const support = { can_contact: 1, online_cs_mzmzid: '' } as const;
  await open('share-samples', { as: 'demo1' });
  await openSample(page, '在线客服');
  await expect(page.frameLocator('iframe').getByText('澜石研究院 在线客服')).toBeVisible();
  const seen = await page.frame({ url: /web-chat/ })?.evaluate(() => {
    // Reading the storage of a parent with another origin throws, which becomes 'refused'. A frame
    // that shared the origin would return a number instead.
    const reach = () => {
      try {
        return parent.localStorage.length;
      } catch {
        return 'refused';
      }
    };
    return { session: reach(), referrer: document.referrer };
  });
  // If no frame matched the address, seen is undefined and the comparison fails as well.
  expect(seen).toEqual({ session: 'refused', referrer: '' });
  await page.getByRole('button', { name: '关闭' }).last().tap();

  expect(() => changeSupport(server.world.db, 1, { ...support, online_cs_url: 'javascript:alert(1)' })).toThrow();
  // Writes to the table directly, past the check in changeSupport that the line before relies on,
  // so that the client has to refuse such an address by itself.
  server.world.db.run("UPDATE institution_support SET online_cs_url = 'javascript:parent.stolen = 1'");
  await openSample(page, '在线客服');
  await expect(page.getByText('这个地址不安全，无法打开')).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  // The script in the address would have set this property on the parent window, had it run.
  expect(await page.evaluate(() => 'stolen' in window)).toBe(false);
});

test('a picture is previewed, zoomed, closed by a tap, and forwarded by those who are signed in', async ({
  page,
  open,
}) => {
  await open('share-samples');
  await openSample(page, '头像预览');
  const picture = page.locator('app-zoom-slides img');
  await expect(picture).toHaveAttribute('src', /default_avatar/);
  // Nobody is signed in here, and this sample then has no footer. The next sample does offer
  // forwarding, but leads a guest to the login form.
  await expect(page.locator('app-preivew-single-image footer')).toHaveCount(0);
  await picture.dblclick();
  await expect(page.locator('.swiper-slide-zoomed')).toBeVisible();
  await picture.tap();
  await expect(picture).toBeHidden();

  await openSample(page, '图片预览');
  await page.getByRole('button', { name: '转发' }).tap();
  await expect(page.getByPlaceholder('登录密码')).toBeVisible();
  await expect(picture).toBeHidden();
});

test('a photo taken sideways becomes an upright cover, and what is no picture is refused', async ({ page, open }) => {
  const red = { create: { width: 1600, height: 800, channels: 3 as const, background: '#d33' } };
  // The stored picture is 3200 x 2400 and blue, and the composite lays a red field of 1600 x 2400
  // over its left half. Orientation 6 asks for a quarter turn clockwise, so upright it measures
  // 2400 x 3200 with red on top.
  const stored = sharp({ create: { ...red.create, width: 3200, height: 2400, background: '#38a' } });
  // Stored lying on its side, with the mark that it has to be turned: its left half is the upper one.
  const photo = await stored
    .composite([{ input: { create: { ...red.create, height: 2400 } }, left: 0, top: 0 }])
    .withMetadata({ orientation: 6 })
    .jpeg()
    .toBuffer();
  await open('share-samples', { as: 'demo1' });
  await openSample(page, '裁剪封面');
  const field = page.locator('app-group-cover-cropper input[type=file]');
  await field.setInputFiles({ name: 'notes.txt', mimeType: 'text/plain', buffer: Buffer.from('no picture') });
  await expect(page.getByText('这个文件不是图片')).toBeVisible();
  await field.setInputFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer: photo });
  await page.getByRole('button', { name: '完成' }).tap();

  const address = (await page.locator('app-zoom-slides img').getAttribute('src')) ?? '';
  const cover = sharp(await (await page.request.get(address)).body());
  expect(await cover.metadata()).toMatchObject({ format: 'jpeg', width: 1500, height: 844 });
  const { data, info } = await cover.raw().toBuffer({ resolveWithObject: true });
  // Gives the red byte of the pixel in the middle column. In row 50 of three-channel data that is
  // (50 * 1500 + 750) * 3 = 227250.
  const redness = (y: number) => data[(y * info.width + 750) * info.channels] ?? 0;
  // Red #d33 has 221 in this channel and blue #38a has 51, so 150 parts them even after JPEG
  // compression. A picture left on its side would give the same answer at both heights.
  expect([redness(50) > 150, redness(800) > 150]).toEqual([true, false]);
});
