import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey.ts';

async function choose(page: Page, card: Locator, entry: string): Promise<void> {
  await card.getByRole('button', { name: '更多', exact: true }).tap();
  await page.locator('app-community-popover').getByText(entry, { exact: true }).tap();
  await expect(page.locator('app-community-popover')).toBeHidden();
}

test('a reader likes, saves and shares a post from its card', async ({ page, open, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await open('tabs/home', { as: 'demo1' });
  const card = page.locator('app-community-item').first();
  const heart = card.locator('.heart');
  const likes = Number(await heart.textContent());
  await heart.evaluate((button: HTMLElement) => [button, button].forEach((one) => one.click()));
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await expect(heart).toHaveText(String(likes + 1));

  await choose(page, card, '收藏');
  await expect(page.getByText('收藏成功')).toBeVisible();
  await choose(page, card, '取消收藏');
  await choose(page, card, '复制链接');
  await expect(page.getByText('链接已复制')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^http.*community\/detail\/\d+$/);
});

test('a comment stands on the card of its post as soon as somebody writes it', async ({ page, open, phone }) => {
  const feed = page.waitForResponse(/article\/get_article/);
  await open('tabs/home', { as: 'demo1' });
  const { data } = (await (await feed).json()) as { data: { id: string; content: string }[] };
  const other = await phone({ as: 'demo2', at: 'tabs/ucenter/settings' });
  const comment = { comment_type: 'community_article', target_id: data[0]?.id, content: '刚刚写下的一句' };
  // The socket may still be on its way when the first one is written.
  await expect(async () => {
    await other.evaluate(async (body) => {
      const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${localStorage.getItem('token')}` };
      const address = '/index.php?route=common/user_action/do_comment';
      await fetch(address, { method: 'POST', headers, body: JSON.stringify(body) });
    }, comment);
    await expect(page.locator('app-community-item').first()).toContainText(comment.content, { timeout: 1000 });
  }).toPass();
});

test('a reader reports a user, with a picture, and sees nothing of him any more', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  const card = page.locator('app-community-item').first();
  const author = (await card.locator('.name b').textContent()) ?? '';
  await choose(page, card, '举报用户');
  await page.getByRole('button', { name: '诈骗或诱导入金' }).tap();
  await expect(page.getByText('举报原因 诈骗或诱导入金')).toBeVisible();

  await page.getByRole('button', { name: '提交' }).tap();
  await expect(page.getByText('请填写内容')).toBeVisible();
  await page.getByLabel('举报说明').fill('私信让我往一个陌生账户转钱');
  const buffer = await page.screenshot();
  await page
    .locator('app-picture-tiles input[type=file]')
    .setInputFiles({ name: 'chat.png', mimeType: 'image/png', buffer });
  await expect(page.locator('app-picture-tiles img')).toBeVisible();

  const sent = page.waitForRequest(/feedback_info\/insert/);
  await page.clock.runFor(1000);
  await page.getByRole('button', { name: '提交' }).tap();
  expect((await sent).postDataJSON()).toMatchObject({
    type: 4,
    target: '4',
    target_category: '8',
    content: '私信让我往一个陌生账户转钱',
    attachments: [{ filename: 'chat.png' }],
  });
  await expect(page.getByText('提交成功，感谢反馈')).toBeVisible();
  await expect(page.getByLabel('举报说明')).toBeHidden();
  await expect(page.locator('app-community-item .name b', { hasText: author })).toHaveCount(0);
});

test('a reader complains about a post', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  await choose(page, page.locator('app-community-item').first(), '举报帖子');
  await expect(page.getByRole('button', { name: '提交' })).toBeDisabled();
  await page.getByRole('radio', { name: '虚假业绩或信息' }).tap();
  const sent = page.waitForRequest(/feedback_info\/insert/);
  await page.getByRole('button', { name: '提交' }).tap();
  expect((await sent).postDataJSON()).toMatchObject({ target: '1', target_category: '9', content: '虚假业绩或信息' });
  await expect(page.getByText('提交成功，感谢反馈')).toBeVisible();
  await expect(page.getByRole('radio', { name: '虚假业绩或信息' })).toBeHidden();
});

test('posts begin in the upper half, a thumb on the moving boxes scrolls on to them, and their films play', async ({
  page,
  open,
  context,
}) => {
  await open('tabs/home', { as: 'demo3' });
  const orders = page.locator('app-challenge-activity app-rolling');
  await expect(orders).toBeVisible();
  const author = await page.locator('app-post-author').first().boundingBox();
  expect(author?.y).toBeLessThan(844 / 2);

  const phone = await context.newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints });
  const start = { x: 100, y: ((await orders.boundingBox())?.y ?? 0) + 60 };
  await touch('touchStart', start);
  for (let way = 10; way <= 240; way += 10) await touch('touchMove', { ...start, y: start.y - way });
  await touch('touchEnd');
  await expect(orders).not.toBeInViewport();

  const play = page.getByRole('button', { name: '播放视频' }).first();
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 500);
    await expect(play).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [0] });
  await play.tap();
  await expect(page.locator('app-film video')).toHaveJSProperty('paused', false);
});
