/*
 * Goes through the academy: listening, buying, rating, keeping, taking notes and being remembered
 * on another phone. What sounds is judged by the media elements that aren't paused, not by the
 * buttons, and the two are then compared. Where money or a note is at stake the first answer is
 * lost on purpose, so that the second try shows whether the server acts twice. Several tests
 * depend on what the step before has left behind, such as a running sound or a course that has
 * been bought.
 */
import type { Page } from '@playwright/test';
import { confirmPayment, expect, loseAnswer, purse, signIn, test } from './journey.ts';

/**
 * The uids behind demo1 and demo2; the coins of the one go to the other.
 */
const [reader, author] = [1001, 1002];
const title = '利率是怎么传到你的房贷上的';
/**
 * Exact, because 播放 is also the beginning of 播放器. Pages beneath the current one may stay in the
 * document, hence the last of the visible ones.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).locator('visible=true').last();
const chapter = (page: Page, name: string) => page.locator('app-chapter-row:visible', { hasText: name });
/** Which sounds and films really run. */
const running = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll<HTMLMediaElement>('audio, video')]
      .filter(({ paused }) => !paused)
      .map(({ localName }) => localName),
  );

test('a report falls silent when a bought chapter starts; the author finds the coins and the rating', async ({
  phone,
  page,
  server: { world },
  open,
}) => {
  test.slow();
  // Read before anything is bought; all later balances are measured against these two.
  const before = [purse(world, reader), purse(world, author)] as const;
  await open('tabs/home', { as: 'demo1' });
  await button(page, '每日早报').tap();
  await expect.poll(() => running(page)).toEqual(['audio']);
  await page.getByRole('tab', { name: '学院' }).tap();
  await page.getByRole('button', { name: title }).last().tap();
  await page.getByRole('tab', { name: '章节' }).last().tap();
  await chapter(page, '1-1').tap();
  // Its home let the player fall silent.
  await button(page, '播放器').tap();
  await button(page, '播放').tap();
  // One entry means one sound: had the report kept running beside the chapter, there would be two.
  await expect.poll(() => running(page)).toEqual(['audio']);
  await button(page, '播放器').tap();

  await chapter(page, '1-2').tap();
  await button(page, '确认支付').tap();
  await confirmPayment(page, 'wrong');
  await expect(page.getByText('密码不正确')).toBeVisible();
  // A wrong password must not cost anything.
  expect(purse(world, reader)).toBe(before[0]);
  await loseAnswer(page, /buy_course/);
  // The first round is charged but its answer is lost, so the page still offers to pay. The second
  // pays again, and the purse must stay at 38 less, not 76. The alert has to be gone before the
  // next tap, or it would be in the way.
  for (let time = 0; time < 2; time++) {
    await button(page, '确认支付').tap();
    await confirmPayment(page);
    await expect.poll(() => purse(world, reader)).toBe(before[0] - 38);
    await expect(page.locator('ion-alert')).toBeHidden();
  }
  expect(purse(world, author)).toBe(before[1] + 38);
  await expect(page.locator('app-pay-to-buy-course')).toBeHidden();
  await chapter(page, '1-2').tap();
  // The film has taken over and the sound of the first chapter has stopped.
  await expect.poll(() => running(page)).toEqual(['video']);

  await page.getByRole('tab', { name: '评价' }).last().tap();
  await button(page, '写评价').tap();
  // The tags are to appear as typed, which shows that the text isn't taken for markup.
  await page.getByPlaceholder(/说说你的感受/).fill('听懂了 <b>第二节</b>');
  for (const row of await page.getByRole('radiogroup').all()) await row.getByRole('radio').nth(4).tap();
  await button(page, '提交').tap();
  await expect(page.locator('app-rating-card:visible').first()).toContainText('听懂了 <b>第二节</b>');
  await button(page, '写评价').tap();
  // Opening the form again brings back the rating already given.
  await expect(page.getByPlaceholder(/说说你的感受/)).toHaveValue('听懂了 <b>第二节</b>');

  const id = world.db.count('SELECT id FROM courses WHERE title = ?', title);
  const other = await phone({ as: 'demo2', at: `tabs/education/course-home/${id}` });
  // The author can start the course without ever having paid for it.
  await expect(button(other, '开始学习')).toBeVisible();
  await other.getByRole('tab', { name: '评价' }).tap();
  await expect(other.locator('app-rating-card').first()).toContainText('唐小满');
});

