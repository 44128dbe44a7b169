/*
 * Describes a trade before and after it's opened: rules judge the opening, and a position adds its
 * account, ticket and price.
 */
import type { World } from '../call.ts';
import type { Symbol } from './market.ts';

/** Where one trades, and when. */
export type Market = Pick<World, 'db' | 'sockets'> & { now: number };

export interface Opening {
  symbol: Symbol;
  /** 0 buys, 1 sells. */
  direction: number;
  lots: number;
  take_profit?: number;
  stop_loss?: number;
}

export interface Position extends Opening {
  account_id: number;
  ticket: number;
  open_price: number;
}
