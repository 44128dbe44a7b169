import type { CommunityMessageType } from '../../../../contract/common/message';
import type { SentComment } from '../../../../contract/community/reply';
import type { LikeType } from '../../service/event-payloads';
import type { Place } from './places';

/** One's own comments are shown like notices; their kind is what they stand under. */
export type NoticeKind = CommunityMessageType | SentComment['comment_type'];

interface Kind {
  /** What follows the name of whoever did it; a key. */
  label?: string;
  /** Whose name begins the sentence in the message centre; "measure" has a sentence for each `audit_type`. */
  begins?: 'sender' | 'applicant' | 'circle' | 'measure';
  /** The words below the sentence there. */
  body?: 'description' | 'content';
  /** What that name leads to. A tap on it doesn't reach a row that opens something itself. */
  link?: Place;
  /** What the row leads to. */
  opens?: Place;
  /** In the lists of one's own, where that is something else. */
  opensInList?: Place;
  /** As what the comment is liked that it tells of. */
  like?: LikeType;
}

/** Every kind of notice: what it says, and what a tap opens. */
export const kinds: Partial<Record<NoticeKind, Kind>> = {
  send_article_at_me: {
    label: 'ucenter.label.send_article_at_me',
    begins: 'sender',
    link: 'home',
    opens: 'post',
  },
  reply_at_me: { label: 'ucenter.label.reply_at_me', opens: 'post' },
  qa_comment_at: { opens: 'answer' },

  reply_my_article: {
    label: 'ucenter.label.reply_my_article',
    begins: 'sender',
    body: 'description',
    link: 'home',
    opens: 'post',
    like: 'community_reply',
  },
  reply_my_reply: {
    label: 'ucenter.label.reply_my_reply',
    begins: 'sender',
    body: 'description',
    link: 'home',
    opens: 'post',
    like: 'community_reply',
  },
  reward_select_my_reply: {
    label: 'ucenter.label.reward_select_my_reply',
    begins: 'sender',
    body: 'content',
    link: 'home',
    opens: 'post',
    like: 'community_reply',
  },
  group_rate_comment: {
    label: 'ucenter.label.group_rate_comment',
    opens: 'ratings',
    like: 'community_group_rate_comment',
  },

  reward_me: {
    label: 'ucenter.label.reward_me',
    begins: 'sender',
    body: 'description',
    link: 'home',
    opens: 'post',
  },
  payment_back: { label: 'ucenter.label.payment_back', begins: 'sender', body: 'description', opens: 'orders' },
  attention_me: { label: 'ucenter.label.attention_me', begins: 'sender', link: 'home' },

  group_join_apply_add: {
    label: 'ucenter.label.group_join_apply_add',
    begins: 'applicant',
    link: 'home',
    opens: 'audit',
  },
  group_join_apply_agree: { label: 'ucenter.label.group_join_apply_agree', begins: 'circle', opens: 'circle' },
  group_join_apply_reject: { label: 'ucenter.label.group_join_apply_reject', begins: 'circle', link: 'circle' },
  group_article_notice: {
    label: 'ucenter.label.group_article_notice',
    begins: 'circle',
    body: 'description',
    opens: 'circle',
  },
  group_join_create: { opens: 'members' },
  withdrawal_success: { label: 'ucenter.label.withdrawal_success', opens: 'circle' },
  administrator_ban_me: { begins: 'measure', opensInList: 'circle' },
  '8': { begins: 'measure', opensInList: 'circle' },

  community_article: { opens: 'post', like: 'community_reply' },
  community_group_rate: { opens: 'ratings', like: 'community_group_rate_comment' },
  qa: { opens: 'answer', like: 'qa_answer_comment' },
};
