import type { newsArticle } from '../../contract/news/article.ts';
import type { HandlersOf } from '../call.ts';
import { inOrder, pageOf } from '../paging.ts';

interface NewsRow {
  id: number;
  title: string;
  images: string;
  published_at: number;
  readings: number;
}

export const newsArticleHandlers: HandlersOf<typeof newsArticle> = {
  'news/article/get': (query, call) => {
    const rows = call.db.all<NewsRow>(
      `SELECT id, title, images, published_at, readings FROM news_articles
       WHERE published_at <= ? AND instr(lower(title || ' ' || content), lower(?)) > 0
       ORDER BY ${query.order_by === 'hot' ? 'readings' : 'published_at'} DESC, id DESC`,
      call.now,
      query.keyword.trim(),
    );
    const ids = pageOf(call, 'news', query, () => rows.map(({ id }) => id));
    return inOrder(ids, rows, ({ id }) => id).map(({ id, title, images, published_at, readings }) => ({
      id: String(id),
      title,
      image: JSON.parse(images) as string[],
      ptime: String(published_at),
      readtimes: String(readings),
    }));
  },
};
