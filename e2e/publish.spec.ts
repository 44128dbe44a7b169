import type { Locator, Page } from '@playwright/test';
import sharp from 'sharp';
import type { World } from '../server/base/call.ts';
import type { Value } from '../server/db/database.ts';
import { expect, expireLogin, loseAnswer, signIn, swipeBack, test } from './journey.ts';

const [reader, trader] = [1001, 1003];
const button = (page: Page | Locator, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const words = (page: Page) => page.locator('app-typed-field [role=textbox]');

function publish({ db, now }: World, post: Record<string, Value>): number {
  const at = { added_at: now() - 60, updated_at: now() - 60, published_at: now() - 60 };
  return db.insert('posts', { uid: 1002, content: '美债收益率又上来了', ...at, ...post });
}

const groupNamed = ({ db }: World, name: string) => db.count('SELECT id FROM groups WHERE name = ?', name);
const unread = ({ db }: World) => db.count('SELECT COUNT(*) FROM notices WHERE uid = ? AND read = 0', reader);

async function addPictures(page: Page, ...names: string[]): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await button(page, '添加图片').tap();
  const picture = await page.screenshot();
  await (
    await chooser
  ).setFiles(names.map((name) => ({ name: `${name}.png`, mimeType: 'image/png', buffer: picture })));
}

test('a post with everything reaches a second phone whole', async ({ phone, page, server, open }) => {
  // Two phones, one after the other, and five pickers.
  test.slow();
  const { world } = server;
  const aid = publish(world, {});
  world.db.insert('follows', { uid: trader, followed_uid: reader, followed_at: world.now() });
  const before = unread(world);
  await open(`community/detail/${aid}`, { as: 'demo3' });
  await button(page, '转发').tap();
  await button(page, '知道了').tap();
  await expect(page.locator('app-short-post-paper .quote')).toContainText('美债收益率又上来了');

  // As keyboards commit what was dictated.
  await words(page).focus();
  await page.keyboard.insertText('早盘\n收盘：\n');
  await words(page).pressSequentially('2350 又守住了 #');
  await page.getByRole('checkbox', { name: '#黄金#' }).tap();
  await button(page, '选择').tap();
  await expect(words(page)).toBeFocused();
  await words(page).pressSequentially('看你的了 @');
  await page.getByRole('checkbox', { name: '唐小满' }).tap();
  await page.getByRole('checkbox', { name: '老街咖啡' }).tap();
  await button(page, '选择').tap();
  await expect(words(page)).toHaveText('早盘 收盘： 2350 又守住了  #黄金#  看你的了 @唐小满 @老街咖啡 ');

  await button(page, '发起投票').tap();
  await page.getByLabel('投票标题').fill('今晚收涨吗');
  await page.getByLabel('选项1').fill('收涨');
  await page.getByLabel('选项3').fill('收跌');
  await button(page, '添加').tap();
  await button(page, '今晚收涨吗').tap();
  await expect(page.getByLabel('选项2')).toHaveValue('收跌');
  await button(page, '添加').tap();
  await button(page, '晒单').tap();
  await page.locator('app-share-order-item').first().getByRole('radio').tap();
  await button(page, '确定').tap();
  await button(page, '圈子').tap();
  await page.getByRole('radio', { name: '宏观早餐会' }).tap();
  await button(page, '选择').tap();
  await addPictures(page, 'one', 'two');
  await button(page, '发布').tap();
  await expect(page.getByText('发布成功')).toBeVisible();
  await expect(page.locator('app-community-detail')).toBeVisible();
  await expect.poll(() => unread(world)).toBe(before + 1);

  const other = await phone({ as: 'demo1' });
  await other.getByRole('tab', { name: '最新' }).tap();
  const post = other.locator('app-article-list app-community-item').first();
  await expect(post).toContainText('2350 又守住了');
  await expect(post).toContainText('宏观早餐会');
  await post.getByText('2350 又守住了').tap();
  const opened = other.locator('app-post-body');
  for (const part of ['陆一鸣', '@唐小满', '#黄金#', '今晚收涨吗', '收跌', '美债收益率又上来了', 'XAUUSD'])
    await expect(opened).toContainText(part);
  await expect(opened.getByText('早盘')).toHaveText(/^早盘\s收盘：\s2350/, { useInnerText: true });
  await expect(opened.locator('app-pictures img')).toHaveCount(2);
  await opened.getByRole('link', { name: '#黄金#' }).tap();
  await expect(other.locator('app-topic-detail app-community-item').first()).toContainText('2350 又守住了');
});

