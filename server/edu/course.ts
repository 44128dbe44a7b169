/*
 * Answers the calls about courses: finding, listing, collecting, deleting and buying them, and
 * reading their chapters. A list is made in two steps: a query picks the ids in order, then
 * recordsOf reads the full rows of the ids that are wanted and turns them into records. Viewing,
 * collecting and buying go through courseRow, which refuses a course that isn't there for the
 * viewer before anything is written. Counting a student and paying for a course each make two
 * changes that belong together, so they run in a transaction.
 */
import type { course } from '../../contract/edu/course.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { pay } from '../base/coins/ledger.ts';
import { refuseOtherPrice } from '../base/coins/seen-price.ts';
import { deleteOwn } from '../base/delete-own.ts';
import { Names } from '../base/names.ts';
import { pageOf } from '../base/paging.ts';
import { isUnblocked } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { refuseWrongPassword } from '../base/sign-in/own-password.ts';
import { chapterRecords, courseRecord, courseRow, courseRows, isThere, mayStudy } from './records.ts';

const categoryNames = new Names([
  ['从零开始', '從零開始', 'From scratch'],
  ['宏观与数据', '總經與數據', 'Macro and data'],
  ['交易与心态', '交易與心態', 'Trading and mindset'],
  ['每周一课', '每週一課', 'A lesson a week'],
]);

/** How many courses of a category stand on the education tab. */
const shownFirst = 3;

/** Courses "c" that anybody may find; the condition's values begin with ?2. */
const idsOf = (call: Call, condition: string, ...values: (string | number)[]): number[] =>
  call.db
    .all<{ id: number }>(
      `SELECT id FROM courses c WHERE deleted_at IS NULL AND ${isUnblocked('c.uid')} AND ${condition}
       ORDER BY added_at DESC, id`,
      viewerOf(call),
      ...values,
    )
    .map(({ id }) => id);

/**
 * Takes the ids in their final order, since courseRows gives the rows back in the order of the
 * ids.
 */
const recordsOf = (call: Call, ids: readonly number[]) => courseRows(call, ids).map((row) => courseRecord(row, call));

export const courseHandlers: HandlersOf<typeof course> = {
  'edu/course/info': ({ id }, call) => {
    const course = courseRow(call, id);
    const { viewer } = call;
    // Neither a visitor without an account nor the teacher counts as a student.
    if (viewer !== undefined && viewer !== course.uid) countStudent(call, id, viewer);
    return courseRecord(course, call);
  },

  'edu/course/search_all': ({ page, pageSize }, call) => {
    // Pages begin at 1: page 2 with a size of 10 skips 10 categories.
    const categories = call.db.all<{ id: number; name: string }>(
      'SELECT id, name FROM course_categories ORDER BY id LIMIT ? OFFSET ?',
      pageSize,
      (page - 1) * pageSize,
    );
    return categories.map(({ id, name }) => ({
      cate_id: String(id),
      cate_name: categoryNames.in(call.language, name),
      course_list: recordsOf(call, idsOf(call, 'category_id = ?2', id).slice(0, shownFirst)),
    }));
  },

  'edu/course/search': (query, call) => {
    const categories = JSON.stringify(query.course_category_ids.map(Number));
    // An empty choice becomes '[]' and lets every category through; '2' and '3' become '[2,3]' and
    // are matched by json_each. The count below runs the query again, without paging, so it covers
    // all matches.
    const ids = () => idsOf(call, `(?2 = '[]' OR category_id IN (SELECT value FROM json_each(?2)))`, categories);
    return { list: recordsOf(call, pageOf(call, 'courses', query, ids)), count: String(ids().length) };
  },

  'edu/course/search_my_collect': (query, call) => {
    // ?1 is both the collector and, inside isThere, the buyer. A collected course that was deleted
    // since drops out of the list unless this person bought it.
    const ids = () =>
      call.db
        .all<{ id: number }>(
          `SELECT c.id FROM collected_courses m JOIN courses c ON c.id = m.course_id
           WHERE m.uid = ?1 AND ${isThere} ORDER BY m.collected_at DESC, c.id`,
          call.user(),
        )
        .map(({ id }) => id);
    return { list: recordsOf(call, pageOf(call, 'collected courses', query, ids)), count: String(ids().length) };
  },

  'edu/course/collect': ({ course_id }, call) => {
    const uid = call.user();
    const { id } = courseRow(call, course_id);
    call.db.run('INSERT OR IGNORE INTO collected_courses VALUES (?, ?, ?)', uid, id, call.now);
    return null;
  },

  'edu/course/uncollect': ({ course_id }, call) => {
    // The course isn't looked up first, so a deleted one can be taken off the list too.
    call.db.run('DELETE FROM collected_courses WHERE uid = ? AND course_id = ?', call.user(), course_id);
    return null;
  },

  'edu/course/do_delete': ({ id }, call) => deleteOwn(call, 'courses', id),

  'edu/course_chapter/search_by_course_id': ({ course_id }, call) => chapterRecords(courseRow(call, course_id), call),

  'edu/buy_course/add': async ({ course_id, password, dianquan }, call) => {
    const uid = call.user();
    await refuseWrongPassword(call, password);
    // Read after the password check on purpose: from here on nothing is awaited, so no other call
    // in this process can change the price or buy the course between these checks and the payment.
    const course = courseRow(call, course_id);
    // Free, own and already bought courses end here without a payment.
    if (mayStudy(course, call)) return null;
    refuseOtherPrice(dianquan, course.price);
    const payment = { from: uid, to: course.uid, coins: course.price, reason: 'course' } as const;
    // Payment and purchase stand or fall together: if pay throws, no purchase is written.
    call.db.transaction(() => {
      pay(call.db, call.now, { ...payment, subject: course.id, requestId: `course ${course.id}` });
      call.db.run('INSERT OR IGNORE INTO course_purchases VALUES (?, ?, ?)', course.id, uid, call.now);
    });
    return null;
  },
};

/** Each person once. */
function countStudent({ db, now }: Call, courseId: number, uid: number): void {
  db.transaction(() => {
    const { changes } = db.run('INSERT OR IGNORE INTO course_students VALUES (?, ?, ?)', courseId, uid, now);
    // No row was added if this person was counted before, and then the total must stay as it is.
    // Five visits by one person add 1.
    if (changes) db.run('UPDATE courses SET students = students + 1 WHERE id = ?', courseId);
  });
}
