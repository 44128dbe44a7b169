import type { Page } from '@playwright/test';
import { expect, expireLogin, loseAnswer, signIn, test } from './journey.ts';

const field = (page: Page) => page.locator('app-community-footer-input textarea');
const sendButton = (page: Page) => page.getByRole('button', { name: '发送' });
const floor = (page: Page, text: string) => page.locator('app-comment-item', { hasText: text });

async function write(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await sendButton(page).tap();
}

test('a comment written on one phone stands on the card of the post on another', async ({ phone, page, open }) => {
  const answer = page.waitForResponse(/get_article/);
  await open('tabs/home', { as: 'demo2' });
  const { data } = (await (await answer).json()) as { data: { id: string }[] };
  const card = page.locator('app-community-item').first();
  await expect(card).toBeVisible();

  const other = await phone({ as: 'demo1', at: `community/detail/${data[0]?.id}` });
  await write(other, '两部手机，一句话');
  await expect(floor(other, '两部手机，一句话')).toContainText('唐小满');
  await expect(card.locator('.said')).toContainText('两部手机，一句话');
});

test('the first comment appears for whoever has the post open, and a tap brings the next', async ({
  phone,
  page,
  server,
  open,
}) => {
  const { db, now } = server.world;
  const at = { added_at: now() - 60, updated_at: now() - 60, published_at: now() - 60 };
  const aid = db.insert('posts', { uid: 1002, content: '今晚谁守到两点', ...at });
  await open(`community/detail/${aid}`, { as: 'demo2' });
  await expect(page.getByText('还没有评论')).toBeVisible();
  const other = await phone({ as: 'demo1', at: `community/detail/${aid}` });
  await write(other, '我守着');
  for (const phone of [page, other]) await expect(phone.locator('app-comment-item')).toHaveCount(1);
  await expect(floor(page, '我守着')).toContainText('唐小满');
  // Later ones move nothing that somebody reads: they come when he wants them.
  await write(page, '我也守着');
  await other.getByRole('button', { name: '1 条新评论' }).tap();
  await expect(other.locator('app-comment-item').first()).toContainText('我也守着');
});

test('a text survives a lost connection, an expired login and a restart, and still answers the same comment', async ({
  page,
  server,
  open,
}) => {
  const post = server.world.db.get<{ id: number }>(
    `SELECT p.id FROM posts p JOIN users u USING (uid) WHERE u.nickname = '何知夏' AND p.content LIKE '%开年第一次议息%'`,
  );
  const address = `community/detail/${post?.id}`;
  await open(address, { as: 'demo1' });
  await floor(page, '押不变').locator('app-comment-words').first().tap();
  await expect(field(page)).toHaveAttribute('placeholder', '回复南浦老徐');

  await loseAnswer(page, /do_comment/);
  await write(page, '我也押不变');
  await expect(field(page)).toHaveValue('我也押不变');
  await expect(page.locator('ion-footer').getByText('回复南浦老徐')).toBeVisible();

  await page.reload();
  await expect(field(page)).toHaveValue('我也押不变');

  await expireLogin(page, server, /do_comment/);
  await field(page).tap();
  await sendButton(page).tap();
  await signIn(page, 'demo1');

  await page.clock.runFor(2000);
  await field(page).fill('我也押不变，拿一点小仓');
  await sendButton(page).tap();
  await expect(page.getByText('评论成功')).toBeVisible();
  await expect(floor(page, '押不变').locator('.reply', { hasText: '我也押不变' })).toHaveText(/拿一点小仓/);

  // The server tells of a first try, whose answer got lost. It takes over the corrected words.
  await page.clock.runFor(2000);
  await loseAnswer(page, /do_comment/);
  await write(page, '说的好');
  await expect(floor(page, '说的好')).toBeVisible();
  await page.clock.runFor(2000);
  await write(page, '说得好');
  await expect(floor(page, '说得好')).toBeVisible();
  await expect(floor(page, '说的好')).toHaveCount(0);
});

