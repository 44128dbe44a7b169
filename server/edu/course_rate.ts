/*
 * Lists, stores and deletes the star ratings of courses. A person has one rating for a course, and
 * sending another replaces it. Before a rating is stored the call checks who is rating, then
 * whether the course is open to them, then the stars and the text. The averages on a course record
 * are computed from this table, so a change shows there at the next read.
 */
import type { courseRate } from '../../contract/edu/course_rate.ts';
import type { HandlersOf } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isUnblocked, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { escaped } from '../base/texts.ts';
import { courseRow, mayStudy } from './records.ts';

interface RatingRow extends PersonRow {
  id: number;
  content: number;
  teacher: number;
  logic: number;
  comment: string;
  rated_at: number;
}

const longest = 500;

export const courseRateHandlers: HandlersOf<typeof courseRate> = {
  'edu/course_rate/search': (query, call) => {
    // With my_rate '1' only the viewer's own rating is left; with another value the middle
    // condition is true for every row. ?3 is the viewer in both places where it stands.
    const rows = call.db.all<RatingRow>(
      `SELECT r.*, ${personColumns} FROM course_ratings r JOIN users u USING (uid)
       WHERE r.course_id = ?1 AND (?2 <> '1' OR r.uid = ?3) AND ${isUnblocked('r.uid', '?3')}
       ORDER BY r.rated_at DESC, r.id DESC`,
      query.course_id,
      query.my_rate,
      viewerOf(call),
    );
    const ids = pageOf(call, 'course ratings', query, () => rows.map(({ id }) => id));
    const list = inOrder(ids, rows, ({ id }) => id).map((row) => ({
      id: String(row.id),
      uid: String(row.uid),
      user: personOf(row),
      rate_of_content: String(row.content),
      rate_of_teacher: String(row.teacher),
      rate_of_logic: String(row.logic),
      comment: escaped(row.comment),
      create_time: String(row.rated_at),
    }));
    return { list, count: String(rows.length) };
  },

  'edu/course_rate/insert': ({ course_id, comment, ...scores }, call) => {
    const uid = call.user();
    const course = courseRow(call, course_id);
    // Must be asked separately, as mayStudy lets the teacher through.
    if (course.uid === uid) {
      throw new Refusal(['不能评价自己的课程', '不能評價自己的課程', "You can't rate your own course"]);
    }
    // A free course may be rated by anybody but its teacher, as mayStudy is true for a price of 0.
    if (!mayStudy(course, call)) {
      throw new Refusal(['购买课程后才能评价', '購買課程後才能評價', 'Buy this course to rate it']);
    }
    // The scores are what is left of the query without course_id and comment. The length is taken
    // before trimming: 498 characters with two spaces on either side make 502 and are refused.
    if (Object.values(scores).some((stars) => stars < 1 || stars > 5) || comment.length > longest) {
      throw new Refusal([
        '请打一到五星，评价不超过 500 字',
        '請打一到五星，評價不超過 500 字',
        'Give one to five stars and write up to 500 characters',
      ]);
    }
    // In the order of the columns content, teacher, logic, comment below; the values are bound by
    // position.
    const said = [scores.rate_of_content, scores.rate_of_teacher, scores.rate_of_logic, comment.trim()];
    // A second rating overwrites the first in its own row, which keeps its id. The new rated_at
    // moves it to the top of the list.
    call.db.run(
      `INSERT INTO course_ratings (course_id, uid, content, teacher, logic, comment, rated_at) VALUES (?, ?, ?, ?, ?, ?, ?)
       ON CONFLICT (course_id, uid) DO UPDATE SET content = excluded.content, teacher = excluded.teacher,
         logic = excluded.logic, comment = excluded.comment, rated_at = excluded.rated_at`,
      course_id,
      uid,
      ...said,
      call.now,
    );
    return null;
  },

  'edu/course_rate/delete': ({ id }, call) => {
    call.db.run('DELETE FROM course_ratings WHERE id = ? AND uid = ?', id, call.user());
    return null;
  },
};
