import type { Page } from '@playwright/test';
import type { World } from '../server/base/call.ts';
import type { Value } from '../server/db/database.ts';
import { confirmPayment, expect, loseAnswer, purse, signIn, test } from './journey.ts';

const [reader, teacher] = [1001, 1002];
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const cardOf = (page: Page, title: string) => page.locator('app-live-item', { hasText: title });

/** A course of the teacher that begins in so many seconds. */
function plan({ db, now }: World, begins: number, course: Record<string, Value> = {}): number {
  const rid = db.count('SELECT rid FROM live_rooms WHERE uid = ?', teacher);
  const begin_at = now() + begins;
  const times = { begin_at, end_at: begin_at + 3600, added_at: now() - 60 };
  const words = { title: '新课', description: '说明', image: '', category: 'macro' };
  return db.insert('live_courses', { rid, uid: teacher, ...words, ...times, ...course });
}

test('a course whose purchase got lost is paid once; its card and its page know', async ({ page, server, open }) => {
  test.slow();
  const { world } = server;
  const title = '长债这一轮，谁在买';
  const price = world.db.count('SELECT price FROM live_courses WHERE title = ?', title);
  const [before, beforeOfTeacher] = [purse(world, reader), purse(world, teacher)];
  await open('tabs/home', { as: 'demo1' });
  await page.getByText('直播', { exact: true }).first().tap();
  await button(page, '宏观').tap();
  const card = cardOf(page, title);
  await button(page, '购买').first().waitFor();
  await card.getByRole('button', { name: '购买' }).tap();
  await expect(page.locator('ion-alert')).toContainText(`${title}${price} 金币`);
  await confirmPayment(page, 'wrong');
  await expect(page.getByText('密码不正确')).toBeVisible();
  expect(purse(world, reader)).toBe(before);

  await loseAnswer(page, /buy_course/);
  await card.getByRole('button', { name: '购买' }).tap();
  await confirmPayment(page);
  await expect.poll(() => purse(world, reader)).toBe(before - price);
  await card.getByRole('button', { name: '购买' }).tap();
  await confirmPayment(page);
  await expect(card.getByRole('button', { name: '已购买' })).toBeVisible();
  await card.getByRole('button', { name: '已购买' }).tap();
  await expect(page.locator('app-live-detail .buy')).toContainText('已购买');
  // The teacher earns it by teaching.
  expect([purse(world, reader), purse(world, teacher)]).toEqual([before - price, beforeOfTeacher]);
});

test('a room that one has paid for on another phone opens, and asks for nothing any more', async ({
  phone,
  page,
  server,
  open,
}) => {
  const { world } = server;
  plan(world, -60, { price: 3000, title: '要付费的课' });
  world.db.run('UPDATE users SET coins = 500000 WHERE uid = ?', reader);
  const rid = world.db.count('SELECT rid FROM live_rooms WHERE uid = ?', teacher);
  await open(`education/live/live-room/${rid}`, { as: 'demo1' });
  const offer = page.locator('app-buy-modal');
  await expect(offer).toBeVisible();
  const third = await phone({ as: 'demo1', at: 'live-stream' });
  const onCard = (name: string) => cardOf(third, '要付费的课').getByRole('button', { name, exact: true });
  await expect(onCard('购买')).toBeVisible();
  const other = await phone({ as: 'demo1', at: `education/live/live-room/${rid}` });
  await other.locator('app-buy-modal').getByRole('button', { name: '购买' }).tap();
  await confirmPayment(other);
  await expect(offer).toBeHidden();
  await expect(page.locator('app-stream-player')).toBeVisible();
  await expect(onCard('进入直播')).toBeVisible();
  expect(purse(world, reader)).toBe(2000);
});

test('a guest who books a free course signs in on the way, and every list knows it', async ({ page, server, open }) => {
  const id = plan(server.world, 7200, { title: '免费的课' });
  await open('live-stream');
  const card = cardOf(page, '免费的课');
  await card.getByRole('button', { name: '预约' }).tap();
  await signIn(page, 'demo1');
  await card.getByRole('button', { name: '免费的课' }).first().tap();
  await button(page, '免费预约').tap();
  await expect(page.locator('app-live-detail .buy')).toContainText('1人已预约');
  await page.getByRole('button', { name: '返回' }).last().tap();
  await expect(card.getByRole('button', { name: '已预约' })).toBeVisible();
  expect(server.world.db.count('SELECT COUNT(*) FROM live_bookings WHERE course_id = ?', id)).toBe(1);
});

test('whoever follows a teacher on a course is no longer asked to, and nobody is asked to follow or book himself', async ({
  phone,
  page,
  server,
  open,
}) => {
  const { world } = server;
  const id = plan(world, 7200);
  world.db.run('DELETE FROM follows WHERE uid = ? AND followed_uid = ?', reader, teacher);
  await open(`education/live/detail/${id}`, { as: 'demo1' });
  await button(page, /^关注/).tap();
  await expect(button(page, /^关注/)).toBeHidden();
  expect(world.db.count('SELECT COUNT(*) FROM follows WHERE uid = ? AND followed_uid = ?', reader, teacher)).toBe(1);
  const own = await phone({ as: 'demo2', at: `education/live/detail/${id}` });
  await expect(own.locator('app-live-teacher')).toBeVisible();
  await expect(button(own, /^关注/)).toBeHidden();
  await expect(own.locator('.buy')).toHaveText(/人已预约\s*$/);
});

test('a card lets people in as soon as its course begins, and its page says when it is over', async ({
  page,
  server,
  open,
}) => {
  plan(server.world, 600, { title: '就要开始' });
  await open('live-stream', { as: 'demo1' });
  const card = cardOf(page, '就要开始');
  await expect(card.getByRole('button', { name: '预约' })).toBeVisible();
  await page.clock.fastForward('10:01');
  await expect(card.getByRole('button', { name: '进入直播' })).toBeVisible();
  await card.getByRole('button', { name: '就要开始' }).first().tap();
  await expect(button(page, '进入直播间')).toBeVisible();
  await page.clock.fastForward('01:00:00');
  await expect(page.getByText('直播已结束')).toBeVisible();
});

test('the room opens by itself, but takes nobody away from another page', async ({ page, server, open }) => {
  const [soon, later] = [plan(server.world, 600), plan(server.world, 5400, { title: '第二节' })];
  await open(`education/live/detail/${soon}`);
  await expect(page.getByRole('timer')).toContainText(/00时[01]\d分/);
  await page.clock.fastForward('30:00');
  await page.clock.fastForward(3000);
  await expect(page).toHaveURL(/live-room/);

  await open(`education/live/detail/${later}`);
  // The first course may still be on its way out.
  await expect(page.getByRole('heading', { name: '第二节' })).toBeVisible();
  await page.getByRole('button', { name: '往期课程' }).last().tap();
  // What is asked for when the time jumps would have taken too long.
  await page.locator('app-video-list app-live-item').first().waitFor();
  await page.clock.fastForward('01:30:00');
  await page.clock.fastForward(3000);
  await expect(page.locator('ion-toast')).toContainText('第二节');
  await expect(page).toHaveURL(/video-list/);
  await page.locator('ion-toast').getByRole('button', { name: '进入直播间' }).tap();
  await expect(page).toHaveURL(/live-room/);
});
