import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.ts';
import { startPage } from '../e2e/start-page.ts';

/**
 * Pictures of a page at phone size, by day and by night, against a running server:
 *   npm run look -- tabs/ucenter/settings --as demo1 --tap "text=语言" --name settings
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    url: { type: 'string', default: 'http://localhost:4200' },
    as: { type: 'string', default: '' },
    name: { type: 'string', default: 'page' },
    tap: { type: 'string', multiple: true, default: [] },
    lang: { type: 'string', default: 'zh_CN' },
    scroll: { type: 'string', default: '0' },
    text: { type: 'string', default: '100' },
    width: { type: 'string', default: '390' },
    out: { type: 'string', default: '.cache/looks' },
  },
});

const browser = await chromium.launch({ executablePath: findChromium() });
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
  page.on('pageerror', (fault) => console.log(`fault: ${fault.message}`));
  page.on('console', (message) => message.type() === 'error' && console.log(`console: ${message.text()}`));
  await startPage(page, { url: values.url, user: values.as, setting: { theme_mode: theme, lang: values.lang } });
  await page.goto(`${values.url}/#/${positionals[0] ?? 'tabs/home'}`);
  if (values.text !== '100') await page.addStyleTag({ content: `html { font-size: ${values.text}% !important }` });
  await page.waitForTimeout(1500);
  for (const target of values.tap) {
    await page
      .locator(target)
      .first()
      .tap()
      .catch((reason: Error) => console.log(`not tapped: ${target}: ${reason.message.split('\n')[0]}`));
    await page.waitForTimeout(900);
  }
  if (Number(values.scroll)) {
    await page.mouse.move(195, 500);
    await page.mouse.wheel(0, Number(values.scroll));
    await page.waitForTimeout(700);
  }
  const file = `${values.out}/${values.name}-${theme}.png`;
  await page.screenshot({ path: file });
  console.log(file);
  await context.close();
}
await browser.close();
