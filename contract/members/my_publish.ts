import { operation } from '../define.ts';

/** Figures of what the user has published. */
export interface CreatorAllData {
  my_data: {
    /** Of this day on the user's phone. */
    today_readnum: string;
    today_likenum: string;
  };
}

/** How far somebody has come as a creator, and what the next level still wants. */
export interface CreatorLevel {
  /** From "1" to "10". */
  level: string;
  good_article: string;
  good_article_zan: string;
  good_article_reply: string;
  good_article_cream: string;
}

export const myPublish = {
  /** No data for guests. */
  'members/my_publish/my_all_data': operation<CreatorAllData>()({}),
  'members/my_publish/my_creative_level': operation<CreatorLevel>()({}),
};