test('a photo leaves upright and small, a long screenshot readable, and a picture that moves as it is', async ({
  page,
  open,
}) => {
  const grain = { type: 'gaussian', mean: 128, sigma: 20 } as const;
  const size = { width: 3200, height: 2400, channels: 3 as const, background: '#fff' };
  // Stored lying on its side, with the mark that it has to be turned.
  const photo = await sharp({ create: { ...size, noise: grain } })
    .withMetadata({ orientation: 6 })
    .jpeg({ quality: 95 })
    .toBuffer();
  const screenshot = await sharp({ create: { ...size, width: 1080, height: 5000, noise: grain } })
    .jpeg()
    .toBuffer();
  const moving = await sharp({ create: { ...size, width: 700, height: 700, noise: grain } })
    .gif()
    .toBuffer();
  await open('community/submit-weitie-v2', { as: 'demo1' });
  await button(page, '知道了').tap();
  const arrived = page.waitForResponse(/upload\/file/);
  await page.locator('app-picture-tiles input[type=file]').setInputFiles([
    { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: photo },
    { name: 'moving.gif', mimeType: 'image/gif', buffer: moving },
    { name: 'long.jpg', mimeType: 'image/jpeg', buffer: screenshot },
  ]);
  await arrived;
  await words(page).fill('阳台上看到的');
  const sent = page.waitForRequest(/community\/article\/add/);
  await button(page, '发布').tap();
  const { images } = (await sent).postDataJSON() as { images: string[] };
  const [small, same, long] = await Promise.all(
    images.map(async (address) => (await page.request.get(address)).body()),
  );
  expect(await sharp(small).metadata()).toMatchObject({ format: 'jpeg', width: 1536, height: 2048 });
  expect(small?.length).toBeLessThan(photo.length / 2);
  expect(same?.equals(moving)).toBe(true);
  expect(await sharp(long).metadata()).toMatchObject({ format: 'jpeg', width: 1080, height: 5000 });
});

test('half-written text survives a second thought, a lost line and a change of phones', async ({
  phone,
  page,
  server,
  open,
}) => {
  test.slow();
  const { world } = server;
  const question = page.getByText('要保存为草稿吗？');
  const aid = publish(world, { content: '十年期的拍卖结果' });
  world.db.insert('post_groups', { post_id: aid, group_id: groupNamed(world, '宏观早餐会') });
  await open(`community/detail/${aid}`, { as: 'demo3' });
  await button(page, '转发').tap();
  await button(page, '知道了').tap();
  await words(page).fill('先记一笔');
  await button(page, '取消').tap();
  await expect(question).toBeVisible();
  await page.goBack();
  await expect(question).toBeHidden();
  // The browser has gone back, and comes forward again.
  await expect(page).toHaveURL(/submit-weitie/);

  await page.goBack();
  await page.route(/add_article_draft/, (route) => route.abort(), { times: 1 });
  await button(page, '保存').tap();
  await expect(page.getByText('网络开小差了')).toBeVisible();
  await expect(words(page)).toHaveText('先记一笔');
  await page.reload();
  await expect(words(page)).toHaveText('先记一笔');
  await button(page, '取消').tap();
  await button(page, '保存').tap();
  await expect(page.locator('app-community-detail')).toBeVisible();

  const other = await phone({ as: 'demo3' });
  await button(other, '打开菜单').tap();
  await button(other, '草稿箱').tap();
  await other.locator('.draft', { hasText: '先记一笔' }).getByRole('button', { name: '编辑' }).tap();
  await button(other, '知道了').tap();
  await expect(words(other)).toHaveText('先记一笔');
  await expect(other.locator('app-short-post-paper .quote')).toContainText('十年期的拍卖结果');
  await expect(other.locator('app-attached-chips')).toContainText('宏观早餐会');
  await expect(button(other, '移除 宏观早餐会')).toBeHidden();
  await button(other, '发布').tap();
  await expect(other.getByText('发布成功')).toBeVisible();
  expect(world.db.count('SELECT COUNT(*) FROM drafts WHERE uid = ?', trader)).toBe(0);
});

