import { operation, optionalText, page, pageSize, text, timeType } from '../define.ts';

/** What somebody has earned, in gold coins. Days and weeks are those of his phone. */
export interface ProfitKeyData {
  today_count: string;
  yesterday_count: string;
  week_count: string;
  last_week_count: string;
  total_count: string;
  /** Whole coins that he can withdraw now; "" for a single kind. */
  tixian_count: string;
}

/** What one day has brought, by kind. */
export interface ProfitDailyRow {
  /** "yyyy-MM-dd" */
  timeb: string;
  total_all: string;
  total_reward: string;
  total_adopt: string;
  total_article: string;
  total_question: string;
  total_edu: string;
  total_group: string;
  total_qa_visit: string;
}

/** One earning. */
export interface ProfitListItem {
  id: string;
  /** Of what was paid for. */
  title: string;
  /** Who paid; "" where the house did. */
  nickname: string;
  value: string;
  addtime: string;
}

export const profitCount = {
  /** `profit_type` is "all" or one kind of earning. */
  'members/profit_count/profit_key_data': operation<ProfitKeyData>()({ type: optionalText, profit_type: optionalText }),
  /** The newest day first. */
  'members/profit_count/profit_count_list': operation<ProfitDailyRow[]>()({ page, pageSize, time_type: timeType }),
  /** `type` is one kind of earning. */
  'members/profit_count/profit_list': operation<ProfitListItem[]>()({ page, pageSize, type: text }),
};
