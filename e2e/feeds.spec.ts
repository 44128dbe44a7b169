import type { Page } from '@playwright/test';
import { expect, sleep, test } from './journey.ts';

/** The strip of columns moves once, when the important message arrives above it. */
async function openColumn(page: Page, name: string): Promise<void> {
  await expect(page.locator('app-important-message button').first()).toBeVisible();
  await page.getByRole('tab', { name: new RegExp(`^${name}`) }).tap();
}
const feed = (page: Page, index: number) => page.locator('app-article-list').nth(index);

/** A finger that pulls a list down. */
async function pull(page: Page, x: number, y: number): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x, y });
  for (let way = 10; way <= 300; way += 10) await touch('touchMove', { x, y: y + way });
  await touch('touchEnd');
}

test('who follows nobody finds people to follow, and then their posts', async ({ page, open, server: { world } }) => {
  test.slow();
  // Another journey may have followed somebody.
  world.db.run(`DELETE FROM follows WHERE uid = (SELECT uid FROM users WHERE username = 'demo5')`);
  await open('tabs/home', { as: 'demo5' });
  await openColumn(page, '关注');
  const person = page.locator('app-suggested-person', { hasText: '陆一鸣' });
  // He is worth following and gives good answers: he stands there twice.
  await person.getByRole('button', { name: /^关注/ }).first().tap();
  await expect(person.getByRole('button', { name: '取消关注' })).toHaveCount(2);

  const change = page.getByRole('heading', { name: '推荐圈子' }).getByRole('button');
  // Within one moment, however busy the machine is.
  await change.evaluate((button: HTMLElement) => [button.click(), button.click()]);
  await expect(page.getByText('操作太快了，请稍等一下')).toBeVisible();

  await pull(page, 150, 180);
  await expect(feed(page, 0).getByRole('article').first()).toContainText('陆一鸣');
  await expect(page.locator('app-suggestions')).toBeHidden();
});

test('feeds ask for each page once and agree about a like', async ({ page, open }) => {
  test.slow();
  const asked: number[] = [];
  page.on('request', (request) => {
    const body = request.url().includes('get_article')
      ? (request.postDataJSON() as { sort: string; page: number })
      : null;
    if (body?.sort === 'new') asked.push(body.page);
  });
  await open('tabs/home', { as: 'demo1' });
  await openColumn(page, '关注');
  const followed = feed(page, 0).getByRole('article').first();
  const words = (await followed.locator('.words').innerText()).slice(0, 20);
  await openColumn(page, '最新');
  const newest = feed(page, 1).getByRole('article').filter({ hasText: words });
  // Nobody may have liked it yet.
  const count = parseInt(await newest.locator('.heart').innerText(), 10) || 0;
  await newest.locator('.heart').tap();
  await expect(newest.locator('.heart')).toHaveText(String(count + 1));
  await expect(followed.locator('.heart')).toHaveText(String(count + 1));

  const scrolled = async () => {
    await page.mouse.wheel(0, 4000);
    return asked.length;
  };
  await page.mouse.move(195, 500);
  await expect.poll(scrolled, { intervals: [100], timeout: 30_000 }).toBeGreaterThan(1);
  await scrolled();
  await expect(newest).toHaveCount(0);
  expect(asked).toEqual([1, 2]);
});

test('a feed that has slept says how late it is, and shows what has come meanwhile', async ({ page, open, server }) => {
  await open('tabs/home', { as: 'demo1' });
  await openColumn(page, '最新');
  const newest = feed(page, 0).getByRole('article').first();
  await expect(newest.locator('.when')).toContainText('分钟前');
  const { db, now } = server.world;
  await sleep(page, '02:05:00', () => {
    const at = { added_at: now(), updated_at: now(), published_at: now() };
    db.insert('posts', { uid: 1002, content: '睡着的时候写的', ...at });
  });
  await expect(newest).toContainText('睡着的时候写的');
  await expect(newest.locator('.when')).toContainText('2小时前');
});

test('a vote in a topic counts and stays', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  await page.getByRole('button', { name: '黄金 热门话题' }).first().tap();
  const vote = page.locator('app-topic-info app-vote');
  await vote.getByRole('button', { name: '先到 4,400' }).tap();
  await expect(vote).toContainText('先到 4,400(我)');
  const result = await vote.innerText();
  await page.reload();
  await expect(vote).toContainText('先到 4,400(我)');
  expect(await vote.innerText()).toBe(result);
});

test('the end of a list is asked for once, also on a slow line', async ({ page, open }) => {
  const asked: string[] = [];
  await page.route(/get_article/, async (route) => {
    const { sort, page: number } = route.request().postDataJSON() as { sort: string; page: number };
    asked.push(`${sort} ${number}`);
    if (number > 1) await new Promise((resolve) => setTimeout(resolve, 1200));
    await route.continue();
  });
  const end = page.waitForResponse((answer) => (answer.request().postData() ?? '').includes('"page":2'));
  await open(`topic-detail?name=${encodeURIComponent('#铜博士出诊#')}`);
  await end;
  await page.getByRole('tab', { name: '热门' }).tap();
  await expect(page.getByRole('article').locator('visible=true').first()).toBeVisible();
  expect(asked.filter((one) => one.startsWith('new'))).toEqual(['new 1', 'new 2']);
});