test('in an app a swipe leads back to a half-written post that can then be published, and the next one has its caret, too', async ({
  phone,
}) => {
  const page = await phone({ as: 'demo3', isApp: true });
  const begin = async () => {
    await button(page, '发布').tap();
    await button(page, '发短帖').tap();
  };
  await begin();
  await button(page, '知道了').tap();
  await words(page).fill('先看规范再发');
  await page.getByText('社区规范').tap();
  const rules = page.locator('app-detail-by-code');
  await expect(rules.locator('article')).toBeInViewport({ ratio: 0.1 });
  await expect(page.locator('app-submit-weitie-v2')).toBeHidden();
  await swipeBack(page);
  await expect(rules).toHaveCount(0);
  await button(page, '发布').tap();
  await expect(page.locator('app-submit-weitie-v2')).toHaveCount(0);
  await expect(page.locator('app-article-list app-community-item').first()).toContainText('先看规范再发');
  await begin();
  await expect(words(page)).toBeFocused();
});

test('a face stands where the caret was, "back" closes the faces first, and one comes back to the new post', async ({
  page,
  open,
}) => {
  await open('tabs/home', { as: 'demo1' });
  await button(page, '发布').tap();
  await button(page, '发短帖').tap();
  await button(page, '知道了').tap();
  await words(page).fill('早盘全靠老街');
  for (const key of ['ArrowLeft', 'ArrowLeft']) await page.keyboard.press(key);
  await button(page, '表情').tap();
  const faces = page.locator('app-emoji-picker');
  await faces.getByRole('button').nth(12).tap();
  await page.goBack();
  await expect(faces).toHaveCount(0);
  await expect(words(page).locator('img')).toHaveCount(1);
  const sent = page.waitForRequest(/community\/article\/add/);
  await button(page.locator('app-submit-weitie-v2'), '发布').tap();
  expect((await sent).postDataJSON()).toMatchObject({ content: '早盘全靠 [12]老街' });
  const post = page.locator('app-article-list app-community-item').first();
  await expect(post).toContainText('早盘全靠');
  await expect(post).toBeInViewport();
});

test('a post whose answer got lost stands there once, also when it is corrected and published from its draft', async ({
  page,
  server,
  open,
}) => {
  await open('tabs/ucenter/my-draft', { as: 'demo3' });
  await open('community/submit-weitie-v2', { as: 'demo3' });
  await button(page, '知道了').tap();
  await words(page).fill('今晚只看不作');
  await loseAnswer(page, /article\/add/);
  await button(page, '发布').tap();
  await expect(page.locator('.err-toast')).toBeVisible();
  await button(page, '取消').tap();
  await button(page, '保存').tap();
  await expect(page).not.toHaveURL(/submit-weitie/);

  await open('tabs/ucenter/my-draft', { as: 'demo3' });
  await page.locator('app-my-draft .draft', { hasText: '今晚只看' }).getByRole('button', { name: '编辑' }).tap();
  await expect(words(page)).toHaveText('今晚只看不作');
  await words(page).fill('今晚只看不做');
  await button(page, '发布').tap();
  await expect(page.getByText('发布成功')).toBeVisible();
  const posts = server.world.db.all(`SELECT content FROM posts WHERE content LIKE '今晚只看不%' AND uid = ?`, trader);
  expect(posts).toEqual([{ content: '今晚只看不做' }]);
});

