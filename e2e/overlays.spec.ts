import type { Locator, Page } from '@playwright/test';
import { shownTitles } from '../server/base/rewards/titles.ts';
import { push } from '../server/push/push.ts';
import { expect, test } from './journey.ts';

const reader = 1001;

/** Once the server has greeted the socket, and the overlays have come after the first screen, pushes arrive. */
async function readyForPushes(page: Page, open: () => Promise<void>): Promise<void> {
  const greeted = new Promise<void>((resolve) => {
    page.on('websocket', (socket) =>
      socket.on('framereceived', ({ payload }) => {
        if (String(payload).includes('wchat-chats-unread')) resolve();
      }),
    );
  });
  await open();
  await greeted;
  await page.locator('app-animate').waitFor({ state: 'attached' });
}

/** Nothing lies over any of them: a tap would reach each. */
async function expectReachable(...buttons: Locator[]): Promise<void> {
  for (const button of buttons) await button.tap({ trial: true });
}

test('each overlay shows once, keeps off the others, and leaves no trace', async ({ page, open, server }) => {
  await readyForPushes(page, () => open('tabs/ucenter', { as: 'demo1' }));
  const [overlays, button] = [page.locator('app-overlays'), (name: string) => page.getByRole('button', { name })];

  push(server.world, ['chat', 'demo1', '<b>晚上</b>见', '[3]']);
  push(server.world, ['prize', 'demo1', '30']);
  const banner = button('<b>晚上</b>见');
  await expect(overlays.getByText('积分 + 30')).toBeVisible();
  await expect(banner.locator('img[src$="/face/3.gif"]')).toBeVisible();
  await expect(button('打开聊天')).toHaveText('1');
  await expectReachable(banner, button('打开聊天'));

  push(server.world, ['notice', 'demo1', 'important_msg', 'sign_in']);
  await expect(page.getByText('重要通知')).toBeVisible();
  push(server.world, ['chat', 'demo1', '在吗']);
  await expectReachable(button('在吗'), button('知道了'));
  await button('知道了').tap();
  await button('收下').tap();

  push(server.world, ['title', 'demo1', '2']);
  await expect(overlays.locator('app-vector-animation svg')).toBeVisible();
  await expectReachable(button('关闭'), button('查看勋章'), button('立即佩戴'));
  await button('立即佩戴').tap();
  await expect(page).toHaveURL(/#\/achievement/);
  expect(shownTitles({ db: server.world.db, language: 'zh_CN' }, reader)).toMatchObject([{ name: '笔耕不辍' }]);

  await expect(overlays.locator('button, img, svg, [role]')).toHaveCount(0);
});

test('a card above the page keeps the focus until it closes, and gives it back', async ({ page, open, server }) => {
  await readyForPushes(page, () => open('tabs/ucenter', { as: 'demo1' }));
  const [settings, card] = [page.getByRole('button', { name: '设置' }).first(), page.getByRole('dialog')];
  await settings.focus();
  push(server.world, ['title', 'demo1', '2']);
  await expect(card).toBeFocused();
  for (const name of ['关闭', '立即佩戴', '查看勋章', '关闭']) {
    await page.keyboard.press('Tab');
    await expect(card.getByRole('button', { name })).toBeFocused();
  }
  await page.keyboard.press('Escape');
  await expect(settings).toBeFocused();
});

test('a new message leads to its chat, and the floating button to all of them', async ({ page, open, server }) => {
  await readyForPushes(page, () => open('share-samples', { as: 'demo2' }));
  await page.getByRole('button', { name: '圈子卡片', exact: true }).tap();
  await expect(page.locator('app-share-stage')).toBeVisible();
  push(server.world, ['group', 'demo2', '开盘了']);
  await page.getByRole('button', { name: '开盘了' }).tap();
  await expect(page).toHaveURL(/#\/chat\/chat-room\?.*wgroup_id=\d+/);
  await expect(page.locator('app-share-stage')).toBeHidden();
  await expect(page.getByRole('button', { name: '打开聊天' })).toBeHidden();

  await page.goBack();
  // As long as the chat is in front, it says itself what is new.
  await expect(page.locator('app-chat-room')).toHaveCount(0);
  push(server.world, ['chat', 'demo2', '收盘了']);
  await page.getByRole('button', { name: '打开聊天' }).tap();
  await expect(page).toHaveURL(/#\/chat\?/);
  await expect(page.getByRole('button', { name: '打开聊天' })).toBeHidden();
});

test('a second tap on a dialog that fades reaches nothing beneath it', async ({ phone }) => {
  const page = await phone({ as: 'demo1', at: 'tabs/ucenter/settings', isApp: true });
  await page.getByRole('button', { name: '退出登录' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: '取消' }).dblclick();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(page).toHaveURL(/settings$/);
});
