import { z } from 'zod';
import { operation, page, pageSize, text } from '../define.ts';

/** One movement of gold coins. */
export interface CurrencyDetail {
  id: string;
  description: string;
  type: 'in' | 'out';
  original_value: string;
  fee: string;
  /** The balance afterwards. */
  actual_value: string;
  addtime: string;
}

/** Money that came in or went out, in dollars. */
export interface WalletRecord {
  id: string;
  type: 'tixian' | 'deposit';
  /** How far it is; "tixian" fails with "4", "deposit" with "3". */
  shenhe: '1' | '2' | '3' | '4';
  original_value: string;
  currency: string;
  addtime: string;
}

/** 0 and 1 all, 2 what came in, 3 what went out. */
const type = text.pipe(z.enum(['0', '1', '2', '3']));

export const withdraw = {
  'members/withdraw/currency_details': operation<{ details: CurrencyDetail[] }>()({ page, pageSize, type }),
  'members/withdraw/wallet_details': operation<{ details: WalletRecord[] }>()({ page, pageSize, type }),
};
