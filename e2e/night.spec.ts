import type { Page } from '@playwright/test';
import { doWhatIsDue } from '../server/due.ts';
import type { RunningServer } from '../server/start.ts';
import { expect, sleep, test } from './journey.ts';
import { post } from './start-page.ts';

/** From one evening to the next. */
const night = 18 * 3600;

function passNight({ world }: RunningServer): void {
  const { now } = world;
  world.now = () => now() + night;
  doWhatIsDue(world);
}

async function comment({ url, world }: RunningServer, content: string): Promise<void> {
  const login = { login_type: 'account', username: 'demo1', password: 'vant2027' };
  const { token } = await post<{ token: string }>(url, 'members/login/do_login', login);
  const target_id = world.db.count(
    `SELECT MAX(id) FROM posts WHERE uid = 1002 AND type = '1' AND price = 0
    AND published_at < ? AND id NOT IN (SELECT post_id FROM post_groups)`,
    world.now(),
  );
  const body = { comment_type: 'community_article', target_id: String(target_id), floorid: '0', reply_id: '0' };
  await post(url, 'common/user_action/do_comment', { ...body, content }, token);
}

const words = (page: Page) => page.locator('.ion-page:not(.ion-page-hidden)').last().innerText();

test('what was left open over a night says what a phone says that has just been started', async ({ phone, server }) => {
  test.slow();
  const addresses = [
    'live-stream',
    'ucenter/message?needback=1',
    'tabs/ucenter/message-my/2',
    'tabs/cms/activity-center',
  ];
  const left: Page[] = [];
  for (const at of addresses) left.push(await phone({ as: 'demo2', at }));
  for (const page of left) await expect(page.locator('app-long-list app-list-row').first()).toBeVisible();
  await comment(server, '夜里写的');
  passNight(server);
  for (const page of left) await sleep(page, '18:00:00');
  for (const [place, at] of addresses.entries()) {
    const fresh = await phone({ as: 'demo2', at });
    await expect(fresh.locator('app-long-list app-list-row').first()).toBeVisible();
    await expect.poll(async () => (await words(left[place] as Page)) === (await words(fresh)), at).toBe(true);
  }
});

test('whoever reads on in a list finds his place when others have joined it, asleep or under another page', async ({
  page,
  open,
  server,
}) => {
  await open('tabs/ucenter/message-my/2', { as: 'demo2' });
  const rows = page.locator('app-long-list app-list-row');
  await expect(rows.first()).toBeVisible();
  const scrollTo = (top: number) =>
    page.locator('app-message-my .inner-scroll').evaluate((scroller, to) => (scroller.scrollTop = to), top);
  await scrollTo(700);
  // Its writer and his words.
  let shown: string[] = [];
  await expect(async () => {
    shown = await rows.evaluateAll((all) => {
      const read = all.find((row) => row.getBoundingClientRect().top > 200) as HTMLElement;
      return all[0]!.getBoundingClientRect().top < 0 ? read.innerText.split('\n').filter(Boolean) : [];
    });
    expect(shown.length).toBeGreaterThan(2);
  }).toPass();
  const read = rows.filter({ hasText: shown[0] }).filter({ hasText: shown[2] });
  const place = async () => Math.round((await read.boundingBox())?.y ?? 0);
  const before = await place();
  await comment(server, '睡着的时候写的');
  const hasLookedAgain = () => page.waitForResponse(/community_type_message/);
  await Promise.all([hasLookedAgain(), sleep(page, '02:00:00')]);
  await expect.poll(place).toBe(before);

  await read.getByRole('button').first().tap();
  await expect(read).toBeHidden();
  await comment(server, '盖住的时候写的');
  await page.clock.fastForward('00:10:00');
  await Promise.all([hasLookedAgain(), page.goBack()]);
  await expect.poll(place).toBe(before);
  await scrollTo(0);
  await expect(rows.first()).toContainText('盖住的时候写的');
  await expect(rows.nth(1)).toContainText('睡着的时候写的');
});
