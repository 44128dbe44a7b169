import type { Page } from '@playwright/test';
import { expect, signIn, test } from './journey.ts';

const [reader, creator] = [1001, 1002];
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const inPage = (page: Page, name: string) => page.locator(`app-${name}`);
const title = '菜篮子里的通胀：四十二个价格，一年后再看';

/** The four totals above the curve. */
const totals = async (page: Page, selector: string) => {
  const shown = await page.locator(`${selector} app-analystic-data .cards-4 b`).allInnerTexts();
  return shown.map((figure) => Number(figure.replaceAll(',', '')));
};

test('what a reader does on another phone stands in the figures, the curve and the earnings of the author', async ({
  page,
  phone,
  open,
  server: { world },
}) => {
  test.slow();
  const aid = world.db.count('SELECT id FROM posts WHERE title = ?', title);
  await open('tabs/ucenter', { as: 'demo2' });
  await button(page, /创作者中心/).tap();
  const home = inPage(page, 'creator-center');
  await home.getByRole('button', { name: '内容分析' }).tap();
  await page.getByRole('tab', { name: '专栏' }).tap();
  await inPage(page, 'single-analystic').filter({ hasText: title }).getByRole('button').tap();
  const detail = inPage(page, 'analystic-detail');
  await expect(detail.locator('app-chart canvas')).toBeVisible();
  const before = await totals(page, 'app-analystic-detail');

  const other = await phone({ as: 'demo1', at: `community/detail/${aid}` });
  await other.locator('ion-footer').getByRole('button', { name: '点赞' }).tap();
  await other.getByRole('button', { name: '打赏', exact: true }).tap();
  await other.locator('app-reward').getByRole('radio', { name: '10', exact: true }).tap();
  await button(other, '打赏 10').tap();
  await expect(other.locator('app-reward')).toBeHidden();

  await detail.getByRole('button', { name: '返回' }).tap();
  const answer = page.waitForResponse(/trend_chart_data/);
  await inPage(page, 'single-analystic').filter({ hasText: title }).getByRole('button').tap();
  const curve = (await (await answer).json()) as { data: Record<string, { count: number }[]> };
  const [reads = 0, likes = 0, comments, shares] = before;
  await expect(page.locator('app-analystic-detail .cards-4 b').first()).toHaveText((reads + 1).toLocaleString('en-US'));
  expect(await totals(page, 'app-analystic-detail')).toEqual([reads + 1, likes + 1, comments, shares]);
  expect(Object.values(curve.data).at(-1)?.[1]?.count).toBeGreaterThan(0);

  await open('creator');
  await home.getByRole('button', { name: '收益分析' }).tap();
  await expect(page.getByRole('tab', { name: '总览' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: '内容收益' }).tap();
  await page.getByRole('radio', { name: '打赏' }).tap();
  await expect(inPage(page, 'profit-single').first()).toContainText(title);
  await expect(inPage(page, 'profit-single').first()).toContainText('唐小满');
  expect(
    world.db.count(
      'SELECT COUNT(*) FROM coin_moves WHERE from_uid = ? AND to_uid = ? AND subject = ?',
      reader,
      creator,
      String(aid),
    ),
  ).toBe(1);
});

test('figures keep their range when another one fails, and what is deleted is gone from every list', async ({
  page,
  open,
  server: { world },
}) => {
  await open('creator/analystic/fans-analystic', { as: 'demo2' });
  const table = inPage(page, 'days-table');
  await expect(table.locator('tbody tr')).toHaveCount(7);
  const choose = async (range: string) => {
    await table.getByRole('button', { name: /^近/ }).tap();
    await page.getByRole('radio', { name: range }).tap();
    await button(page, '确定').tap();
  };
  await page.route(/fans_count_list/, (route) => route.abort(), { times: 1 });
  await choose('近 30 天');
  await expect(table.getByRole('button', { name: '近 7 天' })).toBeVisible();
  await expect(table.locator('tbody tr')).toHaveCount(7);
  await choose('近 30 天');
  await expect(table.locator('tbody tr')).toHaveCount(30);
  await expect(page.locator('app-trend').getByRole('button', { name: '近 7 天' })).toBeVisible();

  // A lost line takes all figures of a page, and one button brings them back.
  await page.route(/profit_count/, (route) => route.abort());
  await open('creator/profit-analystic');
  const retry = inPage(page, 'profit-analystic').getByRole('button', { name: '重试' }).locator('visible=true');
  await expect(retry).toHaveCount(1);
  await page.unroute(/profit_count/);
  await retry.tap();
  await expect(inPage(page, 'profit-data')).toContainText('累计收益');
  await expect(inPage(page, 'profit-analystic').locator('tbody tr')).toHaveCount(7);

  world.db.insert('questions', { uid: creator, title: '没有人回答的问题', added_at: world.now() });
  await open('creator/content');
  await page.getByRole('tab', { name: '提问' }).tap();
  const row = inPage(page, 'content-row').filter({ hasText: '没有人回答的问题' });
  await row.getByRole('button', { name: '更多' }).tap();
  await page.locator('ion-popover').getByRole('button', { name: '删除' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).tap();
  await expect(row).toHaveCount(0);
});

test('whoever signs in above an open list finds his own content there', async ({ page, open, server: { world } }) => {
  await open('creator/content', { as: 'demo2' });
  const rows = inPage(page, 'content-row').locator('visible=true');
  await expect(rows.first()).toBeVisible();
  world.db.run('DELETE FROM sessions WHERE uid = ?', creator);
  // The page may ask for something by itself, and the dialog stands already.
  await page.getByRole('tab', { name: '提问' }).dispatchEvent('click');
  await signIn(page, 'demo5');
  await page.getByRole('tab', { name: '短帖' }).tap();
  await expect(page.getByText('你发布的内容会出现在这里').locator('visible=true')).toBeVisible();
  await expect(rows).toHaveCount(0);
});
