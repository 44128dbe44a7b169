/*
 * Plays whole errands in a browser and then checks them twice: in what the page shows and in what
 * the server's database holds, reached through `server.world`. The tests sign in as a demo user,
 * act through the visible controls, and count coins, points or rows before and after. Requests are
 * held, or their answers lost, at chosen moments to show that a late or missing answer neither
 * charges twice nor shows foreign data. Steps that open a window or a file chooser start listening
 * before the tap that causes it.
 */
import type { Page, Route } from '@playwright/test';
import type { World } from '../server/base/call.ts';
import { expect, expireLogin, loseAnswer, purse, signIn, test, written } from './journey.ts';

/**
 * The user id behind the login `demo2`: the purse read from the database has to belong to the one
 * who acts on the screen.
 */
const economist = 1002;
/**
 * The SQL query needs exactly this name, while the button that offers the circle only has to
 * contain it.
 */
const circle = '数据手账';
/**
 * A string matches any button whose name contains it, regardless of case. Where a name goes on
 * with changing text, callers pass an anchored pattern such as `/^钱包/`.
 */
const button = (page: Page, label: string | RegExp) => page.getByRole('button', { name: label });
const inPage = (page: Page, name: string) => page.locator(`app-${name}`);

/**
 * Draws the card number on a page of its own in the same context and photographs it, so no image
 * file is needed. `bindCard` later expects the very digits drawn here.
 */
async function photoOfCard(page: Page): Promise<Buffer> {
  const paper = await page.context().newPage();
  await paper.setContent(`<meta name="viewport" content="width=device-width"><body style="margin:0;display:grid;place-items:center;height:100vh;background:#1d4279;
    color:#fff;font:31px sans-serif">6291 0018 2736 4509</body>`);
  // The clip reaches from y 300 to 541, so its middle is at 420.5. The text is centred in the
  // height of the viewport and is in the picture only while that height is roughly 840.
  const photo = await paper.screenshot({ clip: { x: 0, y: 300, width: 390, height: 241 }, scale: 'device' });
  await paper.close();
  return photo;
}

/**
 * Needs a page that already shows the upload button, and returns right after the tap on submit.
 * The caller has to wait for what follows.
 */
async function bindCard(page: Page): Promise<void> {
  const photo = await photoOfCard(page);
  // Not awaited yet: the chooser opens during the tap, and a listener set up afterwards could miss
  // it.
  const chooser = page.waitForEvent('filechooser');
  await button(page, '点击上传银行卡照片').tap();
  await (await chooser).setFiles({ name: 'card.png', mimeType: 'image/png', buffer: photo });
  await inPage(page, 'cropper').getByRole('button', { name: '确定' }).tap();
  // Nobody typed the number or the bank: both have to come from the uploaded photo before the form
  // is sent.
  await expect(page.getByText('6291 0018 2736 4509')).toBeVisible();
  await expect(page.locator('input[name=bank]')).toHaveValue('东岸银行');
  await button(page, '提交').tap();
}

