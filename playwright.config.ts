import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.ts';

const executablePath = findChromium();

/** Journeys at phone size in the machine's own Chromium. Each has a server of its own (e2e/journey.ts). */
export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/journeys',
  fullyParallel: true,
  forbidOnly: true,
  // Playwright names what needed more than one try as flaky.
  retries: 2,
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
    trace: 'on-first-retry',
    actionTimeout: 10_000,
    launchOptions: executablePath ? { executablePath } : {},
  },
});
