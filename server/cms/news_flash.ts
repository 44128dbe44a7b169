import type { newsFlash } from '../../contract/cms/news_flash.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal, textIn } from '../base/refusal.ts';

export const newsFlashHandlers: HandlersOf<typeof newsFlash> = {
  'cms/news_flash/news_flash_details': ({ new_id }, { db, now, language }) => {
    const flash = db.get<Record<'content' | 'content_tw' | 'content_en', string>>(
      'SELECT content, content_tw, content_en FROM news_flashes WHERE id = ? AND published_at <= ?',
      new_id,
      now,
    );
    if (!flash) throw new Refusal(['快讯不存在', '快訊不存在', 'This news is no longer available']);
    const { content, content_tw, content_en } = flash;
    return { CONTENT: textIn(language, [content, content_tw || content, content_en || content]) };
  },
};
