import type { EncyclopediaArticle, investmentEncyclopedia } from '../../contract/cms/investment_encyclopedia.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';

const columns = 'CAST(id AS TEXT) AS id, title, initial, category AS catgory_name';

export const investmentEncyclopediaHandlers: HandlersOf<typeof investmentEncyclopedia> = {
  'cms/investment_encyclopedia/get': (_body, { db }) =>
    db.all(`SELECT ${columns} FROM encyclopedia ORDER BY initial, id`),

  'cms/investment_encyclopedia/info': ({ id }, { db }) => {
    const article = db.get<EncyclopediaArticle>(
      `SELECT ${columns}, CAST(id AS TEXT) AS orderby, content, CAST(page_at AS TEXT) AS page_time,
         'zh_CN' AS lang, '1' AS status FROM encyclopedia WHERE id = ?`,
      id,
    );
    if (!article) throw new Refusal(['词条不存在', '詞條不存在', "This entry doesn't exist"]);
    return article;
  },
};
