import type { ScoreGoods } from '../../../../contract/achievement/score_goods';
import { round2 } from '../../utils/utils';

/** "score" and "dianquan" alone, both, or one of them: the user chooses. */
const joints = { '1': '', '2': '', '3': '+', '4': 'or' } as const;

export interface Price {
  /** Points, with the discount. */
  score: number;
  /** Gold coins, with the discount. */
  dianquan: number;
  hasScore: boolean;
  hasDianquan: boolean;
  joint: '' | '+' | 'or';
}

const times = (price: string, factor: string) => Number(round2(Number(price) * Number(factor))) || 0;

/** What goods cost, and how it's paid. The server charges the same figures. */
export const priceOf = ({ score, dianquan, discount, exchange_type }: ScoreGoods): Price => ({
  score: times(score, discount),
  dianquan: times(dianquan, discount),
  hasScore: exchange_type !== '2',
  hasDianquan: exchange_type !== '1',
  joint: joints[exchange_type],
});
