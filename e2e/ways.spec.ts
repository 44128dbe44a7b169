/*
 * Checks how a user gets around: tabs, back buttons, the browser's back, swipes and dialogs, also
 * when requests or code chunks come late or not at all. Most steps pair a move with a look at both
 * sides of it, at what has to be gone and at what has to remain. Pages that were left can stay in
 * the document with the class `ion-page-hidden`, so selectors leave them out or ask for
 * visibility. Where timing matters, a route holds the request until the test lets it go.
 */
import { expect, swipeBack, test } from './journey.ts';

test('each tab answers its tap and a reload, and an address without a page leads home', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  const tabs = page.locator('app-tabs > nav');
  // The length of the browser's history. It is the same before and after four changes of tab only
  // if tabs replace the entry instead of adding one.
  const entries = () => page.evaluate(() => history.length);
  const before = await entries();
  for (const [name, address, button] of [
    ['学院', 'education', '打开菜单'],
    ['排行', 'ranking', '打开菜单'],
    ['我的', 'ucenter', '设置'],
    ['首页', 'home', '打开菜单'],
  ] as const) {
    const tab = tabs.getByRole('tab', { name });
    await tab.tap();
    await expect(page).toHaveURL(new RegExp(`#/tabs/${address}$`));
    // After a reload nothing but the address can tell which tab was chosen.
    await page.reload();
    await expect(tab).toHaveAttribute('aria-selected', 'true');
    await expect(page.getByRole('button', { name: button })).toBeVisible();
  }
  // "Back" leads past all tabs: on its way to another one it would close the feed.
  expect(await entries()).toBe(before);
  // No page has this address, so the client has to put the address of home in its place.
  await open('community');
  await expect(page).toHaveURL(/#\/tabs\/home$/);
});

test('back leads through each page that was opened, also where one leads to itself', async ({ page, open }) => {
  await open('topic-detail?name=黄金');
  // A topic opened from within a topic may appear under either element name, so both count. The
  // hidden ones further down are left out.
  const topic = page.locator('app-topic-detail:not(.ion-page-hidden), app-topic-detail-reload:not(.ion-page-hidden)');
  const post = page.locator('app-community-detail:not(.ion-page-hidden)');
  // While one page slides over another, both are there.
  const back = page.locator('.ion-page:not(.ion-page-hidden) ion-header').getByRole('button', { name: '返回' }).last();
  // Builds the stack topic, post, topic, so that the same kind of page lies at both ends.
  await topic.locator('app-community-item .words').first().tap();
  await post.locator('app-topics').getByText('黄金').first().tap();
  await expect(topic).toBeVisible();
  // An impatient finger leaves one page.
  await back.evaluate((button: HTMLElement) => [button, button].forEach((one) => one.click()));
  // Both clicks fall into one task. Had each of them gone back, the first topic would be showing
  // now instead of the post.
  await expect(post).toBeVisible();
  await page.goBack();
  await expect(post).toHaveCount(0);
  // The first topic is all that is left, and nothing was opened before it; its own back button
  // leads to home.
  await back.tap();
  await expect(page.locator('app-home')).toBeVisible();
});

test('an answer that comes after its page has closed closes no other one', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  await page.locator('app-community-item .words').first().tap();
  await page.locator('app-community-detail').getByRole('button', { name: '更多' }).tap();
  await page.locator('app-community-popover').getByText('举报用户').tap();
  await page.getByRole('button', { name: '垃圾广告' }).tap();
  await page.getByLabel('举报说明').fill('每小时发一次同样的链接');
  await page.getByRole('checkbox', { name: '同时屏蔽该用户' }).tap();
  const isBack = Promise.withResolvers<void>();
  // Holds the report until the form has been left. `times: 1` lets later requests of this kind
  // pass untouched.
  await page.route(/feedback_info/, (route) => isBack.promise.then(() => route.continue()), { times: 1 });
  await page.getByRole('button', { name: '提交' }).tap();
  await page.goBack();
  // The form has to be gone before the answer is released, or the answer would find its page still
  // open.
  await expect(page.locator('app-report-user-form')).toHaveCount(0);
  isBack.resolve();
  await expect(page.getByText('提交成功')).toBeVisible();
  // The late success may show its message, but it must not take a further step back, which would
  // close the post.
  await expect(page).toHaveURL(/community\/detail/);
});

test("the browser's back closes what lies above a page first", async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  // Below the first page lies nothing of the client.
  await page.locator('app-home-head .count').waitFor();
  // The second round shows that closing the popover by going back leaves the history fit for doing
  // the same again.
  for (let round = 0; round < 2; round++) {
    await page.locator('app-community-item').getByRole('button', { name: '更多' }).first().tap();
    await expect(page.locator('ion-popover')).toBeVisible();
    await page.goBack();
    await expect(page.locator('ion-popover')).toHaveCount(0);
    await expect(page.locator('app-home')).toBeVisible();
  }
  await page.getByRole('button', { name: '打开菜单' }).tap();
  const settings = page.locator('ion-menu').getByRole('button', { name: '设置', exact: true });
  await expect(settings).toBeVisible();
  await page.goBack();
  // `toBeHidden` also accepts a button that is still in the document, unlike the count of 0 asked
  // of the popovers.
  await expect(settings).toBeHidden();
  await expect(page.locator('app-home')).toBeVisible();
  // The same on a page above home: one step back takes the popover, the next one the post.
  await page.locator('app-community-item .words').first().tap();
  const post = page.locator('app-community-detail:not(.ion-page-hidden)');
  await post.getByRole('button', { name: '更多' }).tap();
  await expect(page.locator('ion-popover')).toBeVisible();
  await page.goBack();
  await expect(page.locator('ion-popover')).toHaveCount(0);
  await expect(post).toBeVisible();
  await page.goBack();
  await expect(page.locator('app-home')).toBeVisible();
});

