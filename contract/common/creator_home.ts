import type { CreatorCourse } from '../cms/creator_course.ts';
import type { Proposal } from '../cms/proposal.ts';
import { operation } from '../define.ts';
import type { CommunityAdvert } from './general.ts';
import type { SystemMessage } from './message.ts';

/** Something that the user has published lately. */
export interface RecentContentItem {
  id: string;
  /** "1" posts, "5" questions, "6" courses, "7" answers. */
  content_type: string;
  /** Of a post; "3" is a video. */
  type: string;
  /** The end of its badge's key, and the badge's colour. */
  article_type: string;
  color: string;
  content: string;
  /** Unix seconds. */
  addtime: string;
  /** "0" without one. */
  image: string;
}

export interface CreatorProgramItem extends Pick<Proposal, 'id' | 'title' | 'image'> {
  addtime: string;
}

/** What the creator's home shows beside his figures. */
export interface CreatorHomeRecord {
  my_content: RecentContentItem[];
  banner: CommunityAdvert[];
  proposal: CreatorProgramItem[];
  system: SystemMessage[];
  creator_course: CreatorCourse[];
}

export const creatorHome = {
  /** Guests have published nothing. */
  'common/creator_home/get': operation<CreatorHomeRecord>()({}),
};
