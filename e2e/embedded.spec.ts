import { rmSync } from 'node:fs';
import type { FrameLocator } from '@playwright/test';
import { ownClient } from '../server/options.ts';
import { frameClient } from '../tools/embedded/frame-client.ts';
import { expect, test as base } from './journey.ts';

/** The client inside the host application that the project brings along. */
const test = base.extend<object, { client: string }>({
  client: [
    async ({}, use, { workerIndex }) => {
      const folder = frameClient(process.env['DIST'] ?? ownClient, `.cache/embedded-${workerIndex}`);
      await use(folder);
      rmSync(folder, { recursive: true });
    },
    { scope: 'worker' },
  ],
});

const logIn = async (view: FrameLocator) => {
  await view.getByRole('button', { name: '打开菜单' }).first().tap();
  await view.getByText('登录 / 注册').tap();
};

for (const [device, phone] of [
  ['ios', '13912340011'],
  ['android', '13912340012'],
] as const) {
  test(`a host's user binds his phone once and is signed in from then on (${device})`, async ({ page, server }) => {
    await page.addInitScript((agreed) => localStorage.setItem('setting', agreed), '{"agree_privacy":{"agree":"0"}}');
    await page.goto('/host.html');
    await page.getByLabel('手机系统').selectOption(device);
    await page.getByLabel('用户编号').fill(`customer on ${device}`);
    await page.getByLabel('手机号').fill(phone);
    await page.getByLabel('主题').selectOption('night');
    await page.getByRole('button', { name: '打开 Vantorelle' }).tap();
    const top = page.frameLocator('section:last-child iframe');
    await logIn(top);

    await expect(top.getByText(`+86 ${phone}`)).toBeVisible();
    await expect(top.locator('body'), 'in a view of its own, with the theme of the first').toHaveClass(/dark/);
    await top.getByRole('button', { name: '获取验证码' }).tap();
    const sent = () => server.world.db.get<{ code: string }>('SELECT code FROM sms_codes WHERE phone = ?', phone)?.code;
    await expect.poll(sent).toBeTruthy();
    await top.getByPlaceholder('6 位验证码').fill(sent() ?? '');
    await top.getByRole('button', { name: '绑定并登录' }).tap();
    await top.getByRole('button', { name: '取消' }).tap();
    await top.getByRole('button', { name: '完成' }).tap();

    await top.getByRole('button', { name: '打开菜单' }).first().tap();
    await expect(top.getByText(/^用户\d+$/).first()).toBeVisible();
  });
}

test('a forged or stale signature lets nobody in, and a host without a login shows its own', async ({ page }) => {
  await page.addInitScript((agreed) => localStorage.setItem('setting', agreed), '{"agree_privacy":{"agree":"0"}}');
  await page.goto('/host.html');
  const top = page.frameLocator('section:last-child iframe');
  const close = () => page.getByRole('button', { name: '返回合作应用' }).tap();
  const refused = () => page.evaluate(() => localStorage.getItem('develeper_successError'));

  await page.getByLabel('签名于几分钟前').fill('6');
  await page.getByRole('button', { name: '打开 Vantorelle' }).tap();
  await expect.poll(refused).toContain('授权已过期');
  await close();
  await page.getByLabel('签名于几分钟前').fill('0');
  await page.getByLabel('签名密钥').fill('guessed');
  await page.getByRole('button', { name: '打开 Vantorelle' }).tap();
  await expect.poll(refused).toContain('机构签名无效');
  await close();

  await page.getByLabel('手机号').fill('');
  await page.getByRole('button', { name: '打开 Vantorelle' }).tap();
  await logIn(top);
  await expect(page.getByText('请先登录澜石财富')).toBeVisible();
});

test('a page in a host has one bar: its own where it fills the screen, or else that of the host', async ({ page }) => {
  await page.addInitScript((agreed) => localStorage.setItem('setting', agreed), '{"agree_privacy":{"agree":"0"}}');
  await page.goto('/host.html');
  await page.getByRole('button', { name: '打开 Vantorelle' }).tap();
  const top = page.frameLocator('section:last-child iframe');
  const bars = { host: page.locator('section:last-child > header'), own: top.locator('ion-header app-page-bar') };
  await top.getByRole('button', { name: '打开菜单' }).first().tap();
  await top.getByRole('button', { name: '设置', exact: true }).tap();
  await expect(bars.own).toContainText('设置');
  await expect(bars.own).toBeVisible();
  await expect(bars.host).toBeHidden();

  await top.getByRole('button', { name: '版本' }).tap();
  await expect(bars.host).toContainText('版本');
  await expect(bars.own).toContainText('版本');
  await expect(bars.own).toBeHidden();

  for (const way of [page, top]) await way.getByRole('button', { name: /^返回/ }).last().tap();
  await top.getByRole('tab', { name: '学院' }).tap();
  await top.getByRole('button', { name: '百科' }).tap();
  await expect(bars.host).toContainText('投资百科');
  await top.locator('ion-content button.cell').first().tap();
  await expect(bars.own, 'a page without a name for the host').toContainText('详情');
  await expect(bars.own).toBeVisible();
  await expect(bars.host).toBeHidden();
});

test('only a host that is there takes a post its header and a reader his session', async ({
  page,
  open,
  phone,
  server,
}) => {
  const post = server.world.db.get<{ id: number }>(`SELECT id FROM posts WHERE content LIKE '%开年第一次议息%'`);
  const link = `community/detail/${post?.id}?mode=multiple`;
  await open(link, { as: 'demo1' });
  await expect(page.locator('app-community-detail ion-header')).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('token'))).toBeTruthy();

  const view = await phone({ as: 'demo1', at: link, isHosted: true });
  await expect(view.locator('app-community-detail app-post-author').first()).toBeVisible();
  await expect(view.locator('app-community-detail ion-header')).toBeHidden();
  expect((await view.locator('app-community-detail ion-header').boundingBox())?.height ?? 0).toBe(0);
});

for (const [place, at, row, opens] of [
  ["the reader's own tab", 'tabs/ucenter', 'app-ucenter ion-content button.cell'],
  ['the side menu', 'tabs/home', 'app-side-menu button.cell', '打开菜单'],
] as const) {
  test(`each page that ${place} opens has one bar in a host`, async ({ phone, server }) => {
    test.slow();
    const opener = await phone({ as: 'demo2', at: `${at}?mode=multiple`, isHosted: true });
    if (opens) await opener.getByRole('button', { name: opens }).tap();
    const rows = opener.locator(row);
    await expect(rows).not.toHaveCount(0);
    const asked = await rows.evaluateAll((buttons) => {
      const requests: string[] = [];
      Object.assign(window, { android: { gotoDetail: (request: string) => requests.push(request) } });
      for (const button of buttons) (button as HTMLElement).click();
      return requests;
    });
    expect(asked.length).toBeGreaterThan(4);
    const view = await phone({ as: 'demo2', at: 'tabs/ucenter?mode=multiple', isHosted: true });
    for (const request of asked) {
      const { url, config } = JSON.parse(request) as { url: string; config: { fullscreen: boolean } };
      const address = url.slice(url.indexOf('#') + 1);
      // Nothing of the page before may answer for this one.
      await view.goto('about:blank');
      await view.goto(`${server.url}/#/${address}${address.endsWith('?') ? '' : '&'}mode=multiple`);
      const bar = view.locator('app-page-bar');
      await bar.waitFor({ state: 'attached' });
      await expect(bar, address).toBeVisible({ visible: config.fullscreen });
    }
  });
}
