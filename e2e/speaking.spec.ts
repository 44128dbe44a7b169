/*
 * Plays one conversation in a live room through four pages: the speaker's phone, a second phone of
 * the same account, a listener's phone, and the desk from which the speaker is invited and cut
 * off. An action on one page is checked on the others without reloading them, so the order of
 * steps matters: an invitation has to arrive before it can be accepted, and the room has to be
 * live until the last step. The database is asked once, to see that the ended conversation left no
 * row.
 */
import type { Page } from '@playwright/test';
import config from '../playwright.config.ts';
import { push } from '../server/push/push.ts';
import { expect, test } from './journey.ts';

/** A microphone and a camera before which nobody has to stand, and a phone that may speak. */
test.use({
  launchOptions: {
    ...config.use?.launchOptions,
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
  userAgent: 'Mozilla/5.0 (Linux; Android 16; Pixel 9) AppleWebKit/537.36 Chrome/140.0.0.0 Mobile Safari/537.36',
});

const room = 'education/live/live-room/7001';
const [speaker, nickname] = [1001, '唐小满'];
/**
 * The exact flag counts for strings. A regular expression matches by its own rules, which lets
 * /^接受/ find a label that goes on after these words.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** Whether the first video of a room shows moving pictures. */
const plays = (page: Page) => () =>
  page
    .locator('app-live-stage video')
    .evaluate((video: HTMLVideoElement) => video.videoWidth > 0 && video.currentTime > 0.5);

test('one applies, speaks, is cut off and comes back, and the other client sees it', async ({
  context,
  open,
  page,
  phone,
  server,
}) => {
  test.slow();
  const desk = await context.newPage();
  // push answers with text for a person to read. The first run of characters from http to the next
  // space is taken from it, and the room's number is appended on opening.
  const [address = ''] = /http\S+/.exec(push(server.world, ['desk'], server.url)) ?? [];
  await desk.goto(`${address}7001`);
  const onDesk = (name: string) => desk.locator('li', { hasText: nickname }).getByRole('button', { name, exact: true });
  await open(room, { as: 'demo1' });
  const other = await phone({ as: 'demo2', at: room });
  // A visible video element may still be black or frozen, so the check waits for a picture width
  // and more than half a second of playing time.
  await expect.poll(plays(page)).toBe(true);

  await button(page, '申请连麦').tap();
  await page.locator('ion-modal').getByRole('button', { name: '申请连麦' }).tap();
  await expect(page.getByText('已申请连麦，等待老师邀请')).toBeVisible();
  await onDesk('邀请').click();
  await button(page, /^接受/).tap();
  await expect(button(page, '您的麦克风开着')).toBeVisible();
  await expect(other.getByText(`${nickname} 上麦了`)).toBeVisible();
  // Opened after the microphone is on, so this phone has to learn from the server that its account
  // already speaks elsewhere.
  const second = await phone({ as: 'demo1', at: room });
  await expect(button(second, '您正在另一台设备上连麦')).toBeVisible();

  await button(desk, '摄像头').click();
  await expect(page.locator('app-live-stage video[autoplay]')).toBeVisible();
  await expect.poll(plays(page)).toBe(true);

  await onDesk('断开').click();
  for (const one of [page, second]) await expect(button(one, '申请连麦')).toBeVisible();
  await expect(page.locator('app-stream-player')).toBeVisible();
  await expect(other.locator('.speakers')).toBeHidden();

  // The speaker has not applied again this time: the desk invites from the list directly.
  await desk.locator('li', { hasText: nickname }).getByRole('button', { name: '邀请连麦' }).click();
  await button(page, /^接受/).tap();
  await expect(button(page, '您的麦克风开着')).toBeVisible();
  await button(desk, '全员禁言').click();
  await expect(page.getByText('直播间已开启全员禁言')).toBeVisible();
  await button(page, '您的麦克风开着').tap();
  await button(page, '静音').tap();
  // The same control carries a new label once muted, so it has to be looked up by that label to
  // open its menu again.
  await button(page, '您已设置静音').tap();
  await button(page, '断开连麦').tap();
  await button(page, '确定').tap();
  await expect(page.getByText('您已结束连麦')).toBeVisible();
  expect(server.world.db.count('SELECT COUNT(*) FROM live_speakers WHERE uid = ?', speaker)).toBe(0);

  // In the middle of the course.
  await button(desk, '推流').click();
  // The listener took no part in the conversation and does not reload, so the end of the stream
  // must reach this page by itself.
  await expect(other.getByText('讲师正在赶来的路上')).toBeVisible();
});
