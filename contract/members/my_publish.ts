import { operation } from '../define.ts';

/** Figures of what the user has published. */
export interface CreatorAllData {
  my_data: {
    /** Of this day on the user's phone. */
    today_readnum: string;
    today_likenum: string;
  };
}

export const myPublish = {
  /** No data for guests. */
  'members/my_publish/my_all_data': operation<CreatorAllData>()({}),
};
