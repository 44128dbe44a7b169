/*
 * Serves articles either as a list of cards or, when the query names an article_id, as one whole
 * article. Both return an array and build on cardOf, and neither shows an article before its
 * published_at. Only opening a whole one counts as reading it.
 */
import type { z } from 'zod';
import type { Flag } from '../../contract/define.ts';
import type { NewsArticle, newsArticle } from '../../contract/news/article.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { found } from '../base/search.ts';
import { plainText } from '../base/texts.ts';

interface NewsRow {
  id: number;
  title: string;
  content: string;
  /**
   * A JSON array of image addresses, parsed when the card is made.
   */
  images: string;
  excellent: Flag;
  canreply: Flag;
  published_at: number;
  readings: number;
  likes: number;
  replies: number;
  shares: number;
}
type Query = z.output<(typeof newsArticle)['news/article/get']['body']>;

export const newsArticleHandlers: HandlersOf<typeof newsArticle> = {
  'news/article/get': (query, call) => (query.article_id ? whole(query.article_id, call) : listed(query, call)),
};

/** What a card shows. */
const cardOf = ({ id, title, images, published_at, readings, excellent }: NewsRow) =>
  ({
    id: String(id),
    title,
    image: JSON.parse(images) as string[],
    ptime: String(published_at),
    readtimes: String(readings),
    excellent,
  }) satisfies NewsArticle;

/**
 * An empty column_id or a specialtopic_id of 0 switches that filter off. The id settles equal
 * times or readings, which keeps the order stable.
 */
function listed(query: Query, call: Call): NewsArticle[] {
  const all = call.db.all<NewsRow>(
    `SELECT * FROM news_articles
     WHERE published_at <= ?1 AND (?2 = '' OR column_id = ?2) AND (?3 = 0 OR specialtopic_id = ?3)
     ORDER BY ${query.order_by === 'hot' ? 'readings' : 'published_at'} DESC, id DESC`,
    call.now,
    query.column_id,
    query.specialtopic_id,
  );
  // The keyword is looked for in all matching articles before a page is cut, and in the text
  // without its markup, so names of tags don't match.
  const rows = found(all, query.keyword, ({ title, content }) => [title, plainText('2', content)]);
  const ids = pageOf(call, 'news', query, () => rows.map(({ id }) => id));
  return inOrder(ids, rows, ({ id }) => id).map(cardOf);
}

/** One article, which counts as read. */
function whole(id: number, { db, now, origin }: Call): NewsArticle[] {
  // Counting comes first, so the row read next includes this reading. Both statements check the
  // time: an unpublished article isn't counted and yields an empty array.
  db.run('UPDATE news_articles SET readings = readings + 1 WHERE id = ? AND published_at <= ?', id, now);
  const row = db.get<NewsRow>('SELECT * FROM news_articles WHERE id = ? AND published_at <= ?', id, now);
  if (!row) return [];
  const card = cardOf(row);
  return [
    {
      ...card,
      content: row.content,
      images: card.image,
      group_list: [],
      share_url: `${origin}/#/tabs/news/detail/${id}`,
      canreply: row.canreply,
      lcount: String(row.likes),
      rcount: String(row.replies),
      tcount: String(row.shares),
    },
  ];
}
