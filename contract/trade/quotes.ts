import type { KlineBar } from './kline.ts';

/** What one can say to the quote server. */
export type QuoteAction = 'login_pro' | 'sub_quote_update' | 'get_all_symbols_quote' | 'download_quote_history';

/**
 * A message between a chart and the quote server, in either direction: this JSON without blanks, packed by raw deflate
 * and written in base64.
 */
export interface QuoteEnvelope<Args = unknown> {
  grp: string;
  act: QuoteAction | 'quote_update';
  user: number;
  /** Of a login alone. */
  ver?: string;
  args: Args;
  sign: string;
  /** Unix seconds. */
  time: number;
  /** The number of the question, which its answer repeats. */
  no: number;
}

/** Answers the two downloads. The newest bar comes first. */
export interface QuoteHistory {
  symbol: string;
  type: number;
  bars: KlineBar[];
}
