import type { Page } from '@playwright/test';
import type { LoginSession } from '../contract/members/login.ts';
import { demoPassword } from '../server/seed/people.ts';
import { expect, signIn, test } from './journey.ts';
import { post } from './start-page.ts';

const reader = 1001;
const button = (page: Page, name: string | RegExp) =>
  page.locator('.ion-page:not(.ion-page-hidden)').getByRole('button', { name }).locator('visible=true');
const unreadOnHome = async (page: Page) =>
  parseInt((await page.locator('app-home-head .count').textContent()) ?? '', 10);

/** Comments as another phone would. */
async function comment(url: string, username: string, target_id: number, content: string): Promise<void> {
  const login = { login_type: 'account', username, password: demoPassword };
  const { token } = await post<LoginSession>(url, 'members/login/do_login', login);
  const body = { comment_type: 'community_article', target_id, content };
  await post(url, 'common/user_action/do_comment', body, token);
}

test('a comment is found in the message centre, answered there, and counted once on every phone', async ({
  phone,
  page,
  server,
  open,
}) => {
  const { db, now } = server.world;
  const at = { added_at: now() - 60, updated_at: now() - 60, published_at: now() - 60 };
  const aid = db.insert('posts', { uid: reader, content: '今天先看不动', ...at });
  await comment(server.url, 'demo2', aid, '等数据出来再说');

  const other = await phone({ as: 'demo1' });
  await open('tabs/home', { as: 'demo1' });
  await page.locator('app-home-head .count').waitFor();
  const before = await unreadOnHome(page);

  await button(page, '打开菜单').tap();
  await page.getByRole('button', { name: /\d+\s*未读/ }).tap();
  await page.getByRole('tab', { name: '社区消息' }).tap();
  await expect(page.locator('app-community-notice').first()).toContainText(/@何知夏\s+评论了你的帖子\s*等数据出来再说/);
  await button(page, /评论/).first().tap();
  const received = page.locator('app-my-message').first();
  await expect(received).toContainText('今天先看不动');
  await received.getByRole('button', { name: '回复' }).tap();
  await page.locator('app-submit-comment textarea').fill('九点半见');
  await page.locator('app-submit-comment').getByRole('button', { name: '发送' }).tap();
  await expect(page.getByText('评论成功')).toBeVisible();
  await expect(received.getByRole('img', { name: '未读' })).toBeHidden();

  await button(page, '返回').tap();
  await expect(page.locator('app-message-my')).toHaveCount(0);
  await button(page, '返回').tap();
  await expect.poll(() => unreadOnHome(page)).toBe(before - 1);
  await expect.poll(() => unreadOnHome(other)).toBe(before - 1);
});

test('what could not be marked stays closed, and a whole list is read with one tap', async ({ page, server, open }) => {
  const { db } = server.world;
  const unread = () => db.count('SELECT COUNT(*) FROM notices WHERE uid = ? AND read = 0', reader);
  await open('ucenter/message?needback=1', { as: 'demo1' });
  await page.getByRole('tab', { name: '社区消息' }).tap();
  const mentions = button(page, /@我的/);
  const before = unread();
  const badge = parseInt(await mentions.innerText(), 10);
  await mentions.tap();
  const first = page.locator('app-my-message').first().getByRole('button').first();
  await first.waitFor();
  await page.context().setOffline(true);
  await first.tap();
  await expect(page.getByText('网络开小差了，请稍后再试')).toBeVisible();
  await expect(page).toHaveURL(/message-my/);
  await page.context().setOffline(false);
  await first.tap();
  await expect(page.locator('app-community-detail')).toBeVisible();
  expect(unread()).toBe(before - 1);
  await page.goBack();
  await button(page, '全部已读').tap();
  await expect(page.locator('app-my-message').getByRole('img', { name: '未读' })).toHaveCount(0);
  await button(page, '返回').tap();
  await expect(page.locator('app-message-my')).toHaveCount(0);
  await expect(mentions).toHaveText('@我的');
  expect(unread()).toBe(before - badge);
});

test('the next user of a phone finds only his own notices', async ({ page, open }) => {
  await open('ucenter/message', { as: 'demo1' });
  await page.getByRole('tab', { name: '交易信息' }).tap();
  await page.locator('app-trade-notice').first().waitFor();
  await button(page, '打开菜单').tap();
  await page.locator('ion-menu').getByRole('button', { name: '设置', exact: true }).tap();
  await button(page, '退出登录').tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await signIn(page, 'demo5');
  await button(page, '返回').tap();
  await expect(page.locator('app-trade-notice')).toHaveCount(0);
  await button(page, '查看消息').tap();
  await expect(page.getByText('还没有消息').locator('visible=true')).toBeVisible();
  await expect(page.locator('app-trade-notice')).toHaveCount(0);
});
