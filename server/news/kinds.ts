/*
 * Describes news articles and their comments to the shared code for kinds: the table, the
 * counters, and what is checked before an article is seen or commented on. Publication is tested
 * before the reply switch.
 */
import type { Call } from '../base/call.ts';
import { commentsOn, type Kinds, open } from '../base/kinds.ts';
import { Refusal } from '../base/refusal.ts';

const published = open('news_articles', 'published_at <= now');

function refuseClosedNews(call: Call, id: number): void {
  published(call, id);
  if (!call.db.get(`SELECT 1 FROM news_articles WHERE id = ? AND canreply = '1'`, id))
    throw new Refusal(['这篇文章不接受评论', '這篇文章不接受評論', 'Comments are off for this article']);
}

export const newsKinds: Kinds = {
  news_article: {
    table: 'news_articles',
    counts: { like: 'likes', comment: 'replies', share: 'shares' },
    see: published,
    comment: refuseClosedNews,
    // The image is '' when the article has none, and the query tests the publication time itself.
    quote: ({ db, now }, id) =>
      db.get(
        `SELECT title, COALESCE(images ->> 0, '') AS image FROM news_articles WHERE id = ? AND published_at <= ?`,
        id,
        now,
      ),
  },
  news_article_comment: commentsOn('news_article'),
};
