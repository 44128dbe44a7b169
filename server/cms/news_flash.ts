/*
 * Gives the text of one news flash in the reader's language, once it is published.
 */
import type { newsFlash } from '../../contract/cms/news_flash.ts';
import type { HandlersOf } from '../base/call.ts';
import { columnIn } from '../base/names.ts';
import { Refusal } from '../base/refusal.ts';

export const newsFlashHandlers: HandlersOf<typeof newsFlash> = {
  'cms/news_flash/news_flash_details': ({ new_id }, { db, now, language }) => {
    // A column name can't be a bound parameter, so it is put into the SQL text. An empty
    // translation falls back to content.
    const own = columnIn(language, 'content');
    const flash = db.get<{ CONTENT: string }>(
      `SELECT IIF(${own} = '', content, ${own}) AS CONTENT FROM news_flashes WHERE id = ? AND published_at <= ?`,
      new_id,
      now,
    );
    // A flash with published_at still ahead is refused just like an unknown id.
    if (!flash) throw new Refusal(['快讯不存在', '快訊不存在', 'This news is no longer available']);
    return flash;
  },
};
