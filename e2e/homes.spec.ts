import type { Page } from '@playwright/test';
import { institutionSignature } from '../server/members/sign-in/login-institution.ts';
import { expect, signIn, test } from './journey.ts';

const homeOf = (page: Page, name: string) =>
  page.locator('app-user-home', { has: page.getByRole('heading', { name }) });
const back = (page: Page) => page.getByRole('button', { name: '返回', exact: true }).last().tap();
const confirm = (page: Page) => page.locator('ion-alert').getByRole('button', { name: '确定' }).tap();

test('a follow stands at once in the home, its counter and all lists, and a block empties the home', async ({
  page,
  open,
}) => {
  await open('tabs/ucenter', { as: 'demo1' });
  await page.getByRole('button', { name: /查看我的主页/ }).tap();
  const own = homeOf(page, '唐小满');
  await own.getByRole('button', { name: /粉丝$/ }).tap();
  const fan = page.locator('app-my-fans app-user-row', { hasText: '逆风飞行' });
  await fan.getByRole('button', { name: /^逆风飞行/ }).tap();

  const home = homeOf(page, '逆风飞行');
  const fans = home.getByRole('button', { name: /粉丝$/ });
  const before = parseInt(await fans.innerText(), 10);
  await home.getByRole('button', { name: /^关注/ }).tap();
  await expect(home.getByRole('button', { name: '已关注' })).toBeVisible();
  await expect(fans).toContainText(String(before + 1));
  await expect(home.locator('app-community-item').first()).toBeVisible();
  const block = async () => {
    await home.getByRole('button', { name: '更多' }).first().tap();
    await page.getByRole('button', { name: '屏蔽作者' }).tap();
    await confirm(page);
    await expect(home.locator('app-community-item')).toHaveCount(0);
    await expect(home.getByRole('button', { name: '解除屏蔽' })).toBeVisible();
  };
  await block();
  await back(page);
  await fan.getByRole('button', { name: /^逆风飞行/ }).tap();
  await home.getByRole('button', { name: '解除屏蔽' }).tap();
  await confirm(page);
  await expect(home.locator('app-community-item').first()).toBeVisible();
  await block();

  await back(page);
  await expect(fan.getByRole('button', { name: '已关注' })).toBeVisible();
  await back(page);
  await own.getByRole('tab', { name: '屏蔽' }).tap();
  await own.locator('app-banned-row', { hasText: '逆风飞行' }).getByRole('button', { name: '解除屏蔽' }).tap();
  await confirm(page);
  await expect(own.locator('app-banned-row', { hasText: '逆风飞行' })).toHaveCount(0);
  await own.getByRole('button', { name: /关注$/ }).tap();
  const followed = page.locator('app-my-attention-list app-user-row', { hasText: '逆风飞行' });
  await followed.getByRole('button', { name: '已关注' }).tap();
  await confirm(page);
  await expect(followed).toHaveCount(0);
});

test("one's own tab invites a guest, and fills and empties with the session", async ({ page, open }) => {
  await open('tabs/ucenter');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.getByRole('button', { name: '登录 / 注册' }).tap();
  await signIn(page, 'demo3');
  await expect(page.getByRole('button', { name: /陆一鸣/ })).toBeVisible();
  await page.getByRole('button', { name: '签到', exact: true }).tap();
  await expect(page).toHaveURL(/#\/task$/);
  await back(page);
  await expect(page.getByRole('button', { name: '今日已签' })).toBeDisabled();

  await page.getByRole('switch', { name: '夜间模式' }).tap();
  await page.getByRole('button', { name: '设置', exact: true }).tap();
  await expect(page.getByRole('switch', { name: '夜间模式' }).last()).toBeChecked();
  await page.getByRole('button', { name: '退出登录' }).tap();
  await confirm(page);
  await page.getByRole('button', { name: '关闭' }).tap();
  await back(page);
  await expect(page.getByRole('button', { name: '登录 / 注册' })).toBeVisible();
});

test('the home that a host application opens is that of its own user', async ({ phone, server }) => {
  const { db, now } = server.world;
  const institution = db.get<{ id: number; app_id: string; secret: string }>('SELECT * FROM institutions LIMIT 1')!;
  const institution_user_id = 'customer of homes';
  db.insert('institution_users', { institution_id: institution.id, institution_user_id, uid: 1003 });
  const signed = {
    institution_app_id: institution.app_id,
    institution_user_id,
    region_code: '86',
    phone_number: '13800138003',
    timestamp: String(now()),
  };
  const sign = institutionSignature(institution.secret, signed);
  const query = new URLSearchParams({ mode: 'multiple', ...signed, institution_sign: sign });

  const view = await phone({ as: 'demo1', at: `user-center?${query}`, isHosted: true });
  const home = homeOf(view, '陆一鸣');
  await expect(home.getByRole('tab', { name: '屏蔽' })).toBeVisible();
  await expect(home.locator('app-community-item').first()).toContainText('陆一鸣');
});
