import { id, keyword, operation, page, pageSize, text } from '../define.ts';

/** An order that a participant has closed. Prices are shown as they come; one that isn't set is "". */
export interface ContestOrder {
  /** The contest that counts it. */
  proposal_code: string;
  uid: string;
  nickname: string;
  mzqheadimg: string;
  /** Order numbers repeat from account to account. */
  trade_account: string;
  order_id: string;
  symbol: string;
  /** "buy" or "sell". */
  order_direction: string;
  open_price: string;
  close_price: string;
  take_profit: string;
  stop_loss: string;
  /** Unix seconds. */
  open_time: string;
  close_time: string;
  lots: string;
  profit: string;
}

/** Somebody's place in a ranking. */
export interface LeaderboardRow {
  uid: string;
  nickname: string;
  /** Avatar address; "" or "0" means none. */
  mzqheadimg: string;
  end_rank: string;
  /** The score. */
  orderby_value: string;
  /** When the ranks were worked out, in unix seconds. */
  orderby_time: string;
  trade_account: string;
}

/** What somebody's orders have come to in a contest. Rates are parts of 1. */
export interface ContestParticipant extends LeaderboardRow {
  profit: string;
  profit_rate: string;
  win_rate: string;
  max_drawdown: string;
  total_lots: string;
  close_num: string;
}

export interface ContestEquityPoint {
  /** Such as "12-24". */
  record_date: string;
  orderby_equity: number;
}

export interface ContestEnlistRow {
  uid: string;
  nickname: string;
  mzqheadimg: string;
  /** "1" signed up, "2" takes part, "3" quit, "4" excluded, "5" out of money. */
  status: string;
  /** When he quit, in unix seconds. */
  endtime: string;
}

export interface BonusPool {
  /** "1" is closed, "2" still grows. */
  status: string;
  join_num: number;
}

/** Numbers of long and short orders; some servers send them as texts. */
export interface LongShortCount {
  buy: number | string;
  sell: number | string;
}

/** The contest as it stands at this moment. */
export interface ContestBroadcast {
  btime: string;
  etime: string;
  max_profit?: { uid: string; nickname: string; profit: string };
  /** All accounts together, in dollars. */
  funds: string;
  close_num: string;
  XAU: LongShortCount;
  XAG: LongShortCount;
}

const ofContest = { proposal_code: text };
const inPages = { ...ofContest, page, pageSize };

export const planJoin = {
  /** The best first; a search keeps the true places. */
  'cms/plan_join/leaderboard': operation<LeaderboardRow[]>()({ ...inPages, keyword }),
  /** Empty until the end. */
  'cms/plan_join/end_leaderboard': operation<LeaderboardRow[]>()(inPages),
  /** Nothing for somebody who doesn't take part. */
  'cms/plan_join/user_detail': operation<ContestParticipant>()({ ...ofContest, uid: id }),
  /** What his account held at the end of each day, the oldest first. */
  'cms/plan_join/user_equity': operation<ContestEquityPoint[]>()({ ...ofContest, uid: id }),
  'cms/plan_join/trade_orders': operation<ContestOrder[]>()(inPages),
  'cms/plan_join/search_enlists': operation<ContestEnlistRow[]>()(inPages),
  /** Those who have quit. */
  'cms/plan_join/search_end': operation<ContestEnlistRow[]>()(inPages),
  'cms/plan_join/bonus_pool': operation<BonusPool>()(ofContest),
  'cms/plan_join/broadcast': operation<ContestBroadcast>()(ofContest),
  /** Signs up with an account of one's own. */
  'cms/plan_join/join': operation<null>()({ ...ofContest, trade_account_id: id }),
};
