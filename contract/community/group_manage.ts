import { z } from 'zod';
import {
  type Flag,
  id,
  operation,
  optionalText,
  page,
  pageSize,
  requestId,
  text,
  texts,
  timeType,
  whole,
} from '../define.ts';
import type { Person } from '../members/person.ts';
import type { CommunityArticle } from './article.ts';

/** What a new circle costs in gold coins, which come back when it is dissolved. */
export interface GroupPledges {
  free_pledge: string;
  pay_pledge: string;
}

/** What an account needs to create a circle: "1" where it has it. */
export interface GroupConditionFlags extends GroupPledges {
  level_status: Flag;
  article_status: Flag;
  fans_status: Flag;
  ban_status: Flag;
  free_gold_status: Flag;
  /** From here on for a fee-based one, beside all of the above. */
  card_status: Flag;
  creator_apply_status: Flag;
  creative_level_status: Flag;
  gold_status: Flag;
  master_level_status: Flag;
  join_number_status: Flag;
}

export interface GroupJoinApply extends Person {
  id: string;
  create_time: string;
  /** "0" waits, "1" was let in, "2" was turned down. */
  status: '0' | '1' | '2';
  qa: { question: string; answer: string }[];
}

/** How a post is marked in a circle: pinned, among the best, as a notice, as a preview for everybody. */
export type PostGroupFlags = Pick<CommunityArticle, 'group_top' | 'group_cream' | 'group_notice' | 'group_preview'>;

/** What somebody has done in a circle. */
export interface GroupMemberCard {
  date_num: string;
  article_num: string;
  zan_num: string;
}

/** Of one day in the calendar of who asks. */
export interface GroupDay {
  /** "yyyy-MM-dd" */
  day: string;
  active_num: number;
  profit_num: number;
}

export interface GroupKeyData {
  /** People who wrote or commented in the last 30 days. */
  active_num: string;
  article_num: string;
  member_num: string;
  /** Gold coins. */
  profit_num: string;
  /** How much each of them has changed today. */
  today: { active_num: number; article_num: number; member_num: number; profit_num: number };
  days: GroupDay[];
  /** Gold coins that nobody can ask back any more. */
  cash_out_gold: string;
  /** Gold coins that members can still ask back, and those that the owner has taken. */
  held_gold: string;
  moved_gold: string;
}

const group_id = id;
const mark = z.enum(['0', '1']).optional();
/** Gold coins; "" is left as it is. */
const prices = {
  payvalue: optionalText,
  year_payvalue: optionalText,
  quarter_payvalue: optionalText,
  monthly_payvalue: optionalText,
};

export const groupManage = {
  'community/group/check_group_condition': operation<GroupConditionFlags>()({ type: optionalText }),
  /** Begins a circle, which the house then reviews. The pledge is taken at once. */
  'community/group/apply_add': operation<null>()({
    name: text,
    description: text,
    topic_type: text,
    cover: text,
    privacy_type: z.enum(['public', 'private']),
    group_size: optionalText,
    questions: texts.default([]),
    /** "1" costs something. */
    pay_type: optionalText,
    ...prices,
    /** Checked when there is one. */
    password: text.optional(),
    request_id: requestId,
  }),
  /** An empty text leaves what is there. Times are the phone's, as "yyyy-MM-dd HH:mm:ss". */
  'community/group/update': operation<null>()({
    group_id,
    name: optionalText,
    description: optionalText,
    topic_type: optionalText,
    cover: optionalText,
    privacy_type: optionalText,
    ...prices,
    /** "0" ends the promotion. */
    sales_payvalue: optionalText,
    btime: optionalText,
    etime: optionalText,
    /** Those that are asked from now on. */
    questions: texts.optional(),
    audit_type: optionalText,
    refund_type: optionalText,
    group_size: optionalText,
    renew: optionalText,
    zzz: optionalText,
  }),
  /** Whether the user's paid time goes on by itself: 1 or 0. */
  'community/group/add_renew': operation<null>()({ group_id, renew: whole.pipe(z.literal([0, 1])) }),
  'community/group/get_join_apply': operation<GroupJoinApply[]>()({ group_id, page, pageSize, status: optionalText }),
  /** "1" lets in, "2" turns down. */
  'community/group/manage_join_apply': operation<null>()({ join_apply_id: id, status: text.pipe(z.enum(['1', '2'])) }),
  'community/group/my_card_group': operation<GroupMemberCard>()({ group_id }),
  /** Marks a post in the circle. Marks that aren't named stay as they are; the answer has all of them. */
  'community/group/set_article_flags': operation<PostGroupFlags>()({
    group_id,
    aid: id,
    group_top: mark,
    group_cream: mark,
    group_notice: mark,
    group_preview: mark,
  }),
  'community/group/key_data': operation<GroupKeyData>()({ group_id, time_type: timeType }),
  /** Moves income to the owner's wallet. */
  'community/group/tixian_group': operation<null>()({ group_id, gold_num: text, request_id: requestId }),
};
