import { build } from '../tools/build.ts';
import { expect, test as base } from './journey.ts';

/** All of them in one worker: the second build of the client is made once. */
base.describe.configure({ mode: 'default' });
const test = base.extend<object, { client: string }>({
  client: [async ({}, use) => use(await build('H5')), { scope: 'worker', timeout: 240_000 }],
});

test('the address chooses language and theme, and nobody is asked for consent', async ({ page }) => {
  await page.goto('/?lang=en_US&theme_mode=night#/tabs/ucenter/login');
  await expect(page.getByRole('button', { name: 'Create an account' })).toBeVisible();
  await expect(page.locator('body')).toHaveClass(/dark/);
  await page.goto('/#/tabs/ucenter/settings');
  await expect(page.locator('body')).toHaveClass(/dark/);
  await expect(page.getByRole('button', { name: 'Language' })).toContainText('English');
  await page.getByRole('switch', { name: 'Night mode', checked: true }).tap();
  await expect(page.locator('body')).not.toHaveClass(/dark/);
});

test('every SMS code needs a slide of its own', async ({ page, server }) => {
  const { db } = server.world;
  await page.goto('/#/tabs/ucenter/forget-password');
  await page.getByPlaceholder('请输入手机号').fill('13912340009');
  await page.getByRole('button', { name: '获取验证码' }).tap();
  await page.getByText('请先完成滑动验证').waitFor();

  const knob = page.getByRole('slider');
  await expect(knob).toHaveAttribute('aria-valuemax', /^8\d\d$/);
  const gap = db.count('SELECT gap FROM captchas WHERE token IS NULL');
  const [from, track] = [await knob.boundingBox(), await page.locator('.track').boundingBox()];
  if (!from || !track) throw new Error('no slider');
  const way = (gap / Number(await knob.getAttribute('aria-valuemax'))) * (track.width - from.width);
  const [x, y] = [from.x + 20, from.y + 20];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + way, y, { steps: 6 });
  await page.mouse.up();
  await expect(page.getByText('已对齐')).toBeVisible();
  await expect(page.getByText('登录 / 注册'), 'a drag from the edge opens no menu').toBeHidden();

  await page.getByRole('button', { name: '获取验证码' }).tap();
  await expect(page.getByRole('button', { name: /^重新获取 \d+$/ })).toBeVisible();
  expect(db.count("SELECT COUNT(*) FROM sms_codes WHERE phone = '13912340009'")).toBe(1);
  await expect(page.getByText('按住滑块，拖到缺口处'), 'the next code needs another slide').toBeVisible();
});
