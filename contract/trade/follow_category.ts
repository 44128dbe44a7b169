import { id, operation, optionalId } from '../define.ts';

export interface FollowCategoryOption {
  id: string;
  option_name: string;
  option_value: number;
  /** The ends of a range. */
  type: 'MIN' | 'MAX' | '';
}

/** Something by which a subscription chooses the trades that it copies. */
export interface FollowCategory {
  /** "SYMBOL" products, "FTP" the direction, "UFL" the lots. */
  code: string;
  name: string;
  /** One option, a number within a range, or an entry of a list. */
  show_type: 'RDO' | 'SCP' | 'SEL';
  /** "PRODUCTS": the list is what the signal trades. */
  data_source: 'PRODUCTS' | '';
  /** A JSON array of the operators that fit; the first one is the usual. */
  operations: string;
  options: FollowCategoryOption[];
}

export interface SignalSymbol {
  code: string;
  name: string;
}

export const followCategory = {
  'trade/follow_category/search': operation<{ list: FollowCategory[] }>()({}),
  /** What a signal trades; nothing without one. */
  'trade/account_symbol/get_signal_symbols': operation<SignalSymbol[]>()({
    signal_account_id: optionalId,
    account_id: id,
  }),
};
