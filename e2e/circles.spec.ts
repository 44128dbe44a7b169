/*
 * Takes a reader through joining, applying to, leaving and losing a circle, and compares the pages
 * with what the server has stored. Taps drive the reader's side, while some acts of the owner are
 * done by calling server code on the same `world` the pages are served from. Coins are read from
 * that world too: the balance is taken before a payment and compared again after it and after the
 * refund. Several steps expect an open page to change without a reload, so the order of acting and
 * looking matters.
 */
import type { Page } from '@playwright/test';
import { Call } from '../server/base/call.ts';
import { dissolvingHandlers } from '../server/community/groups/dissolving.ts';
import { letIn } from '../server/community/groups/membership.ts';
import { openGroup } from '../server/community/groups/records.ts';
import { confirmPayment, expect, loseAnswer, purse, test } from './journey.ts';

/**
 * The uid behind demo1, for questions put to the server directly.
 */
const reader = 1001;
/**
 * The title of a post that shows while one is a member: absent before joining, there after paying,
 * gone again after leaving.
 */
const closed = '一个容易看错的列';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const home = (page: Page) => page.locator('app-group-detail-new');

/** From the home tab, as people do. */
async function openCircle(page: Page, name: string): Promise<void> {
  await page.getByRole('tab', { name: '圈子' }).tap();
  await page.locator('app-group-square').getByRole('button', { name: '全部' }).first().tap();
  await page.getByPlaceholder('搜索圈子').fill(name);
  await page.locator('app-group-home app-circle-card', { hasText: name }).getByRole('button').first().tap();
  // Without this wait a caller could act while the search results are still in front.
  await expect(home(page).getByRole('heading', { name, level: 2 })).toBeVisible();
}

test('a member for a month reads what was closed, and has his coins back when he leaves', async ({
  phone,
  page,
  server,
  open,
}) => {
  // Two phones, one after the other.
  test.slow();
  const before = purse(server.world, reader);
  await open('tabs/home', { as: 'demo1' });
  await openCircle(page, '数据手账');
  // The open post comes first because a count of 0 also holds on a page that is still empty. Once
  // this title is there, the missing one is really withheld.
  await expect(home(page).getByText('一张就业表怎么拆')).toBeVisible();
  await expect(home(page).getByText(closed)).toHaveCount(0);
  const owner = await phone({ as: 'demo2' });
  await openCircle(owner, '数据手账');
  await expect(home(owner)).toContainText('和 26 位成员');

  await button(page, /^加入圈子.*25 起/).tap();
  await page.getByRole('radio', { name: /^月订阅/ }).tap();
  const pay = button(page, '支付 25 金币加入');
  await expect(pay).toBeDisabled();
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).tap();
  await loseAnswer(page, /pay_to_join/);
  // The first payment reaches a lost answer, so the page can't tell whether it went through and
  // says that nothing is charged twice. The second try has to find the membership already paid:
  // with 100 coins before, the purse must hold 75 afterwards, not 50.
  for (const isLast of [false, true]) {
    await pay.tap();
    await confirmPayment(page);
    if (!isLast) await expect(page.getByText('不会重复扣款')).toBeVisible();
  }
  await expect(home(page).getByText(closed)).toBeVisible();
  expect(purse(server.world, reader)).toBe(before - 25);
  await owner.reload();
  await expect(home(owner)).toContainText('和 27 位成员');

  await button(page, /^介绍：/).tap();
  await button(page, '退出圈子').tap();
  await button(page, '确定').tap();
  await expect(page.getByText('25 金币已退回')).toBeVisible();
  // Anchored at both ends, as the button of the circle's own page begins with the same two
  // characters.
  await expect(button(page, /^加入$/)).toBeVisible();
  await page.goBack();
  await expect(home(page).getByText('一张就业表怎么拆')).toBeVisible();
  await expect(home(page).getByText(closed)).toHaveCount(0);
  expect(purse(server.world, reader)).toBe(before);
  await owner.reload();
  await expect(home(owner)).toContainText('和 26 位成员');
});

