import type { Provider } from '@angular/core';
import { ArticleKeeper } from './article-keeper';
import { ArticlePictures } from './article-pictures';
import { ArticleTools } from './article-tools';
import { LONG_ARTICLE_KIND, type LongArticleKind } from './kinds';
import { LongArticle } from './long-article';
import { MarketInserts } from './market-inserts';

/** What the page of an editor shares with its parts. */
export const provideLongArticle = (kind: LongArticleKind): Provider[] => [
  { provide: LONG_ARTICLE_KIND, useValue: kind },
  ArticleKeeper,
  ArticlePictures,
  ArticleTools,
  LongArticle,
  MarketInserts,
];
