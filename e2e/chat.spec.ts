/*
 * Plays the chat as its users do and compares what the phones show after one of them has acted. A
 * test opens the list of chats, enters a room through it and then writes by keyboard, so the room
 * has to be on screen before the first word. Results are read from the rendered page: bubbles, the
 * status line, counters and the marks of messages still waiting. One test works with a single
 * phone whose login expires.
 */
import type { Page } from '@playwright/test';
import { expect, expireLogin, signIn, test } from './journey.ts';

/**
 * The tap puts the focus into the field, and the keys go to whatever has it. With an empty text
 * just Enter is pressed.
 */
const write = async (page: Page, text: string): Promise<void> => {
  await page.getByRole('textbox', { name: '说点什么…' }).tap();
  await page.keyboard.type(text);
  await page.keyboard.press('Enter');
};

/** From the list of chats, as people get there. */
async function openChatWith(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name }).first().tap();
  await expect(page.locator('app-chat-room [role=article]').first()).toBeVisible();
}

/**
 * Gives fewer than `count` texts while the room holds fewer, so callers poll until the list is
 * complete.
 */
const words = (page: Page, count: number): Promise<string[]> =>
  page
    .locator('app-chat-room app-message-row .bubble')
    .allInnerTexts()
    .then((texts) => texts.slice(-count));

test('two people see the same messages in the same order, each once, also after a lost line', async ({
  page,
  open,
  context,
  phone,
}) => {
  await open('chat', { as: 'demo1' });
  const other = await phone({ as: 'demo2', at: 'chat' });
  await openChatWith(page, '何知夏');
  await openChatWith(other, '唐小满');
  await write(page, '老师在吗');
  // Also for whoever hears the client instead of seeing it.
  await expect(other.getByRole('status')).toHaveText('唐小满: 老师在吗');
  await write(other, '在 <b>& 有空</b>');
  await expect(page.getByRole('status')).toHaveText('何知夏: 在 <b>& 有空</b>');

  await context.setOffline(true);
  for (const number of [1, 2, 3, 4, 5]) await write(page, `离线 ${number}`);
  await expect(page.getByLabel('等待发送')).toHaveCount(5);
  await expect(page.getByRole('status')).toHaveText('等待发送');
  await write(other, '你那边断了？');
  await context.setOffline(false);

  // The message of `other` went out while the five were waiting, so it stands third and they
  // follow it: 3 + 5 = 8 bubbles. One shown twice would push the first out of the last eight and
  // break the comparison.
  const all = ['老师在吗', '在 <b>& 有空</b>', '你那边断了？', ...[1, 2, 3, 4, 5].map((number) => `离线 ${number}`)];
  for (const phone of [page, other])
    await expect.poll(() => words(phone, all.length), { timeout: 20_000 }).toEqual(all);
  await expect(page.getByLabel('等待发送')).toHaveCount(0);
});

test('what is read and recalled on one phone is so on the other one, too', async ({ page, open, phone }) => {
  await open('chat', { as: 'demo1' });
  const second = await phone({ as: 'demo1', at: 'chat' });
  const row = second.locator('app-conversation-row', { hasText: '黄金日内交流圈' });
  await expect(row.locator('.count')).toHaveText('3');
  await openChatWith(page, '黄金日内交流圈');
  await expect(row.locator('.count')).toBeHidden();

  await write(page, '手滑了');
  await expect(row).toContainText('手滑了');
  await page.locator('app-message-row .bubble', { hasText: '手滑了' }).hover();
  // Held until the menu shows, which makes a long press without a guessed delay.
  await page.mouse.down();
  await page.getByRole('menuitem', { name: '撤回' }).waitFor();
  await page.mouse.up();
  await page.getByRole('menuitem', { name: '撤回' }).tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await expect(page.getByText('唐小满 撤回了一条消息')).toBeVisible();
  await expect(row).toContainText('唐小满 撤回了一条消息');
});

test('what is written after the login has expired leaves once its author is back', async ({ page, open, server }) => {
  await open('chat', { as: 'demo1' });
  await openChatWith(page, '何知夏');
  await expireLogin(page, server, /send_msg/);
  await write(page, '登录过期前写的');
  await page.getByRole('button', { name: '关闭' }).tap();
  await write(page, '之后写的');
  await signIn(page, 'demo1');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByLabel('等待发送')).toHaveCount(0);
  await write(page, '');
  // An answer may have come in between.
  const written = async () => (await words(page, 4)).filter((text) => text.endsWith('写的'));
  // Four bubbles leave room for two others. The filter drops those but keeps doubles, so a message
  // sent twice would give three entries.
  await expect.poll(written).toEqual(['登录过期前写的', '之后写的']);
});
