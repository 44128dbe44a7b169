/*
 * Makes and ends friendships and group chats on several phones at once, and checks that a change
 * on one appears on the others. The pages do nearly all the work; the group test first puts a chat
 * with three members into the server's database, then opens the phones on the list that shows it.
 * Later steps build on the state left by earlier ones, such as the changed name and the number of
 * members. One test stays on a single phone and follows the index of letters.
 */
import type { Page } from '@playwright/test';
import { openChat } from '../server/wchat/members.ts';
import { sendMessage } from '../server/wchat/messages.ts';
import { expect, test } from './journey.ts';

/**
 * Earlier pages can remain in the document beneath the current one, so the last match is taken.
 * The name matches as a part, too, unless it's told to be exact.
 */
const tap = (page: Page, name: string) => page.getByRole('button', { name }).last().tap();

test('a friendship begins with a request, gets a name of its own, and ends on both phones', async ({
  page,
  open,
  phone,
}) => {
  await open('chat', { as: 'demo1' });
  const other = await phone({ as: 'demo5', at: 'chat' });
  await tap(page, '联系人');
  // Goes from 2 to 3 when the request arrives and back to 2 once it's accepted, all without a
  // reload.
  const waiting = page.getByRole('button', { name: '新的朋友' }).locator('.count');
  await expect(waiting).toHaveText('2');

  await tap(other, '添加好友');
  await other.getByPlaceholder('昵称或凡特号').fill('唐小满');
  await other.locator('li', { hasText: '唐小满' }).getByRole('button', { name: '添加' }).tap();
  await other.getByRole('textbox', { name: '验证消息' }).fill('一起看盘');
  await tap(other, '发送申请');
  await expect(waiting).toHaveText('3');

  await tap(page, '新的朋友');
  // Found by the words of the request, so it stays the same row when its button gives way to the
  // note that it was accepted.
  const request = page.locator('li', { hasText: '一起看盘' });
  await request.getByRole('button', { name: '接受' }).tap();
  await expect(request).toContainText('已同意');
  await tap(page, '返回');
  await expect(waiting).toHaveText('2');

  // The two characters aren't neighbours in the name 新来的小禾, so the search has to find them with
  // others in between.
  await page.getByPlaceholder('搜索好友').fill('新禾');
  await page.locator('section').getByRole('button', { name: '新来的小禾' }).tap();
  await tap(page, '聊天详情');
  await tap(page, '备注名');
  await page.getByRole('textbox', { name: '备注名' }).fill('禾苗');
  await tap(page, '完成');
  await expect(page.getByRole('heading', { name: '禾苗' })).toBeVisible();

  await tap(other, '返回');
  const row = other.locator('app-conversation-row', { hasText: '唐小满' });
  await row.tap();
  await tap(other, '聊天详情');
  await tap(other, '删除好友');
  await tap(other, '确定');
  await expect(other.getByRole('heading', { name: '我的聊天' })).toBeVisible();
  await expect(row).toHaveCount(0);
  // Nothing was tapped on this phone since: the deletion on the other one has to reach it.
  await expect(page.getByRole('button', { name: '添加好友' })).toBeVisible();
});

test('a finger on the letters leads to their friends', async ({ page, open }) => {
  await open('chat/contacts', { as: 'demo1' });
  // The anchors admit blanks around the letter but no other text, so a longer heading with an X in
  // it doesn't count.
  const heading = page.locator('section h2', { hasText: /^\s*X\s*$/ });
  await page.locator('app-letters span', { hasText: /^\s*X\s*$/ }).tap();
  await expect(heading).toBeInViewport({ ratio: 1 });
  await expect(page.locator('app-letters .on')).toHaveText('X');
});

test('a group gets a new name, loses a member and ends, for all who see it', async ({ page, open, phone, server }) => {
  const group = { chat_type: '2', name: '夜盘小组', image: '0', uid: 1003 } as const;
  // The uid in `group` is the one who signs in below as demo3 and may rename and dissolve it.
  const chat = openChat(server.world.db, group, [1001, 1002, 1003]);
  sendMessage(server.world, { chat, from: 1003, content: '晚上见' });
  const groups = 'chat/contacts/groups';
  await open(groups, { as: 'demo1' });
  const leader = await phone({ as: 'demo3', at: groups });
  // The same person as on `page`, so leaving there has to close the room here as well.
  const second = await phone({ as: 'demo1', at: groups });
  await tap(page, '夜盘小组');
  await tap(second, '夜盘小组');
  await tap(leader, '夜盘小组');
  await tap(leader, '聊天详情');
  await tap(leader, '修改群组名称');
  await leader.getByRole('textbox', { name: '群聊名称' }).fill('黄金夜盘');
  await tap(leader, '确定');
  await expect(page.getByRole('heading', { name: '黄金夜盘' })).toBeVisible();

  await second.getByRole('textbox', { name: '说点什么…' }).tap();
  // No Enter follows, so this stays a draft in the field.
  await second.keyboard.type('我先说两句');
  await tap(page, '聊天详情');
  await page.getByRole('button', { name: '退出群聊' }).waitFor();
  // The room below is made anew on the way back, and doesn't stay either.
  await page.reload();
  await tap(page, '退出群聊');
  await tap(page, '确定');
  await expect(page.getByRole('heading', { name: '我的群聊' })).toBeVisible();
  // Matches the old name and the new one, so neither may be left in the list.
  await expect(page.getByRole('button', { name: /夜盘/ })).toHaveCount(0);
  // Three members less the one who left.
  await expect(leader.getByRole('heading', { name: '群聊信息(2)' })).toBeVisible();
  await expect(second.getByText('你不在这个会话中')).toBeVisible();
  await expect(second.getByRole('textbox', { name: '说点什么…' })).toHaveCount(0);
  // What stood half-written there can be said elsewhere.
  await expect(second.getByText('我先说两句')).toBeVisible();
  await tap(second, '复制');
  await expect(second.getByText('已复制')).toBeVisible();

  await tap(leader, '解散群聊');
  await tap(leader, '确定');
  await expect(leader.getByRole('heading', { name: '我的群聊' })).toBeVisible();
  await expect(leader.getByRole('button', { name: '黄金夜盘' })).toHaveCount(0);
});