test('a first page that a lost line has swallowed says so, and comes with the line', async ({ page, open, server }) => {
  // The start page names the chunks it needs to run at all. These must load, or there would be no
  // client to report the lost line.
  const start = await (await fetch(server.url)).text();
  const lost = /chunk-[\w-]+\.js/;
  await page.route(lost, (route) => {
    const [file = ''] = lost.exec(route.request().url()) ?? [];
    // A chunk named in the start page goes through and any other is aborted, so the client starts
    // but the code of its first page fails to load.
    return start.includes(file) ? route.continue() : route.abort();
  });
  await open('topic-detail?name=黄金');
  await expect(page.getByRole('button', { name: '重试' })).toBeVisible();
  await page.unroute(lost);
  // Blocking a route never took the browser offline, so no `online` event would come by itself.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect(page.locator('app-topic-detail')).toBeVisible();
});

test("the browser's back goes back one step of a dialog, and leaves the tab below it alone", async ({ page, open }) => {
  await open('tabs/ucenter');
  // Dialogs lie above the page and above each other, and `last` picks the button that comes latest
  // in the document.
  const button = (name: string) => page.getByRole('button', { name }).last();
  const tab = (name: string) => page.locator('app-tabs > nav').getByRole('tab', { name }).tap();
  const phone = page.getByPlaceholder('请输入手机号').last();
  // Below the first page lies nothing of the client, below the other one a tab.
  for (const goThere of [() => undefined, () => tab('首页').then(() => tab('我的'))]) {
    await goThere();
    await button('登录 / 注册').tap();
    await button('注册新账号').tap();
    await page.getByRole('heading', { name: '注册新账号' }).waitFor();
    await phone.fill('13912340077');
    await button('《用户协议》').tap();
    await expect(page.getByText('欢迎使用 Vantorelle')).toBeVisible();
    // Three steps back undo three steps forward: the agreement, the registration, then the dialog
    // itself. The number typed before has to survive the first of them.
    await page.goBack();
    await expect(page.getByText('欢迎使用 Vantorelle')).toBeHidden();
    await expect(phone).toHaveValue('13912340077');
    await page.goBack();
    await expect(button('注册新账号')).toBeVisible();
    await page.goBack();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(button('登录 / 注册')).toBeVisible();
  }
});

test("on the first page the browser's back closes one dialog after the other", async ({ page, open }) => {
  await open('tabs/education/course-home/3', { as: 'demo1' });
  await page.getByRole('button', { name: '购买课程' }).tap();
  await page.getByRole('button', { name: '确认支付' }).tap();
  // The password prompt lies above the payment, so the first step back may close only the prompt.
  await expect(page.locator('ion-alert input')).toBeVisible();
  await page.goBack();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(page.getByRole('button', { name: '确认支付' })).toBeVisible();
  await page.goBack();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('button', { name: '购买课程' })).toBeVisible();
});

test('what opens a dialog says that it comes while the line is slow', async ({ page, open }) => {
  await open('community/flash-new');
  const share = page.locator('app-flash-row').first().getByRole('button', { name: '分享' });
  // The page has to be complete before chunks are held back, or its own code would be caught as
  // well.
  await share.waitFor();
  let arrive = () => undefined as void;
  // The executor runs at once, so `arrive` is already the real `resolve` when the test calls it.
  // The function assigned before only satisfies the compiler.
  const arrived = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(/chunk-[\w-]+\.js/, async (route) => {
    await arrived;
    await route.continue();
  });
  await share.tap();
  await expect(share).toHaveAttribute('aria-busy', 'true');
  arrive();
  await expect(page.locator('app-share-new-img')).toBeVisible();
  // The busy mark has to go once the dialog is there, in whichever row it was.
  await expect(page.locator('app-flash-row [aria-busy]')).toHaveCount(0);
});

test('in an app a swipe that is taken back ends neither the lecture nor a form', async ({ phone }) => {
  const page = await phone({ as: 'demo1', at: 'live-stream', isApp: true });
  await page.locator('app-live-item', { hasText: '非农那天' }).getByRole('button', { name: '进入直播' }).tap();
  // Gives 0 for a paused film, so a value above 0 means that it plays.
  const film = () =>
    page.locator('app-live-stage video').evaluate((video: HTMLVideoElement) => (video.paused ? 0 : video.currentTime));
  await expect.poll(film).toBeGreaterThan(0);
  // The page below is hidden only when the slide is over; a swipe before that would meet a moving
  // page.
  await expect(page.locator('app-live-stream')).toBeHidden();
  await swipeBack(page, { isTakenBack: true });
  await expect(page.locator('app-live-stream')).toBeHidden();
  const then = await film();
  // The film must get beyond where it stood. Had the swipe stopped it, `film` would stay at 0 and
  // the poll would run out.
  await expect.poll(film).toBeGreaterThan(then);

  const friend = await phone({ as: 'demo1', at: 'chat/userdetail?friend_uid=1002', isApp: true });
  await friend.getByRole('button', { name: '备注名' }).tap();
  await friend.getByRole('textbox', { name: '备注名' }).fill('何老师');
  await expect(friend.locator('app-userdetail')).toBeHidden();
  await swipeBack(friend, { isTakenBack: true });
  // The form has to work still after the swipe: finishing it closes it.
  await friend.getByRole('button', { name: '完成' }).tap();
  await expect(friend.locator('app-set-remarkname')).toHaveCount(0);
});
