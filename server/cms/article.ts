/*
 * Gives one page of the site's own texts, found by its column code or its title, and refuses when
 * there is none.
 */
import type { cmsArticle } from '../../contract/cms/article.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';

interface ArticleRow {
  id: number;
  title: string;
  content: string;
  page_at: number;
}

export const cmsArticleHandlers: HandlersOf<typeof cmsArticle> = {
  'cms/article/one': ({ column_code, title }, call) => {
    // The comparison in ORDER BY is 1 for the language of the call and 0 otherwise, so Chinese
    // serves only when that language has no such page.
    const article = call.db.get<ArticleRow>(
      `SELECT * FROM cms_articles WHERE (column_code = ?1 OR title = ?2) AND lang IN (?3, 'zh_CN')
       ORDER BY lang = ?3 DESC LIMIT 1`,
      column_code,
      title,
      call.language,
    );
    if (!article) throw new Refusal(['内容不存在', '內容不存在', "This page doesn't exist"]);
    return {
      id: String(article.id),
      title: article.title,
      content: article.content,
      page_time: String(article.page_at),
    };
  },
};
