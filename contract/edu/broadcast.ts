import { type Flag, id, operation, page, pageSize } from '../define.ts';
import type { Person } from '../members/person.ts';

/** A daily report: a few minutes to listen to. */
export interface BroadcastItem {
  id: string;
  title: string;
  /** HTML with [face] codes. */
  content: string;
  image: string;
  source_url: string;
  play_times: string;
  addtime: string;
}

export interface BroadcastDetail extends BroadcastItem {
  like_times: string;
  teacher_uid: string;
  /** "1" when the viewer follows the teacher. */
  attention_teacher: Flag;
  gid: string;
  exp_level: number;
  author_uinfo: Person;
}

export interface DailyReportColumn {
  column_id: string;
  column_name: string;
  list: BroadcastItem[];
}

export const broadcast = {
  /** All columns with their latest reports. */
  'edu/broadcast/getColumn': operation<DailyReportColumn[]>()({}),
  'edu/broadcast/search': operation<BroadcastItem[]>()({ page, pageSize, column_id: id }),
  'edu/broadcast/info': operation<BroadcastDetail>()({ id }),
  /** Counts that it's played. */
  'edu/broadcast/record': operation<null>()({ id }),
};
