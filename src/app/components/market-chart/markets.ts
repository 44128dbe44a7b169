/** The markets of the kline server, with the names under which they stand in pictures, and those on the screen. */
export const markets = [
  { name: '伦敦金', symbol: 'LLG', label: 'community.text.londonGold' },
  { name: '伦敦银', symbol: 'LLS', label: 'community.text.londonSilver' },
] as const;
export type MarketChoice = (typeof markets)[number];

/** What pictures of the market say at their foot. */
export const marketSource = '数据来源于Vantorelle,仅供参考';

/** Periods that charts offer, in minutes. One-minute bars would be fifty thousand for the same days. */
export const periods = ['15', '60', '240', '1440'] as const;
export const periodLabels: Record<(typeof periods)[number], string> = {
  '15': 'community.text.period15',
  '60': 'community.text.period60',
  '240': 'community.text.period240',
  '1440': 'community.text.period1440',
};

/** How a price has changed since another one, as it is shown. No change counts as a fall. */
export function changeSince(price: number, before: number) {
  const changed = price - before;
  return {
    changeVal: changed.toFixed(2),
    changeRate: `${((changed / before) * 100).toFixed(2)}%`,
    changeType: changed > 0 ? 'increase' : 'decrease',
  } as const;
}
