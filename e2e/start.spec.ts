/*
 * Checks how the client starts: with and without consent, without a connection, with stored
 * settings, and with the saved picture of the home tab that stands in until the main script runs.
 * Reloads play the part of a restart, so what the client keeps in localStorage carries over from
 * one start to the next. Network routes and init scripts are placed before the load that they have
 * to affect. The longest test holds back the main script to look at the time before the client
 * runs.
 */
import { expect, test } from './journey.ts';

test('the first start asks for consent and goes on only with it', async ({ page, server }) => {
  await page.goto(server.url);
  // The very first start of a worker also wakes its server.
  await expect(page.getByText('Vantorelle 隐私条款')).toBeVisible({ timeout: 15_000 });
  // Neither Escape nor a confirmed refusal may get past the terms: the button to agree must still
  // be there afterwards.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: '拒绝' }).tap();
  await page.getByRole('button', { name: '确认' }).tap();
  await page.getByRole('button', { name: '我同意' }).tap();
  await expect(page.getByText('Vantorelle 隐私条款')).toBeHidden();

  await page.reload();
  await expect(page.getByRole('tab', { name: '我的' })).toBeVisible();
  // Checked once the tab is visible, since straight after a reload the terms would be missing from
  // a blank page too.
  await expect(page.getByText('Vantorelle 隐私条款')).toBeHidden();
});

test('the page runs its own scripts and none that somebody has smuggled in', async ({ page, open }) => {
  await open('tabs/home', { as: 'demo1' });
  expect(await page.evaluate(() => 'codeComes' in window)).toBe(true);
  // The wait begins before the markup goes in, or the console message could pass unheard.
  const refused = page.waitForEvent('console', (message) => message.text().includes('Content Security Policy'));
  // Script tags inserted this way do not run, but an error handler in an attribute would. The
  // address holds no picture, so loading fails and the handler is called for.
  await page.evaluate(() => document.body.insertAdjacentHTML('beforeend', '<img src="data:," onerror="harmed = 1">'));
  // Without this wait, the check below could pass merely because the handler had not had its turn.
  await refused;
  expect(await page.evaluate(() => 'harmed' in window)).toBe(false);
});

test('without a connection the client starts and says what is wrong', async ({ page, open }) => {
  // Routes catch what the page requests. The post helper in e2e/start-page.ts calls fetch from the
  // test process, so a sign-in made through it is not cut off.
  await page.route('**/index.php**', (route) => route.abort());
  await page.routeWebSocket(/./, (socket) => socket.close());
  await open('tabs/home', { as: 'demo1' });
  await expect(page.getByText('网络开小差了，请稍后再试')).toBeVisible();
  await page.getByRole('button', { name: '打开菜单' }).tap();
  // The page gets no answer from index.php, so the name can only come from what was kept on the
  // phone.
  await expect(page.getByText('唐小满')).toBeVisible();
});

test('the settings begin with what is in force; language and theme change at once and outlive a restart', async ({
  page,
  open,
}) => {
  await page.emulateMedia({ colorScheme: 'dark' });
  await open('tabs/ucenter/settings');
  // No theme has been chosen yet, so the switch must show the dark scheme that the system asks
  // for.
  await expect(page.getByRole('switch', { name: '夜间模式' })).toBeChecked();
  await page.reload();
  await expect(page.locator('body')).toHaveClass(/dark/);

  await page.getByRole('button', { name: '语言' }).tap();
  await page.getByRole('button', { name: '繁體' }).tap();
  // The button is looked up by its label in the language just chosen, which proves the change
  // before any reload.
  await page.getByRole('button', { name: '語言' }).tap();
  await page.getByRole('button', { name: 'English' }).tap();
  await page.getByRole('switch', { name: 'Night mode' }).tap();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
  await expect(page.getByRole('switch', { name: 'Night mode' })).not.toBeChecked();
  // The system still asks for dark, so a light page after the restart means that the stored choice
  // outranks it.
  await expect(page.locator('body')).not.toHaveClass(/dark/);
});

