/*
 * Reads courses and their chapters from the database and shapes them into the records that the
 * client gets. courseRows does the reading for one viewer, with everything that depends on that
 * viewer worked out in SQL, and courseRow narrows it to a single course or a refusal. courseRecord
 * and chapterRecords then turn rows into records without reading the course again. The SQL pieces
 * here share two conventions: the course is called "c" and the viewer is ?1.
 */
import type { Course, CourseChapter, CourseNotice } from '../../contract/edu/course.ts';
import type { Call } from '../base/call.ts';
import { Names } from '../base/names.ts';
import { inOrder } from '../base/paging.ts';
import { isFollowed } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';

/** Of a course "c" as this viewer finds it. */
export interface CourseRow {
  id: number;
  uid: number;
  title: string;
  summary: string;
  content: string;
  content_type: string;
  image: string;
  vertical_image: string;
  branding: string;
  /**
   * JSON text, parsed in courseRecord.
   */
  notices: string;
  price: number;
  students: number;
  added_at: number;
  username: string | null;
  nickname: string;
  avatar: string;
  /**
   * The position given in the teacher's live room, or the mood from their profile if there is
   * none.
   */
  position: string;
  /**
   * 0 or 1, as SQLite has no booleans.
   */
  isBought: number;
  isFollowed: number;
  /**
   * Null if the viewer hasn't collected the course.
   */
  collected_at: number | null;
  /**
   * The three means are null as long as nobody has rated the course.
   */
  ofContent: number | null;
  ofTeacher: number | null;
  ofLogic: number | null;
  circles: string;
}

/**
 * Depends on ?1 being the viewer, so each query that uses it must bind the viewer first.
 */
const isBought = 'EXISTS (SELECT 1 FROM course_purchases WHERE course_id = c.id AND uid = ?1)';
/** SQL: which courses "c" exist for the viewer, who is ?1. A deleted one is there for its buyers alone. */
export const isThere = `(c.deleted_at IS NULL OR ${isBought})`;

const mean = (score: string) => `(SELECT AVG(${score}) FROM course_ratings WHERE course_id = c.id)`;
/**
 * The teacher's groups with status '1' that the viewer belongs to. Without a match
 * json_group_array gives '[]', so the text can be parsed in every case.
 */
const circles = `(SELECT json_group_array(json_object('id', CAST(g.id AS TEXT), 'name', g.name)) FROM groups g
  WHERE g.uid = c.uid AND g.status = '1'
    AND EXISTS (SELECT 1 FROM group_members m WHERE m.group_id = g.id AND m.uid = ?1))`;

/** The courses of these ids, in this order. */
export function courseRows(call: Call, ids: readonly number[]): CourseRow[] {
  // The ids travel as one JSON value, which keeps the statement the same for any number of them.
  // The LEFT JOIN keeps courses whose teacher has no live room.
  const rows = call.db.all<CourseRow>(
    `SELECT c.*, u.username, u.nickname, u.avatar, COALESCE(r.position, u.mood) AS position, ${isBought} AS isBought,
       ${isFollowed('c.uid')} AS isFollowed,
       (SELECT collected_at FROM collected_courses WHERE course_id = c.id AND uid = ?1) AS collected_at,
       ${mean('content')} AS ofContent, ${mean('teacher')} AS ofTeacher, ${mean('logic')} AS ofLogic,
       ${circles} AS circles
     FROM courses c JOIN users u ON u.uid = c.uid LEFT JOIN live_rooms r ON r.uid = c.uid
     WHERE c.id IN (SELECT value FROM json_each(?2)) AND ${isThere}`,
    viewerOf(call),
    JSON.stringify(ids),
  );
  // IN says nothing about order, so the rows are put back in the order of the ids.
  return inOrder(ids, rows, ({ id }) => id);
}

/**
 * Makes a new refusal for each throw; the notes use it for an unknown chapter as well.
 */
export const noCourse = () => new Refusal(['课程不存在', '課程不存在', "This course doesn't exist"]);

export function courseRow(call: Call, id: number): CourseRow {
  const [row] = courseRows(call, [id]);
  // A course that never existed and one deleted before this viewer bought it get the same answer.
  if (!row) throw noCourse();
  return row;
}

/** Free courses are open to everybody, the others to their buyers and to who teaches them. */
export const mayStudy = (row: Pick<CourseRow, 'price' | 'isBought' | 'uid'>, { viewer }: Call): boolean =>
  !row.price || isOwned(row, viewer);

/**
 * Without a signed-in viewer the second half is false, as undefined equals no uid.
 */
const isOwned = ({ isBought, uid }: Pick<CourseRow, 'isBought' | 'uid'>, viewer: number | undefined) =>
  !!isBought || uid === viewer;

/**
 * One decimal at most: a mean of 4.25 becomes "4.3" and 5 becomes "5". Without ratings the text is
 * empty, which keeps it apart from a score.
 */
const decimal = (score: number | null) => (score === null ? '' : String(Math.round(score * 10) / 10));

/** What stands on the picture of a course. */
const brandings = new Names([['精品课', '精品課', 'Premium']]);

/**
 * Numbers go out as text and flags as '0' or '1'. is_pay says that the course has a price, is_buy
 * that the viewer bought or teaches it, so a teacher sees '1' without a purchase. A free course
 * that wasn't bought has '0' in both.
 */
export const courseRecord = (row: CourseRow, call: Call): Course => ({
  id: String(row.id),
  uid: String(row.uid),
  title: row.title,
  summary: row.summary,
  content: row.content,
  content_type: row.content_type,
  cover: row.image,
  vertical_image: row.vertical_image,
  price: String(row.price),
  is_pay: row.price ? '1' : '0',
  is_buy: isOwned(row, call.viewer) ? '1' : '0',
  is_collected: row.collected_at === null ? '0' : '1',
  pv: String(row.students),
  rate: {
    rate_of_content: decimal(row.ofContent),
    rate_of_teacher: decimal(row.ofTeacher),
    rate_of_logic: decimal(row.ofLogic),
  },
  teachers: [
    {
      uid: String(row.uid),
      image: row.avatar,
      cn_name: row.nickname,
      label: row.position,
      attention_author: row.isFollowed ? '1' : '0',
    },
  ],
  notices: JSON.parse(row.notices) as CourseNotice[],
  group_list: JSON.parse(row.circles) as Course['group_list'],
  create_time: String(row.added_at),
  branding: brandings.in(call.language, row.branding),
  collect_time: String(row.collected_at ?? ''),
});

interface ChapterRow {
  id: number;
  course_id: number;
  name: string;
  duration: number;
  film: string;
  content: string;
  is_preview: '0' | '1';
  added_at: number;
}

/** Where a film is and what a text says, learn only those who may open the chapter. */
export function chapterRecords(course: CourseRow, call: Call): CourseChapter[] {
  const chapters = call.db.all<ChapterRow>('SELECT * FROM course_chapters WHERE course_id = ? ORDER BY id', course.id);
  return chapters.map((row) => {
    // In a course for 30 coins that the viewer hasn't bought, a preview chapter comes whole. The
    // others keep name and duration but have an empty content and video_url.
    const isOpen = mayStudy(course, call) || row.is_preview === '1';
    return {
      id: String(row.id),
      course_id: String(row.course_id),
      name: row.name,
      duration: String(row.duration),
      create_user: course.username ?? '',
      create_time: String(row.added_at),
      content: isOpen ? row.content : '',
      video_url: isOpen ? row.film : '',
      is_preview: row.is_preview,
    };
  });
}
