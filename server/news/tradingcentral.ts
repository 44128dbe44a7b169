/*
 * Returns one stored strategy by its id, with the paragraph in the caller's language.
 */
import type { TradingCentralStrategy, tradingcentral } from '../../contract/news/tradingcentral.ts';
import type { HandlersOf } from '../base/call.ts';
import { columnIn } from '../base/names.ts';
import { Refusal } from '../base/refusal.ts';

export const tradingcentralHandlers: HandlersOf<typeof tradingcentral> = {
  'news/tradingcentral/details': ({ id }, { db, now, language }) => {
    // A column's name can't be bound like a value, so it is put into the text; the alias gives the
    // field one name in every language.
    const strategy = db.get<TradingCentralStrategy>(
      `SELECT image, ${columnIn(language, 'paragraph')} AS paragraph FROM strategies WHERE id = ? AND added_at <= ?`,
      id,
      now,
    );
    if (!strategy) throw new Refusal(['策略不存在', '策略不存在', 'This strategy is no longer available']);
    return strategy;
  },
};
