import type { Locator, Page } from '@playwright/test';
import { confirmPayment, expect, expireLogin, loseAnswer, signIn, test } from './journey.ts';

const button = (page: Page | Locator, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const title = (page: Page) => page.getByRole('textbox', { name: '标题' });
const words = (page: Page) => page.getByRole('textbox', { name: /写下正文/ });
const sentence = '多头没有追价，空头也没有认输。早盘这一下，更像是有人在替晚上的数据试水温。';

async function choosePicture(page: Page, open: Locator): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await open.tap();
  await (await chooser).setFiles({ name: 'a.png', mimeType: 'image/png', buffer: await page.screenshot() });
}

test('an article with a picture of the news is sold to a reader, who finds it as it was written', async ({
  phone,
  page,
  open,
}) => {
  // Two phones, one after the other.
  test.slow();
  await open('tabs/home', { as: 'demo2' });
  await button(page, '发布').tap();
  await button(page, '写专栏').tap();
  await title(page).fill('非农之前');
  await title(page).press('Enter');
  // With nothing selected it's for what comes next, and a second tap takes it back.
  const bold = button(page, '加粗');
  for (const turn of [() => bold.tap(), () => page.keyboard.press('ControlOrMeta+b')])
    for (const isOn of ['true', 'false']) {
      await turn();
      await expect(bold).toHaveAttribute('aria-pressed', isOn);
    }
  await page.keyboard.insertText(sentence.repeat(9));
  await page.keyboard.press('Enter');
  const cards = words(page).locator('.content_img');
  const addresses: string[] = [];
  for (const place of [0, 1]) {
    await button(page, '行情').tap();
    await button(page, '快讯').tap();
    await page.locator('app-snapshot-row').nth(place).tap();
    await button(page, '确定').tap();
    await expect(cards).toHaveCount(place + 1);
    addresses.push((await cards.nth(place).getAttribute('src')) ?? '');
  }
  await expect(cards.first()).toHaveAttribute('src', addresses[0] ?? '');
  await loseAnswer(page, /get_proposal/);
  await button(page, '下一步').tap();
  await button(page, '重试').tap();
  await expect(page.getByRole('radiogroup', { name: '参加活动' })).toBeVisible();

  await choosePicture(page, button(page, /添加封面/));
  await button(page, '完成').tap();
  await page.getByRole('switch', { name: '读者支付' }).tap();
  await page.getByRole('textbox', { name: '价格' }).fill('4.6');
  await page.goBack();
  await words(page).getByText('试水温').tap();
  await page.keyboard.press('Control+End');
  await page.keyboard.insertText('写在最后');
  await button(page, '下一步').tap();
  await expect(page.getByRole('textbox', { name: '价格' })).toHaveValue('5');
  await expect(page.locator('.cover-box img')).toBeVisible();

  await loseAnswer(page, /article\/add/);
  await button(page, '发布').tap();
  await expect(page.getByText('网络开小差了')).toBeVisible();
  await page.goBack();
  await button(page, '下一步').tap();
  await expect(page.getByRole('textbox', { name: '价格' })).toHaveValue('5');
  await button(page, '发布').tap();
  await expect(page.getByText('发布成功')).toBeVisible();
  await expect(page.getByRole('tab', { name: '最新' })).toBeVisible();

  const other = await phone({ as: 'demo1' });
  await other.getByRole('tab', { name: '最新' }).tap();
  const post = other.locator('app-article-list app-community-item').first();
  await expect(post).toContainText(/5\s*非农之前/);
  await expect(other.locator('app-article-list app-community-item', { hasText: '非农之前' })).toHaveCount(1);
  await expect(post.locator('app-pictures img')).toBeVisible();
  await post.getByText('非农之前').tap();
  await button(other, /支付金币阅读全文/).tap();
  await button(other, '支付').tap();
  await confirmPayment(other);
  const opened = other.locator('app-reading');
  await expect(opened).toContainText('写在最后');
  await expect(opened.locator('.content_img')).toHaveCount(2);
});

test('an article survives a look at another page, a lost line and the end of the client', async ({ page, open }) => {
  await open('community/submit-haowen', { as: 'demo5' });
  await title(page).fill('写了一小时');
  await title(page).press('Enter');
  await page.keyboard.insertText(sentence.repeat(9));
  await button(page, '行情').tap();
  await button(page, '晒单').tap();
  await button(page, '去绑定').tap();
  await expect(page).toHaveURL(/bind/);
  await page.goBack();
  await expect(words(page)).toContainText('试水温');

  await page.route(/add_article_draft/, (route) => route.abort(), { times: 1 });
  await button(page, '下一步').tap();
  await expect(page.getByText('网络开小差了')).toBeVisible();
  await page.clock.runFor(2000);
  await page.reload();
  await expect(title(page)).toHaveValue('写了一小时');
  await expect(words(page)).toContainText('试水温');
  await button(page, '取消').tap();
  await button(page, '保存').tap();
  await expect(page.getByText('保存成功')).toBeVisible();
  await button(page, '打开菜单').tap();
  await button(page, '草稿箱').tap();
  await page.locator('app-my-draft').getByRole('tab', { name: '专栏' }).tap();
  await expect(page.locator('.draft').first()).toContainText('多头没有追价');
});

test('the patterns close again when their connection is refused', async ({ page, open }) => {
  let isRefusing = false;
  await page.routeWebSocket(/socket\.io/, (phone) => {
    const server = phone.connectToServer();
    phone.onMessage((message) => {
      if (isRefusing && String(message).startsWith('40/news')) phone.send('44/news,{"message":"closed"}');
      else server.send(message);
    });
  });
  await open('community/submit-haowen', { as: 'demo1' });
  await button(page, '行情').tap();
  isRefusing = true;
  await button(page, '图表形态').tap();
  await expect(page.getByText('数据连接失败')).toBeVisible();
  await expect(page.locator('app-ac-chart-snapshoot')).toHaveCount(0);
});

test('an article is not published by somebody else who signs in above its settings', async ({ page, open, server }) => {
  await open('community/submit-haowen', { as: 'demo2' });
  await title(page).fill('何知夏写的');
  await title(page).press('Enter');
  await page.keyboard.insertText(sentence.repeat(9));
  await button(page, '下一步').tap();
  await expect(page.getByRole('switch', { name: '读者支付' })).toBeVisible();
  await expireLogin(page, server, /article\/add/);
  await button(page, '发布').tap();
  await signIn(page, 'demo1');
  await expect(page.locator('app-haowen-operation')).toHaveCount(0);
  await expect(page.getByPlaceholder('登录密码')).toHaveCount(0);
  const owners = server.world.db.all<{ uid: number }>(`SELECT uid FROM drafts WHERE title = '何知夏写的'`);
  expect(owners).toEqual([{ uid: 1002 }]);
});
