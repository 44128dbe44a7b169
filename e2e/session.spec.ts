import { expect, test } from './journey.ts';

test('the first start asks for consent and goes on only with it', async ({ page, server }) => {
  await page.goto(server.url);
  await expect(page.getByText('Vantorelle 隐私政策')).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: '拒绝' }).tap();
  await page.getByRole('button', { name: '确认' }).tap();
  await page.getByRole('button', { name: '我同意' }).tap();
  await expect(page.getByText('Vantorelle 隐私政策')).toBeHidden();

  await page.reload();
  await expect(page.getByRole('tab', { name: '我的' })).toBeVisible();
  await expect(page.getByText('Vantorelle 隐私政策')).toBeHidden();
});

test('a user signs in, signs in for the day, and signs out', async ({ page, open }) => {
  await open('tabs/home');
  await page.getByRole('button', { name: '打开菜单' }).tap();
  await page.getByText('登录 / 注册').tap();

  await page.getByPlaceholder('请输入手机号').fill('13800138001');
  await page.getByPlaceholder('登录密码').fill('wrong-one1');
  await page.getByRole('button', { name: '登录', exact: true }).tap();
  await expect(page.getByText('账号或密码不正确')).toBeVisible();
  await page.getByPlaceholder('登录密码').fill('vant2027');
  await page.getByRole('button', { name: '登录', exact: true }).tap();
  await expect(page.getByPlaceholder('登录密码')).toBeHidden();

  await expect(page.getByText('唐小满')).toBeVisible();
  await page.getByRole('button', { name: '签到', exact: true }).tap();
  await expect(page.getByRole('button', { name: '今日已签' })).toBeDisabled();

  await page.getByRole('button', { name: '设置', exact: true }).tap();
  await page.getByRole('button', { name: '退出登录' }).tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await expect(page.getByPlaceholder('登录密码')).toBeVisible();
  expect(await page.evaluate(() => [localStorage.getItem('token'), localStorage.getItem('last_uid')])).toEqual([
    null,
    '1001',
  ]);
});