test('one draft in two tabs loses nothing, and an open editor keeps its text to itself', async ({ page, open }) => {
  test.slow();
  const drafts = (tab: Page) => tab.locator('app-my-draft .draft');
  const edit = async (tab: Page, text: string) => {
    await drafts(tab).filter({ hasText: text }).getByRole('button', { name: '编辑' }).tap();
    // On a busy machine the editor that was left is there for another moment.
    await expect(words(tab)).toContainText(text);
  };
  await open('community/submit-weitie-v2', { as: 'demo3' });
  await button(page, '知道了').tap();
  await words(page).fill('第一稿');
  const other = await page.context().newPage();
  await open('community/submit-weitie-v2', { as: 'demo3', page: other });
  await expect(words(other)).toBeFocused();
  await expect(words(other)).toHaveText('');
  await button(page, '取消').tap();
  await button(page, '保存').tap();
  await expect(page.getByText('保存成功')).toBeVisible();

  await open('tabs/ucenter/my-draft', { as: 'demo3' });
  await open('tabs/ucenter/my-draft', { as: 'demo3', page: other });
  await edit(page, '第一稿');
  await edit(other, '第一稿');
  await words(other).fill('第一稿，写长了');
  await button(other, '取消').tap();
  await button(other, '保存').tap();
  await expect(drafts(other).first()).toContainText('第一稿，写长了');

  // Unchanged, it is left without a word.
  await button(page, '取消').tap();
  await expect(drafts(page).first()).toContainText('第一稿，写长了');
  await edit(page, '写长了');
  await edit(other, '写长了');
  await words(other).fill('那边的');
  await button(other, '取消').tap();
  await button(other, '保存').tap();
  await expect(drafts(other).first()).toContainText('那边的');
  await words(page).fill('这边的');
  await button(page, '取消').tap();
  await button(page, '保存').tap();
  await expect(page.getByText('两份都保留了')).toBeVisible();
  await expect(drafts(page)).toContainText(['这边的', '那边的']);

  // Published in one of them, it isn't published again from the other.
  await edit(page, '那边的');
  await edit(other, '那边的');
  await words(page).fill('那边的写完了，发出去');
  await button(page, '发布').tap();
  await expect(page.getByText('发布成功')).toBeVisible();
  await words(other).fill('那边的写完了');
  await button(other, '发布').tap();
  await expect(other.getByText('这条帖子已经发布了')).toBeVisible();
  await other.close();
});

test('who writes from a topic finds his post there, unless it waits for review', async ({ page, open }) => {
  const posts = page.locator('app-topic-detail app-community-item');
  await open(`topic-detail?name=${encodeURIComponent('#黄金#')}`, { as: 'demo1' });
  const before = await posts.first().textContent();
  await button(page, '参与讨论').tap();
  await button(page, '知道了').tap();
  await expect(words(page)).toHaveText('#黄金# ');
  // A tap puts the caret where it is.
  await words(page).tap({ position: { x: 1, y: 8 } });
  await words(page).pressSequentially('见 www.example.com ');
  await expect(words(page)).toHaveText('见 www.example.com #黄金# ');
  await button(page, '发布').tap();
  await expect(page.getByText('审核说明')).toBeVisible();
  await button(page, '知道了').tap();
  await expect(posts.first()).toHaveText(before ?? '');

  await button(page, '参与讨论').tap();
  await expect(words(page)).toHaveText('#黄金# ');
  await words(page).pressSequentially('跟一句');
  await button(page, '发布').tap();
  await expect(posts.first()).toContainText('跟一句');
});

test('when somebody else signs in above half-written text, it waits for its writer', async ({ page, open, server }) => {
  await open('tabs/home', { as: 'demo3' });
  const begin = async () => {
    await button(page, '发布').tap();
    await button(page, '发短帖').tap();
    await expect(words(page)).toBeFocused();
  };
  const changeUser = async (name: string) => {
    await expireLogin(page, server, /article\/add/);
    await button(page.locator('app-submit-weitie-v2'), '发布').tap();
    await signIn(page, name);
    await expect(words(page)).toHaveCount(0);
    await expect(page.getByPlaceholder('登录密码')).toHaveCount(0);
  };
  await begin();
  await button(page, '知道了').tap();
  await words(page).fill('陆一鸣写了一半');
  await changeUser('demo1');
  await begin();
  await expect(words(page)).toHaveText('');
  await words(page).fill('唐小满也写了一半');
  await changeUser('demo3');
  await begin();
  await expect(words(page)).toHaveText('陆一鸣写了一半');
});
