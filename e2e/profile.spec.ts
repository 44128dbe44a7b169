import type { Page } from '@playwright/test';
import { expect, expireLogin, signIn, test } from './journey.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const row = (page: Page, name: string) => page.locator('.cell', { has: page.getByText(name, { exact: true }) }).last();
const toast = (page: Page, text: string) => page.getByText(text).waitFor();
const stored = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('userinfo') ?? '{}') as Record<string, string>);

test('a newcomer takes a name and a photo and follows somebody, who finds both among her fans', async ({
  page,
  phone,
  open,
}) => {
  // Two phones, one after the other.
  test.slow();
  await open('tabs/home', { as: 'demo5' });
  const photo = await page.screenshot();
  await page.getByRole('button', { name: '打开菜单' }).first().tap();
  await button(page, '社区设置').tap();
  await button(page, '编辑资料').tap();

  await row(page, '昵称').tap();
  const field = page.getByPlaceholder('请输入昵称');
  for (const [nickname, complaint] of [
    ['1e3', '昵称不能只有数字'],
    ['小禾', '昵称至少要 3 个字'],
    ['何知夏', '这个昵称已经有人用了'],
  ] as const) {
    await field.fill(nickname);
    await button(page, '确定').tap();
    await toast(page, complaint);
    await page.clock.runFor(1100);
  }
  await page.context().setOffline(true);
  await field.fill('小禾在早市');
  await button(page, '确定').tap();
  await toast(page, '网络开小差了');
  await page.context().setOffline(false);
  await expect(field).toHaveValue('小禾在早市');
  await button(page, '确定').tap();
  await expect(row(page, '昵称')).toContainText('小禾在早市');

  await row(page, '头像').tap();
  const chooser = page.waitForEvent('filechooser');
  await button(page, '选择照片').tap();
  await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer: photo });
  await button(page, '完成').tap();
  await toast(page, '已保存');
  // A later change brings nothing older back.
  await row(page, '头像框').tap();
  await page.getByRole('radio', { name: '麦穗' }).tap();
  await button(page, '确定').tap();
  await expect(row(page, '头像框').locator('img')).toBeVisible();
  const { mzqheadimg = '' } = await stored(page);
  expect(await stored(page)).toMatchObject({ nickname: '小禾在早市', had_nick: '1' });
  expect(mzqheadimg).toContain('/upload/');

  await button(page, '返回').tap();
  await button(page, '返回').tap();
  await page.getByRole('button', { name: '搜索' }).tap();
  await page.getByRole('textbox', { name: '搜索' }).fill('何知夏');
  await page.locator('app-search-all app-user-row button', { hasText: '何知夏' }).first().tap();
  await page.locator('app-user-home').getByRole('button', { name: /^关注/ }).tap();
  await toast(page, '关注成功');

  const second = await phone({ as: 'demo2', at: 'tabs/ucenter' });
  await button(second, /查看我的主页/).tap();
  await second.getByRole('button', { name: /粉丝/ }).tap();
  const fan = second.locator('app-my-fans .person', { hasText: '小禾在早市' });
  await expect(fan.locator('.head')).toHaveAttribute('src', mzqheadimg);
});

test('what somebody has typed when his login expires is for nobody else', async ({ page, open, server }) => {
  await open('tabs/ucenter/settings', { as: 'demo1' });
  await button(page, /编辑资料/).tap();
  await row(page, '签名').tap();
  await page.getByRole('textbox').fill('只说给自己');
  for (const user of ['demo1', 'demo2']) {
    await expireLogin(page, server, /edit_personal_data/);
    await button(page, '确定').tap();
    await signIn(page, user);
    await expect(page.locator('app-login')).toHaveCount(0);
    await expect(page.getByRole('textbox')).toHaveCount(user === 'demo1' ? 1 : 0);
  }
});

test('only the new phone number signs in, and an e-mail address can be set', async ({ page, open, server }) => {
  const { db } = server.world;
  db.run(
    `INSERT INTO users (nickname, username, phone, password, registered_at)
     SELECT 'mover', 'mover', '13912340009', password, registered_at FROM users WHERE username = 'demo1'`,
  );
  await open('tabs/ucenter/settings', { as: 'mover' });
  await button(page, '账号与安全').tap();
  await row(page, '手机号').tap();
  await button(page, /^国家或地区代码/).tap();
  await page.getByRole('radio', { name: '中国香港' }).tap();
  await button(page, '确定').tap();
  await page.getByPlaceholder('请输入手机号').fill('6123 4567');
  // An impatient finger asks for one code.
  await button(page, '获取验证码').dblclick();
  await expect(page.getByRole('button', { name: /^重新获取 \d+$/ })).toBeDisabled();
  const codes = db.all<{ code: string }>("SELECT code FROM sms_codes WHERE phone = '61234567'");
  expect(codes).toHaveLength(1);
  await page.getByPlaceholder('6 位验证码').fill(codes[0]?.code ?? '');
  await button(page, '确定').dblclick();

  await expect(row(page, '手机号')).toContainText('+852');
  expect(await stored(page), 'the profile keeps its country').toMatchObject({ area_code: '+852', country: '' });
  expect(db.all("SELECT uid FROM users WHERE phone = '13912340009'")).toEqual([]);

  await row(page, '邮箱').tap();
  await page.getByPlaceholder('请输入邮箱').fill('mo.ver@mail.example.com');
  await button(page, '提交').tap();
  await toast(page, '邮箱已更新');
  await button(page, '返回').tap();
  await expect(row(page, '邮箱')).toContainText('mo.ver@mail.example.com');
});

test('feedback reaches the staff with its pictures, once for each tap', async ({ page, open, server }) => {
  await open('tabs/ucenter/settings', { as: 'demo1' });
  await button(page, '意见反馈').tap();
  await button(page, '提交').tap();
  await toast(page, '请填写内容');
  await page.getByRole('textbox', { name: '内容' }).fill('网格线在夜里看不清');
  await page
    .locator('#file')
    .setInputFiles({ name: 'night.png', mimeType: 'image/png', buffer: await page.screenshot() });
  await button(page, /^类型/).tap();
  await page.getByRole('radio', { name: '投诉' }).tap();
  await button(page, '确定').tap();
  await button(page, '提交').dblclick();
  await toast(page, '提交成功');
  const sent = server.world.db.all<{ type: number; attachments: string }>(
    "SELECT type, attachments FROM feedback WHERE content = '网格线在夜里看不清'",
  );
  expect(sent.map(({ type, attachments }) => [type, JSON.parse(attachments) as unknown])).toEqual([
    [2, [{ url: expect.stringContaining('/upload/') as unknown, filename: 'night.png', extname: 'png' }]],
  ]);
});

test('a link is copied also where pages have no clipboard, as on a phone in one’s own network', async ({
  open,
  page,
  server,
}) => {
  await page.addInitScript(() => Object.defineProperty(navigator, 'clipboard', { value: undefined }));
  const address = `community/detail/${server.world.db.count('SELECT MAX(id) FROM posts WHERE uid = 1001')}`;
  await open(address, { as: 'demo1' });
  await button(page, '更多').tap();
  await page.locator('ion-popover').getByText('复制链接').tap();
  await toast(page, '链接已复制');
  await open('search');
  const field = page.getByRole('textbox', { name: '搜索' });
  await field.tap();
  await page.keyboard.press('ControlOrMeta+V');
  await expect(field).toHaveValue(new RegExp(`${address}$`));
});
