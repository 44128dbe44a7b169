import { type Flag, id, operation, optionalId, optionalText, page, pageSize, text } from '../define.ts';

/** A scheduled course of a teacher's live room; requests call it an arrangement. */
export interface LiveCourse {
  id: string;
  title: string;
  description: string;
  image: string;
  /** Of the live room. */
  rid: string;
  /** Of the teacher; "" for none. */
  institution_id: string;
  cate_name: string;
  teacher_uid: string;
  teacher_name: string;
  teacher_mzqheadimg: string;
  /** The same picture, as the community home calls it. */
  teacher_headimg: string;
  /** What the teacher is, beside the name. */
  position: string;
  attention_teacher: Flag;
  /** Hearts that the teacher got this week, both. */
  reputation_num: number;
  teacher_reputation: number;
  /** Unix seconds. */
  btime: number;
  etime: number;
  addtime: string;
  /** 2: one can speak with the teacher. */
  live_type: number;
  /** 2 costs coins. */
  is_free: 1 | 2;
  dianquan: number;
  /** Always "0" for a course that costs coins. */
  appointed: Flag;
  appointment_n: string;
  /** 1 also for free courses and for the teacher. */
  buy_course: 0 | 1;
  buy_num: number;
  push_status: 'pushing' | 'pushed' | '';
  /** "1" once there is a replay. */
  upload_video: Flag;
  /** Only for those who may watch it. */
  video_url: string;
  /** HTML with [face] codes. */
  teacher_advise: string;
  teacher_advise_time: number;
  warning_tip: { content: string } | '';
}

/** A slide of what runs or begins within a day. */
export interface LiveBannerItem extends LiveCourse {
  /** 1 runs. */
  is_live: 0 | 1;
  /** Hearts of the week. */
  reputation: number;
}

export const liveCourse = {
  /** Beside the data stand the names of the categories; the first one means all courses. */
  'live/course/get': operation<LiveCourse[], string[]>()({
    page,
    pageSize,
    cate_name: optionalText,
    /** "1": those that run. */
    living: optionalText,
    teacher_uid: optionalId,
    push_status: optionalText,
  }),
  'live/course/get_banner': operation<LiveBannerItem[]>()({}),
  'live/course/details': operation<LiveCourse>()({ id }),
  /** Books a free course. */
  'live/course/ap': operation<null>()({ arrangement_id: id }),
  /** `dianquan` is the price that the buyer has seen. */
  'live/buy_course/add': operation<null>()({ arrangement_id: id, password: text, dianquan: optionalText }),
};
