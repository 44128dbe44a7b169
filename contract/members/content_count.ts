import { z } from 'zod';
import { operation, optionalId, optionalText, page, pageSize, timeType } from '../define.ts';

/** "1" short posts, "2" articles, "3" videos, "4" courses; "" is all of them. */
export type ContentKind = '' | '1' | '2' | '3' | '4';

/** How often content was read, liked, commented on and shared. Of a course: opened, collected, rated, shared. */
export interface ContentCounts {
  readnum: number;
  likenum: number;
  replynum: number;
  sharenum: number;
}

/** Each day with its four figures, the oldest first. No name of a day is a plain number: JSON puts those first. */
export type ContentTrendData = Record<string, ContentTrendEntry[]>;
export interface ContentTrendEntry {
  cn_name: '阅读数' | '点赞数' | '评论数' | '分享数';
  count: number;
}

export interface ContentKeyData {
  total_readnum: string;
  total_likenum: string;
  total_replynum: string;
  total_sharenum: string;
  today_count: ContentCounts;
  yesterday_count: ContentCounts;
}

/** What came in on one day. */
export interface ContentDailyRow {
  /** "yyyy-MM-dd" */
  timeb: string;
  total_readnum: string;
  total_likenum: string;
  total_replynum: string;
  total_sharenum: string;
}

export interface ContentStatItem {
  id: string;
  type: Exclude<ContentKind, ''>;
  title: string;
  /** As typed; of a course its title. */
  content: string;
  /** "0" without one. */
  image: string;
  /** Seconds. */
  videolong: string;
  /** "yyyy-MM-dd HH:mm" */
  addtime: string;
  readtimes: string;
  like: string;
  reply: string;
  share_times: string;
}

const kind = optionalText.pipe(z.enum(['', '1', '2', '3', '4'] satisfies ContentKind[]));

/** Of the caller's own content; with an `id` of that alone. Days are those of his phone. */
export const contentCount = {
  'members/content_count/trend_chart_data': operation<ContentTrendData>()({
    time_type: timeType,
    type: kind,
    id: optionalId,
  }),
  'members/content_count/content_key_data': operation<ContentKeyData>()({ type: kind, id: optionalId }),
  /** The newest day first. */
  'members/content_count/content_count_list': operation<ContentDailyRow[]>()({ page, pageSize, time_type: timeType }),
  'members/content_count/content_list': operation<ContentStatItem[]>()({ page, pageSize, type: kind }),
};
