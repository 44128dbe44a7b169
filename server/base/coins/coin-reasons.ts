import type { Message } from '../refusal.ts';

export interface CoinReason {
  /** What the history of both sides calls it; the title of what was paid for follows. */
  words: Message;
  /** The client's number for the order that it makes for whoever pays. */
  order?: '2' | '3' | '4' | '5' | '6' | '7' | '8';
  /** The kind of earning that it is for whoever receives. */
  earning?: string;
  /** What its subject is the id of: a word of `kinds`, whose quote has the title, or "group", "contest" or "goods". */
  about?: string;
}

/**
 * What gold coins are moved for. Wallet, orders and earnings are read from the moves and go by this table, so nothing is
 * booked a second time. An area that sells something new adds its row.
 *
 * What is given back for a payment goes under the request id `<reason> payment <id of the move> back`: its order then says
 * so.
 */
export const coinReasons = {
  recharge: { words: ['充值', '儲值', 'Top-up'] },
  withdrawal: { words: ['提现', '提領', 'Withdrawal'] },
  withdrawal_back: { words: ['提现退回', '提領退回', 'Withdrawal returned'] },

  tip: { words: ['打赏', '打賞', 'Tip'], order: '2', earning: 'get_article_reword', about: 'community_article' },
  live_gift: { words: ['直播礼物', '直播禮物', 'Live gift'], order: '2', earning: 'get_article_reword' },
  paid_post: {
    words: ['付费专栏', '付費專欄', 'Paid article'],
    order: '3',
    earning: 'get_article_profit',
    about: 'community_article',
  },
  question: { words: ['付费提问', '付費提問', 'Paid question'], order: '4', about: 'qa_question' },
  question_refund: { words: ['提问退款', '提問退款', 'Question refund'], about: 'qa_question' },
  answer: { words: ['回答提问', '回答提問', 'Answer'], earning: 'get_qa_question', about: 'qa_question' },
  sit_in: { words: ['旁听', '旁聽', 'Unlocked answer'], order: '4', earning: 'get_qa_visit', about: 'qa_question' },
  group: { words: ['加入圈子', '加入圈子', 'Group membership'], order: '5', about: 'group' },
  group_refund: { words: ['圈子退款', '圈子退款', 'Group refund'], about: 'group' },
  group_pledge: { words: ['圈子押金', '圈子押金', 'Group deposit'], about: 'group' },
  group_income: {
    words: ['圈子收入转出', '圈子收入轉出', 'Group income'],
    earning: 'tixian_group_gold',
    about: 'group',
  },
  course: { words: ['课程', '課程', 'Course'], order: '6', earning: 'edu_course_get', about: 'edu_course' },
  live_course: {
    words: ['直播课', '直播課', 'Live course'],
    order: '6',
    earning: 'edu_course_get',
    about: 'live_arrangement',
  },
  live_course_income: {
    words: ['直播课收入', '直播課收入', 'Live course income'],
    earning: 'edu_course_get',
    about: 'live_arrangement',
  },
  live_course_refund: { words: ['直播课退款', '直播課退款', 'Live course refund'], about: 'live_arrangement' },
  bounty: {
    words: ['悬赏', '懸賞', 'Bounty'],
    order: '7',
    earning: 'distribute_article_reword',
    about: 'community_article',
  },
  bounty_rest: { words: ['悬赏退回', '懸賞退回', 'Bounty returned'], about: 'community_article' },
  contest: { words: ['比赛奖励', '比賽獎勵', 'Contest prize'], about: 'contest' },
  goods: { words: ['商城兑换', '商城兌換', 'Shop'], order: '8', about: 'goods' },
} as const satisfies Record<string, CoinReason>;

export const coinReason = (name: string): CoinReason =>
  (coinReasons as Record<string, CoinReason>)[name] ?? { words: ['', '', ''] };

/** The reasons to which this applies, for a query: `reason IN (SELECT value FROM json_each(?))`. */
export const reasonsWith = (applies: (reason: CoinReason) => boolean): string =>
  JSON.stringify(Object.keys(coinReasons).filter((name) => applies(coinReason(name))));

export type CoinReasonName = keyof typeof coinReasons;
