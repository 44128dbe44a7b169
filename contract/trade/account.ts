import { type Flag, id, operation, optionalId, optionalText, page, pageSize, text } from '../define.ts';

/** A broker's account that somebody has bound. Its password leaves the server in no answer. */
export interface TradeAccount {
  id: string;
  user_id: string;
  trade_company_code: string;
  trade_company_name: string;
  /** Its number at the broker. */
  account: string;
  is_simulate_account: Flag;
  /** "1": others can copy its trades. */
  is_signal: Flag;
  /** "1" is in use. */
  status: string;
}

/** An account whose trades others can copy. Figures are shown as they come. */
export interface TradeSignal extends TradeAccount {
  /** Of its owner, as `user_id`. */
  uid: string;
  user_info: { nickname: string; mzqheadimg: string };
  /** Of the last seven days, in dollars, and in percent of what the account held before. */
  week_profit: string;
  week_profit_percent: string;
  /** What the open positions would bring now. */
  open_profit: string;
  /** How many people copy it. */
  subscribers?: string;
  /** The reader's own subscription to it, while one runs. */
  follow_order_id?: string;
}

/** An order of a trading account. Prices are 0 when they aren't set. */
export interface TradeOrder {
  /** The broker's number. */
  ticket: string;
  symbol: string;
  /** 0 buys, 1 sells. */
  orderDirection: 0 | 1;
  lots: number;
  /** Unix seconds. */
  openTime: number;
  openPrice: number;
  /** 0 while the position is open; its `closePrice` is the latest price then. */
  closeTime: number;
  closePrice: number;
  takeProfit: number;
  stopLoss: number;
  profit: number;
  /** Interest for the nights. */
  swap: number;
  commission: number;
}

/** What an account has come to, in dollars. The client shows these texts as they are. */
export interface AccountGrade {
  account_info: Record<'AccountBalance' | 'AccountEquity', string>;
  details: Record<
    | 'total_orders'
    | 'buy_count'
    | 'sell_count'
    /** All orders together. */
    | 'total_profit'
    /** After interest and commissions. */
    | 'total_true_profit'
    /** Of the orders that lost. */
    | 'total_lost'
    | 'profit_average'
    | 'expected_profit'
    /** How many of a hundred orders won. */
    | 'profit_percent'
    /** What was won for each dollar lost; "–" while nothing was. */
    | 'profit_factor',
    string
  >;
}

/** Names an account at a broker, as its owner has it from there. */
const credentials = { account: text, password: text };

export const tradeAccount = {
  'trade/account/search_my_accounts': operation<{ list: TradeAccount[] }>()({ page, pageSize }),
  /** Those whose trades others can copy. */
  'trade/account/search_accounts_by_signal': operation<{ list: TradeSignal[] }>()({ uid: id, page, pageSize }),
  /** Of everybody, the best week first. */
  'trade/account/signals': operation<TradeSignal[]>()({ page, pageSize }),
  'trade/account/check_account_able': operation<null>()({ company_code: text, ...credentials }),
  'trade/account/bind': operation<{ id: string }>()({
    trade_company_code: text,
    trade_company_name: optionalText,
    ...credentials,
    is_simulate_account: optionalText,
    is_signal: optionalText,
    status: optionalText,
  }),
  'trade/account/info': operation<TradeAccount>()({ id }),
  /** Changes it at the broker. */
  'trade/account/update_password': operation<null>()({ id, password: text }),
  'trade/account/unbind': operation<null>()({ id }),
  /** Without an account there is nothing to say. */
  'trade/account/count_grade': operation<AccountGrade>()({ account_id: optionalId }),
  /** The positions of somebody who teaches live courses, open to everybody. */
  'trade/account/ex_open_order': operation<TradeOrder[]>()({ uid: id }),
  'trade/account/get_open_order': operation<TradeOrder[]>()({ account_id: id }),
  /** Orders that were closed on these days and between them: "yyyy-MM-dd 00:00:00" in the phone's time zone. */
  'trade/account/get_order_history': operation<TradeOrder[]>()({
    account_id: id,
    order_time_from: optionalText,
    order_time_to: optionalText,
  }),
};
