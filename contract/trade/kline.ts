/** What a market did in one period. */
export interface KlineBar {
  /** Of its beginning, in unix seconds. */
  time: number;
  open: number;
  high: number;
  low: number;
  /** The latest price while the period runs. */
  close: number;
  volume: number;
}

export interface KlineHistoryReply {
  symbol: string;
  /** Minutes. */
  periodType: number;
  /** The newest first. */
  data: KlineBar[];
}

/** What a phone asks for. */
export interface KlineQuestion {
  /** "LLG" gold, "LLS" silver. */
  symbol: string;
  /** Minutes: a day has 1440 and begins at midnight in Shanghai. */
  periodType: number | string;
  /** Unix seconds. */
  begin_time: number;
  end_time: number;
}

/** What the server says on the kline socket. The first four answer under the name of the question. */
export interface KlineActions {
  get_kline: KlineHistoryReply;
  open_price: void;
  connect_success: void;
  join_hq_symbol: void;
  /** Every second, of each joined symbol and period. */
  update_kline: Pick<KlineHistoryReply, 'symbol' | 'periodType'> & { data: KlineBar };
}
