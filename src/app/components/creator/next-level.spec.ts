/*
 * Feeds the hint a member's level and the counts still missing, and compares the whole sentence.
 * The first row shows that the highest level wins over a count that is still open.
 */
import { nextLevelHint } from './next-level';

/**
 * Counts are texts here. Each row is spread over these zeros and names just what it needs.
 */
const nothing = { good_article: '0', good_article_zan: '0', good_article_reply: '0', good_article_cream: '0' };

it.each([
  ['10', { good_article: '4' }, 'level10'],
  ['3', {}, 'stillOne canBeUpgradeTo Lv.4'],
  [
    '3',
    { good_article: '2', good_article_zan: '5' },
    'not_yet 2goodArticle comma not_yet 5aGoodArticle canBeUpgradeTo Lv.4',
  ],
  ['3', { good_article_cream: '2' }, 'selectedAsCreative 2times canBeUpgradeTo Lv.4'],
])('says on level %s with %o missing: %s', (level, missing, hint) => {
  // Stands in for the translation: the last part of the key and a blank, so the order of the
  // pieces can be read from the result.
  const text = (key: string) => `${key.split('.').pop()} `;
  expect(nextLevelHint({ ...nothing, level, ...missing }, text).trim()).toBe(hint);
});
