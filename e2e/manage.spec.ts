import type { Page } from '@playwright/test';
import { approveCircles } from '../server/community/groups/manage/creation.ts';
import { demoPassword } from '../server/seed/people.ts';
import { confirmPayment, expect, expireLogin, loseAnswer, purse, test } from './journey.ts';

const name = '每天三笔';
const post = '今天对了一笔，错了两笔。';
const button = (page: Page, label: string | RegExp) => page.getByRole('button', { name: label });
const home = (page: Page) => page.locator('app-group-detail-new');

async function typeLogin(page: Page): Promise<void> {
  await page.getByText('账号登录').tap();
  await page.getByPlaceholder('请输入登录账号').fill('demo3');
  await page.getByPlaceholder('登录密码').fill(demoPassword);
}

/** From the home tab, as people do. */
async function openSquare(page: Page): Promise<void> {
  await page.getByRole('tab', { name: '圈子' }).tap();
  await page.locator('app-group-square').getByRole('button', { name: '全部' }).first().tap();
}

async function openCircle(page: Page): Promise<void> {
  await page.getByPlaceholder('搜索圈子').fill(name);
  await page.locator('app-group-home app-circle-card', { hasText: name }).getByRole('button').first().tap();
  await expect(home(page).getByRole('heading', { name, level: 2 })).toBeVisible();
}

async function createCircle(page: Page): Promise<void> {
  await page.locator('app-group-home').getByRole('button', { name: '创建圈子' }).tap();
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).tap();
  await button(page, '创建免费圈子').tap();
  const next = button(page, '下一步');
  // The picture first, then the words: the button wakes up all the same.
  const chooser = page.waitForEvent('filechooser');
  await button(page, '添加封面').tap();
  await (await chooser).setFiles({ name: 'a.png', mimeType: 'image/png', buffer: await page.screenshot() });
  await button(page, '完成').tap();
  await expect(button(page, '更换')).toBeVisible();
  await expect(next).toBeDisabled();
  await page.getByPlaceholder('给圈子起个名字').fill(name);
  await page.getByPlaceholder(/^介绍一下圈子/).fill('一笔对的，一笔错的，一笔没做的。');
  await loseAnswer(page, /get_topic_type/);
  await next.tap();
  await button(page, /^圈子类型/).tap();
  await button(page, '重试').tap();
  await page.getByRole('radio', { name: '生活' }).tap();
  await page.getByLabel('问题1').fill('你愿意写下亏损吗？');
  await page.getByLabel('问题2').fill('从哪里听说我们的？');
  await loseAnswer(page, /apply_add/);
  await expect(page.getByText('创建需质押 500 金币')).toBeVisible();
  const create = async () => {
    await button(page, '完成创建').tap();
    await confirmPayment(page);
  };
  await create();
  await expect(page.locator('.err-toast')).toBeVisible();
  // Not a second one, with a pledge of its own.
  await create();
}

test('a new circle lets in who answers its question, and pins what he writes', async ({
  phone,
  page,
  server,
  open,
}) => {
  // Two phones, one after the other.
  test.slow();
  const { now } = server.world;
  const coins = () => purse(server.world, 1003);
  const before = coins();
  await open('tabs/home', { as: 'demo3' });
  await openSquare(page);
  await createCircle(page);
  const card = page.locator('app-group-home app-circle-card', { hasText: name });
  await expect(card).toContainText('审核中');
  expect(coins()).toBe(before - 500);
  approveCircles(server.world, now() + 60);
  await expect(card).not.toContainText('审核中');

  const reader = await phone({ as: 'demo1' });
  await openSquare(reader);
  await openCircle(reader);
  await button(reader, '加入圈子').tap();
  await reader.getByRole('checkbox', { name: '我已阅读并同意' }).tap();
  await reader.locator('app-pay-bar').getByRole('button').tap();
  await reader.getByLabel('你愿意写下亏损吗？').fill('愿意');
  await reader.getByLabel('从哪里听说我们的？').fill('朋友');
  await button(reader, '提交申请').tap();
  await expect(button(reader, '审核中')).toBeDisabled();

  await page.reload();
  await openCircle(page);
  await button(page, '圈子设置').tap();
  await button(page, /^成员管理/).tap();
  await page.getByRole('tab', { name: '审核' }).tap();
  await expect(page.locator('app-join-apply')).toContainText('愿意');
  await button(page, '同意').tap();
  await expect(page.locator('app-join-apply')).toContainText('已通过');

  await reader.reload();
  await reader.goBack();
  await button(reader, '发帖').tap();
  // Who writes for the first time is told how to mention people.
  await button(reader, '知道了').tap();
  await reader.getByRole('textbox').first().fill(post);
  await button(reader, /^发布/).tap();
  await expect(home(reader).getByText(post)).toBeVisible();

  await page.goBack();
  await button(page, '内容管理').tap();
  const managed = page.locator('app-content-management-item', { hasText: post });
  await managed.getByRole('button', { name: '标记' }).tap();
  await page.getByRole('switch', { name: '置顶' }).tap();
  await button(page, '保存').tap();
  await expect(managed.getByRole('button', { name: '标记' })).toContainText('置顶');

  await home(reader).getByRole('tab', { name: '置顶' }).tap();
  // Among all posts, and now among the pinned ones.
  await expect(home(reader).getByText(post)).toHaveCount(2);
});