test('an opened post waits under a form about its author, and leaves when its turn comes', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  await page.locator('app-community-item .words').first().tap();
  await page.locator('app-community-detail').getByRole('button', { name: '更多' }).tap();
  await page.locator('app-community-popover').getByText('举报用户').tap();
  await page.getByRole('button', { name: '垃圾广告' }).tap();
  await page.getByLabel('举报说明').fill('每小时发一次同样的链接');
  await page.route(/feedback_info/, (route) => route.abort(), { times: 1 });
  await page.getByRole('button', { name: '提交' }).tap();
  await expect(page.getByLabel('举报说明')).toHaveValue('每小时发一次同样的链接');
  await page.clock.runFor(1000);
  await page.getByRole('button', { name: '提交' }).tap();
  await expect(page.locator('app-community-detail')).toHaveCount(0);
  await expect(page.locator('app-community-item').first()).toBeVisible();
});

test('the last comments come when the reader gets there, and a film stops when he leaves', async ({
  page,
  server,
  open,
}) => {
  const { db, now } = server.world;
  const film = db.get<{ id: number }>(`SELECT id FROM posts WHERE content LIKE '%昨晚直播剪了一小段%'`);
  const target_id = film?.id ?? 0;
  for (let place = 1; place <= 60; place++) {
    const comment = { comment_type: 'community_article', target_id, uid: 1002, content: `第 ${place} 楼` };
    db.insert('comments', { ...comment, added_at: now() - 86_400 * 30 + place });
  }
  await open(`community/detail/${target_id}`, { as: 'demo1' });
  await floor(page, '第 15 楼').scrollIntoViewIfNeeded();
  await expect(floor(page, '第 1 楼')).toBeAttached();

  const video = page.locator('app-community-detail video');
  await page.getByRole('button', { name: '播放视频' }).tap();
  await expect(video).toHaveJSProperty('paused', false);
  await page.locator('app-post-body .person').tap();
  await expect(page).toHaveURL(/user-home/);
  await expect(video).toHaveJSProperty('paused', true);
});

test('what is gone says so once, and leads back', async ({ page, open }) => {
  const gone = {
    'community/detail/999999': '帖子不存在或已删除',
    'community/reward-list/999999': '帖子不存在或已删除',
    'tabs/ucenter/trade-home/999999': '用户不存在',
    'tabs/education/encyclopedia/detail/999999': '词条不存在',
    'education/live/live-room/999999': '直播间不存在',
  };
  await open('tabs/home', { as: 'demo1' });
  for (const [address, words] of Object.entries(gone)) {
    await page.goto(`/#/${address}`);
    const back = page.locator('.nothing', { hasText: words }).getByRole('button', { name: '返回' });
    await expect(back).toBeVisible();
    await expect(page.getByText(words)).toHaveCount(1);
    await back.tap();
    expect(await page.locator('ion-toast').count()).toBe(0);
    await expect(page).toHaveURL(/tabs\/home/);
  }
});

test('a post that was deleted meanwhile leaves the list in which it was tapped', async ({ page, open, server }) => {
  await open('tabs/home', { as: 'demo1' });
  await page.getByRole('tab', { name: '最新', exact: true }).tap();
  const card = page.locator('app-article-list app-community-item', { hasText: '4,250 这条线守了三天' });
  await expect(card).toBeInViewport();
  await page.route(/article_details/, (route) => {
    const { aid } = route.request().postDataJSON() as { aid: string };
    server.world.db.run('UPDATE posts SET deleted_at = 1 WHERE id = ?', aid);
    return route.continue();
  });
  await card.getByText('4,250 这条线守了三天').tap();
  await page.locator('app-community-detail .nothing').getByRole('button', { name: '返回' }).tap();
  await expect(page.locator('app-community-detail')).toHaveCount(0);
  await expect(card).toHaveCount(0);
});
