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
  textUpTo,
  whole,
} from '../define.ts';
import type { Person } from '../members/person.ts';

/** "1" short, "2" long article, "3" and "5" video, "4" bounty, "6" titled. */
export type ArticleType = '1' | '2' | '3' | '4' | '5' | '6';

/** Kinds of item that a post can quote; the odd spelling is how it is stored. */
export type QuoteModule = 'community_article' | 'news_aritcle' | 'qa_question' | 'edu_course' | 'live_arrangement';

export interface ArticleQuote {
  module: QuoteModule;
  /** "" when it was deleted. */
  source_id: string;
  /** May hold face codes. */
  title: string;
  image?: string;
  /** "1" is a question to one person. */
  question_type?: string;
  live_url?: string;
  rid?: string;
  btime?: string;
  etime?: string;
}

export interface VoteOption {
  id: string;
  content: string;
  /** Votes so far. */
  value: string;
}

/** "0" stands for what is not set. */
export interface ShowOffOrder {
  order_id: string;
  symbol: string;
  order_direction: 'buy' | 'sell';
  lots: string;
  open_time: string;
  open_price: string;
  close_time: string;
  close_price: string;
  take_profit: string;
  stop_loss: string;
  profit: number;
  addtime: string;
  update_time: string;
}

export interface PreviewComment extends Person {
  id: string;
  content: string;
}

/** A post as every list and the opened post know it. Ids, counts, flags and unix times are texts. */
export interface CommunityArticle extends Person {
  id: string;
  type: ArticleType;
  category: string;
  /** "1" is published, "0" still waits: only its author sees it. */
  status: Flag;
  /** Why it still waits, or never comes; its author sees it on his home. */
  review?: 'waiting' | 'refused';
  /** "" or "0" when it has none. */
  title: string;
  /** Long articles are HTML, the other kinds escaped text with #topics# and [face] codes. */
  content: string;
  images: string[];
  /** "0" when it has none. */
  video: string;
  addtime: string;
  updatetime: string;
  regular_time: string;
  top: string;
  hit: string;
  like: string;
  reply: string;
  readtimes: string;
  topic_title: string;
  /** Whom the post is addressed to: they stand before its text. */
  at: { uid: string; nickname: string }[];
  /** Who is named in the text. */
  named?: { uid: string; nickname: string }[];
  share_url: string;
  /** Newest first. */
  comments: PreviewComment[];
  browselist: unknown[];
  group_list: { id: string; name: string }[];
  group_top: Flag;
  group_cream: Flag;
  group_notice: Flag;
  group_preview: Flag;

  user_title: { id: string; name: string; image: string }[];

  attention_author: Flag;
  collect_article: Flag;
  /** Its author has deleted it. Who has paid for it reads on, and does nothing else there. */
  deleted?: '1';
  /** "0" in a group that the viewer has not joined. */
  join_group: Flag;
  /** Until when the viewer is muted in its group, in unix seconds. Only the post's own page says so. */
  ban_end?: string;

  vote_title?: string;
  voteoption?: VoteOption[];
  voted?: string;
  vote_endtime?: number;

  show_off_order?: ShowOffOrder;

  /** Bounties only. */
  rewardlist?: CommentFloor[];
  rewardtotal?: string;
  rewardlast?: string;
  rewardend?: string;

  /** Price in gold coins; "0" is free. */
  payvalue: string;
  /** "0" until the viewer has bought a paid post. */
  is_buy: Flag;
  /** "1" lets everybody read the beginning, "2" does not. */
  support_preview: string;

  quote?: ArticleQuote;

  /** The activity that the post takes part in. */
  proposal?: { id: string; title: string };
}

/** A comment under a post, or a reply under a comment. */
export interface CommentReply extends Person {
  id: string;
  /** What is commented on. */
  aid: string;
  /** Escaped text with face codes. */
  content: string;
  addtime: string;
  like: string;
  /** Shown beside the heart. */
  lcount: string;
  at: { uid: string; nickname: string }[];
  /** Who is named in the text. */
  named?: { uid: string; nickname: string }[];
  /** "1" was adopted as the answer of a bounty. */
  accept: Flag;
  is_author: Flag;
  reply_to?: { uid: string; nickname: string };
}

