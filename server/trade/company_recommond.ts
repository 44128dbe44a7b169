import type { companyRecommond, TradingBank } from '../../contract/trade/company_recommond.ts';
import type { HandlersOf } from '../base/call.ts';

export const companyRecommondHandlers: HandlersOf<typeof companyRecommond> = {
  'trade/company_recommond/get': ({ page, pageSize }, { db }) =>
    db.all<TradingBank>(
      `SELECT CAST(id AS TEXT) AS id, code, name, cover, regulator, recharge_limit FROM brokers
       ORDER BY id LIMIT ? OFFSET ?`,
      pageSize,
      (page - 1) * pageSize,
    ),
};
