import type { Page } from '@playwright/test';
import { expect, signIn, test } from './journey.ts';

const field = (page: Page) => page.getByRole('textbox', { name: '搜索' });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

/** The words that each kind of result was asked for. */
function askedWords(page: Page, route: string): string[] {
  const words: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes(route)) words.push((request.postDataJSON() as { keyword: string }).keyword);
  });
  return words;
}

test('a word typed with an input method is searched once it is whole', async ({ page, open }) => {
  const words = askedWords(page, 'members/members/get');
  await open('tabs/home', { as: 'demo1' });
  await page.getByRole('button', { name: '搜索' }).tap();
  await expect(field(page)).toBeFocused();
  const keyboard = await page.context().newCDPSession(page);
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  await compose('huang');
  await page.clock.runFor(3000);
  await compose('huang jin');
  await page.clock.runFor(3000);
  await keyboard.send('Input.insertText', { text: '黄金' });
  await expect(page.locator('app-search-all app-user-row').first()).toContainText('黄金');
  expect(words).toEqual(['黄金']);
});

test('results stand in all tabs, and what is done to one shows wherever it stands', async ({ page, open, server }) => {
  await open('search', { as: 'demo1' });
  await field(page).fill('黄金');
  const all = page.locator('app-search-all');
  await expect(all.locator('app-community-item')).toHaveCount(3);
  await expect(all.locator('app-news-item').first()).toContainText('黄金');
  const name = '许多多研究黄金';
  await all.locator('app-user-row', { hasText: name }).getByRole('button', { name: /^关注/ }).tap();
  await tab(page, '用户').tap();
  const person = page.locator('app-search-user app-user-row', { hasText: name });
  await person.getByRole('button', { name: '已关注' }).tap();
  await expect(page.getByText(`确定取消关注"${name}"`)).toBeVisible();
  await page.getByRole('button', { name: '确定' }).tap();
  await expect(person.getByRole('button', { name: /^关注/ })).toBeVisible();
  await person.getByRole('button', { name: '屏蔽' }).tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await expect(page.locator('app-user-row', { hasText: name })).toHaveCount(0);

  await field(page).fill('债');
  await tab(page, '圈子').tap();
  const group = page.locator('app-search-circle app-circle-row', { has: page.getByText('+加入') }).first();
  const title = (await group.locator('b').textContent()) ?? '';
  await group.getByRole('button', { name: '+加入' }).tap();
  const home = page.locator('app-group-detail-new');
  await expect(home.getByRole('heading', { name: title, level: 2 })).toBeVisible();
  await home.getByRole('button', { name: /^介绍：/ }).tap();
  const join = 'INSERT INTO group_members (group_id, uid, joined_at) SELECT id, 1001, 1 FROM groups WHERE name = ?';
  server.world.db.run(join, title);
  for (const left of [page.locator('app-group-introduction'), home]) {
    await left.getByRole('button', { name: '返回' }).tap();
  }
  await expect(page.locator('app-search-circle app-circle-row', { hasText: title })).toContainText('已加入');
});

test('a slow answer to an older word does not replace the newer one', async ({ page, open }) => {
  await open('search', { as: 'demo1' });
  let release = () => {};
  const newerShown = new Promise<void>((resolve) => (release = resolve));
  await page.route(/members\/members\/get/, async (route) => {
    const answer = await route.fetch();
    if ((route.request().postDataJSON() as { keyword: string }).keyword === '黄金') await newerShown;
    await route.fulfill({ response: answer });
  });
  const people = page.locator('app-search-all app-user-row');
  await field(page).fill('黄金');
  await expect(page.locator('app-search-all app-news-item').first()).toContainText('黄金');
  await field(page).fill('加息');
  await expect(people.first()).toContainText('加息');
  const late = page.waitForEvent('requestfinished', (request) => request.postData()?.includes('黄金') ?? false);
  release();
  await late;
  await expect(people.filter({ hasText: '黄金' })).toHaveCount(0);
  await expect(people.first()).toContainText('加息');
});

test('a failed search is asked again when its word comes back', async ({ page, open }) => {
  await open('search', { as: 'demo1' });
  await field(page).fill('黄金');
  await tab(page, '用户').tap();
  const people = page.locator('app-search-user app-user-row');
  await expect(people.first()).toContainText('黄金');
  await page.route(/members\/members\/get/, (route) => route.abort());
  await field(page).fill('加息');
  await expect(page.locator('app-search-user').getByRole('button', { name: '重试' })).toBeVisible();
  await expect(people).toHaveCount(0);
  await page.unroute(/members\/members\/get/);
  await field(page).fill('加');
  await field(page).fill('加息');
  await expect(people.first()).toContainText('加息');
});

test('opened results make the history, and the way back leads to the same place', async ({ page, open }) => {
  await open('search', { as: 'demo1' });
  await field(page).fill('黄金');
  await tab(page, '帖子').tap();
  const posts = page.locator('app-search-article app-community-item .words');
  const words = (await posts.nth(2).innerText()).slice(0, 12);
  const post = posts.filter({ hasText: words });
  await post.scrollIntoViewIfNeeded();
  const place = await post.boundingBox();
  await post.tap();
  await expect(page).toHaveURL(/community\/detail/);
  await page.getByRole('button', { name: '返回' }).tap();
  await expect(tab(page, '帖子')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => post.boundingBox()).toEqual(place);

  await page.getByRole('button', { name: '清空', exact: true }).tap();
  const start = page.locator('app-init-page');
  await start.getByRole('button', { name: '年度总决赛', exact: true }).tap();
  await expect(field(page)).toHaveValue('年度总决赛');
  await expect(post).toHaveCount(0);
  await posts.first().tap();
  await page.getByRole('button', { name: '返回' }).tap();
  await page.getByRole('button', { name: '清空', exact: true }).tap();
  const history = start.locator('app-search-section', { hasText: '搜索记录' });
  await expect(history.locator('.chip')).toHaveText(['年度总决赛', '黄金']);
  await history.getByRole('button', { name: '清空搜索记录' }).tap();
  await expect(history).toBeHidden();
});

test('who signs in on a list goes on where he was, with his own follows', async ({ page, open }) => {
  await open('search');
  await field(page).fill('黄金');
  await tab(page, '用户').tap();
  const people = page.locator('app-search-user app-user-row');
  const names = people.locator('b');
  await expect(names).toHaveText([/黄金/, /黄金/, /黄金/]);
  const found = await names.allInnerTexts();
  await people.getByRole('button', { name: /^关注/ }).first().tap();
  await signIn(page, 'demo1');
  await expect(people.getByRole('button', { name: '已关注' })).toHaveCount(1);
  expect(await names.allInnerTexts()).toEqual(found);
});
