import type { LeaderboardRow, LongShortCount } from './plan_join.ts';

/** Somebody who is named for a prize. */
export type ContestWinner = Pick<LeaderboardRow, 'uid' | 'nickname' | 'mzqheadimg'>;

export interface AwardLine {
  award: string;
}

export interface AwardGroup {
  title_img: string;
  title: string;
  awards_summary: AwardLine[];
}

export interface PrizeGroup {
  title_img: string;
  title: string;
  prize: AwardLine[];
}

export interface SpecialPrize extends Partial<ContestWinner> {
  title: string;
  /** What it pays. */
  prize: string;
  /** What one gets it for. */
  subtitle: string;
  /** The title of whoever has won it. */
  end_title: string;
}

export interface ContestSummary {
  total_lots: string;
  total_applicants: string;
  total_participants: string;
  total_funds: string;
  max_profit?: { profit: string };
  XAU?: LongShortCount;
  XAG?: LongShortCount;
}

export interface FinalRankings {
  final?: LeaderboardRow[];
  special1?: LeaderboardRow[];
  special2?: LeaderboardRow[];
  week1?: LeaderboardRow[];
  week2?: LeaderboardRow[];
  wish?: ContestWinner[];
  trade?: ContestWinner[];
  chat?: ContestWinner[];
  interactive?: ContestWinner[];
  guess?: Partial<Record<'guess1' | 'guess2' | 'guess3', ContestWinner[]>>;
}

/**
 * What the people who run a contest publish beside the API: a file on the file host, of which any part may be missing.
 * Times are texts such as "2027-01-15T09:00:00.000Z", the rest is shown as it stands.
 */
export type TradeMatchResult = Partial<{
  /** The contest's name. */
  title: string;
  /** The prizes grow with the number of people who sign up. */
  is_prize: boolean;
  /** A final has weeks and side activities. */
  is_final: boolean;
  /** From then on one signs up on the page of the activity. */
  warm_time: string;
  /** Until then the contest has its entries in the menu that publishes. */
  propaganda_time: string;
  btime: string;
  etime: string;
  home_entry: unknown[];
  applyTips: string;
  applyTopic: string;
  applyContent: string;
  finalTopic: string;
  wishTopic: string;
  tradeTopic: string;
  chatTopic: string;
  guessTopic: string;
  /** With what a guess begins. */
  guessContent: string;
  final_wish_text1: string;
  final_wish_text2: string;
  final_wish_text3: string;
  weekly_tips: string;
  weekly_auth1: string;
  weekly_auth2: string;
  weekly_auth3: string;
  weekly_prize: string;
  weekly_update_time1: string;
  weekly_update_time2: string;
  weekly_rank1: LeaderboardRow[];
  weekly_rank2: LeaderboardRow[];
  weekly_best: ContestWinner[];
  /** A name. */
  liveRoomBest: string;
  guess_tip_1: string;
  guess_tip_2: string;
  interactive_tip1: string;
  interactive_tip2: string;
  interactive_tip3: string;
  /** HTML. */
  awards_tips: string;
  award_groups: AwardGroup[];
  prize_groups: PrizeGroup[];
  special_prize_title_img: string;
  special_prize: SpecialPrize[];
  awards: string;
  /** HTML. */
  award_rules: string;
  final_awards_summary: AwardLine[];
  final_week_awards_summary: AwardLine[];
  background3: string;
  comment1: string;
  moments: string;
  data: ContestSummary;
  final_rank: FinalRankings;
}>;
