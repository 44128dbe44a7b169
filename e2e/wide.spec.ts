import { type Locator, type Page } from '@playwright/test';
import { expect, test } from './journey.ts';

/** A window on a desk: the client is a column in its middle, and nobody touches it. */
test.use({ viewport: { width: 1440, height: 900 }, hasTouch: false, isMobile: false });

const placeOf = async (element: Locator) => {
  const { x = 0, y = 0, width = 0, height = 0 } = (await element.boundingBox()) ?? {};
  return { left: x, right: x + width, top: y, bottom: y + height };
};

/** From the middle of the element to the left. */
async function drag(page: Page, element: Locator, way: number): Promise<void> {
  const { left, right, top, bottom } = await placeOf(element);
  const [x, y] = [(left + right) / 2, (top + bottom) / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x - way, y, { steps: 8 });
  await page.mouse.up();
}

test("a mouse opens a post's menu at its button and chooses in it, drags rows and selects words", async ({
  page,
  open,
}) => {
  await open('tabs/home', { as: 'demo1' });
  const post = page.locator('app-community-item').first();
  // Also under the open menu: until then, what comes above the posts may move them down.
  const more = post.getByRole('button', { name: '更多', includeHidden: true });
  const menu = page.locator('app-community-popover');
  await more.click();
  await expect(menu).toBeVisible();
  const [button, list, client] = [await placeOf(more), await placeOf(menu), await placeOf(page.locator('ion-app'))];
  expect(list.left).toBeLessThan(button.right);
  expect(list.right).toBeGreaterThan(button.left);
  expect(list.right).toBeLessThanOrEqual(client.right);
  expect(Math.min(Math.abs(list.top - button.bottom), Math.abs(list.bottom - button.top))).toBeLessThan(30);
  await menu.getByText('收藏').click();
  await more.click();
  await expect(menu.getByText('取消收藏')).toBeVisible();
  // A menu takes the focus once it has opened. Until then it can't be closed, lest a double click does it.
  await expect(page.locator('ion-popover')).toBeFocused();
  await page.mouse.click(client.left / 2, 450);
  await expect(menu).toHaveCount(0);
  await page.locator('app-login-user-menu').first().click();
  await expect(page.locator('ion-menu')).toBeFocused();
  await page.mouse.click(client.left / 2, 450);
  await expect(page.locator('ion-menu')).toBeHidden();

  const flashes = page.getByRole('tab', { name: '快讯' });
  const before = await placeOf(flashes);
  await drag(page, flashes, 150);
  expect((await placeOf(flashes)).right).toBeLessThan(before.left);
  await expect(flashes).toHaveAttribute('aria-selected', 'false');

  await drag(page, post.locator('.words p'), 100);
  expect(await page.evaluate(() => getSelection()?.toString())).not.toBe('');
  await expect(page).toHaveURL(/tabs\/home/);
  await post.locator('.words').click();
  await expect(page).toHaveURL(/community\/detail/);
});

test('a right click and the keyboard open the menu of a chat message', async ({ page, open }) => {
  await open('chat', { as: 'demo1' });
  await page.getByRole('button', { name: '何知夏' }).first().click();
  const field = page.getByRole('textbox', { name: '说点什么…' });
  await field.click();
  await page.keyboard.type('计划发你了');
  await page.keyboard.press('Enter');
  const bubble = page.locator('app-message-row .bubble', { hasText: '计划发你了' });
  const menu = page.getByRole('menu', { name: '消息操作' });
  await expect(page.getByLabel('等待发送')).toHaveCount(0);
  await bubble.click({ button: 'right' });
  await menu.getByRole('menuitem', { name: '选择' }).click();
  const copy = page.locator('.blur-inner-item');
  expect((await placeOf(copy)).left).toBeCloseTo((await placeOf(bubble)).left, 0);
  await page.keyboard.press('Escape');
  await expect(copy).toHaveCount(0);

  await field.click();
  const opener = page.getByRole('button', { name: '消息操作' }).last();
  const isThere = () => opener.evaluate((button) => button === document.activeElement);
  while (!(await isThere())) await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(menu.getByRole('menuitem', { name: '复制' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(menu).toHaveCount(0);
  await expect(opener).toBeFocused();
  await page.keyboard.press('Enter');
  for (const [name, next] of [
    ['复制', 'ArrowRight'],
    ['选择', 'ArrowRight'],
    ['引用', 'Enter'],
  ] as const) {
    await expect(menu.getByRole('menuitem', { name })).toBeFocused();
    await page.keyboard.press(next);
  }
  await expect(field).toBeFocused();
  await expect(page.locator('app-chat-bar')).toContainText('计划发你了');
});
