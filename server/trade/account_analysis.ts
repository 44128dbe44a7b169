/*
 * Serves the charts of one account. Every route passes the account id through accountToRead before
 * any figures are computed, so the functions in figures.ts take for granted that the viewer may
 * see it.
 */
import type { accountAnalysis } from '../../contract/trade/account_analysis.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { balances, lotsBySymbol, ordersByHour, profitByDay, profitByMonth } from './figures.ts';
import { accountToRead } from './records.ts';

type Figures<Row> = (call: Call, accountId: number, year: string) => Row[];

/**
 * Makes a handler from a function of figures. The year goes on as text, and without one the
 * function picks its own latest span.
 */
const ofYear =
  <Row>(figures: Figures<Row>) =>
  ({ account_id, time_value }: { account_id: number; time_value: string }, call: Call) => ({
    list: figures(call, accountToRead(call, account_id), time_value),
  });

export const accountAnalysisHandlers: HandlersOf<typeof accountAnalysis> = {
  'trade/account_analysis/symbol': ofYear(lotsBySymbol),
  'trade/account_analysis/profit_and_loss': ({ account_id, time_from, time_to }, call) => ({
    list: profitByDay(call, accountToRead(call, account_id), time_from, time_to),
  }),
  'trade/account_analysis/growth': ofYear(balances),
  'trade/account_analysis/monthly_performance': ofYear(profitByMonth),
  'trade/account_analysis/open_time': ofYear(ordersByHour),
};
