/*
 * Follows contests from signing up through the ranking to the result, with the server's tables
 * adjusted where a test can't wait. Time is moved on two sides: begin and end are rewritten in the
 * database relative to `now()`, in seconds, and the page's own clock is sent forward in
 * milliseconds. The row has to be changed first, because the page asks the server again once its
 * clock passes the moment it knew. Other tests hold back or abort requests to see that a late or
 * failed answer leaves nothing wrong on screen.
 */
import { boardOf } from '../server/base/contests/board.ts';
import { trade } from '../server/base/trading/trade.ts';
import { doWhatIsDue } from '../server/due.ts';
import { expect, test } from './journey.ts';

/**
 * The uid behind demo3, whose accounts and entries are looked up directly.
 */
const trader = 1003;

test('a reader signs up for the league from its topic, and somebody else finds him in the list', async ({
  page,
  open,
  phone,
}) => {
  // Encoded because a bare # would start the fragment of the address and cut the name off.
  await open(`topic-detail?name=${encodeURIComponent('#春季联赛报名#')}`, { as: 'demo1' });
  let documents = 0;
  // Adds 1 for a matching address and 0 for any other. The sum has to be 1 once the dialog is
  // open: the document is fetched once, not again for each part that needs it.
  page.on('request', (request) => (documents += Number(request.url().includes('trade-match-result.json'))));
  await page.locator('app-topic-info .media').getByRole('button').tap();
  await page.getByRole('button', { name: '立即参加' }).tap();
  await expect(page.getByText('带上报名话题发一条帖子')).toBeVisible();
  expect(documents).toBe(1);
  await page.getByRole('button', { name: '确定' }).tap();
  await page.getByRole('button', { name: '知道了' }).tap();
  await expect(page.locator('app-submit-weitie-v2')).toContainText(/#春季联赛报名# 我报名！/);
  await page.getByRole('button', { name: '发布' }).tap();
  await expect(page.getByRole('button', { name: '你已报名，去看比赛' })).toBeVisible();

  const guest = await phone({ at: 'activity/trade-match-code/spring_league' });
  await expect(guest.locator('app-enlists .cell').first()).toContainText('唐小满');
  await guest.getByRole('tab', { name: '退赛列表' }).tap();
  await expect(guest.getByText('没有人退赛')).toBeVisible();
});

test('one signs up with one account, and a second phone learns it when it tries another', async ({ phone, server }) => {
  server.world.db.run(`UPDATE trade_accounts SET is_simulate_account = '0' WHERE account = '3300571'`);
  // Opened and waited for before the other phone signs up, so this page still offers to join when
  // the contest already has its entry.
  const stale = await phone({ as: 'demo3', at: 'tabs/cms/activity-center/detail/3' });
  const join = { name: '立即参加' };
  await expect(stale.getByRole('button', join)).toBeVisible();
  const first = await phone({ as: 'demo3', at: 'tabs/cms/activity-center/detail/3' });
  // The order is the point: the first phone signs up, then the stale one tries another account.
  // Both end at the same button, but the second gets there because it learns of the existing
  // entry.
  for (const [page, account] of [
    [first, '80216649'],
    [stale, '3300571'],
  ] as const) {
    await page.getByRole('button', join).tap();
    await page.getByText(account).tap();
    await page.getByRole('button', { name: '确定' }).tap();
    await expect(page.getByRole('button', { name: '你已报名，去看比赛' })).toBeVisible();
  }
  const sql = `SELECT account FROM contest_entries e JOIN trade_accounts a ON a.id = account_id
    WHERE e.uid = ? AND contest_id = 3`;
  // The later attempt must not have replaced the account chosen first.
  expect(server.world.db.get(sql, trader)).toEqual({ account: '80216649' });
});

test('a closed order stands among the live orders at once, and in the ranking after the next count', async ({
  server,
  phone,
}) => {
  const { world } = server;
  // Takes the limits off the open orders, so that none of them closes by itself and gets in the
  // way of the one closed below.
  world.db.run('UPDATE trade_orders SET take_profit = 0, stop_loss = 0 WHERE close_at IS NULL');
  const account = world.db.count('SELECT id FROM trade_accounts WHERE uid = ? ORDER BY id', trader);
  // A function rather than a value, so that opening and closing the order each take the current
  // time.
  const market = () => ({ db: world.db, sockets: world.sockets, now: world.now() });
  const other = await phone({ as: 'demo3' });
  await other.locator('app-challenge-activity .orders').tap();
  const first = other.locator('app-trade-match-orders .card').first();
  await expect(first).toBeVisible();

  // With a symbol this opens an order and gives its ticket; the call below passes just the ticket
  // and closes it. The unusual 0.77 lots make the order recognisable on the slip later.
  const ticket = trade(market(), account, { symbol: 'XAUUSD', direction: 0, lots: 0.77 }) ?? 0;
  // Turns the trade into a gain: opened at 2000, it now counts as opened at 1970, and closing near
  // 2000 leaves about 30 in price.
  world.db.run('UPDATE trade_orders SET open_price = open_price - 30 WHERE ticket = ?', ticket);
  trade(market(), account, { ticket });
  // Leaving the list and entering it again loads it anew. No count has been run so far, so the
  // order shows here independently of the ranking.
  await other.getByRole('button', { name: '返回' }).tap();
  await other.locator('app-challenge-activity .orders').tap();
  await expect(first).toContainText('陆一鸣');
  await first.tap();
  await expect(other.locator('.slip')).toContainText('手数 0.77');
  await other.getByRole('button', { name: '关闭' }).tap();

  // Makes the last count look a minute older, so that the next one is due when `doWhatIsDue` runs.
  // The score is read after that, as it's the new value the ranking has to show.
  world.db.run('UPDATE contests SET counted_at = counted_at - 60');
  doWhatIsDue(world);
  const { score } = world.db.get<{ score: number }>(
    'SELECT score FROM contest_entries WHERE uid = ? AND contest_id = 1',
    trader,
  ) as { score: number };
  await other.getByRole('button', { name: '返回' }).tap();
  await other.locator('app-challenge-activity .part').last().tap();
  await expect(other.locator('app-rank-row.me')).toContainText(score.toFixed(2));
});

test('a card shows the record of who was tapped last, and a search without hits leaves the board', async ({
  page,
  open,
}) => {
  await open('activity/trade-match/rank/trade_final_1');
  const rows = page.locator('app-rank-row');
  // Has to come before the names are read, since `allTextContents` takes what is there without
  // waiting.
  await expect(rows).toHaveCount(24);
  const names = await rows.locator('.name').allTextContents();
  const card = page.locator('.slip');
  // A handler that neither answers nor continues leaves the request hanging. It applies once, so
  // later requests pass.
  await page.route(/user_detail/, () => undefined, { times: 1 });
  await rows.nth(3).locator('.whole').tap();
  // Listens before the card is closed, because closing gives up the pending request and the event
  // could otherwise be missed.
  const givenUp = page.waitForEvent('requestfailed', (request) => request.url().includes('user_detail'));
  await page.getByRole('button', { name: '关闭' }).tap();
  await givenUp;
  // This time the request fails outright, and the retry gets through as the route is used up after
  // one call.
  await page.route(/user_detail/, (route) => route.abort(), { times: 1 });
  await rows.nth(4).locator('.whole').tap();
  await card.getByRole('button', { name: '重试' }).tap();
  // Index 4 was tapped last; the record of index 3 must not turn up in its card.
  await expect(card).toContainText(names[4]?.trim() ?? '');
  await page.goBack();
  await expect(card).toBeHidden();
  // The second time the code of the next page is there already.
  for (const row of [rows.nth(3), rows.nth(3), rows.nth(4)]) {
    await row.locator('.whole').tap();
    // Leads from the card to the profile. The card must be closed there and the row be back on
    // return, whether the next page loads slowly or at once.
    await card.locator('.whom').tap();
    await expect(page.locator('app-profile-page').getByRole('tab').first()).toBeVisible();
    await expect(card).toBeHidden();
    await page.goBack();
    await expect(row).toBeVisible();
  }

  await page.getByRole('searchbox').fill('没有这个人');
  await page.getByRole('button', { name: '查询排名' }).tap();
  await expect(page.getByText('没有找到内容')).toBeVisible();
  // The search found nobody, yet all 24 rows stay.
  await expect(rows).toHaveCount(names.length);
  await page.getByRole('searchbox').fill('海叔');
  await page.getByRole('button', { name: '查询排名' }).tap();
  await expect(rows).toHaveCount(1);
});

test('nobody finds the contest of whoever was signed in before on the home tab', async ({ page, open }) => {
  const isBundle = /get_inportant_msg/;
  await open('tabs/ucenter/settings', { as: 'demo3' });
  // A second tab in the same context shares the stored login, so signing out in one concerns the
  // other.
  const home = await page.context().newPage();
  await open('tabs/ucenter', { page: home });
  await expect(home.getByText('我的等级')).toBeVisible();
  // Holds back the answer for the signed-in user, so that the sign-out falls in the middle of
  // loading.
  await home.route(isBundle, () => undefined, { times: 1 });
  const asked = home.waitForRequest(isBundle);
  await open('tabs/home', { page: home });
  // The request must be under way before the sign-out, or there would be nothing to give up.
  await asked;
  const givenUp = home.waitForEvent('requestfailed', (request) => isBundle.test(request.url()));
  const askedAnew = home.waitForResponse(isBundle);
  await page.getByRole('button', { name: '退出登录' }).tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await givenUp;
  await askedAnew;
  // Waits for content that guests see as well; until then the missing contest would prove nothing.
  await expect(home.locator('app-hot-topics')).toBeVisible();
  await expect(home.locator('app-challenge-activity')).toHaveCount(0);
});

test('whoever is out of a running contest hears it until he has enough', async ({ page, open, server }) => {
  const { db, now } = server.world;
  // Joined a day ago and out since an hour: 86,400 and 3,600 seconds.
  const entry = { contest_id: 1, uid: 1002, joined_at: now() - 86_400, ended_at: now() - 3600 };
  db.insert('contest_entries', { ...entry, status: '3' });
  await open('activity/trade-match-code/trade_final_1', { as: 'demo2' });
  const notice = page.getByText('你的账户不再计入排名');
  const close = page.getByRole('button', { name: '知道了' });
  await expect(notice).toBeVisible();
  // Closing without the tick hides the notice just for now, so it's back after the reload. With
  // the tick it stays away.
  await close.tap();
  await expect(notice).toBeHidden();
  await page.reload();
  await page.getByRole('checkbox', { name: '不再提醒' }).tap();
  await close.tap();
  await page.reload();
  // The ranking has to be there first, since a notice also counts as hidden on a page not yet
  // loaded.
  await expect(page.locator('app-contest-ranking app-rank-row').first()).toBeVisible();
  await expect(notice).toBeHidden();
});

test('a guess stands on the page of its contest, which notices the end and tells who was right', async ({
  page,
  open,
  server,
}) => {
  const { db, now } = server.world;
  db.run('UPDATE trade_orders SET take_profit = 0, stop_loss = 0 WHERE close_at IS NULL');
  // The page learns of an end 300 seconds away and waits for that moment.
  db.run('UPDATE contests SET end_at = ? WHERE id = 1', now() + 300);
  await open('topic-detail?name=%23第一届年度总决赛%23', { as: 'demo1' });
  await page.locator('app-topic-info').getByRole('button', { name: '查看详情' }).tap();
  const [first, second, third] = boardOf(db, 1, 3).map(({ nickname }) => nickname);
  await page.getByRole('button', { name: '去竞猜' }).tap();
  await page.getByRole('button', { name: '知道了' }).tap();
  const words = page.locator('app-submit-weitie-v2 [contenteditable]');
  await expect(words).toContainText('第三名：');
  // The caret waits for the first name, and whoever writes all three there has guessed three.
  await expect(words).toBeFocused();
  // Puts the whole text in at the caret without single key presses, so all three names land on the
  // line of the first place.
  await page.keyboard.insertText(`${first}，${second}，${third}`);
  await expect(words).toContainText(`第一名：${first}，${second}，${third}`);
  await page.getByRole('button', { name: '发布' }).tap();
  await expect(page.getByText('你的竞猜')).toContainText(third ?? '–');

  // The server must regard the contest as over before the page's clock jumps. 310 seconds lie 10
  // beyond the end the page was told, so it asks again and finds the result.
  db.run('UPDATE contests SET end_at = ? WHERE id = 1', now());
  await page.clock.fastForward(310_000);
  await page.getByRole('button', { name: '比赛已结束，看结果' }).tap();
  await expect(page.getByText('位用户猜中3名')).toContainText('唐小满');
});

test('pages that stay open show who leads once a contest begins, and who has won as soon as it ends', async ({
  phone,
  server,
}) => {
  const { db, now } = server.world;
  // Clearing `counted_at` along with the new times means no earlier count stands in the way of the
  // next.
  const times = (begin: number, end: number) =>
    db.run(`UPDATE contests SET begin_at = ?, end_at = ?, counted_at = NULL WHERE code = 'new_year_cup'`, begin, end);
  times(now() + 300, now() + 900);
  const [contest, ranking] = [
    await phone({ as: 'demo1', at: 'activity/trade-match-code/new_year_cup' }),
    await phone({ at: 'activity/trade-match/rank/new_year_cup' }),
  ];
  const first = (page: typeof contest) => page.locator('app-rank-row .name').first();
  await expect(contest.getByText('比赛开始后，这里会出现排名')).toBeVisible();
  await expect(contest.getByRole('tab', { name: '每周排行' })).toBeHidden();
  await expect(contest.getByText('5 分钟后结束')).toBeVisible();
  await expect(ranking.getByText('比赛开始后，这里会出现排名')).toBeVisible();

  // The pages still expect the start after 300 seconds. The server's row already has it behind it,
  // so at 310 seconds both have a ranking to fetch.
  times(now() - 60, now() + 600);
  for (const page of [contest, ranking]) {
    await page.clock.fastForward(310_000);
    await expect(first(page)).toBeVisible();
  }
  const leader = (await first(contest).textContent())?.trim() ?? '';
  // Several accounts may belong to the name; the lowest id is taken.
  const account = db.count(
    'SELECT a.id FROM trade_accounts a JOIN users USING (uid) WHERE nickname = ? ORDER BY a.id',
    leader,
  );
  // In the last minute he loses everything.
  const order = {
    account_id: account,
    ticket: 1,
    symbol: 'XAUUSD',
    direction: 0,
    lots: 1,
    open_price: 2,
    close_price: 1,
  };
  // Opened 9 seconds ago and closed 1 second ago, which lies within a contest that began 60
  // seconds ago and ends now. The loss is large enough to push the leader off the first place.
  db.insert('trade_orders', { ...order, profit: -1_000_000, open_at: now() - 9, close_at: now() - 1 });
  times(now() - 60, now());
  for (const page of [contest, ranking]) {
    // The end was 600 seconds ahead when the pages last asked, so 610 go past it.
    await page.clock.fastForward(610_000);
    await expect(first(page)).not.toHaveText(leader);
  }
});