test('a card from the shop makes room in a circle, and earned coins go to a bank card as often as one means it', async ({
  page,
  open,
  phone,
  server: { world },
}) => {
  // Triples the time limit, for this test goes through many pages and two phones.
  test.slow();
  const { db } = world;
  const before = purse(world, economist);
  // A function, since the number is read once before the card is used and once after.
  const places = () => db.count('SELECT places FROM groups WHERE name = ?', circle);
  const placesBefore = places();
  await open('tabs/home', { as: 'demo2' });
  await button(page, '打开菜单').first().tap();
  await button(page, '积分商城').tap();
  await inPage(page, 'shop-index').locator('.twin', { hasText: '加 200 位成员' }).tap();
  await button(page, '99 金币兑换').tap();
  await button(page, '确定').tap();
  await button(page, '立即查看').tap();
  await inPage(page, 'order-row').first().getByRole('button', { name: '使用' }).tap();
  await button(page, '立即使用').tap();
  await button(page, circle).tap();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).tap();
  await expect(inPage(page, 'order-row').first().getByText('已使用')).toBeVisible();
  // Read only after the order is marked as used, so the server has done its part. The card gives
  // 200 places and costs 99 coins.
  expect([places(), purse(world, economist)]).toEqual([placesBefore + 200, before - 99]);

  await open('tabs/ucenter');
  await button(page, /^钱包/).tap();
  // Without `exact`, a longer name that contains this word would match as well.
  await inPage(page, 'wallet').getByRole('button', { name: '提现', exact: true }).tap();
  await button(page, /还没有绑定银行卡/).tap();
  await bindCard(page);
  // The page knows of the card that was bound above it.
  const withdrawal = inPage(page, 'withdraw');
  await expect(withdrawal.getByText('东岸银行(4509)')).toBeVisible();
  // Keeps digits and the dot only, so that "可提现 12,345 金币" becomes 12345.
  const most = Number((await withdrawal.getByText(/可提现 [\d,]+ 金币/).innerText()).replace(/[^\d.]/g, ''));
  await page.getByLabel('请输入金币数量').fill('1000');
  // Has to be in place before the first tap, whose answer is the one to be lost.
  await loseAnswer(page, /user_tixian/);
  const send = withdrawal.getByRole('button', { name: '提现', exact: true });
  await send.tap();
  await expect(page.locator('.err-toast')).toBeVisible();
  // The same withdrawal once more, as somebody would do after an error. Line by line the sum shows
  // that it counted once: what can be withdrawn falls by 1000, not by 2000.
  await send.tap();
  await expect(page.getByText('提交成功')).toBeVisible();
  await expect(withdrawal).toContainText(`可提现 ${written(most - 1000)} 金币`);

  // Whoever has heard of the first one means another one; a phone that hasn't is asked.
  const other = await phone({ as: 'demo2', at: 'ucenter/wallet/withdraw' });
  // The order matters. The first page has seen its success, so the same amount there is a new
  // withdrawal; the other phone has not, so its tap is answered with the news of the earlier one
  // and takes no coins.
  for (const [one, says] of [
    [page, '提交成功'],
    [other, '上一次提交其实已经成功了'],
  ] as const) {
    await one.getByLabel('请输入金币数量').fill('1000');
    await inPage(one, 'withdraw').getByRole('button', { name: '提现', exact: true }).tap();
    await expect(one.getByText(says)).toBeVisible();
  }
  // 99 for the card, 1000 for the withdrawal sent twice and 1000 for the one repeated on purpose
  // make 2099. The tap on the other phone adds nothing.
  expect(purse(world, economist)).toBe(before - 2099);
  await withdrawal.getByRole('button', { name: '返回' }).tap();
  const balance = written(before - 2099);
  const wallet = inPage(page, 'wallet');
  await expect(wallet.locator('.sum')).toContainText(balance);
  // The newest move comes first: two withdrawals at 0 and 1, then the card at 2. A third
  // withdrawal would push the card down and fail the last check.
  const moves = wallet.locator('app-coin-move');
  await expect(moves.nth(0)).toContainText(`余额: ${balance}`);
  await expect(moves.nth(0)).toContainText('-1,000');
  await expect(moves.nth(2)).toContainText('圈子扩容卡 · 加 200 位成员');
});

