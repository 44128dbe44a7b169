import { z } from 'zod';
import {
  type Flag,
  id,
  keyword,
  operation,
  optionalId,
  optionalText,
  page,
  pageSize,
  requestId,
  text,
  texts,
  whole,
} from '../define.ts';
import type { Person } from '../members/person.ts';
import type { GroupChatLink } from '../wchat/circle-chat.ts';
import type { CommunityArticle } from './article.ts';

/** "0" under review, "1" and "3" open, "2" dissolved. */
export type GroupStatus = '0' | '1' | '2' | '3';

/** Gold coins; "0" isn't offered. */
export interface GroupPrices {
  /** For ever. */
  payvalue: string;
  year_payvalue: string;
  quarter_payvalue: string;
  monthly_payvalue: string;
  /** Takes the place of `payvalue` between `btime` and `etime`, unix seconds. */
  sales_payvalue: string;
  btime: string;
  etime: string;
}

/** 1 for ever, 2 by the month, 3 by the quarter, 4 by the year. */
export type GroupSubscriptionType = 1 | 2 | 3 | 4;

export interface Group extends GroupPrices {
  id: string;
  /** "" or "0" when it has none. */
  cover: string;
  name: string;
  description: string;
  /** What it is about, as a word. */
  topic_type: string;
  /** "public", or "private" when only its members read it. */
  privacy_type: string;
  status: GroupStatus;
  /** "1" costs something: others see its preview posts only. */
  pay_type: Flag;
  refund_type: string;
  audit_type: string;
  /** How many members it has room for. */
  group_size: string;
  is_official: Flag;
  hot: Flag;

  /** Who runs it. */
  create_uid: string;
  create_uinfo: { nickname: string; mzqheadimg: string };
  create_time: string;
  /** Uids of who helps to run it, the owner's among them. */
  admin_person: string[];
  /** Members. */
  join_number: string;
  /** Posts. */
  add_article_times: string;
  /** When the latest post came; "0" without posts. */
  last_one_time: string;

  joined: Flag;
  /** "0" while the viewer's application waits for review. */
  apply_status: string;
  /** "0": the viewer wants no notices. */
  accept_notice: Flag;
  /** "1": the viewer has pinned it. */
  top: Flag;
  /** "1": the viewer helps to run it. */
  is_admin: Flag;
  /** Until when the viewer may not write there, in unix seconds; "0" when he may. */
  ban_end: string;
  /** Applications that wait, for those who run it; "0" for all others. */
  apply_number: string;
}

export interface GroupMember extends Person {
  group_id: string;
  /** When he joined. */
  create_time: string;
  /** "1" runs the circle. */
  creator: Flag;
  is_admin: Flag;
  /** "1" to "5" in that role, "0" without it. */
  owner_level: string;
  admin_level: string;
  /** "1" runs a circle that has yet to grow. */
  is_newbie: Flag;
  /** "1" may not write there. */
  ban_status: Flag;
  /** Until when, in unix seconds; "0" when he may. */
  ban_end: string;
  attention_author: Flag;
}

/** The viewer's role in a circle, and how far he is with its tasks. */
export interface GroupOwnerLevel {
  group_role: 'newbie_creator' | 'creator' | 'manager';
  owner_level: number;
  /** 1 when nothing is left to do. */
  is_finish: 0 | 1;
  /** Such as "40%". */
  progress_bar: string;
}

/** What the viewer pays for his membership. */
export interface GroupFeeSettings {
  /** 1 pays again when the time is over. */
  renew: 0 | 1;
  subscription_type: GroupSubscriptionType;
  /** Unix seconds; "0" is never. */
  endtime: string;
  /** What he paid last. */
  pay_value: string;
}

export interface GroupDetailResponse {
  group_detail: Group;
  /** The owner, who helps him, then the newest. */
  group_member: GroupMember[];
  group_notice: { id: string; content: string }[];
  /** Posts that a closed circle shows to everybody. */
  group_preview: CommunityArticle[];
  wchat_group: GroupChatLink | null;
  owner_level: GroupOwnerLevel | null;
  fee_settings: GroupFeeSettings | null;
}

/** What dissolving a circle means now, in gold coins. */
export interface GroupDissolutionTerms {
  /** How many lose their place, its owner not counted. */
  members: string;
  /** What they get back of it. */
  refunded: string;
  /** What its owner gets: the rest of the income, and his pledge. */
  income: string;
  pledge: string;
}

/** What somebody is asked who wants to join. */
export interface GroupQuestion {
  question: string;
}

const group_id = id;

export const group = {
  'community/group/get': operation<Group[]>()({
    page,
    pageSize,
    keyword,
    /** "new", "hot", or "top": those that the viewer has pinned come first. */
    sort_type: optionalText,
    /** One circle, whatever its state. */
    group_id: optionalId,
    /** "1": those that the viewer has joined. */
    join: optionalText,
    /** "1": those that the viewer runs. */
    mine: optionalText,
    /** "add_article": those in which the viewer may post. */
    type_mine: optionalText,
    topic_type: optionalText,
  }),
  'community/group/recommend_group': operation<Group[]>()({ click_to_update: optionalText }),
  /** `alert` is said to the user at once. */
  'community/group/get_detail_group': operation<GroupDetailResponse, { alert: string }>()({ group_id }),
  'community/group/get_questions': operation<GroupQuestion[]>()({ group_id }),
  /** Asks to be let into a free circle, with an answer to each of the `questions` that the user has seen. */
  'community/group/add_join_apply': operation<null>()({
    group_id,
    answers: texts.default([]),
    questions: texts.optional(),
  }),
  /** `pay_number` is the price that the user has seen. */
  'community/group/pay_to_join': operation<null>()({
    group_id,
    subscription_type: whole,
    pay_number: text,
    /** 1: the coins for the next period are taken by themselves. */
    renew: optionalId,
    password: text,
    request_id: requestId,
  }),
  /** The user leaves. */
  /** The reader leaves. `refunded` is what came back to him. */
  'community/group/kick_out_member': operation<{ refunded: string }>()({ group_id }),
  'community/group/dissolution_terms': operation<GroupDissolutionTerms>()({ group_id }),
  'community/group/dissolution': operation<null>()({ group_id }),
  'community/group/accept_notice': operation<null>()({ group_id, accept_notice: z.enum(['0', '1']) }),
  /** `status` "1" pins, "2" doesn't. */
  'community/group/top_group': operation<null>()({ group_id, status: z.enum(['1', '2']), type: optionalText }),
  /** What circles can be about. */
  'community/group/get_topic_type': operation<string[]>()({
    page,
    pageSize,
    sort_type: optionalText,
    mine: optionalText,
    topic_type: optionalText,
  }),
  'community/group/get_member': operation<GroupMember[]>()({
    group_id,
    page,
    pageSize,
    keyword,
    /** "1": those who may not write. */
    ban_status: optionalText,
  }),
};
