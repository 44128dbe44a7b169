/*
 * Makes sure that no seeded hot word leads to an empty search, counting posts and news together.
 */
import { expect, test } from 'vitest';
import { testWorld } from '../test-world.ts';

test('every word that people are said to search for finds something', async () => {
  const world = testWorld();
  for (const { title: keyword } of await world.ask(0, 'common/general/get_hot_words', {})) {
    const posts = await world.ask(0, 'community/article/get_article', { keyword, sort: 'new' });
    const news = await world.ask(0, 'news/article/get', { keyword });
    // The keyword serves as the message, so a failure names the word.
    expect(posts.length + news.length, keyword).toBeGreaterThan(0);
  }
});
