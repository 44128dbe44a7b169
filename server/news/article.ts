import type { newsArticle } from '../../contract/news/article.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const newsArticleHandlers: HandlersOf<typeof newsArticle> = {
  'news/article/get': soon,
};
