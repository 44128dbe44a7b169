import { operation, optionalText, page, pageSize } from '../define.ts';

/** A recorded talk. */
export interface ReplayVideo {
  id: string;
  video_url: string;
  title: string;
  nickname: string;
  mzqheadimg: string;
  /** "" for a guest speaker. */
  expert_uid: string;
  /** When it was held, as text. */
  webtime: string;
  /** Seconds; some servers don't say. */
  duration?: string;
}

export const video = {
  'community/video/get': operation<ReplayVideo[]>()({
    page,
    pageSize,
    expert_uid: optionalText,
    type: optionalText,
    keyword: optionalText,
  }),
};
