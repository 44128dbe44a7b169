import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { approveCertifications } from '../server/members/certification/reviews.ts';
import { expect, expireLogin, signIn, test } from './journey.ts';

const economist = 1002;
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const photo = async (name = 'card.png') => {
  const picture = sharp({ create: { width: 320, height: 200, channels: 3, background: '#dbe4f5' } });
  return { name, mimeType: 'image/png', buffer: await picture.png().toBuffer() };
};

test('two photos and a face certify a newcomer, who may then apply as a creator', async ({ open, page, server }) => {
  test.slow();
  await open('authen/index', { as: 'demo5' });
  const row = (title: string) => page.locator('app-authen-index .steps-to .row', { hasText: title }).first();
  await expect(row('创作者认证')).toContainText('先实名认证');
  // Another tab hears no events of this one, nor does another view of a host application.
  const otherTab = await page.context().newPage();
  await otherTab.goto('/#/authen/real-name');
  await expect(button(otherTab, '提交认证')).toBeVisible();
  await page.bringToFront();
  await row('实名认证').getByRole('button').tap();

  const sides = page.locator('app-card-side input');
  const tooLarge = { ...(await photo()), buffer: Buffer.alloc(10 * 1024 * 1024 + 1) };
  await sides.nth(0).setInputFiles(tooLarge, { timeout: 40_000 });
  await expect(page.getByText('照片不能超过 10 MB', { exact: true })).toBeVisible();
  await sides.nth(0).setInputFiles({ ...(await photo()), buffer: Buffer.from('no picture') });
  await expect(page.getByText('请选择图片文件', { exact: true })).toBeVisible();
  await sides.nth(0).setInputFiles(await photo());
  await sides.nth(1).setInputFiles(await photo('back.png'));
  await button(page, '提交认证').tap();
  await button(page, '知道了').tap();
  await page.getByRole('checkbox', { name: /阅读并同意/ }).tap();
  // The login has expired meanwhile: the photos stay.
  await expireLogin(page, server, /upload\/identity_card/);
  await button(page, '提交认证').tap();
  await signIn(page, 'demo5');
  await page.clock.fastForward(3000);
  await button(page, '提交认证').tap();

  await expect(button(page, /姓名 禾苗/)).toBeVisible();
  await button(page, /姓名/).tap();
  await page.locator('app-edit-input input').fill('禾苗苗');
  await button(page, '确定').tap();
  const opened = page.context().waitForEvent('page');
  await button(page, '开始人脸核验').tap();
  const check = await opened;
  await button(check, '通过').first().tap();
  await expect(check.getByText('核验通过')).toBeVisible();
  await check.close();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).tap();
  await expect(page.locator('app-real-name')).toContainText('禾苗苗');
  await expect(page.locator('app-real-name')).toContainText('330***********4626');
  await expect(otherTab.locator('app-real-name')).toContainText('已认证');
  await otherTab.close();

  await button(page, '返回').last().tap();
  await expect(row('实名认证')).toContainText('已认证');
  await row('创作者认证').getByRole('button', { name: '去申请' }).tap();
  await page.getByRole('checkbox', { name: /阅读并同意/ }).tap();
  await button(page, '提交申请').tap();
  await expect(page.getByText('正在审核')).toBeVisible();
  await button(page, '返回').last().tap();
  await expect(row('创作者认证')).toContainText('审核中');
  const { world } = server;
  approveCertifications(world, world.now() + 60);
  // The page may have asked again meanwhile.
  await row('创作者认证')
    .getByRole('button', { name: /审核中|已认证/ })
    .tap();
  await expect(page.locator('app-creator-auth')).toContainText('申请已通过');
  await expect(button(page, '提交申请')).toBeHidden();
});

test('a qualification keeps its proofs through a lost line, and colours the name once it is shown', async ({
  open,
  page,
  server,
}) => {
  test.slow();
  await open('authen/user-qualification', { as: 'demo2' });
  const row = (name: string) => page.locator('app-user-qualification section', { hasText: name });

  // What the reviewer has asked for: without the record there is nothing to save.
  await page.route(/get_qualification/, (route) => route.abort(), { times: 1 });
  await row('专栏作者聘书').getByRole('button', { name: '专栏作者聘书' }).tap();
  await expect(button(page, '提交申请')).toBeHidden();
  await button(page, '重试').tap();
  await page.locator('#uploadTradeLogRef').setInputFiles(await photo());
  await button(page, '提交申请').tap();
  await button(page, '知道了').tap();
  await expect(row('专栏作者聘书')).toContainText('审核中');

  const { world } = server;
  approveCertifications(world, world.now() + 60);
  const { images, trade_log } = world.db.get<{ images: string; trade_log: string }>(
    `SELECT images, trade_log FROM qualifications WHERE uid = ? AND name = '专栏作者聘书'`,
    economist,
  )!;
  expect([images, trade_log].map((list) => (JSON.parse(list) as string[]).length)).toEqual([1, 1]);
  await page.reload();
  await row('专栏作者聘书').getByRole('button', { name: '展示', exact: true }).tap();
  await expect(row('专栏作者聘书')).toContainText('财经媒体人');
  await expect(page.getByText('正在展示')).toHaveCount(1);
  const sign = () => world.db.get('SELECT qualification FROM users WHERE uid = ?', economist);
  expect(sign()).toEqual({ qualification: 'financial_press' });

  // Whoever was refused begins a new application with the old words and proofs.
  await row('审计经历证明').getByRole('button', { name: '审计经历证明' }).tap();
  await button(page, '重新申请').tap();
  await expect(page.getByLabel('资质名称')).toHaveValue('审计经历证明');
  await button(page, '提交申请').tap();
  await button(page, '知道了').tap();
  await expect(row('审计经历证明')).toHaveText([/审核中/, /未通过/]);
});

test('customers find every institution, its live courses, and who answers them', async ({ open, page, phone }) => {
  await open('tabs/home', { as: 'demo5' });
  await button(page, '打开菜单').tap();
  await page.locator('ion-menu').getByText('在线客服', { exact: true }).tap();
  const row = (name: string) => page.locator('app-institutional div.row', { hasText: name });
  await row('鹿角数据').getByRole('button', { name: '联系客服' }).tap();
  await expect(page.getByText('暂时无法联系')).toBeVisible();
  await row('澜石研究院').getByRole('button', { name: '联系客服' }).tap();
  const webChat = page.frameLocator('app-iframe-modal iframe');
  await webChat.getByRole('textbox', { name: '消息' }).fill('年度会员什么时候续费？');
  await webChat.getByRole('button', { name: '发送' }).tap();
  const adviser = await phone({ as: 'demo6', at: 'chat' });
  await adviser.getByText('年度会员什么时候续费？').tap();
  await adviser.getByRole('textbox', { name: '说点什么…' }).fill('三月一日');
  await adviser.keyboard.press('Enter');
  await expect(webChat.getByText('三月一日')).toBeVisible();
  await page.locator('app-iframe-modal').getByRole('button').last().tap();

  await row('澜石研究院').getByRole('button').first().tap();
  const home = page.locator('app-institution-home');
  await home.getByRole('button', { name: /^关注/ }).tap();
  await expect(home.getByRole('button', { name: '已关注' }).first()).toBeVisible();
  await home.getByText('直播', { exact: true }).tap();
  await expect(home.locator('app-living-slides')).toContainText('长债这一轮');
  await home.locator('app-live-item').filter({ hasText: '年度展望' }).getByRole('button', { name: '预约' }).tap();
  await expect(home.locator('app-live-item').filter({ hasText: '年度展望' })).toContainText('已预约');
});
