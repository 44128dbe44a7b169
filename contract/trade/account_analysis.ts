import { id, operation, text } from '../define.ts';

/** Lots that an account has bought and sold of one product. */
export interface AccountSymbolStat {
  symbol: string;
  buy: number;
  sell: number;
}

/** What a day has brought, and what it has cost. */
export interface AccountProfitStat {
  /** "yyyy-MM-dd" and the beginning of the day. */
  time_value: string;
  profit: number;
  loss: number;
}

/** A figure of a day, a month or an hour. */
export interface AccountFigure {
  time: string;
  value: number;
}

/** A year; "" is the latest time. */
const time_value = text.default('');
const figures = operation<{ list: AccountFigure[] }>()({ account_id: id, time_value });

export const accountAnalysis = {
  'trade/account_analysis/symbol': operation<{ list: AccountSymbolStat[] }>()({
    account_id: id,
    time_type: text,
    time_value,
  }),
  /** "yyyy-MM-dd" each. */
  'trade/account_analysis/profit_and_loss': operation<{ list: AccountProfitStat[] }>()({
    account_id: id,
    time_type: text,
    time_from: text,
    time_to: text,
  }),
  /** The balance at the end of each day. */
  'trade/account_analysis/growth': figures,
  /** What each month has brought. */
  'trade/account_analysis/monthly_performance': figures,
  /** How many orders were opened in which hour of the day. */
  'trade/account_analysis/open_time': figures,
};