test("the headphones play today's report, which stays where it's paused and ends with the session; play buttons show what sounds", async ({
  page,
  open,
}) => {
  await open('tabs/home', { as: 'demo1' });
  const old = [{ id: '9999', title: '昨天的播报', image: '', source_url: '/vantorelle/upload/sounds/1.wav' }];
  // Leaves an older list in the storage and reloads, so the page starts with it. The title checked
  // below shows that it's replaced and not played.
  await page.evaluate((list) => localStorage.setItem('daily-report-data', JSON.stringify(list)), old);
  await page.reload();
  await button(page, '每日早报').tap();
  await expect.poll(() => running(page)).toEqual(['audio']);
  await button(page, '播放器').tap();
  const player = page.locator('app-air-player');
  // Hides the course title of the same name declared at the top of the file.
  const title = await player.locator('b').innerText();
  expect(title).not.toBe('昨天的播报');
  // Sets the middle. The position checked further down must exceed 19 seconds, so the sound has to
  // be longer than 38.
  await player.getByRole('slider').fill('0.5');
  await button(page, '暂停').tap();
  await page.getByRole('button', { name: title }).tap();
  const rows = page.locator('app-report-row:visible');
  await rows.first().waitFor();
  // The position survives the pause and the change of page. This also needs a single audio
  // element, as the locator refuses several.
  expect(await page.locator('audio').evaluate((audio: HTMLAudioElement) => audio.currentTime)).toBeGreaterThan(19);
  await button(page, '关闭').tap();

  await rows.nth(1).getByRole('button').last().tap();
  await expect(rows.nth(1).getByRole('button', { name: /^暂停/ })).toBeVisible();
  await expect.poll(() => running(page)).toEqual(['audio']);
  await page.getByRole('button', { name: '更多' }).first().tap();
  const earlier = page.locator('app-daily-report-more app-report-row');
  const playing = earlier.getByRole('button', { name: /^暂停/ });
  // The report started on the page before has to show as playing here too, and no other row may
  // claim it.
  await expect(playing).toHaveCount(1);
  await playing.tap();
  await expect(playing).toHaveCount(0);
  // Asked once without polling, since the button has already changed back by then.
  expect(await running(page)).toEqual([]);

  await earlier.first().getByRole('button').last().tap();
  await expect.poll(() => running(page)).toEqual(['audio']);
  // Signing out in another tab of the same context must silence this one.
  const other = await page.context().newPage();
  await open('tabs/ucenter/settings', { page: other });
  await button(other, '退出登录').tap();
  await button(other, '确定').tap();
  await expect.poll(() => running(page)).toEqual([]);

  // Stays in force to the end of the test. After a failed load the row mustn't keep offering to
  // pause.
  await page.route(/sounds/, (route) => route.abort());
  await earlier.nth(1).getByRole('button').last().tap();
  await expect(page.getByText('播报加载失败')).toBeVisible();
  await expect(playing).toHaveCount(0);
});

test('a guest signs in to keep a course; a star that the server refuses goes out again', async ({ page, open }) => {
  await open('tabs/education/course-home/1');
  const star = button(page, '收藏');
  await star.tap();
  await signIn(page, 'demo5');
  // Signing in doesn't carry out the first tap, so the star needs another. Had it been set
  // already, this one would take it off.
  await star.tap();
  await expect(star).toHaveAttribute('aria-pressed', 'true');
  await page.goto('/#/tabs/ucenter/my-course-list');
  const kept = page.locator('app-collected-course').getByRole('button', { name: '收藏', exact: true });
  await page.route(/uncollect/, (route) => route.abort(), { times: 1 });
  // The listener is set up before the tap. Waiting for the failure matters, because the star was
  // on before and the next line could pass too early.
  await Promise.all([page.waitForEvent('requestfailed'), kept.tap()]);
  await expect(kept).toHaveAttribute('aria-pressed', 'true');
  // The row stays while one looks at it, and so quick taps are no mistake.
  for (const isOn of [false, true, false]) {
    // Three taps, off, on and off, leave the course uncollected, which is why the list is empty on
    // coming back at the end.
    await kept.tap();
    await expect(kept).toHaveAttribute('aria-pressed', String(isOn));
  }
  await page.getByRole('button', { name: /学过/ }).tap();
  await expect(button(page, '开始学习')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('收藏的课程会出现在这里')).toBeVisible();
});

test('a note waits for a better line, and another chapter has its own', async ({ page, open }) => {
  await open('tabs/education/course-study-home/1?selected_chapter_id=', { as: 'demo1' });
  await page.getByRole('tab', { name: '笔记' }).tap();
  await loseAnswer(page, /notes\/insert/);
  await button(page, '写笔记').tap();
  const field = page.getByPlaceholder(/学习心得/);
  await field.fill('止损 & 计划');
  await button(page, '提交').tap();
  // The answer to the first attempt is lost. The form stays open with its text and can be sent
  // again.
  await expect(button(page, '提交')).toBeEnabled();
  await button(page, '提交').tap();
  await expect(field).toBeHidden();
  // A locator that finds two elements fails here, so a note stored twice would be noticed.
  await expect(page.locator('.note-of')).toHaveText(/止损 & 计划/);
  await page.getByRole('tab', { name: '章节' }).tap();
  await chapter(page, '1-2').tap();
  await page.getByRole('tab', { name: '笔记' }).tap();
  await expect(page.getByText('这一节还没有笔记')).toBeVisible();
});

test('what one opens in the classroom is found on another phone', async ({ phone, page, open }) => {
  const histories: string[] = [];
  // Collects the requests whose address ends in this path, to see that opening one article reports
  // it once.
  page.on('request', (request) => request.url().endsWith('/watch_history') && histories.push(request.url()));
  await open('parts', { as: 'demo1' });
  await page.getByRole('button', { name: '创作学堂' }).tap();
  await page.getByRole('tab', { name: '创作进阶' }).tap();
  await button(page, '选题').tap();
  await page.getByRole('button', { name: '热点来了，先等一小时' }).tap();
  await button(page, '赞').tap();
  await expect(page.getByText('已赞', { exact: true })).toBeVisible();
  expect(histories).toHaveLength(1);
  // A separate phone with the same login, so the title can get there only by way of the server.
  const other = await phone({ as: 'demo1', at: 'creator/create-classroom' });
  await expect(other.locator('.shelf')).toContainText('热点来了，先等一小时');
});