test('bought coins are there when one is back from the payment', async ({ page, open, server: { world } }) => {
  const newcomer = 1005;
  await open('ucenter/wallet', { as: 'demo5' });
  // The wallet starts without moves, which is why the later checks can expect plain totals and
  // exactly two rows.
  await expect(page.getByText('还没有明细')).toBeVisible();
  await page.getByRole('button', { name: '充值', exact: true }).tap();
  // Types key by key, so the field gets the key events that `fill` would leave out.
  await page.getByPlaceholder('10–50,000').pressSequentially('1000');
  // Waited for from before the tap, since the payment opens in a window of its own.
  const paid = page.waitForEvent('popup');
  await button(page, '去支付').tap();
  const service = await paid;
  await service.getByRole('button', { name: '确认付款' }).tap();
  await expect(service.getByText('付款成功')).toBeVisible();
  await service.close();
  await expect(inPage(page, 'wallet').locator('.sum')).toContainText('1,000');

  // Whoever goes back before he pays has them, too.
  await page.getByRole('button', { name: '充值', exact: true }).tap();
  const paidLater = page.waitForEvent('popup');
  // No amount is entered this time. The total rises from 1,000 to 1,500, so the form itself must
  // have offered 500.
  await button(page, '去支付').tap();
  const later = await paidLater;
  // The recharge page is left while the payment is still open, so the wallet beneath has to learn
  // of the coins by itself.
  await inPage(page, 'wallet-recharge').getByRole('button', { name: '返回' }).tap();
  await later.getByRole('button', { name: '确认付款' }).tap();
  await expect(later.getByText('付款成功')).toBeVisible();
  await later.close();
  await expect(inPage(page, 'coin-move')).toHaveCount(2);
  await expect(inPage(page, 'wallet').locator('.sum')).toContainText('1,500');
  expect(purse(world, newcomer)).toBe(1500);
});

test('a guest signs in at the goods, says where the parcel goes, and gets it', async ({ page, open, server }) => {
  await open('shop/index');
  await page.getByRole('tab', { name: '实物商品' }).tap();
  await inPage(page, 'shop-index').locator('.twin', { hasText: '交易计划本' }).tap();
  // A locator is looked up anew at each use, so this one serves before the login, after it and
  // once the address is there.
  const exchange = button(page, '10 金币+900 积分兑换');
  await exchange.tap();
  await signIn(page, 'demo1');
  // The first tap only led to the login; the exchange has to be asked for again.
  await exchange.tap();
  await button(page, '添加收货地址').tap();
  await page.getByPlaceholder('收货人姓名').fill('唐小满');
  await button(page, /^地区/).tap();
  await page.getByRole('radio', { name: '中国大陆' }).tap();
  await page.getByLabel('省份').selectOption('广东省');
  await page.getByLabel('城市').selectOption('深圳市');
  await page.getByLabel('区县').selectOption('南山区');
  await page.getByPlaceholder('收货人手机号').fill('13800138001');
  await page.getByPlaceholder('街道、楼牌号等').fill('科技园南路 18 号');
  await button(page, '保存').tap();
  await expect(page.getByText('广东省深圳市南山区科技园南路 18 号')).toBeVisible();
  await exchange.tap();
  await button(page, '确定').tap();
  await button(page, '立即查看').tap();
  const order = inPage(page, 'order-row').first();
  for (const words of ['10 金币 + 900 积分', '准备寄出', '科技园南路 18 号']) await expect(order).toContainText(words);

  // What is on its way can't be cancelled any more.
  const shop = inPage(page, 'shop-index');
  const back = button(page, '返回').last();
  await back.tap();
  await back.tap();
  await shop.locator('.shelf').getByText('补签卡').tap();
  await button(page, '60 积分兑换').tap();
  // Holds the exchange on its way until both means of leaving have been tried: the cancel button
  // and the browser's back.
  const hasTried = Promise.withResolvers<void>();
  await page.route(/score_goods.exchange/, (route) => hasTried.promise.then(() => route.continue()));
  await button(page, '确定').tap();
  await expect(button(page, '取消')).toBeDisabled();
  await page.goBack();
  // Going back must leave the question open while the request is under way. Only then is the
  // request let through.
  await expect(page.getByText('确认支付')).toBeVisible();
  hasTried.resolve();
  await expect(page.getByText('兑换成功')).toBeVisible();
  await button(page, '取消').tap();
  await back.tap();
  // The balance is the sum of the rows in `points`, so the header of the shop is compared with the
  // database and not with a fixed number.
  const points = server.world.db.count('SELECT SUM(amount) FROM points WHERE uid = 1001');
  await expect(shop.locator('.purse-line b').first()).toHaveText(written(points));
});

