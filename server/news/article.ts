import type { newsArticle } from '../../contract/news/article.ts';
import type { HandlersOf } from '../call.ts';

export const newsArticleHandlers: HandlersOf<typeof newsArticle> = {};
