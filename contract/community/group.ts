import { type Flag, keyword, operation, optionalText, page, pageSize } from '../define.ts';

export interface Group {
  id: string;
  /** "" or "0" when it has none. */
  cover: string;
  name: string;
  description: string;
  /** Members. */
  join_number: string;
  /** Posts. */
  add_article_times: string;
  joined: Flag;
  /** "0" while the viewer's application waits for review. */
  apply_status: string;
  /** What it is about, as a word. */
  topic_type: string;
  /** Who runs it. */
  create_uid: string;
  create_uinfo: { nickname: string };
}

export const group = {
  'community/group/get': operation<Group[]>()({
    page,
    pageSize,
    keyword,
    /** "new" or "hot". */
    sort_type: optionalText,
    /** "1": those that the viewer has joined. */
    join: optionalText,
    /** "add_article": those in which the viewer may post. */
    type_mine: optionalText,
  }),
  'community/group/recommend_group': operation<Group[]>()({ click_to_update: optionalText }),
};
