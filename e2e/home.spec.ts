import { expect, test } from './journey.ts';

test('columns are swiped and tapped, keep their place, and can be taken away, added and sorted', async ({
  page,
  open,
}) => {
  await open('tabs/home', { as: 'demo1' });
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const posts = page.locator('app-community app-community-item');
  await expect(posts.first()).toBeVisible();
  const feed = page.locator('app-community ion-content').locator('.inner-scroll');
  // What joins the first screen above the posts moves the place with them.
  const reading = () =>
    page.evaluate(() => document.elementFromPoint(195, 600)?.closest('app-list-row')?.textContent?.slice(0, 60));
  await feed.evaluate((element) => (element.scrollTop = 900));
  await expect.poll(reading).toBeTruthy();
  const place = await reading();

  await tab('话题').tap();
  await expect(tab('话题')).toHaveAttribute('aria-selected', 'true');
  await tab('学院').tap();
  await tab('首页').tap();
  await expect(tab('话题')).toHaveAttribute('aria-selected', 'true');
  await page.locator('app-home app-slides').evaluate((element) => (element.scrollLeft = 0));
  await expect(tab('热门')).toHaveAttribute('aria-selected', 'true');
  expect(await reading()).toBe(place);

  await page.getByRole('button', { name: '编辑频道' }).tap();
  const dialog = page.locator('app-edit-columns');
  await expect(dialog.getByRole('button', { name: '移除热门' })).toBeHidden();
  await dialog.getByRole('button', { name: '编辑', exact: true }).tap();
  await dialog.getByRole('button', { name: '移除快讯' }).tap();
  await dialog.getByRole('button', { name: '要闻' }).tap();
  await dialog.locator('.mine', { hasText: '问答' }).hover();
  await page.mouse.down();
  await dialog.locator('.mine', { hasText: '关注' }).hover();
  await page.mouse.up();
  await dialog.getByRole('button', { name: '保存' }).tap();
  await dialog.getByRole('button', { name: '关闭' }).tap();
  const labels = ['热门', '问答', '关注', '最新', '专栏', '直播', '圈子', '日历', '话题', '要闻'];
  await expect(page.locator('app-column-strip').getByRole('tab')).toHaveText(labels);
  await tab('话题').tap();
  await expect(page.locator('app-home-column').nth(labels.indexOf('话题')).locator('app-topic')).toBeInViewport();
  await page.reload();
  await expect(page.locator('app-column-strip').getByRole('tab')).toHaveText(labels);
});

test('a client that is older than its server says so where code is gone, and loads the new one', async ({
  page,
  open,
}) => {
  await open('tabs/home', { as: 'demo1' });
  await page.getByRole('button', { name: '编辑频道' }).tap();
  const dialog = page.locator('app-edit-columns');
  await dialog.getByRole('button', { name: '编辑', exact: true }).tap();
  await page.route(/chunk-/, (route) => route.fulfill({ status: 404 }));
  await page.route(/:\d+\/$/, (route) => route.fulfill({ body: '<script src="main-ANOTHER1.js"></script>' }));
  await dialog.getByRole('button', { name: '要闻' }).tap();
  await dialog.getByRole('button', { name: '保存' }).tap();
  await dialog.getByRole('button', { name: '关闭' }).tap();
  await page.getByRole('tab', { name: '要闻' }).tap();
  await expect(page.getByText('发现新版本')).toBeVisible();
  await page.unrouteAll();
  await page.getByRole('button', { name: '刷新' }).tap();
  await page.getByRole('tab', { name: '要闻' }).tap();
  await expect(page.locator('app-home-column app-news')).toBeInViewport();
});

