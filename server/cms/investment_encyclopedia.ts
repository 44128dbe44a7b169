/*
 * Serves the encyclopedia as a list and as single entries, in the reader's language. Both handlers
 * select the same columns and pass their rows through inLanguage, which translates title and
 * category; since English titles bring new initials, the list is sorted again after that. The body
 * of an article is translated separately, as HTML.
 */
import type { EncyclopediaArticle, investmentEncyclopedia } from '../../contract/cms/investment_encyclopedia.ts';
import type { HandlersOf } from '../base/call.ts';
import { type Language, Refusal } from '../base/refusal.ts';
import { encyclopediaWords as words } from './encyclopedia-words.ts';

/**
 * The alias id is text, and a bare ORDER BY id would pick it and put '10' before '2', so the list
 * orders by encyclopedia.id.
 */
const columns = 'CAST(id AS TEXT) AS id, title, initial, category AS catgory_name';

type Entry = Pick<EncyclopediaArticle, 'title' | 'initial' | 'catgory_name'>;

/** English words have letters of their own. */
function inLanguage<Row extends Entry>(language: Language, row: Row): Row {
  const title = words.in(language, row.title);
  // A title that becomes "margin" goes under M; an empty title gives an empty initial.
  const initial = language === 'en_US' ? title.charAt(0).toUpperCase() : row.initial;
  return { ...row, title, initial, catgory_name: words.in(language, row.catgory_name) };
}

/**
 * The sort is stable: where the comparison returns 0, rows keep the order the query gave them.
 */
export const investmentEncyclopediaHandlers: HandlersOf<typeof investmentEncyclopedia> = {
  'cms/investment_encyclopedia/get': (_body, { db, language }) =>
    db
      .all<Entry & { id: string }>(`SELECT ${columns} FROM encyclopedia ORDER BY initial, encyclopedia.id`)
      .map((row) => inLanguage(language, row))
      // In Chinese what begins with the same letter stays in its order.
      .sort(
        (one, other) =>
          one.initial.localeCompare(other.initial) || (language === 'en_US' ? one.title.localeCompare(other.title) : 0),
      ),

  'cms/investment_encyclopedia/info': ({ id }, { db, language }) => {
    const article = db.get<EncyclopediaArticle>(
      `SELECT ${columns}, CAST(id AS TEXT) AS orderby, content, CAST(page_at AS TEXT) AS page_time,
         ? AS lang, '1' AS status FROM encyclopedia WHERE id = ?`,
      language,
      id,
    );
    if (!article) throw new Refusal(['词条不存在', '詞條不存在', "This entry doesn't exist"]);
    // Has to follow the spread, which still carries the untranslated content.
    return { ...inLanguage(language, article), content: words.inHtml(language, article.content) };
  },
};
