/*
 * Takes readers through the trading pages: binding an account, copying a trader, comparing a
 * trader's accounts, and putting prices and charts into an article. In the longest test the
 * browser sets up the subscription, while takeTurn moves the trader's position on the server, and
 * a second phone of the same reader shows the results. Turns alternate between opening and closing
 * a position, so their number and order decide what the notices and the order count must say.
 * Database queries confirm what the pages cannot show, such as a subscription that was submitted
 * twice but stored once.
 */
import type { Page } from '@playwright/test';
import { takeTurn } from '../server/sockets/simulated-trades.ts';
import { expect, loseAnswer, test } from './journey.ts';

const trader = 1003;
/**
 * Ionic keeps earlier pages in the document and hides them, so a button of the same name could be
 * found there too. The search is therefore limited to pages that are not hidden and to visible
 * buttons. Names given as strings match in part.
 */
const button = (page: Page, name: string | RegExp) =>
  page.locator('.ion-page:not(.ion-page-hidden)').getByRole('button', { name }).locator('visible=true');

test('a reader opens an account, binds it and copies a trader; the copy stands on his second phone', async ({
  page,
  context,
  phone,
  server,
  open,
}) => {
  test.slow();
  const { world } = server;
  await open('tabs/ucenter/trade-home/1003', { as: 'demo2' });
  await expect(page.locator('app-trade-statistics')).toContainText('月度收益');
  await button(page, '订阅').tap();
  await button(page, '绑定账户').tap();

  // Starts listening before the tap that opens the broker's page, and is awaited after it.
  const opening = context.waitForEvent('page');
  await page.getByText('去平台注册一个').tap();
  const broker = await opening;
  await broker.locator('select').selectOption('QINGHE');
  await broker.locator('button').tap();
  // allTextContents does not wait for anything, so the four entries must be there before they are
  // read. The second and third are the account and its password.
  await expect(broker.locator('dd')).toHaveCount(4);
  const [, account = '', password = ''] = await broker.locator('dd').allTextContents();
  await broker.close();

  await page.getByRole('button', { name: /选择平台/ }).tap();
  await page.locator('app-select-borker').getByText('清河环球').tap();
  await page.getByPlaceholder('平台给你的账号').fill(account);
  // A wrong password comes first, to see the connection refused. Filling the field again replaces
  // it.
  await page.getByPlaceholder('账户的交易密码').fill('a guess');
  await button(page, '测试连接').tap();
  await expect(page.getByRole('alert')).toContainText('密码不对');
  await page.getByPlaceholder('账户的交易密码').fill(password);
  await button(page, '测试连接').tap();
  await expect(button(page, '连接成功')).toBeVisible();
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).tap();
  // The expression is anchored because a plain name matches in part and would also find 绑定账户.
  await button(page, /^绑定$/).tap();
  // The first account earns a title, and the message waits until it's closed.
  await page.locator('app-animate').getByRole('button', { name: '关闭' }).tap();
  await expect(page.getByText('操作成功')).toBeVisible();

  await button(page, '返回').tap();
  await button(page, '请选择交易品种').tap();
  await page.getByRole('radio', { name: /XAUUSD/ }).tap();
  await button(page, '立即订阅').tap();
  const confirmation = page.locator('app-trade-subscribe-confirm');
  await confirmation.getByRole('checkbox', { name: '我已阅读并同意' }).tap();
  // The answer gets lost: the second tap means the same subscription.
  await loseAnswer(page, /follow_order\/insert/);
  await confirmation.getByRole('button', { name: '提交' }).tap();
  // Becoming enabled again is the sign that the client has given up on the first answer, and that
  // a second tap will be heard.
  await expect(confirmation.getByRole('button', { name: '提交' })).toBeEnabled();
  await confirmation.getByRole('button', { name: '提交' }).tap();
  await expect(confirmation).toHaveCount(0);
  // Two submissions reached for the same subscription, and a single row shows that the second did
  // not add another.
  expect(world.db.count('SELECT COUNT(*) FROM follow_orders WHERE uid = 1002')).toBe(1);
  await expect(button(page, '正在跟单')).toBeVisible();

  // count is used to read the id of the account whose trades are copied.
  const signal = world.db.count(`SELECT id FROM trade_accounts WHERE uid = ? AND is_signal = '1'`, trader);
  const other = await phone({ as: 'demo2', at: 'community/submit-weitie-v2' });
  // The first turn opens a position, which is copied to the reader and becomes the one order that
  // the other phone can share.
  takeTurn(world, signal, 'XAUUSD');
  await button(other, '知道了').tap();
  await button(other, '晒单').tap();
  await expect(other.locator('app-share-order-item')).toHaveCount(1);
  await expect(other.locator('app-share-order-item')).toContainText('XAUUSD');
  await other.getByRole('button', { name: '关闭' }).tap();
  // While a dialog closes, the browser's ways only see to that.
  await expect(other.locator('ion-modal')).toHaveCount(0);
  await open('ucenter/message?needback=1', { page: other });
  await other.getByRole('tab', { name: '交易信息' }).tap();
  await expect(other.locator('app-trade-notice').first()).toContainText('跟单开仓成功');
  // The second turn closes that position, so the newest notice changes from opened to closed.
  takeTurn(world, signal, 'XAUUSD');
  await expect(other.locator('app-trade-notice').first()).toContainText('跟单平仓成功');

  await open('tabs/ucenter');
  await button(page, '跟单订阅').tap();
  await expect(page.locator('app-follow-order')).toContainText('陆一鸣');
  // The third turn opens another position, so the subscription is cancelled while one copied order
  // is still held. That is what the warning counts.
  takeTurn(world, signal, 'XAUUSD');
  await expect(page.locator('app-follow-order')).toContainText('1 单还在持仓');
  await button(page, '取消订阅').tap();
  await expect(page.locator('ion-alert')).toContainText('还有 1 单在持仓');
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).tap();
  await expect(page.getByText('操作成功！')).toBeVisible();
  await expect(page.locator('app-follow-order')).toHaveCount(0);
  // Two turns after the end: whichever of them opens a position must not be copied.
  takeTurn(world, signal, 'XAUUSD');
  takeTurn(world, signal, 'XAUUSD');
  // Turns one and two made the first copied order and turn three the second. Turn five opens a
  // position again, so a subscription that still ran would bring the count to 3.
  expect(
    world.db.count('SELECT COUNT(*) FROM trade_orders JOIN follow_orders f ON f.id = follow_order_id WHERE uid = 1002'),
  ).toBe(2);

  // A notice leads to its subscription, though that has ended since.
  await other.locator('app-trade-notice').first().getByRole('button').tap();
  await expect(other.locator('app-follow-order')).toContainText('陆一鸣');
});

