import type { TradeAccount } from '../../../../contract/trade/account';

/** Which orders of an account: 0 the open positions, 1 those of the last seven days. */
export type OrderType = 0 | 1;

/** A trade that its owner has chosen, with the account it was made in. */
export interface TradeOrderSelection extends TradeAccount {
  ticket: string | number;
  account_id: string;
  type: OrderType;
}
