/*
 * Serves the lessons of the creator course: categories, lists, single lessons and the viewer's
 * watch history. The list handlers first collect ids in the order they want, cut them to a page or
 * a fixed number, and pass them to rowsOf, which loads the full rows. The function recordOf then
 * turns a row into what clients get. Lessons whose added_at lies in the future stay out of these
 * answers, because rowsOf filters them whatever ids it is given.
 */
import type { CreatorCourse, creatorCourse } from '../../contract/cms/creator_course.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { Names } from '../base/names.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';

/** Of each category in the answer with all of them. */
const shownFirst = 4;

/** The three categories themselves keep their names: clients know them by these. */
const partNames = new Names([
  ['发帖', '發文', 'Posting'],
  ['账号', '帳號', 'Account'],
  ['社区规则', '社群規則', 'Rules'],
  ['选题', '選題', 'Topics'],
  ['表达', '表達', 'Style'],
  ['涨粉', '漲粉', 'Followers'],
  ['付费内容', '付費內容', 'Paid content'],
  ['问答', '問答', 'Q&A'],
  ['直播和课程', '直播和課程', 'Live and courses'],
]);

/**
 * A lesson joined with the columns of its author. The two flags come from EXISTS and are 0 or 1
 * for the current viewer.
 */
interface LessonRow extends PersonRow {
  id: number;
  title: string;
  cover: string;
  vertical_image: string;
  content_type: string;
  duration: number;
  film: string;
  content: string;
  views: number;
  added_at: number;
  isLiked: number;
  isDisliked: number;
}

/**
 * A null parent_id marks a main category, otherwise it names the category that this one is a part
 * of.
 */
interface CategoryRow {
  id: number;
  parent_id: number | null;
  name: string;
}

/** With its parts, or a part alone. */
const idsIn = ({ db, now }: Call, category: number) =>
  db
    .all<{ id: number }>(
      `SELECT l.id FROM lessons l JOIN lesson_categories c ON c.id = l.category_id
       WHERE ?1 IN (c.id, c.parent_id) AND l.added_at <= ?2 ORDER BY l.added_at DESC, l.id`,
      category,
      now,
    )
    .map(({ id }) => id);

/**
 * Builds a piece of SQL that fits only into a query where lessons are called l and the viewer is
 * parameter ?1. Table and column are parameters because likes and dislikes name their kind column
 * differently.
 */
const has = (deeds: string, kind: string) =>
  `EXISTS (SELECT 1 FROM ${deeds} WHERE ${kind} = 'creator_course' AND target_id = l.id AND uid = ?1)`;

/**
 * The IN clause doesn't keep the order of the ids, so inOrder restores it at the end. Ids that are
 * unknown or not yet due bring no row.
 */
function rowsOf(call: Call, ids: readonly number[]): LessonRow[] {
  const rows = call.db.all<LessonRow>(
    `SELECT l.*, ${personColumns}, ${has('likes', 'like_type')} AS isLiked, ${has('dislikes', 'hit_type')} AS isDisliked
     FROM lessons l JOIN users u USING (uid) WHERE l.id IN (SELECT value FROM json_each(?2)) AND l.added_at <= ?3`,
    viewerOf(call),
    JSON.stringify(ids),
    call.now,
  );
  return inOrder(ids, rows, ({ id }) => id);
}

/**
 * Numbers leave as strings, and views go out as pv.
 */
const recordOf = (row: LessonRow): CreatorCourse => ({
  id: String(row.id),
  title: row.title,
  cover: row.cover,
  vertical_image: row.vertical_image,
  content_type: row.content_type,
  duration: String(row.duration),
  pv: String(row.views),
});

/** The newest ones of all categories. */
export const latestLessons = (call: Call, count: number): CreatorCourse[] => {
  // The id settles ties between lessons added at the same time, so the limit cuts at the same
  // place each time.
  const ids = call.db.all<{ id: number }>(
    'SELECT id FROM lessons WHERE added_at <= ? ORDER BY added_at DESC, id LIMIT ?',
    call.now,
    count,
  );
  return rowsOf(
    call,
    ids.map(({ id }) => id),
  ).map(recordOf);
};

/**
 * One query fetches both levels, and filtering keeps their order by id. Only two levels come out:
 * a part of a part would appear nowhere.
 */
const categories = ({ db }: Call) => {
  const rows = db.all<CategoryRow>('SELECT * FROM lesson_categories ORDER BY id');
  return rows
    .filter(({ parent_id }) => parent_id === null)
    .map((root) => ({ ...root, parts: rows.filter(({ parent_id }) => parent_id === root.id) }));
};

export const creatorCourseHandlers: HandlersOf<typeof creatorCourse> = {
  'cms/creator_course/get_category': (_, call) =>
    categories(call).map(({ id, name, parts }) => ({
      id: String(id),
      name,
      children: parts.map((part) => ({ id: String(part.id), name: partNames.in(call.language, part.name) })),
    })),

  'cms/creator_course/search_all': (_, call) =>
    categories(call).map(({ id, name }) => ({
      cate_name: name,
      course_list: rowsOf(call, idsIn(call, id).slice(0, shownFirst)).map(recordOf),
    })),

  'cms/creator_course/search': (query, call) => {
    // A function rather than a list, since pageOf takes it as such and the count below calls it
    // again. The count therefore covers the whole category, not just the page.
    const ids = () => idsIn(call, query.category_id);
    const course_list = rowsOf(call, pageOf(call, 'lessons', query, ids)).map(recordOf);
    return new Envelope({ course_list }, { count: String(ids().length) });
  },

  'cms/creator_course/info': ({ id }, call) => {
    const [row] = rowsOf(call, [id]);
    // Unknown lessons and those not yet due end here, before the view is counted.
    if (!row) throw new Refusal(['课程不存在', '課程不存在', "This lesson doesn't exist"]);
    // The row was read before this update, so the answer adds the view itself: with 41 stored, the
    // table and the answer both say 42.
    call.db.run('UPDATE lessons SET views = views + 1 WHERE id = ?', id);
    return {
      ...recordOf({ ...row, views: row.views + 1 }),
      video_url: row.film,
      content: row.content,
      create_time: String(row.added_at),
      like_status: row.isLiked ? '1' : '0',
      hit_status: row.isDisliked ? '1' : '0',
      teacher: personOf(row),
    };
  },

  'cms/creator_course/edit_watch_history': ({ course_id }, { db, viewer, now }) => {
    // Without a viewer or an existing lesson nothing is recorded, and the answer is the same null
    // as after a success.
    if (viewer === undefined || !db.get('SELECT 1 FROM lessons WHERE id = ?', course_id)) return null;
    // The values go in by position, so they depend on the order of the table's columns: viewer,
    // lesson, time.
    db.run('INSERT OR REPLACE INTO watched_lessons VALUES (?, ?, ?)', viewer, course_id, now);
    return null;
  },

  'cms/creator_course/watch_history': (query, call) => {
    // What was watched last comes first, and the higher lesson id wins a tie.
    const ids = () =>
      call.db
        .all<{ id: number }>(
          'SELECT lesson_id AS id FROM watched_lessons WHERE uid = ? ORDER BY watched_at DESC, lesson_id DESC',
          viewerOf(call),
        )
        .map(({ id }) => id);
    const lessons = rowsOf(call, pageOf(call, 'watched lessons', query, ids)).map(recordOf);
    // In the history the lesson's id is called course_id, while the other fields keep their names.
    return new Envelope(
      lessons.map(({ id, ...lesson }) => ({ course_id: id, ...lesson })),
      { count: String(ids().length) },
    );
  },
};