test('another account of a trader changes all his figures', async ({ page, open }) => {
  await open('tabs/ucenter/trade-home/1003', { as: 'demo3' });
  const balance = page.locator('app-trade-home .sheet .sums b').first();
  // Waits for a finished figure with two decimals before it is read. Otherwise an empty field
  // could be remembered, and any later number would pass as a change.
  await expect(balance).toHaveText(/^\d+\.\d\d$/);
  const before = await balance.textContent();
  await button(page, /80216649/).tap();
  await page.getByRole('radio', { name: /3300571/ }).tap();
  await expect(balance).not.toHaveText(before ?? '');
  await expect(page.getByRole('tab', { name: '订阅者' })).toBeVisible();
});

test('an account for practice says so in the ranking, and stands on the home to which its row leads', async ({
  page,
  open,
  server,
}) => {
  // Makes the practice account a signal account before the ranking is opened, so that it has a row
  // there.
  server.world.db.run(`UPDATE trade_accounts SET is_signal = '1' WHERE account = '3300571'`);
  await open('tabs/ranking', { as: 'demo1' });
  const row = page.locator('.rank-row', { hasText: '3300571' });
  await expect(row).toContainText('模拟');
  // At least one row must lack the mark, or a ranking that put it on every row would pass as well.
  await expect(page.locator('.rank-row', { hasNotText: '模拟' })).not.toHaveCount(0);
  await row.tap();
  const head = page.locator('app-trade-home .sheet');
  await expect(head.getByRole('button', { name: /3300571/ })).toBeVisible();
  await expect(head).toContainText('模拟');
  await head.getByRole('button', { name: '订阅', exact: true }).tap();
  // Mark and number must stand in the same first cell, in this order, so the account carried over
  // is the practice one and is still named as such.
  await expect(page.locator('app-trade-subscribe .cell').first()).toHaveText(/模拟.*3300571/);
});

test('an article gets the prices of the day and a framed chart, and nothing invented without a line', async ({
  page,
  open,
}) => {
  await open('community/submit-haowen', { as: 'demo1' });
  await button(page, '行情').tap();
  await button(page, '行情快照').tap();
  await expect(page.locator('app-market-snapshoot')).toContainText('伦敦银');
  await button(page, '确定').tap();
  // An image that fits both selectors is counted once, so the number is that of the pictures in
  // the article.
  await expect(page.locator('.ql-editor img, app-rich-editor img')).toHaveCount(1);
  await button(page, '行情').tap();
  await button(page, '行情图表').tap();
  await expect(button(page, '截屏分享')).toBeEnabled();
  await button(page, /商品/).tap();
  await page.getByRole('radio', { name: '伦敦银' }).tap();
  // Another instrument means another chart, so the button has to be ready again before the
  // capture.
  await expect(button(page, '截屏分享')).toBeEnabled();
  await button(page, '截屏分享').tap();
  // The chart joins the price snapshot and does not replace it.
  await expect(page.locator('.ql-editor img, app-rich-editor img')).toHaveCount(2);
});
