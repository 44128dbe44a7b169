import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.ts';

const executablePath = findChromium();

/** Journeys at phone size in the machine's own Chromium. Each worker has a server of its own (e2e/journey.ts). */
export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/journeys',
  fullyParallel: true,
  forbidOnly: true,
  // Journeys of one worker share its world; a second try gets a new one. Playwright names what needed it as flaky.
  retries: 1,
  workers: 4,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 1,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    reducedMotion: 'reduce',
    trace: 'retain-on-failure',
    actionTimeout: 10_000,
    launchOptions: executablePath ? { executablePath } : {},
  },
});
