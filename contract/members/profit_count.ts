import { operation, optionalText } from '../define.ts';

/** What somebody has earned, in gold coins. Days and weeks are those of his phone. */
export interface ProfitKeyData {
  today_count: string;
  yesterday_count: string;
  week_count: string;
  last_week_count: string;
  total_count: string;
  /** Whole coins that he can withdraw now, whatever kind is asked for. */
  tixian_count: string;
}

export const profitCount = {
  /** `profit_type` is "all" or one kind of earning. */
  'members/profit_count/profit_key_data': operation<ProfitKeyData>()({ type: optionalText, profit_type: optionalText }),
};
