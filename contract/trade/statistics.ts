import { id, operation, text } from '../define.ts';

export interface SignalFollowPoint {
  time: string;
  /** Who copied the trader's signals at the end of that day. */
  total: number;
}

export interface SignalProfitPoint {
  begin: string;
  /** What the copies of that day have brought, in dollars. */
  sum: string;
}

/** "yyyy-MM-dd - yyyy-MM-dd" */
const time_limit = text;

/** For those who send signals themselves. */
export const statistics = {
  'trade/statistics/signal_follow_total': operation<{ data_list: SignalFollowPoint[] }>()({
    signal_uid: id,
    time_limit,
  }),
  'trade/statistics/signal_profit': operation<{ data_list: SignalProfitPoint[] }>()({
    signal_uid: id,
    time_limit,
    time_type: text,
  }),
};
