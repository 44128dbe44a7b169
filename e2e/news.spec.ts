import type { Page } from '@playwright/test';
import type { RunningServer } from '../server/start.ts';
import { publishFlash } from '../server/sockets/news.ts';
import { expect, sleep, test } from './journey.ts';

const row = (page: Page, text: string) => page.locator('app-flash-row', { hasText: text });
const showColumn = (page: Page, name: string) => page.getByRole('tab', { name }).tap();

function say({ world }: RunningServer, title: string, importance = '1'): void {
  const rest = { type: '1', analysis: '', release_id: null, published_at: world.now() };
  publishFlash(world, { ...rest, importance, title });
}

/** As when a phone comes out of a tunnel: the connections are gone, and come again by themselves. */
async function cutConnections({ world }: RunningServer): Promise<void> {
  for (const { conn } of world.sockets.of('news').sockets.values()) conn.close();
  await expect.poll(() => world.sockets.of('news').sockets.size).toBe(0);
}

test('who reads further down keeps his place while news arrive, and nothing is missing after a tunnel', async ({
  page,
  server,
  open,
}) => {
  await open('tabs/home', { as: 'demo1' });
  await showColumn(page, '快讯');
  await expect(row(page, '现货黄金短线上行')).toBeVisible();
  say(server, '第一条新消息');
  await expect(page.locator('app-flash-row').first()).toContainText('第一条新消息', { timeout: 1000 });

  const read = row(page, '日本财务大臣');
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 300);
    await expect(read).toBeInViewport({ timeout: 300 });
  }).toPass();
  const scrolled = () =>
    page.locator('app-flash-news ion-content').evaluate((content) => {
      return content.shadowRoot?.querySelector('.inner-scroll')?.scrollTop ?? 0;
    });
  const place = async () => Math.round((await read.boundingBox())?.y ?? 0);
  await expect.poll(place).toBe(await place());
  const [before, top] = [await place(), await scrolled()];
  say(server, '第二条，比较长，需要两行才能写完，因为它说了好几件事：黄金、原油和人民币');
  await expect.poll(scrolled).toBeGreaterThan(top);
  expect(await place()).toBe(before);

  await cutConnections(server);
  say(server, '隧道里的消息');
  await expect.poll(() => server.world.sockets.of('news').sockets.size, { timeout: 15_000 }).toBe(1);
  await page.mouse.wheel(0, -9000);
  await expect(page.locator('app-flash-row').first()).toContainText('隧道里的消息');
  await expect(row(page, '第一条新消息')).toHaveCount(1);
});

test('the flash news that were there stay while other columns are looked at without a line', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  await showColumn(page, '快讯');
  await expect(row(page, '现货黄金短线上行')).toBeVisible();
  await page.context().setOffline(true);
  await showColumn(page, '日历');
  await showColumn(page, '快讯');
  await expect(row(page, '现货黄金短线上行')).toBeInViewport();
});

test('a comment on an article is answered from a second phone', async ({ phone, page, open }) => {
  await open('tabs/news/detail/1', { as: 'demo1' });
  await page.locator('app-community-footer-input textarea').fill('附注里还写了什么？');
  await page.getByRole('button', { name: '发送' }).tap();
  const comment = page.locator('app-comment-item', { hasText: '附注里还写了什么？' });
  await expect(comment).toBeVisible();

  const other = await phone({ as: 'demo2', at: 'tabs/news/detail/1' });
  await other.locator('app-comment-item', { hasText: '附注里还写了什么？' }).locator('app-comment-words').tap();
  await other.locator('app-community-footer-input textarea').fill('写了第 37 页');
  await other.getByRole('button', { name: '发送' }).tap();
  await expect(other.locator('.reply', { hasText: '写了第 37 页' })).toBeVisible();

  await page.reload();
  await comment.getByText('共1条回复').tap();
  await expect(comment.locator('.reply')).toContainText('写了第 37 页');
});

test('a phone that wakes up on a later day shows that day in the calendar, wherever its strip was left', async ({
  page,
  open,
}) => {
  await open('tabs/home');
  await showColumn(page, '日历');
  const day = page.locator('app-calendar-event').getByRole('radio', { checked: true });
  await expect(day).toContainText('1');
  for (let press = 0; press < 3; press++) await page.getByRole('button', { name: '往后' }).tap();
  await expect(day).not.toBeInViewport();
  await sleep(page, '24:00:00');
  await expect(day).toBeInViewport();
  await expect(day).toContainText('2');
});

test('the news follow a language that is chosen while they are there', async ({ page, open }) => {
  await open('tabs/home');
  await showColumn(page, '日历');
  const first = page.locator('app-calendar-event li').first();
  await expect(first).toContainText(/\p{Script=Han}/u);
  await page.getByRole('tab', { name: '我的' }).tap();
  await page.getByRole('button', { name: '设置' }).tap();
  await page.getByRole('button', { name: '语言' }).tap();
  await page.getByRole('button', { name: 'English' }).tap();
  await page.getByRole('button', { name: 'Back', exact: true }).tap();
  await page.getByRole('tab', { name: 'Home' }).tap();
  await expect(first).not.toContainText(/\p{Script=Han}/u);
});

test('a phone that wakes up shows the articles that have come out meanwhile', async ({ page, open, server }) => {
  await open('special-topic-detail?id=1');
  await expect(page.locator('app-long-list button').first()).toBeVisible();
  const { db, now } = server.world;
  await sleep(page, '02:05:00', () =>
    db.run(
      `INSERT INTO news_articles (title, content, images, column_id, specialtopic_id, published_at)
        SELECT '睡着的时候登的', content, images, column_id, 1, ? FROM news_articles LIMIT 1`,
      now(),
    ),
  );
  await expect(page.getByText('睡着的时候登的')).toBeVisible();
});
