import type { LongShortCount } from '../../../../contract/cms/plan_join';

/** What one side has of both, in whole percent; 0 when there is nothing yet. Some servers send texts. */
export function shareOf(side: keyof LongShortCount, counts: LongShortCount): number {
  const [buy, sell] = [Number(counts.buy) || 0, Number(counts.sell) || 0];
  return buy + sell ? Math.round(((side === 'buy' ? buy : sell) / (buy + sell)) * 100) : 0;
}
