import { id, operation, page, pageSize } from '../define.ts';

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

/** What somebody chooses whose account is there. */
export type Broker = Pick<TradingBank, 'code' | 'name'>;

export const companyRecommond = {
  'trade/company_recommond/get': operation<TradingBank[]>()({ page, pageSize }),
  /** One of them, with what it says of itself and how many accounts there are linked here. */
  'trade/company_recommond/info': operation<TradingBank & { description: string; accounts: number }>()({ id }),
};
