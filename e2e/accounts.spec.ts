import type { Page } from '@playwright/test';
import type { RunningServer } from '../server/start.ts';
import { codeFor, expect, loseAnswer, test } from './journey.ts';

/** A user of our own: the others are needed as they are. The password is that of all demo accounts. */
function addUser({ world }: RunningServer, username: string, phone: string): void {
  world.db.run(
    `INSERT INTO users (nickname, username, phone, password, registered_at)
     SELECT ?1, ?1, ?2, password, registered_at FROM users WHERE username = 'demo1'`,
    username,
    phone,
  );
}

const field = (page: Page, placeholder: string) => page.getByPlaceholder(placeholder, { exact: true }).last();
/** The page before stays in the document: its fields must not be taken for those of the next one. */
const shows = (page: Page, title: string) => page.getByRole('heading', { name: title }).waitFor();
const toast = (page: Page, text: string) => page.getByText(text).waitFor();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

test('a newcomer opens an account in the login dialog and is signed in, also on a line that loses much', async ({
  page,
  open,
  server,
}) => {
  const phone = '13912340001';
  await page.route(/get_area_codes/, (route) => route.abort());
  await open('tabs/home');
  await page.getByRole('button', { name: '打开菜单' }).first().tap();
  await page.getByText('登录 / 注册').tap();
  // An impatient finger opens the next step once.
  await button(page, '注册新账号').dblclick();
  await shows(page, '注册新账号');

  await field(page, '请输入手机号').fill('12345');
  await button(page, '获取验证码').tap();
  await toast(page, '请输入正确的手机号');
  await field(page, '请输入手机号').fill('139 1234 0001');
  await button(page, '获取验证码').tap();
  await expect(page.getByRole('button', { name: /^重新获取 \d+$/ })).toBeDisabled();
  await field(page, '6 位验证码').fill(await codeFor(server, phone));
  await field(page, '请输入新密码').fill('harvest 26');
  await field(page, '请再次输入密码').fill('harvest 26');
  await button(page, '注册').tap();
  await toast(page, '请先阅读并同意用户协议和隐私条款');
  await button(page, '《用户协议》').tap();
  await expect(page.getByText('欢迎使用 Vantorelle')).toBeVisible();
  await button(page, '返回').tap();
  await page.getByRole('checkbox').tap();
  await page.clock.runFor(1300);
  // His account is there, and he doesn't know.
  await loseAnswer(page, /login\/register/);
  await button(page, '注册').tap();
  await toast(page, '网络开小差了，请稍后再试');
  await page.clock.runFor(1300);
  await button(page, '注册').tap();

  await expect(page.getByText(/^用户\d+$/).first()).toBeVisible();
  await page.getByRole('button', { name: '前往' }).tap();
  await expect(page.getByPlaceholder('请输入新密码')).toBeHidden();
  await shows(page, '编辑资料');
  await expect(page.locator('ion-menu'), 'nothing lies over the page').toBeHidden();
});

test('who has forgotten the password sets a new one with the phone, and nobody else does', async ({
  page,
  open,
  server,
}) => {
  const phone = '13912340002';
  addUser(server, 'forgetful', phone);
  await open(`tabs/ucenter/set-new-password?phone_number=${phone}&area_code=86`);
  await field(page, '请输入新密码').fill('taken over 1');
  await field(page, '请再次输入密码').fill('taken over 1');
  await button(page, '确定').tap();
  await toast(page, '请先用短信验证码验证手机号');

  await page.goto('/#/tabs/ucenter/login');
  await field(page, '请输入手机号').fill(phone);
  await button(page, '忘记密码？').tap();
  // The number goes along, here and back to the login.
  await shows(page, '忘记密码');
  await button(page, '获取验证码').tap();
  await field(page, '6 位验证码').fill(await codeFor(server, phone));
  await button(page, '下一步').tap();
  await shows(page, '设置新密码');
  await field(page, '请输入新密码').fill('remembered 1');
  await field(page, '请再次输入密码').fill('remembered 2');
  await button(page, '确定').tap();
  await toast(page, '两次输入的密码不一致');
  await page.clock.runFor(1300);
  await field(page, '请再次输入密码').fill('remembered 1');
  await button(page, '确定').tap();
  await toast(page, '密码已修改，请重新登录');

  await field(page, '登录密码').fill('remembered 1');
  await button(page, '登录').tap();
  await expect.poll(() => page.evaluate(() => localStorage.getItem('userinfo'))).toContain('forgetful');
  await expect(page).toHaveURL(/#\/tabs\/home/);
});

test('a closed account leaves nothing of its session on the phone', async ({ page, open, server }) => {
  const phone = '13912340003';
  addUser(server, 'leaver', phone);
  await open('tabs/ucenter/settings', { as: 'leaver' });
  await button(page, '注销账号').tap();
  await button(page, '获取验证码').tap();
  await field(page, '6 位验证码').fill(await codeFor(server, phone));
  await loseAnswer(page, /go_close/);
  await button(page, '注销账号').tap();
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).tap();
  await toast(page, '网络开小差了');
  await page.clock.runFor(1300);
  await button(page, '注销账号').tap();
  // The tap ends with the way home, and the message may be gone by then.
  await Promise.all([
    toast(page, '账号已注销'),
    page.getByRole('alertdialog').getByRole('button', { name: '确定' }).tap(),
  ]);

  await expect(page.getByPlaceholder('登录密码')).toBeVisible();
  await expect(page).toHaveURL(/#\/tabs\/home/);
  const kept = await page.evaluate(() =>
    ['token', 'token_info', 'secret_key', 'userinfo'].filter((key) => localStorage.getItem(key)),
  );
  expect(kept).toEqual([]);
});
