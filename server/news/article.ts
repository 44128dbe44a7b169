import type { newsArticle } from '../../contract/news/article.ts';
import type { HandlersOf } from '../call.ts';
import { found } from '../common/search.ts';
import { plainText } from '../community/posts/texts.ts';
import { inOrder, pageOf } from '../paging.ts';

interface NewsRow {
  id: number;
  title: string;
  content: string;
  images: string;
  published_at: number;
  readings: number;
}

export const newsArticleHandlers: HandlersOf<typeof newsArticle> = {
  'news/article/get': (query, call) => {
    const all = call.db.all<NewsRow>(
      `SELECT id, title, content, images, published_at, readings FROM news_articles
       WHERE published_at <= ?
       ORDER BY ${query.order_by === 'hot' ? 'readings' : 'published_at'} DESC, id DESC`,
      call.now,
    );
    const rows = found(all, query.keyword, ({ title, content }) => [title, plainText('2', content)]);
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
