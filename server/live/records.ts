/*
 * Loads courses together with their teacher, their room and what this viewer has to do with them,
 * and turns a row into the record that the client gets. courseRows does the reading in one
 * statement, and courseRow narrows it to a single id that has to exist. stateOf and mayWatch then
 * judge the loaded row without asking the database again, and courseRecord builds on both.
 */
import type { LiveCourse } from '../../contract/live/course.ts';
import type { Call } from '../base/call.ts';
import { inOrder } from '../base/paging.ts';
import { isFollowed } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal, textIn } from '../base/refusal.ts';
import { categoryName } from './categories.ts';
import { heartsOfWeek } from './hearts.ts';

/** Of a course "l" as this viewer finds it. */
export interface CourseRow {
  id: number;
  rid: number;
  uid: number;
  category: string;
  title: string;
  description: string;
  image: string;
  /**
   * 0 means free; mayWatch and courseRecord rest on that.
   */
  price: number;
  live_type: number;
  /**
   * Handed out by courseRecord only once the course is over.
   */
  film: string;
  begin_at: number;
  end_at: number;
  added_at: number;
  stream_key: string;
  is_off: number;
  rtc_status: 0 | 1 | 2;
  nickname: string;
  avatar: string;
  institution_id: number | null;
  position: string;
  advice: string;
  advised_at: number;
  hearts: number;
  bookings: number;
  buyers: number;
  /**
   * This and the next two come from SQL as numbers and belong to the viewer of the call, so a row
   * mustn't be reused for another viewer.
   */
  isBooked: number;
  isBought: number;
  isFollowed: number;
}

const risk: [string, string, string] = [
  '以上为讲师个人观点，不构成投资建议。保证金交易可能亏掉全部本金。',
  '以上為講師個人觀點，不構成投資建議。保證金交易可能虧掉全部本金。',
  "This is the teacher's own view and no investment advice. Trading on margin can cost you all your money.",
];

/** SQL that puts courses "l" in order: those that run, those to come by their start, those that are over, the latest first. */
export const presentFirst = `CASE WHEN l.begin_at > ?1 THEN 1 WHEN l.end_at >= ?1 THEN 0 ELSE 2 END,
  IIF(l.end_at < ?1, -l.end_at, l.begin_at), l.id`;

/** The courses of these ids, in this order. */
export function courseRows(call: Call, ids: readonly number[]): CourseRow[] {
  // The ids travel as one JSON parameter, so the statement stays the same for any number of them,
  // and an empty list finds nothing. Both joins are inner ones: a course without its room or its
  // teacher drops out.
  const rows = call.db.all<CourseRow>(
    `SELECT l.*, u.nickname, u.avatar, u.institution_id, r.position, r.advice, r.advised_at,
       ${heartsOfWeek} AS hearts,
       (SELECT COUNT(*) FROM live_bookings WHERE course_id = l.id) AS bookings,
       (SELECT COUNT(*) FROM live_purchases WHERE course_id = l.id) AS buyers,
       EXISTS (SELECT 1 FROM live_bookings WHERE course_id = l.id AND uid = ?2) AS isBooked,
       EXISTS (SELECT 1 FROM live_purchases WHERE course_id = l.id AND uid = ?2) AS isBought,
       ${isFollowed('l.uid', '?2')} AS isFollowed
     FROM live_courses l JOIN live_rooms r USING (rid) JOIN users u ON u.uid = l.uid
     WHERE l.id IN (SELECT value FROM json_each(?3))`,
    call.now,
    viewerOf(call),
    JSON.stringify(ids),
  );
  // IN says nothing about the order of the rows, so the order of the ids is restored here.
  return inOrder(ids, rows, ({ id }) => id);
}

export function courseRow(call: Call, id: number): CourseRow {
  const [row] = courseRows(call, [id]);
  if (!row) throw new Refusal(['课程不存在', '課程不存在', "This course doesn't exist"]);
  return row;
}

/** Free courses are open to everybody, the others to their buyers and to who teaches them. */
export const mayWatch = (row: CourseRow, { viewer }: Call): boolean =>
  !row.price || !!row.isBought || row.uid === viewer;

/**
 * Both ends belong to the course, as in presentFirst: from 100 to 200 it is coming at 99, running
 * at 100 and at 200, and over at 201.
 */
export const stateOf = (row: Pick<CourseRow, 'begin_at' | 'end_at'>, now: number): 'coming' | 'running' | 'over' =>
  now < row.begin_at ? 'coming' : now <= row.end_at ? 'running' : 'over';

export function courseRecord(row: CourseRow, call: Call): LiveCourse {
  const state = stateOf(row, call.now);
  // Whether a film exists is told to everybody through upload_video, but its address goes just to
  // those who may watch. So '1' can stand beside an empty video_url.
  const film = state === 'over' ? row.film : '';
  return {
    id: String(row.id),
    title: row.title,
    description: row.description,
    image: row.image,
    rid: String(row.rid),
    institution_id: row.institution_id === null ? '' : String(row.institution_id),
    cate_name: categoryName(call.language, row.category),
    teacher_uid: String(row.uid),
    teacher_name: row.nickname,
    teacher_mzqheadimg: row.avatar,
    teacher_headimg: row.avatar,
    position: row.position,
    attention_teacher: row.isFollowed ? '1' : '0',
    reputation_num: row.hearts,
    teacher_reputation: row.hearts,
    btime: row.begin_at,
    etime: row.end_at,
    addtime: String(row.added_at),
    live_type: row.live_type,
    is_free: row.price ? 2 : 1,
    dianquan: row.price,
    appointed: !row.price && row.isBooked ? '1' : '0',
    appointment_n: String(row.bookings),
    buy_course: mayWatch(row, call) ? 1 : 0,
    buy_num: row.buyers,
    push_status: state === 'over' ? 'pushed' : state === 'running' && !row.is_off ? 'pushing' : '',
    upload_video: film ? '1' : '0',
    video_url: mayWatch(row, call) ? film : '',
    teacher_advise: row.advice,
    teacher_advise_time: row.advised_at,
    warning_tip: row.advice ? { content: textIn(call.language, risk) } : '',
  };
}
