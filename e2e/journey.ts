import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type BrowserContext, expect, type Page, test as base } from '@playwright/test';
import type { World } from '../server/base/call.ts';
import { Database } from '../server/db/database.ts';
import { openDatabase } from '../server/open.ts';
import { ownClient } from '../server/options.ts';
import { closeSession } from '../server/members/sign-in/sessions.ts';
import { demoPassword } from '../server/seed/people.ts';
import { type RunningServer, startServer } from '../server/start.ts';
import { startPage } from './start-page.ts';

export { expect };

type Open = (
  address: string,
  options?: { as?: string; setting?: Record<string, unknown>; page?: Page },
) => Promise<void>;

type Phone = (options: { as?: string; at?: string; isHosted?: boolean; isApp?: boolean }) => Promise<Page>;

interface Fixtures {
  /** Opens an address as a returning user's phone does; `as` signs a demo account in. */
  open: Open;
  /**
   * One more phone, with a user and a line of its own. `isHosted` shows the client inside a host application, `isApp` in an
   * app of its own, whose pages follow the finger.
   */
  phone: Phone;
}

/** Friday morning in Shanghai: every journey begins at the same time. */
const journeyTime = new Date('2027-01-01T10:00:00+08:00');

/** With `SLOWER=4` all phones have a processor that takes four times as long. */
const rate = Number(process.env['SLOWER'] ?? 1);

async function slowDown(page: Page): Promise<void> {
  const line = await page.context().newCDPSession(page);
  await line.send('Emulation.setCPUThrottlingRate', { rate });
}

function slowDownAll(phone: BrowserContext): void {
  // Some pages are closed as soon as they have opened.
  if (rate > 1) phone.on('page', (page) => void slowDown(page).catch(() => undefined));
}

/** Phones and their server have the same time. */
const setClock = (page: Page, { world }: RunningServer) => page.clock.install({ time: world.now() * 1000 });

/** A test with a world of its own: a server on a free port, its database in memory. */
export const test = base.extend<Fixtures & { server: RunningServer }, { client: string; planted: Uint8Array }>({
  client: [async ({}, use) => use(process.env['DIST'] ?? ownClient), { scope: 'worker' }],
  planted: [
    async ({}, use) => {
      const db = await openDatabase(':memory:', journeyTime.getTime() / 1000);
      const image = db.image();
      db.close();
      await use(image);
    },
    { scope: 'worker' },
  ],
  server: async ({ client: folder, planted }, use) => {
    const uploads = mkdtempSync(join(tmpdir(), 'vantorelle-'));
    const client = fileURLToPath(new URL(`../${folder}`, import.meta.url));
    const clock = journeyTime.getTime() / 1000;
    const database = Database.ofImage(planted);
    const server = await startServer({ port: 0, database, uploads, client, clock, log: console.log });
    await use(server);
    await server.close();
    rmSync(uploads, { recursive: true });
  },
  baseURL: async ({ server }, use) => use(server.url),
  context: async ({ context }, use) => {
    slowDownAll(context);
    await use(context);
  },
  page: async ({ page, server }, use) => {
    await setClock(page, server);
    await use(page);
  },
  open: async ({ page: first, server }, use) => {
    const users = new Map<Page, string>();
    await use(async (address, { as, setting, page = first } = {}) => {
      const user = users.get(page);
      if (user === undefined) {
        await startPage(page, { url: server.url, user: as, setting });
        users.set(page, as ?? '');
      } else if (setting || (as ?? user) !== user) {
        throw new Error(`This phone is that of ${user || 'a guest'} and keeps its settings: take another phone().`);
      }
      await page.goto(`${server.url}/#/${address}`);
    });
  },
  phone: async ({ browser, open, server }, use) => {
    const phones: BrowserContext[] = [];
    await use(async ({ as, at = 'tabs/home', isHosted, isApp }) => {
      const webView = { userAgent: 'Mozilla/5.0 (Linux; Android 16; wv)' };
      const moving = { ...webView, reducedMotion: 'no-preference' } as const;
      const phone = await browser.newContext(isApp ? moving : isHosted ? webView : {});
      phones.push(phone);
      slowDownAll(phone);
      const page = await phone.newPage();
      await setClock(page, server);
      if (isHosted) await page.addInitScript(() => Object.assign(window, { android: { gotoDetail: () => undefined } }));
      await open(at, { as, page });
      return page;
    });
    await Promise.all(phones.map((phone) => phone.close()));
  },
});

/** In the login dialog that stands open. */
export async function signIn(page: Page, name: string): Promise<void> {
  await page.getByText('账号登录').tap();
  await page.getByPlaceholder('请输入登录账号').fill(name);
  await page.getByPlaceholder('登录密码').fill(demoPassword);
  await page.getByRole('button', { name: '登录', exact: true }).tap();
  await expect(page.getByPlaceholder('登录密码')).toBeHidden();
}

/** The SMS code that was sent to a phone. */
export async function codeFor(server: RunningServer, phone: string): Promise<string> {
  const sent = () => server.world.db.get<{ code: string }>('SELECT code FROM sms_codes WHERE phone = ?', phone)?.code;
  await expect.poll(sent).toBeTruthy();
  return sent() ?? '';
}

/** The coins that somebody has. */
export const purse = ({ db }: World, uid: number): number =>
  db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;

/** A figure as the client writes it: 1,234.5. */
export const written = (figure: number): string => figure.toLocaleString('en-US');

/** Answers the dialog that asks for the password before coins move. */
export async function confirmPayment(page: Page, password = demoPassword): Promise<void> {
  const dialog = page.locator('ion-alert');
  await dialog.getByPlaceholder('登录密码').fill(password);
  await dialog.getByRole('button', { name: '确定' }).tap();
}

/** A finger moves from the left edge over the page, as it does in apps to go back. Or it thinks better of it. */
export async function swipeBack(page: Page, { isTakenBack = false } = {}): Promise<void> {
  const { width, height } = page.viewportSize() ?? { width: 390, height: 844 };
  const line = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    line.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: height / 2 }] });
  await touch('touchStart', 5);
  for (let x = 25; x < (isTakenBack ? width / 3 : width); x += 20) await touch('touchMove', x);
  for (let x = width / 3; isTakenBack && x > 5; x -= 20) await touch('touchMove', x);
  await touch('touchEnd');
}

/** A phone sleeps for so long, such as "02:05:00". It hears nothing of what happens `meanwhile`. */
export async function sleep(page: Page, time: string, meanwhile: () => unknown = () => undefined): Promise<void> {
  const hide = (isHidden: boolean) =>
    page.evaluate((hidden) => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, isHidden);
  await hide(true);
  await page.clock.fastForward(time);
  meanwhile();
  await hide(false);
}

/** The login of a phone expires with its next request to this address: sooner, the page itself might notice it first. */
export const expireLogin = (page: Page, { world }: RunningServer, address: RegExp): Promise<unknown> =>
  page.route(
    address,
    (route) => {
      closeSession(world.db, route.request().headers()['authorization']?.replace('Bearer ', '') ?? '');
      return route.continue();
    },
    { times: 1 },
  );

/** The server does what the next request to this address asks, and the phone never hears of it. */
export const loseAnswer = (page: Page, address: RegExp, times = 1): Promise<unknown> =>
  page.route(address, (route) => route.fetch().then(() => route.abort()), { times });
