/*
 * Types one route that takes an `id` and answers with a single strategy, not a list.
 */
import { id, operation } from '../define.ts';

export interface TradingCentralStrategy {
  /** Address of its chart. */
  image: string;
  /** HTML. */
  paragraph: string;
}

export const tradingcentral = {
  'news/tradingcentral/details': operation<TradingCentralStrategy>()({ id }),
};
