import { operation, timeType } from '../define.ts';

/** People who began to follow the caller, who stopped, and what is left of it. */
export interface FansKeyData {
  increase_fans: string;
  today_increase_fans: string;
  yesterday_increase_fans: string;
  reduce_fans: string;
  today_reduce_fans: string;
  yesterday_reduce_fans: string;
  growth_fans: string;
  today_growth_fans: string;
  yesterday_growth_fans: string;
  total_fans: string;
}

export interface FansDailyRow {
  /** "yyyy-MM-dd" */
  timeb: string;
  /** At the end of the day. */
  now_fans: string;
  increase_fans: string;
  reduce_fans: string;
  growth_fans: string;
}

export const fansCount = {
  'members/fans_count/fans_key_data': operation<FansKeyData>()({ time_type: timeType }),
  /** The newest day first. */
  'members/fans_count/fans_count_list': operation<FansDailyRow[]>()({ time_type: timeType }),
};