test('an application waits on every page until the owner agrees', async ({ page, server, open }) => {
  const { db, now, sockets } = server.world;
  await open('tabs/home', { as: 'demo1' });
  await page.getByRole('tab', { name: '圈子' }).tap();
  const card = page.locator('app-group-square app-circle-card', { hasText: '总决赛观察团' });
  await card.getByRole('button', { name: '加入' }).tap();
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).tap();
  await page.locator('app-pay-bar').getByRole('button').tap();
  const send = button(page, '提交申请');
  await expect(send).toBeDisabled();
  const fields = page.locator('app-group-join textarea');
  // `all()` takes the fields present at this moment and doesn't wait for more, so the expectation
  // on the send button has to come before it.
  for (const field of await fields.all()) await field.fill('想看看选手怎么想');
  // The owner thinks of another question meanwhile.
  const id = db.count(`SELECT id FROM groups WHERE name = '总决赛观察团'`);
  // The form on screen now asks something outdated. The first tap on send therefore brings up the
  // new question, with the answer already typed carried over, and it takes a second tap to hand
  // the application in.
  db.run(`UPDATE groups SET questions = '["你支持哪位选手？"]' WHERE id = ?`, id);
  await send.tap();
  await expect(page.getByLabel('你支持哪位选手？')).toHaveValue('想看看选手怎么想');
  await send.tap();
  await expect(button(page, '审核中')).toBeDisabled();
  await page.goBack();
  await expect(card).toContainText('审核中');

  // The sockets go along so that the open page can be told; the card has to change without a
  // reload.
  letIn({ db, now: now(), sockets }, openGroup(db, id), reader);
  await expect(card).toContainText('已加入');
  await card.getByRole('button').first().tap();
  await expect(button(page, '发帖')).toBeVisible();
  await page.goBack();
  await expect(card).toContainText('已加入');
});

test('a member is asked before his renewal stays as it was, and hears that his circle is dissolved', async ({
  phone,
  page,
  server,
  open,
}) => {
  const { world } = server;
  const before = purse(server.world, reader);
  const group_id = world.db.count(`SELECT id FROM groups WHERE name = '晚风量化实验室'`);
  const owner = world.db.count('SELECT uid FROM groups WHERE id = ?', group_id);
  await open('tabs/home', { as: 'demo1' });
  await openCircle(page, '晚风量化实验室');
  await button(page, /^加入圈子/).tap();
  await page.getByRole('radio', { name: /^月订阅/ }).tap();
  await page.getByRole('switch', { name: '自动续订' }).tap();
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).tap();
  await button(page, '支付 38 金币加入').tap();
  await confirmPayment(page);

  await button(page, '圈子设置').tap();
  await button(page, '圈子信息').tap();
  // Opened before the change below, so this phone keeps showing the renewal as on.
  const other = await phone({ as: 'demo1', at: `group-information/${group_id}` });
  await expect(other.getByRole('switch', { name: '自动续费' })).toBeChecked();
  const renewal = page.getByRole('switch', { name: '自动续费' });
  await renewal.tap();
  // Going back with an unsaved change asks first. Cancelling stays on the page with the change
  // intact, and saving still works.
  await page.goBack();
  await expect(page.getByText('改动还没有保存')).toBeVisible();
  await button(page, '取消').tap();
  await button(page, '保存').tap();
  await expect(renewal).toBeHidden();
  // His other phone still shows it as on, but he hasn't said so there.
  const isSaved = other.waitForResponse(/add_renew/);
  await button(other, '保存').tap();
  await isSaved;
  // `count` reads the column `renew` here, not a number of rows. Saving on the stale phone must
  // not write its old "on" back over the 0; the row is read after that answer has come, or the
  // check could run too early.
  const renews = world.db.count('SELECT renew FROM group_members WHERE group_id = ? AND uid = ?', group_id, reader);
  expect(renews).toBe(0);
  await page.goBack();
  await expect(button(page, '发帖')).toBeVisible();

  const request = { token: '', installId: '', viewer: owner, timeZone: 'Asia/Shanghai', language: 'zh_CN' } as const;
  // Acts as the owner, since the request above names him as viewer. The reader's page shares this
  // world and gets the notice while it stays open.
  dissolvingHandlers['community/group/dissolution']({ group_id }, new Call(world, request));
  await expect(page.getByText('圈主已解散「晚风量化实验室」')).toBeVisible();
  await button(page, '知道了').tap();
  await expect(button(page, '圈子已解散')).toBeDisabled();
  // The 38 coins paid above are back in full, so the balance equals the one read at the start.
  expect(purse(world, reader)).toBe(before);
});
