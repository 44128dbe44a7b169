import type { Page } from '@playwright/test';
import type { World } from '../server/base/call.ts';
import type { Value } from '../server/db/database.ts';
import { confirmPayment, expect, expireLogin, loseAnswer, purse, signIn, test, written } from './journey.ts';

const [reader, author] = [1001, 1002];

function publish({ db, now }: World, post: Record<string, Value>): number {
  const at = { added_at: now() - 60, updated_at: now() - 60, published_at: now() - 60 };
  return db.insert('posts', { uid: author, content: '正文'.repeat(100), ...at, ...post });
}

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

async function payWith(page: Page, password?: string): Promise<void> {
  await page.locator('app-pay-value-detail').getByRole('button', { name: '支付' }).tap();
  await confirmPayment(page, password);
}

test('a tip whose answer got lost is paid once, and both sides see it', async ({ phone, page, server, open }) => {
  // Two phones, one after the other.
  test.slow();
  const { world } = server;
  const aid = publish(world, {});
  const [before, beforeOfAuthor] = [purse(world, reader), purse(world, author)];
  await open(`community/detail/${aid}`, { as: 'demo1' });
  await button(page, '打赏').tap();
  const dialog = page.locator('app-reward');
  await dialog.getByRole('button', { name: '打赏' }).tap();
  await expect(page.getByText('请选择打赏金额')).toBeVisible();
  await dialog.getByRole('radio', { name: '10', exact: true }).tap();
  await dialog.getByPlaceholder('说句话（选填）').fill('新年快乐');

  await loseAnswer(page, /reward_to_author/, 2);
  await dialog.getByRole('button', { name: '打赏 10' }).tap();
  await expect(dialog.getByText('不会重复扣款')).toBeVisible();
  await expect(dialog.getByRole('radio', { name: '50', exact: true })).toBeDisabled();
  await dialog.getByRole('button', { name: '打赏 10' }).tap();
  await expect(dialog.getByRole('button', { name: '打赏 10' })).toBeEnabled();

  // An expired login says nothing about them either, and nor does it pay again from a new dialog.
  await expireLogin(page, server, /reward_to_author/);
  await dialog.getByRole('button', { name: '打赏 10' }).tap();
  await signIn(page, 'demo1');
  await dialog.getByRole('button', { name: '关闭' }).tap();
  await expect(dialog).toBeHidden();
  await button(page, '打赏').tap();
  await dialog.getByRole('radio', { name: '10', exact: true }).tap();
  // What is on its way can't be taken back by closing the dialog.
  const hasTried = Promise.withResolvers<void>();
  await page.route(/reward_to_author/, (route) => hasTried.promise.then(() => route.continue()), { times: 1 });
  await dialog.getByRole('button', { name: '打赏 10' }).tap();
  await page.goBack();
  await expect(dialog).toBeVisible();
  hasTried.resolve();
  await expect(dialog).toBeHidden();
  await expect(button(page, /^1人打赏/)).toBeVisible();
  expect([purse(world, reader), purse(world, author)]).toEqual([before - 10, beforeOfAuthor + 10]);

  await button(page, /^1人打赏/).tap();
  await expect(page.locator('app-reward-list .cell')).toContainText(['唐小满']);
  await expect(page.locator('app-reward-list .cell')).toContainText(['新年快乐']);

  const other = await phone({ as: 'demo2', at: `community/detail/${publish(world, { uid: reader })}` });
  await button(other, '打赏').tap();
  await expect(other.locator('app-balance')).toContainText(written(beforeOfAuthor + 10));
});

test('a paid post is bought once, and a wrong password costs nothing', async ({ page, server, open }) => {
  const { world } = server;
  const aid = publish(world, { price: 30, content: `${'开头'.repeat(50)}然后是结尾` });
  const before = purse(world, reader);
  await open(`community/detail/${aid}`, { as: 'demo1' });
  const comment = page.locator('app-community-footer-input textarea');
  await comment.fill('后面怎么说？');
  await button(page, '发送').tap();
  await expect(page.getByText('未支付不能评论')).toBeVisible();
  await expect(comment).toHaveValue('后面怎么说？');
  await button(page, '支付金币阅读全文（30）').tap();
  await payWith(page, 'wrong');
  await expect(page.getByText('密码不正确')).toBeVisible();
  expect(purse(world, reader)).toBe(before);

  await payWith(page);
  await expect(page.getByText('然后是结尾')).toBeVisible();
  await expect(page.locator('app-post-paid-box')).toBeHidden();
  await page.reload();
  await expect(page.getByText('然后是结尾')).toBeVisible();
  expect(purse(world, reader)).toBe(before - 30);
});

test('the author of a bounty adopts an answer while it runs', async ({ page, server, open }) => {
  const { world } = server;
  const [bounty, now] = [{ bounty: 50, bounty_left: 50, bounty_share: 30 }, world.now()];
  const aid = publish(world, { type: '4', ...bounty, bounty_end_at: now + 93_784 });
  for (const content of ['第一个答案', '第二个答案']) {
    world.db.insert('comments', {
      comment_type: 'community_article',
      target_id: aid,
      uid: reader,
      content,
      added_at: now - 30,
    });
  }
  const before = purse(world, reader);
  await open(`community/detail/${aid}`, { as: 'demo2' });
  const countdown = page.getByRole('timer');
  await expect(countdown).toContainText(/剩余时间：1 天 2 小时 [23] 分\d+ 秒/);

  const floor = page.locator('app-comment-item', { hasText: '第一个答案' });
  await floor.getByRole('button', { name: '采纳' }).tap();
  await expect(floor.getByText('已采纳')).toBeVisible();
  await expect(page.locator('app-post-answers')).toContainText('第一个答案');
  await expect(page.locator('app-post-bounty')).toContainText('剩余 20');
  expect(purse(world, reader)).toBe(before + 30);

  await page.clock.fastForward('26:10:00');
  await expect(page.getByText('悬赏已结束')).toBeVisible();
  await expect(button(page, '采纳')).toHaveCount(0);
});
