import { operation, page, pageSize } from '../define.ts';

/** A broker. */
export interface TradingBank {
  id: string;
  code: string;
  name: string;
  /** Its logo. */
  cover: string;
  /** Who supervises it. */
  regulator: string;
  /** The smallest deposit, in dollars. */
  recharge_limit: number;
}

export const companyRecommond = {
  'trade/company_recommond/get': operation<TradingBank[]>()({ page, pageSize }),
};
