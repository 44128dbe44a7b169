export type LevelType = 'SUPPORT' | 'RESISTANCE' | 'TARGET' | 'STOP' | 'ENTRY';

/** A pattern in a chart ("get_autochartist"). */
export interface AutochartistItem {
  trade_uid: string;
  /** "yyyy-MM-dd HH:mm:ss". */
  generated: string;
  symbol_report: {
    /** 1 is bullish, all else bearish. */
    direction: number;
    symbol_display: string;
    levels: { type: LevelType; level: number }[];
  };
  messages: {
    symbol_name: string;
    /** How long a bar of the chart lasts, as text. */
    data_interval: string;
    pattern_name: string;
    teaser: string;
    title: string;
    analysis: string;
    target_level: string;
    target_period?: string;
  };
  thumbnail: string;
  /** "" when there is no large picture. */
  chart: string;
}
