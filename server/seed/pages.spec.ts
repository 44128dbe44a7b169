/*
 * Checks that the seeded pages cover 18 codes in three languages, 54 pages in all. A code added to
 * the client's links belongs in `codes`, too.
 */
import { expect, test } from 'vitest';
import { testDatabase } from '../test-world.ts';

const codes = [
  ...['PRIVACY_POLICY', 'USER_AGREEMENT', 'GROUP_USER_RULES', 'PAYMENT_RULES', 'PLATFORM_DISCLAIMER', 'LEVEL_INFO'],
  ...['ABOUT_US', 'ANALYSTIC_HELP', 'BANK_CARD_SAMPLE', 'CREATOR_CENTER_AGREEMENT', 'QUALIFICATION_TYPES'],
  ...['REAL-NAME_AUTHENTICATION', 'securities_analyst', 'fund_manager', 'futures_adviser', 'economist'],
  ...['accountant', 'financial_press'],
];

test('what the client links to can be read in each of its languages', () => {
  // Pages with hardly any title or text count as missing.
  const pages = testDatabase().all<{ column_code: string; lang: string }>(
    'SELECT column_code, lang FROM cms_articles WHERE length(title) > 1 AND length(content) > 60',
  );
  const there = new Set(pages.map(({ column_code, lang }) => `${column_code} ${lang}`));
  const missing = codes.flatMap((code) => ['zh_CN', 'zh_TW', 'en_US'].map((lang) => `${code} ${lang}`));
  // Comparing lists instead of counts makes a failure name the missing pages.
  expect(missing.filter((page) => !there.has(page))).toEqual([]);
});
