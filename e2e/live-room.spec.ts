import type { Page } from '@playwright/test';
import { tellRoom } from '../server/live/audience.ts';
import { deeds, deskOf } from '../server/live/desk.ts';
import { messageOf } from '../server/live/message.ts';
import { expect, expireLogin, loseAnswer, purse, signIn, test } from './journey.ts';

const room = 'education/live/live-room/7001';
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const field = (page: Page) => page.locator('app-room-bar').getByRole('textbox');
const rows = (page: Page, text: string) => page.locator('app-live-chat-row', { hasText: text });

async function say(page: Page, text: string): Promise<void> {
  await field(page).tap();
  await field(page).fill(text);
  await button(page, '发送').tap();
}

test('what one says stands with the other at once, and once, also over a line that breaks', async ({
  page,
  phone,
  open,
  server,
}) => {
  await open('live-stream', { as: 'demo1' });
  await page.locator('app-live-item', { hasText: '非农那天' }).getByRole('button', { name: '进入直播' }).tap();
  const other = await phone({ as: 'demo2', at: room });
  const second = await phone({ as: 'demo2', at: room });
  await expect(page.locator('.there')).toHaveText('2');
  await expect(second.getByText('以上是历史消息')).toBeVisible();
  await button(page, '表情').tap();
  await page.locator('app-live-emoji-picker img').first().tap();
  await page.keyboard.type('早');
  await expect(field(page)).toHaveText('早');
  await say(other, 'a<b 是对的');
  for (const reader of [page, second, other]) await expect(rows(reader, 'a<b 是对的')).toHaveCount(1);
  await expect(field(other)).toBeEmpty();

  // The server has it, and the phone never hears of that: the words return, and go out corrected.
  await loseAnswer(other, /live\/message\/send/);
  await say(other, '非农几点');
  await expect(field(other)).toHaveText('非农几点');
  await expireLogin(other, server, /live\/message\/send/);
  await button(other, '发送').tap();
  await signIn(other, 'demo2');
  await expect(field(other)).toHaveText('非农几点');
  await say(other, '非农几点公布');
  await expect(rows(other, '非农几点公布')).toHaveCount(1);
  await expect(rows(page, '非农几点')).toHaveCount(1);

  // The next one is begun before the first has failed. That one returns as soon as there is room for it.
  let fail = () => undefined as void;
  const begun = new Promise<void>((resolve) => (fail = resolve));
  await other.route(/live\/message\/send/, (route) => begun.then(() => route.abort()), { times: 1 });
  await say(other, '金价会涨吗');
  await field(other).fill('谢谢老师');
  fail();
  await button(other, '发送').tap();
  await expect(rows(page, '谢谢老师')).toHaveCount(1);
  await expect(field(other)).toHaveText('金价会涨吗');
  await other.keyboard.type('？');
  await button(other, '发送').tap();
  await expect(rows(page, '金价会涨吗？')).toHaveCount(1);
  await expect(field(other)).toBeEmpty();

  await page.context().setOffline(true);
  await say(other, '断线时说的');
  await page.context().setOffline(false);
  await expect(rows(page, '断线时说的')).toHaveCount(1);
  await expect(rows(page, '非农几点公布')).toHaveCount(1);

  await rows(other, '断线时说的').locator('.bubble').tap();
  await button(other, '撤回').tap();
  await expect(other.getByText('撤回了一条消息')).toBeVisible();
  // Its line may only just be coming back.
  await expect(rows(page, '断线时说的')).toHaveCount(0);
});

