/*
 * Translates each title, category and content of the encyclopedia table into English and fails if
 * a Chinese character is left.
 */
import { expect, test } from 'vitest';
import { testDatabase } from '../test-world.ts';
import { encyclopediaWords } from './encyclopedia-words.ts';

test('the whole encyclopedia has English words', () => {
  const entries = testDatabase().all<Record<string, string>>('SELECT title, category, content FROM encyclopedia');
  // With no rows the check below would pass without testing anything.
  expect(entries.length).toBeGreaterThan(0);
  const texts = entries.flatMap((entry) => Object.values(entry)).map((text) => encyclopediaWords.inHtml('en_US', text));
  expect(texts.filter((text) => /\p{Script=Han}/u.test(text))).toEqual([]);
});