test('who has to sign in again while he edits his circle goes on with what he has typed', async ({
  page,
  server,
  open,
}) => {
  await open('group-information/1', { as: 'demo3' });
  const [about, question] = [page.locator('app-description-field textarea'), page.getByLabel('问题1')];
  await about.fill('晚上一起对账');
  await question.fill('你几点对账？');
  await expireLogin(page, server, /get_detail_group/);
  await button(page, '保存').tap();
  await typeLogin(page);
  // The page asks for its circle anew.
  const isLoaded = page.waitForResponse(/get_detail_group/);
  await page.getByRole('button', { name: '登录', exact: true }).tap();
  await isLoaded;
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await button(page, '保存').tap();
  await expect
    .poll(() => server.world.db.get('SELECT description, questions FROM groups WHERE id = 1'))
    .toEqual({ description: '晚上一起对账', questions: '["你几点对账？"]' });
});

test('what the owner has changed on one phone stays when he saves something else on the other', async ({
  phone,
  page,
  server,
  open,
}) => {
  const at = 'group-information/1';
  await open(at, { as: 'demo3' });
  const about = page.locator('app-description-field textarea');
  await about.fill('晚上一起对账');
  const other = await phone({ as: 'demo3', at });
  await other.getByLabel('问题1').fill('你几点对账？');
  const saved = () => server.world.db.get('SELECT description, questions FROM groups WHERE id = 1');
  await button(other, '保存').tap();
  await expect.poll(saved).toMatchObject({ questions: '["你几点对账？"]' });
  await button(page, '保存').tap();
  await expect.poll(saved).toEqual({ description: '晚上一起对账', questions: '["你几点对账？"]' });
});

test('who signs in on the way finds the posts of his circle, and all of them again after a search', async ({
  page,
  open,
}) => {
  await open('content-management?groupId=1');
  await typeLogin(page);
  await page.getByRole('button', { name: '登录', exact: true }).tap();
  const posts = page.locator('app-content-management-item');
  await expect(posts.nth(1)).toBeVisible();
  const field = page.getByPlaceholder('搜索帖子');
  await field.fill('没有人写过的词');
  await field.press('Enter');
  await expect(posts).toHaveCount(0);
  await button(page, /^清/).tap();
  await expect(posts.nth(1)).toBeVisible();
});

test('the income of a circle that its owner has taken on one phone is offered on no other', async ({
  page,
  open,
  phone,
  server,
}) => {
  const at = `data-analysis/${server.world.db.count(`SELECT id FROM groups WHERE name = '数据手账'`)}`;
  const transfer = (one: Page) => one.locator('app-data-analysis').getByRole('button', { name: /^转出/ });
  await open(at, { as: 'demo2' });
  await expect(transfer(page)).toHaveText(/[1-9]/);
  const other = await phone({ as: 'demo2', at });
  await transfer(other).tap();
  await button(other, '全部').tap();
  await button(other, '确认转出').tap();
  for (const one of [page, other]) await expect(transfer(one)).toHaveText('转出 0');
});