export interface CommentFloor extends CommentReply {
  /** Replies on the server. */
  count_floor: string;
  comments?: CommentReply[];
}

export interface RewardListEntry extends Person {
  addtime: string;
  value: string;
  words: string;
}

/** How many posts are newer than the reader's marks. Numbers: the text "0" would light a badge. */
export interface NewArticles {
  good_new: number;
  new_new: number;
  attention_new: number;
  living_status: number;
}

const list = texts.default([]);
/** Characters of a long article with its markup; also of its draft. */
export const longestArticle = 500_000;

/** What the editors publish: a long article names the draft it was written in, a short post has none. */
const addRequest = {
  /** When it was sent, both: seconds with their fraction. */
  aaa: z.number().optional(),
  zzz: z.number().optional(),
  /** As typed; HTML in a long article. */
  content: textUpTo(longestArticle),
  images: list,
  title: optionalText,
  /** "" without a vote. */
  vote_title: optionalText,
  vote_option: list,
  group_ids: z.array(id).default([]),
  /** A trade of one's own; both or none. */
  show_off_order: z.object({ account_id: optionalText, ticket: optionalText }).optional(),
  request_id: requestId,

  /** Short posts only. */
  quote_module: optionalText,
  quote_target_id: optionalId,
  institution_share_id: optionalText,
  /** The draft that it was taken up from, which may stand open on another phone, too. */
  from_draft: optionalText,
  /** Always the same, and not read. */
  ext: z.object({ paid_reading: text, group: text, vote: text, order: text }).optional(),

  /** Long articles only. */
  draft_id: optionalText,
  support_preview: optionalText,
  original_statement: optionalText,
  /** The activity that the article joins. */
  join_proposal_id: optionalId,
  private: z.enum(['', 'only_me']).default(''),
  /** Gold coins; left out when reading is free. */
  payvalue: text.optional(),
};
export type ArticleAddRequest = z.input<z.ZodObject<typeof addRequest>>;

export const article = {
  'community/article/get_article': operation<CommunityArticle[]>()({
    page,
    pageSize,
    keyword,
    /** "new", "hot", "recommend" or "attention". */
    sort: optionalText,
    topic_title: optionalText,
    public_group: optionalText,
    author_uid: optionalText,
    group_id: optionalText,
    type: optionalText,
    category: optionalText,
    /** "1" leaves similar posts out of the followed ones. */
    no_atac: optionalText,
    /** "1" shuffles the recommendations anew. */
    update_data: optionalText,
    aid: optionalText,
    group_top: optionalText,
    group_cream: optionalText,
    group_notice: optionalText,
    group_preview: optionalText,
    group_master: optionalText,
    group_type: optionalText,
    group_content: optionalText,
    join_proposal_id: optionalText,
  }),
  'community/article/article_details': operation<CommunityArticle>()({
    aid: id,
    /** 1 is a look that doesn't count as a reading. */
    use_type: optionalText,
  }),
  'community/article/article_new': operation<NewArticles>()({
    good_aid: optionalText,
    new_aid: optionalText,
    attention_aid: optionalText,
    reward_aid: optionalText,
  }),
  /** `status` "1" is published at once, "0" waits for review. */
  'community/article/add': operation<{ id: string; status: Flag }>()(addRequest),
  'community/article/uninterested': operation<null>()({ aid: id }),
  'community/article/delete_article': operation<null>()({ aid: id }),
  'community/article/vote': operation<{ voted: string; voteoption: VoteOption[] }>()({ aid: id, option_id: id }),
  'community/article/reward_to_author': operation<null>()({
    aid: id,
    reward_value: whole,
    words: optionalText,
    request_id: requestId,
  }),
  'community/article/user_reward': operation<RewardListEntry[]>()({ aid: id, page, pageSize }),
  'community/article/reward_select_reply': operation<null>()({ rid: id, aid: id }),
  /** `payvalue` is the price that the reader has seen. */
  'community/article/buy': operation<null>()({ aid: id, payvalue: text, password: text }),
};
