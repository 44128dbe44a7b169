import { id, operation, page, pageSize } from '../define.ts';

/** Points that came or went. */
export interface ScoreHistoryItem {
  id: string;
  prize_name: string;
  /** Below 0 they were spent. */
  prize_total: string;
  addtime: string;
}

export interface ExperienceHistoryItem {
  id: string;
  /** What has earned it. */
  rule_name: string;
  prize_total: string;
  addtime: string;
}

export const userPrize = {
  'achievement/user_prize/my_score': operation<{ current_score: number }>()({}),
  /** Prize 1 is the experience. */
  'achievement/user_prize/get': operation<{ current_total: number }[]>()({ prize_id: id }),
  'achievement/user_prize/my_score_history': operation<ScoreHistoryItem[]>()({ page, pageSize }),
  'achievement/user_prize/my_experience_history': operation<ExperienceHistoryItem[]>()({ page, pageSize }),
};
