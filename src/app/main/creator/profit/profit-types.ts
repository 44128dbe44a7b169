import type { ProfitDailyRow } from '../../../../../contract/members/profit_count';
import type { DaysColumn } from '../parts/days-table.component';

/** One kind of income. */
export interface ProfitType {
  /** A key; in the address of the single page its text. */
  label: string;
  profitType: string;
  listType: string;
}

interface Kind extends ProfitType {
  /** Where a day has it. */
  column: keyof ProfitDailyRow;
}

export const profitTypes: readonly Kind[] = [
  { label: 'creator.analystic.all', profitType: 'all', listType: '', column: 'total_all' },
  { label: 'creator.analystic.reward', profitType: 'get_article_reword', listType: '1', column: 'total_reward' },
  {
    ...{ label: 'creator.analystic.rewardAcceptance', profitType: 'distribute_article_reword', listType: '2' },
    column: 'total_adopt',
  },
  { label: 'creator.analystic.paidPosts', profitType: 'get_article_profit', listType: '3', column: 'total_article' },
  { label: 'creator.analystic.payCircle', profitType: 'tixian_group_gold', listType: '4', column: 'total_group' },
  { label: 'creator.analystic.paidQ&A', profitType: 'get_qa_question', listType: '5', column: 'total_question' },
  { label: 'creator.analystic.paidCourses', profitType: 'edu_course_get', listType: '6', column: 'total_edu' },
  { label: 'creator.analystic.Q&AListening', profitType: 'get_qa_visit', listType: '7', column: 'total_qa_visit' },
];

/** The table has an order of its own. */
export const profitColumns: readonly DaysColumn<ProfitDailyRow>[] = [
  { name: 'total_all', label: 'creator.analystic.totalRevenue' },
  { name: 'total_reward', label: 'creator.analystic.rewardIncome' },
  { name: 'total_adopt', label: 'creator.analystic.rewardAcceptance' },
  { name: 'total_article', label: 'creator.analystic.paidPosts' },
  { name: 'total_question', label: 'creator.analystic.paidQ&A' },
  { name: 'total_edu', label: 'creator.analystic.paidCourses' },
  { name: 'total_group', label: 'creator.analystic.payCircle' },
  { name: 'total_qa_visit', label: 'creator.analystic.Q&AListening' },
];