test('whoever reads what was said before keeps his place while others talk, and the lecture goes on after a call', async ({
  page,
  open,
  server,
}) => {
  const { world } = server;
  const talk = (from: number, to: number) => {
    for (let count = from; count <= to; count++) {
      const id = world.db.insert('live_messages', { rid: 7001, uid: 1002, msg: `第${count}句`, sent_at: world.now() });
      tellRoom(world, 7001, { action: 'live-new-message', ...messageOf(world.db, id) });
    }
  };
  await page.route(/live\/message\/get/, (route) => route.abort(), { times: 1 });
  await open(room, { as: 'demo1' });
  await button(page, '重试').tap();
  await page.getByText('以上是历史消息').waitFor();
  talk(1, 20);
  await expect(rows(page, '第20句')).toBeInViewport();

  const read = rows(page, '第4句');
  // The page hears of it a moment later.
  await read.evaluate(
    (row) =>
      new Promise((heard) => {
        addEventListener('scroll', heard, { capture: true, once: true });
        row.scrollIntoView({ block: 'center' });
      }),
  );
  const place = async () => Math.round((await read.boundingBox())?.y ?? 0);
  const before = await place();
  talk(21, 50);
  const newer = button(page, /有 30 条新消息/);
  await expect(newer).toBeVisible();
  expect(await place()).toBe(before);
  await newer.tap();
  await expect(rows(page, '第50句')).toBeInViewport();

  // A call has stopped the lecture.
  const lecture = page.locator('app-stream-player video');
  const isStopped = () => lecture.evaluate((video: HTMLVideoElement) => video.paused);
  await expect.poll(isStopped).toBe(false);
  await lecture.evaluate((video: HTMLVideoElement) => video.pause());
  await button(page, '播放').tap();
  await expect.poll(isStopped).toBe(false);
  await expect(button(page, '播放')).toBeHidden();

  // Held sideways, the phone shows the teacher's chart as large as it can. A tap brings the talk back.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(async () => (await lecture.boundingBox())?.width).toBe(844);
  await expect(field(page)).toBeHidden();
  await lecture.tap({ position: { x: 20, y: 200 } });
  await expect(field(page)).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(rows(page, '第50句')).toBeInViewport();
});

test('whoever was muted writes again as soon as the teacher lets him, without leaving the room', async ({
  page,
  open,
  server,
}) => {
  await open(room, { as: 'demo1' });
  await rows(page, '').first().waitFor();
  const teach = (deed: string) => {
    const desk = deskOf(server.world, 7001);
    if (desk) deeds[deed]?.(desk, { id: 1001, text: '' });
  };
  for (const [mute, lift, told] of [
    ['mute-room', 'unmute-room', '直播间已开启全员禁言'],
    ['mute-a-while', 'unmute', '您已被禁言至 2027-01-01 10:1'],
  ] as const) {
    await expect(field(page)).toBeVisible();
    teach(mute);
    await expect(page.getByText(told)).toBeVisible();
    await expect(field(page)).toBeHidden();
    teach(lift);
    await page.clock.fastForward(5000);
  }
  await say(page, '又能说话了');
  await expect(rows(page, '又能说话了')).toHaveCount(1);
});

test('a guest signs in to give, and everybody sees the gift that he has paid once', async ({
  page,
  phone,
  open,
  server,
}) => {
  const coins = () => purse(server.world, 1001);
  const before = coins();
  const other = await phone({ as: 'demo2', at: room });
  await open(room);
  await button(page, '赠送礼物').tap();
  await signIn(page, 'demo1');
  await button(page, '赠送礼物').tap();
  await page.getByRole('radio', { name: /玫瑰/ }).tap();
  await page.getByRole('button', { name: '数量' }).tap();
  await button(page, '6').tap();
  await loseAnswer(page, /live\/gift\/send/);
  // It stands there for two seconds only.
  const banner = other.locator('.shout.gift', { hasText: '×6' }).waitFor();
  await button(page, '赠送').tap();
  await expect.poll(coins).toBe(before - 30);
  await banner;
  await button(page, '赠送').tap();
  await expect(page.locator('app-gift-modal')).toBeHidden();
  await expect(rows(other, '唐小满').filter({ hasText: '玫瑰' })).toHaveCount(1);
  expect(coins()).toBe(before - 30);
  await button(other, '贡献榜').tap();
  await expect(other.locator('app-ranking-modal')).toContainText('唐小满');
});
