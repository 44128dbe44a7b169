import { type Flag, id, operation, optionalText, page, pageSize } from '../define.ts';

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

export const tradeAccount = {
  'trade/account/search_my_accounts': operation<{ list: TradeAccount[] }>()({ page, pageSize }),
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
