import type { AutochartistItem, LevelType } from '../../../../contract/news/autochartist';

type Pattern = Partial<AutochartistItem> | undefined;

/** Bullish only with a 1, be it a number or a text. */
export const isBullish = (item: Pattern): boolean => Number(item?.symbol_report?.direction) === 1;

/** The first price of its kind; undefined when the pattern has none. */
export const levelOf = (item: Pattern, type: LevelType): number | undefined =>
  item?.symbol_report?.levels?.find((one) => one.type === type)?.level;
