import { operation, optionalText, page, pageSize } from '../define.ts';
import type { Person } from '../members/person.ts';

/** A comment that the user has written, under his own name and picture. */
export interface SentComment extends Person {
  id: string;
  /** The comment itself, for likes: the same as `id`. */
  reply_id: string;
  comment_type: 'community_article' | 'community_group_rate' | 'qa';
  /** What it stands under: a post, a circle's rating or an answer. */
  target_id: string;
  /** "0" when it has none. */
  target_pic: string;
  /** Escaped text with face codes, as all that somebody typed. */
  target_text: string;
  /** The circle of a rating; else "". */
  group_id: string;
  content: string;
  /** Unix seconds. */
  addtime: string;
  /** There is nothing to mark. */
  read: '1';
}

export const reply = {
  'community/reply/get_my_reply_comment': operation<SentComment[]>()({ type: optionalText, page, pageSize }),
};
