/*
 * Follows the task centre through a signed-in reader's day, a phone with a wrong clock and a page
 * left open over the turn of a week. Points and sign-ins are read from the server's database and
 * compared with what the page shows. Time is moved by hand, and where both sides depend on it the
 * server's clock and the page's clock go forward together. The first test is one long chain in
 * which later steps use the points and the card gained earlier.
 */
import { awardPoints } from '../server/base/rewards/prizes.ts';
import { codeFor, expect, sleep, test, written } from './journey.ts';

const [reader, phoneNumber] = [1001, '13912340077'];

test('tasks are done by doing them, a missed day is made up, and an invited friend brings a reward', async ({
  page,
  open,
  phone,
  server,
}) => {
  test.slow();
  const { db } = server.world;
  const points = () => db.count('SELECT SUM(amount) FROM points WHERE uid = ?', reader);
  // Taken before the first page opens, so that whatever the reader earns from then on counts as a
  // difference.
  const before = points();
  const center = page.locator('app-task-center');
  const task = center.locator('app-task-row', { hasText: '写一条评论' });

  // Nothing in the calendar can be liked: tasks lead to the posts beside it.
  await open('tabs/home', { as: 'demo1' });
  await page.getByRole('tab', { name: '日历' }).tap();
  await expect(page.getByRole('tab', { name: '日历' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: '我的' }).tap();
  await page.getByRole('button', { name: '任务中心' }).tap();
  await page.getByRole('button', { name: '收下' }).tap();
  await expect(center.getByText('本周已签 4 天')).toBeVisible();
  await task.getByRole('button', { name: '去完成' }).tap();
  await expect(page).toHaveURL(/tabs\/home$/);
  await expect(page.getByRole('tab', { name: '热门' })).toHaveAttribute('aria-selected', 'true');
  // count hands back the number that a query yields, here an id. A post with price 0 needs no
  // purchase before it can be commented on.
  const aid = db.count(`SELECT MIN(id) FROM posts WHERE price = 0 AND type = '1'`);
  await open(`community/detail/${aid}`);
  await page.locator('app-community-footer-input textarea').fill('说得好');
  await page.getByRole('button', { name: '发送' }).tap();
  await expect(page.getByText('说得好').first()).toBeVisible();
  await open('task');
  await expect(task.getByRole('button', { name: '已完成' })).toBeVisible();
  // What the reader has earned since before was read must come to 25 points.
  await expect(center.getByRole('button', { name: '我的积分' })).toContainText(written(before + 25));

  // Wednesday.
  const missed = center.getByRole('button', { name: '补签' });
  // The reader holds no card yet, so this tap leads to the shop. The same button is tapped again
  // after the purchase and then makes up the day.
  await missed.tap();
  await expect(page.getByText('去商城兑换一张')).toBeVisible();
  await page.getByRole('button', { name: '去商城' }).tap();
  await page.locator('app-shop-index .shelf').getByText('补签卡').tap();
  await page.getByRole('button', { name: '60 积分兑换' }).tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await page.getByRole('button', { name: '立即查看' }).tap();
  await page.locator('app-order-row').first().getByRole('button', { name: '使用' }).tap();
  // Moves the page's clock on by a second and a half, so that timers due in that time fire before
  // the next tap.
  await page.clock.runFor(1500);
  await missed.tap();
  await expect(page.getByText('补签成功')).toBeVisible();
  await expect(missed).toBeHidden();

  const friend = await phone({ at: 'tabs/ucenter/register?invitation_code=XIAOMAN1' });
  const field = (placeholder: string) => friend.getByPlaceholder(placeholder, { exact: true }).last();
  await field('请输入手机号').fill(phoneNumber);
  await friend.getByRole('button', { name: '获取验证码' }).last().tap();
  // The code exists on the server only after the friend has asked for it, hence the tap before
  // this line.
  await field('6 位验证码').fill(await codeFor(server, phoneNumber));
  await field('请输入新密码').fill('harvest 26');
  await field('请再次输入密码').fill('harvest 26');
  await friend.getByRole('checkbox').tap();
  await friend.getByRole('button', { name: '注册', exact: true }).last().tap();
  // Looked for on the inviter's page, which has stayed open during the registration and is not
  // reloaded.
  await expect(page.getByText('+ 100')).toBeVisible();
  const shownPoints = center.getByRole('button', { name: '我的积分' });
  await expect(shownPoints).toContainText(written(points()));
  // The award is made from within the sleep, so the page must catch up afterwards with a total
  // that it did not see change.
  await sleep(page, '01:00:00', () => awardPoints(server.world, reader, 20, 'gift'));
  await expect(shownPoints).toContainText(written(points()));
});

test('a phone whose clock is wrong asks for the week once, not without end', async ({ page, open }) => {
  let asked = 0;
  page.on('request', (request) => (asked += Number(request.url().includes('get_time_limit'))));
  await page.clock.setSystemTime(new Date('2027-01-20T10:00:00+08:00'));
  await open('task', { as: 'demo3' });
  await expect(page.locator('app-task-row').first()).toBeVisible();
  // Waits for a pause in the network traffic. A client that kept asking would not reach it, or
  // would push the counter past the limit.
  await page.waitForLoadState('networkidle');
  expect(asked).toBeLessThan(5);
});

test('a page that stays open from Sunday to Monday signs in for both days', async ({ page, open, server }) => {
  const { world } = server;
  // The original clock is kept, because the replacement below calls it. Without this reference it
  // would call itself.
  const began = world.now;
  let ahead = 0;
  Object.assign(world, { now: () => began() + ahead });
  const goOn = async (seconds: number) => {
    // The server moves first, so that requests from timers that fire while the page's clock jumps
    // already meet the new time. The server counts in seconds, the page in milliseconds.
    ahead += seconds;
    await page.clock.fastForward(seconds * 1000);
  };
  const signed = () => world.db.all('SELECT day FROM sign_ins WHERE uid = ? ORDER BY day DESC LIMIT 2', reader);
  const accept = page.getByRole('button', { name: '收下' });

  await open('task', { as: 'demo1' });
  await accept.tap();
  // Sixty hours lead from Friday to late on Sunday, and three more cross midnight. From 10:00 on
  // Friday, for example, that is 22:00 on Sunday and then 01:00 on Monday, where the week's count
  // starts again at 1.
  await goOn(2.5 * 86_400);
  await expect(page.getByText('本周已签 5 天')).toBeVisible();
  await accept.tap();
  await goOn(3 * 3600);
  await expect(page.getByText('本周已签 1 天')).toBeVisible();
  expect(signed()).toEqual([{ day: '2027-01-04' }, { day: '2027-01-03' }]);
});