test('a start shows the home tab of the last time before the client runs, hears taps on it, and shows it to nobody but its reader', async ({
  page,
  open,
}) => {
  const picture = page.locator('#last-picture');
  const firstWords = (of: Pick<typeof page, 'locator'>) => of.locator('app-community-item .words').first();
  let letClientRun = (): void => undefined;
  const startAgain = async () => {
    // The function given to a Promise runs at once, so letClientRun is replaced before the reload.
    // A later call adds a newer route, which Playwright asks first, so an older and already
    // released one does not let the script through.
    const isHeld = new Promise<void>((resolve) => (letClientRun = resolve));
    await page.route(/main-[\w-]+\.js/, (route) => isHeld.then(() => route.continue()));
    // The load event would not come while the main script is held, so the reload waits just until
    // the new document has begun.
    await page.reload({ waitUntil: 'commit' });
    await expect(page.locator('app-root').first()).toBeAttached();
  };

  // What the picture shows is closed to the page, and to a journey.
  await page.addInitScript(`
    const attach = Element.prototype.attachShadow;
    Element.prototype.attachShadow = function () { return attach.call(this, { mode: 'open' }); };
  `);
  // The init script above must be in place first: Playwright's locators look into open shadow
  // roots but not into closed ones.
  await open('tabs/home', { as: 'demo1' });
  const text = (await firstWords(page).textContent()) ?? '';
  // The picture is saved some time after the posts appear. Reloading sooner could find none, or
  // one without them.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('last_picture') ?? '')).toContain('app-community');
  await startAgain();
  await expect(firstWords(picture)).toHaveText(text);
  // A page that comes in pieces has the picture before the element that the client fills.
  const isAbove = await picture.evaluate((cover) => {
    const client = document.querySelector<HTMLElement>('body > app-root');
    // Recreates the unfavourable order: the cover comes first in the body and the client's
    // element, stretched over the whole window, comes after it. Without a higher place in the
    // stack the cover would be painted beneath.
    document.body.prepend(cover);
    client?.setAttribute('style', 'position: fixed; inset: 0');
    // For a point inside a shadow tree the document reports the host, so comparing with the cover
    // itself is enough.
    const isAbove = document.elementFromPoint(9, 9) === cover;
    client?.removeAttribute('style');
    return isAbove;
  });
  expect(isAbove).toBe(true);
  const box = await firstWords(picture).boundingBox();
  // Tapped by coordinates while the main script is still held, so the tap lands on the picture and
  // no client is there to hear it. The detail page that opens later shows that it was kept and
  // passed on.
  await page.touchscreen.tap((box?.x ?? 0) + 30, (box?.y ?? 0) + 10);
  letClientRun();
  await expect(picture).toBeHidden();
  await expect(page.locator('app-community-detail')).toBeVisible();
  await page.goBack();
  await expect(firstWords(page)).toHaveText(text);

  await startAgain();
  const close = await picture.locator('app-flash-news-box .close').boundingBox();
  await page.touchscreen.tap((close?.x ?? 0) + 10, (close?.y ?? 0) + 10);
  letClientRun();
  await expect(picture).toBeHidden();
  await expect(page.locator('app-flash-news-box .close'), 'also what joins the page after its posts').toBeHidden();

  await page.getByRole('button', { name: '打开菜单' }).tap();
  await page.getByRole('button', { name: '设置', exact: true }).tap();
  await page.getByRole('button', { name: '退出登录' }).tap();
  await page.getByRole('button', { name: '确定' }).tap();
  await expect(page.getByPlaceholder('登录密码')).toBeVisible();
  await page.goto('/#/tabs/home');
  await startAgain();
  // The main script is still held here, so the client cannot have removed a picture: the start
  // itself must have shown none.
  await expect(picture).toHaveCount(0);
});
