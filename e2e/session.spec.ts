import type { LoginSession } from '../contract/members/login.ts';
import { expect, signIn, sleep, test } from './journey.ts';
import { post } from './start-page.ts';

test('a user signs in, signs in for the day, and signs out', async ({ page, open }) => {
  test.slow();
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

  await expect(page.getByRole('button', { name: '唐小满 查看我的主页' })).toBeVisible();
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

test('what a user does on one phone shows on his other one', async ({ page, server, open }) => {
  const login = { login_type: 'account', username: 'demo2', password: 'vant2027' };
  const { token } = await post<LoginSession>(server.url, 'members/login/do_login', login);
  await post(server.url, 'members/sign_in/do_sign_in', {}, token);

  await open('tabs/home', { as: 'demo2' });
  await page.getByRole('button', { name: '打开菜单' }).tap();
  await expect(page.getByRole('button', { name: '今日已签' })).toBeVisible();
});

test('who comes back to a list of his own finds it as he has left it on his other phone', async ({
  page,
  open,
  phone,
}) => {
  const address = 'tabs/ucenter/my-draft';
  await open(address, { as: 'demo1' });
  const other = await phone({ as: 'demo1', at: address });
  const [here, there] = [page.locator('.draft'), other.locator('.draft')];
  await expect(here).toHaveCount(3);
  await there.first().getByRole('button', { name: '删除' }).tap();
  await other.getByRole('button', { name: '确定' }).tap();
  await expect(there).toHaveCount(2);
  await sleep(page, '00:20');
  await expect(here).toHaveCount(2);
});

test('a language is chosen for all windows of the browser, and who signs out leaves nothing of his own there', async ({
  page,
  open,
}) => {
  await open('tabs/ucenter/my-draft', { as: 'demo1' });
  await expect(page.locator('.draft').first()).toBeVisible();
  const other = await page.context().newPage();
  await open('tabs/ucenter/settings', { page: other });
  await other.getByRole('button', { name: '语言' }).tap();
  await other.getByRole('button', { name: '繁體' }).tap();
  await expect(page.locator('html')).toHaveAttribute('lang', 'zh-TW');
  await other.getByRole('button', { name: '登出' }).tap();
  await other.getByRole('button', { name: '確定' }).tap();
  await expect(page.getByRole('button', { name: '登入 / 註冊' })).toBeVisible();
  await expect(page.locator('.draft')).toHaveCount(0);
});

test('what a user does in one tab shows in the other, and he signs in for both', async ({ page, server, open }) => {
  const post = `community/detail/${server.world.db.count('SELECT MIN(id) FROM posts WHERE uid = 1003')}`;
  await open(post, { as: 'demo1' });
  const other = await page.context().newPage();
  await open(post, { page: other });
  const follow = (name: RegExp) => [page, other].map((tab) => tab.getByRole('button', { name }).first());
  const [known, shown] = [follow(/^已关注/), follow(/^关注/)];
  for (const button of known) await expect(button).toBeVisible();
  await known[1]?.tap();
  for (const button of shown) await expect(button).toBeVisible();

  server.world.db.run('DELETE FROM sessions');
  for (const button of shown) await button.tap();
  for (const tab of [page, other]) await expect(tab.getByPlaceholder('登录密码')).toBeVisible();
  await signIn(other, 'demo1');
  await expect(page.getByPlaceholder('登录密码')).toBeHidden();
});

test('a login that has expired is asked for once, and the page beneath goes on with it', async ({
  page,
  server,
  open,
}) => {
  // Until the first start has asked everything: it would notice, and its dialog would go with the reload.
  const isSettled = page.waitForResponse(/sign_in\/get_time_limit/);
  await open('tabs/ucenter/settings', { as: 'demo3' });
  await expect(page.getByRole('button', { name: '退出登录' })).toBeVisible();
  await isSettled;
  server.world.db.run('DELETE FROM sessions WHERE uid = 1003');
  await page.reload();
  await expect(page.getByPlaceholder('登录密码')).toBeVisible();
  await signIn(page, 'demo3');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('button', { name: '退出登录' })).toBeVisible();

  // What a page couldn't have until then comes by itself.
  server.world.db.run('DELETE FROM sessions WHERE uid = 1003');
  await open('ucenter/wallet/recharge');
  await signIn(page, 'demo3');
  await expect(page.locator('app-wallet-recharge')).toContainText('银行卡');

  // Who stays a guest goes on reading.
  const post = `SELECT id FROM posts WHERE uid = 1002 AND price = 0 AND type = '1' ORDER BY published_at DESC LIMIT 1`;
  server.world.db.run('DELETE FROM sessions WHERE uid = 1003');
  await open(`community/detail/${server.world.db.count(post)}`);
  await page.locator('ion-modal').getByRole('button', { name: '关闭' }).tap();
  await expect(page.locator('app-community-detail').getByText('何知夏').first()).toBeVisible();
});

test('who signs in after the login of another one has expired finds no columns of his', async ({
  page,
  server,
  open,
}) => {
  await open('tabs/home', { as: 'demo1' });
  const labels = page.locator('app-column-strip').getByRole('tab');
  await expect(labels).toHaveCount(10);
  await page.getByRole('button', { name: '编辑频道' }).tap();
  const dialog = page.locator('app-edit-columns');
  await dialog.getByRole('button', { name: '编辑', exact: true }).tap();
  await dialog.getByRole('button', { name: '移除快讯' }).tap();
  await dialog.getByRole('button', { name: '保存' }).tap();
  await dialog.getByRole('button', { name: '关闭' }).tap();
  await expect(labels).toHaveCount(9);

  const signInAs = async (name: string) => {
    // While the dialog before still leaves, no other one opens.
    await expect(page.locator('ion-modal')).toHaveCount(0);
    server.world.db.run('DELETE FROM sessions');
    // The page may ask for something by itself, and the dialog stands already.
    await labels.nth(name === 'demo1' ? 1 : 2).dispatchEvent('click');
    await signIn(page, name);
  };
  await signInAs('demo1');
  await expect(labels).toHaveCount(9);
  await signInAs('demo2');
  await expect(labels).toHaveCount(10);
});

for (const [what, address, own] of [
  ['a list', 'tabs/ucenter/my-order', 'app-order-row'],
  ['a record', 'userlevel', '.emblem'],
  ['people', 'chat/contacts/new', 'app-new-friends li'],
] as const)
  test(`${what} of the reader's own asks a guest to sign in, also one whose login has expired`, async ({
    page,
    server,
    open,
  }) => {
    const invitation = page.getByText('登录后，属于你的内容就在这里');
    await open(address);
    await expect(invitation).toBeVisible();
    await page.getByRole('button', { name: '登录 / 注册' }).tap();
    await signIn(page, 'demo1');
    await expect(page.locator(own).first()).toBeVisible();
    await expect(invitation).toBeHidden();
    server.world.db.run('DELETE FROM sessions');
    await sleep(page, '01:00');
    await page.locator('ion-modal').getByRole('button', { name: '关闭' }).tap();
    await expect(invitation).toBeVisible();
    await expect(page.locator(own)).toHaveCount(0);
  });
