/*
 * Lists brokers a page at a time, and gives a single one with its description and the number of
 * its accounts that belong to a user, or null if no broker has the id.
 */
import type { companyRecommond, TradingBank } from '../../contract/trade/company_recommond.ts';
import type { HandlersOf } from '../base/call.ts';

/**
 * Shared, so that a broker looks the same in both answers.
 */
const columns = 'CAST(id AS TEXT) AS id, code, name, cover, regulator, recharge_limit';

export const companyRecommondHandlers: HandlersOf<typeof companyRecommond> = {
  'trade/company_recommond/get': ({ page, pageSize }, { db }) =>
    db.all<TradingBank>(`SELECT ${columns} FROM brokers ORDER BY id LIMIT ? OFFSET ?`, pageSize, (page - 1) * pageSize),

  'trade/company_recommond/info': ({ id }, { db }) =>
    db.get<TradingBank & { description: string; accounts: number }>(
      `SELECT ${columns}, description,
         (SELECT COUNT(*) FROM trade_accounts a WHERE a.company_code = code AND a.uid IS NOT NULL) AS accounts
       FROM brokers WHERE id = ?`,
      id,
    ) ?? null,
};
