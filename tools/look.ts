/*
 * Opens one page of the client in Chromium at phone size, once by day and once by night, and saves
 * a picture of each. Every round has a browser context of its own, so nothing stored by day
 * reaches the night. Within a round the order is fixed: settings, page, size of the text, taps,
 * scrolling, picture.
 */
import { mkdirSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { findChromium, withoutChromium } from './chromium.ts';
import { startPage } from '../e2e/start-page.ts';
import { readOptions } from '../server/options.ts';
import { fail } from './steps.ts';

/**
 * Pictures of a page at phone size, by day and by night, against a running server:
 *   npm run look -- tabs/ucenter/settings --as demo1 --tap "text=语言" --name settings
 */
const options = {
  url: { type: 'string', default: 'http://localhost:4200', help: 'that of the server' },
  as: { type: 'string', default: '', help: 'who is signed in' },
  tap: { type: 'string', multiple: true, default: [] as string[], help: 'what to tap before; may be repeated' },
  lang: { type: 'string', default: 'zh_CN', help: 'zh_CN, zh_TW or en_US' },
  scroll: { type: 'string', default: '0', help: 'how many points' },
  text: { type: 'string', default: '100', help: 'size of the text in percent' },
  width: { type: 'string', default: '390', help: 'of the screen' },
  name: { type: 'string', default: 'page', help: 'of the pictures' },
  out: { type: 'string', default: '.cache/looks', help: 'their folder' },
} as const;
const { values, positionals } = readOptions(options, true);

const executablePath = findChromium();
if (!executablePath) fail(withoutChromium);
// Any answer will do, even an error status; only a failed connection ends the command.
await fetch(values.url).catch(() => fail(`No server runs at ${values.url}. "npm start" starts one.`));
const browser = await chromium.launch({ executablePath });
mkdirSync(values.out, { recursive: true });
for (const theme of ['day', 'night'] as const) {
  const context = await browser.newContext({
    viewport: { width: Number(values.width), height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
  });
  const page = await context.newPage();
  page.setDefaultTimeout(10_000);
  page.setDefaultNavigationTimeout(30_000);
  // Faults of the page are printed, but the picture is still taken.
  page.on('pageerror', (fault) => console.log(`fault: ${fault.message}`));
  page.on('console', (message) => message.type() === 'error' && console.log(`console: ${message.text()}`));
  const setting = { theme_mode: theme, lang: values.lang };
  await startPage(page, { url: values.url, user: values.as, setting }).catch(fail);
  // The route stands behind the #, so "tabs/ucenter/settings" opens /#/tabs/ucenter/settings.
  await page.goto(`${values.url}/#/${positionals[0] ?? 'tabs/home'}`);
  if (values.text !== '100') await page.addStyleTag({ content: `html { font-size: ${values.text}% !important }` });
  await page.waitForTimeout(1500);
  // Taps follow the order of the options, each on the first match. One that fails is printed after
  // at most ten seconds, and the next is tried.
  for (const target of values.tap) {
    await page
      .locator(target)
      .first()
      .tap()
      .catch((reason: Error) => console.log(`not tapped: ${target}: ${reason.message.split('\n')[0]}`));
    await page.waitForTimeout(900);
  }
  if (Number(values.scroll)) {
    // The wheel scrolls what lies under the mouse, so it first moves into the page: 195 is half of
    // the usual width of 390.
    await page.mouse.move(195, 500);
    await page.mouse.wheel(0, Number(values.scroll));
    await page.waitForTimeout(700);
  }
  // The name "settings" gives settings-day.png and settings-night.png; earlier pictures of that
  // name are overwritten.
  const file = `${values.out}/${values.name}-${theme}.png`;
  await page.screenshot({ path: file });
  console.log(file);
  await context.close();
}
await browser.close();
