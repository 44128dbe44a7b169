import type { companyRecommond, TradingBank } from '../../contract/trade/company_recommond.ts';
import type { HandlersOf } from '../base/call.ts';

const columns = 'CAST(id AS TEXT) AS id, code, name, cover, regulator, recharge_limit';

export const companyRecommondHandlers: HandlersOf<typeof companyRecommond> = {
  'trade/company_recommond/get': ({ page, pageSize }, { db }) =>
    db.all<TradingBank>(`SELECT ${columns} FROM brokers ORDER BY id LIMIT ? OFFSET ?`, pageSize, (page - 1) * pageSize),

  'trade/company_recommond/info': ({ id }, { db }) =>
    db.get<TradingBank & { description: string }>(`SELECT ${columns}, description FROM brokers WHERE id = ?`, id) ??
    null,
};
