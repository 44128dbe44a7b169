import { z } from 'zod';
import type { ContestOrder, LeaderboardRow } from '../cms/plan_join.ts';
import type { CommentFloor } from '../community/article.ts';
import type { Topic } from '../community/topic.ts';
import { id, keyword, operation, optionalId, optionalText, page, pageSize, text } from '../define.ts';
import type { LiveCourse } from '../live/course.ts';
import type { PublicUserInfo } from '../members/userinfo.ts';
import type { UploadedFile } from './upload.ts';

export interface AreaCodeRecord {
  /** Such as "+86". */
  countriesNum: string;
  countriesName: string;
  countriesCode: string;
  national_flag: string;
}

/** An advert of the community home. */
export interface CommunityAdvert {
  cover: string;
  /** Address of a plain link. */
  url: string;
  /** "1" opens a page of the client instead. */
  ext_links: string;
  internal_page: string;
  /** The page's query as JSON. */
  params: string;
  fullscreen: string;
}

/** A live course as the stream of the community home shows it. */
export type LiveCourseCard = Pick<
  LiveCourse,
  'id' | 'rid' | 'btime' | 'etime' | 'teacher_headimg' | 'teacher_name' | 'addtime' | 'description' | 'image'
>;

export type NoticeCode =
  | 'app_version_update'
  | 'important_msg'
  | 'birth_date_gift'
  | 'sign_in'
  | 'notice'
  | 'trade_plan'
  | 'bill_2022'
  | 'hb_2022';
/** A card over a backdrop. */
export interface Notice {
  code: NoticeCode;
  title: string;
  /** HTML. */
  content: string;
  order_by: string;
  btns: { text: string; url?: string }[];
  version?: string;
}

export interface Strategy {
  id: string;
  title: string;
  addtime: string;
}

export interface ImportantMessageBundle {
  msg_data?: { title: string; content: string }[];
  alert_data?: Notice[];
  one_data?: CommunityAdvert[];
  news_topic_data?: Topic[];
  specialtopic_data?: unknown[];
  course_data?: LiveCourseCard[];
  trade_orders_data?: ContestOrder[];
  leaderboard_data?: LeaderboardRow[];
  proposal?: { code: string; title: string }[];
  trade_match?: { code: string };
}

export interface UserExperience {
  /** 1 to 10. */
  current_level: number;
  my_exp: number;
  next_level: number;
  /** What is missing for it. */
  next_exp: number;
  /** Until when a boost card works for the viewer, in unix seconds. */
  boost_end?: string;
}

export const general = {
  'common/general/get_my_experience': operation<UserExperience>()({ uid: id, prize_id: optionalId, page, pageSize }),
  'common/general/get_hot_words': operation<{ title: string; image?: string }[]>()({}),
  'common/general/get_inportant_msg': operation<ImportantMessageBundle>()({
    type: optionalText,
    specialtopic_page: optionalText,
    specialtopic_pageSize: optionalText,
    specialtopic_order_by: optionalText,
    course_page: optionalText,
    course_pageSize: optionalText,
    living: optionalText,
    order_by: optionalText,
    title: optionalText,
    keyword,
    page,
    pageSize,
  }),
  /** Strategies that the community home recommends. */
  'common/general/get_strategies': operation<Strategy[]>()({}),
  'common/general/get_comment': operation<CommentFloor[]>()({
    comment_type: text,
    target_id: id,
    /** "" or "0" gives the floors, a floor's id its replies. */
    floorid: optionalId,
    page,
    pageSize,
  }),
  'common/general/userinfo': operation<PublicUserInfo>()({ uid: id }),
  'common/general/get_area_codes': operation<AreaCodeRecord[]>()({}),
  /** A picture made on the phone, as a data address. */
  'common/general/upload_image_base64': operation<UploadedFile>()({ imgbase64: z.string(), upload_for: optionalText }),
};