test("the community's home moves with contest, news and posts, and pages without gaps", async ({
  page,
  open,
  server,
}) => {
  const pages: number[] = [];
  page.on('request', (request) => {
    if (request.url().includes('get_article')) pages.push((request.postDataJSON() as { page: number }).page);
  });
  await open('tabs/home', { as: 'demo3' });
  const posts = page.locator('app-community app-community-item');
  await expect(posts.first()).toBeVisible();
  expect(pages).toEqual([1]);

  const prices = { open_price: '4251.30', close_price: '4252.00', take_profit: '', stop_loss: '', profit: '5.00' };
  const account = { uid: '1', nickname: '刚刚成交的人', mzqheadimg: '', trade_account: '1', order_id: '1' };
  const order = { symbol: 'XAUUSD', order_direction: 'buy', lots: '0.10', open_time: '1', close_time: '2' };
  await expect(page.locator('app-flash-news-box time').first()).toBeVisible();
  const closed = { ...account, ...order, ...prices };
  server.world.sockets.sendToAll({
    action: 'proposal-trade-orders',
    data: [
      { ...closed, proposal_code: 'new_year_cup', nickname: '另一场的人' },
      { ...closed, proposal_code: 'trade_final_1' },
    ],
  });
  await expect(page.getByText('刚刚成交的人')).toBeVisible();
  await expect(page.getByText('另一场的人')).toBeHidden();

  const feed = page.locator('app-community ion-content').locator('.inner-scroll');
  await feed.evaluate(async (element) => {
    const texts = new Set<string | null>();
    while (texts.size < 65) {
      for (const words of document.querySelectorAll('app-community .words')) texts.add(words.textContent);
      element.scrollBy(0, 300);
      await new Promise(requestAnimationFrame);
    }
  });
  expect(pages.slice(0, 3)).toEqual([1, 2, 3]);
  expect(new Set(pages).size).toBe(pages.length);
  await page.getByRole('button', { name: '回到顶部' }).tap();
  await expect(page.locator('app-challenge-activity')).toBeVisible();
  await expect(page.locator('app-long-list app-list-row').first()).toBeVisible();
});

test('a last first screen stands in for a server that does not answer', async ({ page, open }) => {
  await open('tabs/home');
  const first = page.locator('app-community app-community-item .words').first();
  const text = await first.textContent();
  await expect.poll(() => page.evaluate(() => localStorage.getItem('first_screen') ?? '')).toContain('posts');
  await page.route('**/index.php**', () => undefined);
  await page.reload();
  await expect(first).toHaveText(text ?? '');
});

test('who publishes during the finals is led to their topics', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  await page.getByRole('button', { name: '发布' }).tap();
  await expect(page.getByRole('button', { name: '决赛策略' })).toBeVisible();
  await page.getByRole('button', { name: '发短帖' }).tap();
  await expect(page).toHaveURL(/community\/submit-weitie-v2/);
});

test('a wheel and a mouse move the cards of topics, which stay there; a wheel works beside the client, too', async ({
  page,
  open,
}) => {
  await page.setViewportSize({ width: 1000, height: 800 });
  await open('tabs/home', { as: 'demo1' });
  const names = page.locator('app-hot-topics .topic b');
  const second = names.getByText((await names.nth(1).textContent()) ?? '');
  const { x = 0, y = 0 } = (await names.first().boundingBox()) ?? {};
  const placeOf = async (name: typeof second) => Math.round((await name.boundingBox())?.x ?? 0);
  await page.mouse.move(x + 240, y + 20);
  await page.mouse.wheel(300, 0);
  await expect.poll(() => placeOf(second)).toBe(Math.round(x));
  await second.click();
  await expect(page).toHaveURL(/topic-detail/);
  await page.goBack();
  // It lies above the cards until it has left.
  await expect(page.locator('app-topic-detail')).toHaveCount(0);
  await expect.poll(() => placeOf(second)).toBe(Math.round(x));

  // Cards that wait out of sight may stand before it.
  const all = await names.allTextContents();
  const third = names.getByText(all[all.indexOf((await second.textContent()) ?? '') + 1] ?? '');
  await page.mouse.move(x + 240, y + 20);
  await page.mouse.down();
  await page.mouse.move(x, y + 20, { steps: 6 });
  await page.mouse.up();
  await expect.poll(() => placeOf(third)).toBe(Math.round(x));
  await expect(page).toHaveURL(/tabs\/home$/);

  await page.mouse.move(60, 500);
  await page.mouse.wheel(0, 400);
  await expect(names.first()).not.toBeInViewport();
});