/** Where the parcels of demo1 go. */
const addressIn = ({ db }: World): number =>
  db.insert('addresses', {
    uid: 1001,
    consignee: '唐小满',
    area_code: '+86',
    phone: '13800138001',
    region: '中国大陆',
    province: '广东省',
    city: '深圳市',
    district: '南山区',
    address: '科技园南路 18 号',
    is_default: '1',
  });

test('an address keeps what was corrected on another phone', async ({ page, open, phone, server }) => {
  const { db } = server.world;
  const id = addressIn(server.world);
  const at = `shop/create-address?id=${id}`;
  await open(at, { as: 'demo1' });
  const other = await phone({ as: 'demo1', at });
  // Both forms must hold the old values before either saves. Otherwise the first page might load
  // the corrected phone number, and the test would prove nothing.
  for (const one of [page, other]) await expect(one.getByPlaceholder('收货人姓名')).toHaveValue('唐小满');
  await other.getByPlaceholder('收货人手机号').fill('13900139001');
  await button(other, '保存').tap();
  // The form is gone, so the other phone's correction is stored before this page saves its own.
  await expect(other.getByPlaceholder('收货人姓名')).toHaveCount(0);
  await page.getByPlaceholder('街道、楼牌号等').fill('科技园南路 20 号');
  await button(page, '保存').tap();
  await expect(page.getByPlaceholder('收货人姓名')).toHaveCount(0);
  const kept = db.get('SELECT phone, address FROM addresses WHERE id = ?', id);
  // Each phone changed one field, and both changes survive: the stale phone number on the first
  // page must not overwrite the newer one.
  expect(kept).toEqual({ phone: '13900139001', address: '科技园南路 20 号' });
});

test('nobody learns at the goods where the user before him lives, however late that comes', async ({
  page,
  open,
  server,
}) => {
  addressIn(server.world);
  const planner = server.world.db.count("SELECT id FROM goods WHERE name LIKE '%交易计划本%'");
  const hasLeft = Promise.withResolvers<void>();
  const asked: Route[] = [];
  // The answer is fetched at once but handed over later. It therefore carries the address of demo1
  // even if demo5 is signed in by the time it arrives.
  await page.route(/get_address/, async (route) => {
    const response = await route.fetch();
    // `push` returns the new length, so only the first answer waits and later ones pass straight
    // through.
    if (asked.push(route) === 1) await hasLeft.promise;
    await route.fulfill({ response });
  });
  await open(`shop/product-details/${planner}`, { as: 'demo1' });
  const to = page.locator('.cell.to');
  await expect(to).toContainText('请选择收货地址');
  await expireLogin(page, server, /get_address/);
  await to.tap();
  await signIn(page, 'demo5');
  hasLeft.resolve();
  // Waits until the late answer has reached the page, and the next line gives it a frame to be
  // drawn. Without both, the count of 0 could be read before the address had a chance to appear.
  await asked[0]?.request().response();
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await expect(page.getByText('科技园南路')).toHaveCount(0);
});

test("the browser's back closes a dialog and the question beneath it one by one, also on the first page", async ({
  page,
  open,
}) => {
  await open('tabs/ucenter/my-order?type=8', { as: 'demo2' });
  await inPage(page, 'order-row').filter({ hasText: '加 50 位成员' }).getByRole('button', { name: '使用' }).tap();
  await button(page, '立即使用').tap();
  await expect(button(page, circle)).toBeVisible();
  // Two layers lie above the orders. Each step back may take one: first the choice of circles,
  // then the question, and the list of orders stays.
  await page.goBack();
  await expect(button(page, circle)).toHaveCount(0);
  await expect(button(page, '立即使用')).toBeVisible();
  await page.goBack();
  await expect(button(page, '立即使用')).toHaveCount(0);
  await expect(inPage(page, 'order-row').first()).toBeVisible();
});
