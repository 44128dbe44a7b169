/*
 * Lists live courses for the viewer, books places in free ones and sells the priced ones for
 * coins. A list is built in steps: courseIds picks the ids that the viewer may see, courseRows
 * loads them, and courseRecord shapes each row for this caller. Booking and buying instead start
 * from the single row of courseRow and refuse step by step before they write anything. The rows
 * they leave are in live_bookings and live_purchases.
 */
import type { liveCourse } from '../../contract/live/course.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { pay } from '../base/coins/ledger.ts';
import { refuseOtherPrice } from '../base/coins/seen-price.ts';
import { day } from '../base/durations.ts';
import { pageOf } from '../base/paging.ts';
import { isUnblocked } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { refuseWrongPassword } from '../base/sign-in/own-password.ts';
import { categoryCalled, categoryNames } from './categories.ts';
import { courseRecord, courseRow, courseRows, mayWatch, presentFirst, stateOf } from './records.ts';

/** Sessions of the programme are only of interest until they end, canceled courses to nobody. */
const isListed = 'l.added_at <= ?1 AND l.end_at > l.begin_at AND (l.session_id IS NULL OR l.end_at >= ?1)';

/** Courses "l" for the viewer; the condition's values begin with ?3. */
export const courseIds = (call: Call, condition = 'TRUE', ...values: (string | number)[]): number[] =>
  call.db
    .all<{ id: number }>(
      `SELECT l.id FROM live_courses l WHERE ${isListed} AND ${isUnblocked('l.uid', '?2')} AND ${condition}
       ORDER BY ${presentFirst}`,
      call.now,
      viewerOf(call),
      ...values,
    )
    .map(({ id }) => id);

export const liveCourseHandlers: HandlersOf<typeof liveCourse> = {
  'live/course/get': (query, call) => {
    // The condition continues the query of courseIds, where ?1 is the time of the call and ?2 the
    // viewer, so the four values below must stay in the order ?3 to ?6. An empty category, a
    // teacher 0 and other words for living or push_status switch their filter off. "1" for living
    // together with "pushed" finds nothing, as a course can't end both before and after now.
    const ids = pageOf(call, 'live courses', query, () =>
      courseIds(
        call,
        `(?3 = '' OR l.category = ?3) AND (?4 <> '1' OR l.begin_at <= ?1 AND l.end_at >= ?1)
         AND (?5 = 0 OR l.uid = ?5) AND (?6 <> 'pushed' OR l.end_at < ?1)`,
        categoryCalled(query.cate_name),
        query.living,
        query.teacher_uid,
        query.push_status,
      ),
    );
    const courses = courseRows(call, ids).map((row) => courseRecord(row, call));
    return new Envelope(courses, { extras: categoryNames(call.language) });
  },

  'live/course/get_banner': (_, call) =>
    courseRows(call, courseIds(call, `l.end_at >= ?1 AND l.begin_at <= ?1 + ${day}`)).map((row) => ({
      ...courseRecord(row, call),
      is_live: stateOf(row, call.now) === 'running' ? 1 : 0,
      reputation: row.hearts,
    })),

  'live/course/details': ({ id }, call) => courseRecord(courseRow(call, id), call),

  'live/course/ap': ({ arrangement_id }, call) => {
    const uid = call.user();
    const course = courseRow(call, arrangement_id);
    // Booking is for courses with price 0 only; the others go through the purchase below.
    if (course.price) throw new Refusal(['这节课需要购买', '這節課需要購買', 'Buy this course to watch it']);
    if (stateOf(course, call.now) === 'over') throw new Refusal(['课程已结束', '課程已結束', 'This course is over']);
    // OR IGNORE lets a second booking pass quietly: where the row clashes with an existing one,
    // the first stays with its time.
    call.db.run('INSERT OR IGNORE INTO live_bookings VALUES (?, ?, ?)', course.id, uid, call.now);
    return null;
  },

  'live/buy_course/add': async ({ arrangement_id, password, dianquan }, call) => {
    const uid = call.user();
    // This is the only wait in the handler, and it comes before the course is read. Everything
    // after it runs in one go, so the price that is compared is also the price that is charged.
    await refuseWrongPassword(call, password);
    const course = courseRow(call, arrangement_id);
    if (course.uid === uid) throw new Refusal(['这是您自己的课程', '這是您自己的課程', 'This is your own course']);
    // Who may watch already is done here, without being charged again.
    if (mayWatch(course, call)) return null;
    // After the end there is only the film to sell, so an ended course without one is refused.
    if (stateOf(course, call.now) === 'over' && !course.film) {
      throw new Refusal(['课程已结束，没有回放', '課程已結束，沒有回放', 'This course is over and has no replay']);
    }
    // Compares the price sent along with the request to that of the course, before any coins move.
    refuseOtherPrice(dianquan, course.price);
    // What is still to be taught is paid by the house, see `payTeacher`.
    const to = stateOf(course, call.now) === 'over' ? { to: course.uid } : {};
    // For an ended course "to" names the teacher, who gets the coins at once. Otherwise the
    // payment has no receiver, and payTeacher passes the coins on later.
    const payment = { from: uid, ...to, coins: course.price, reason: 'live_course' } as const;
    // Coins and purchase belong together: if either step throws, neither is kept.
    call.db.transaction(() => {
      pay(call.db, call.now, { ...payment, subject: course.id, requestId: `live course ${course.id}` });
      call.db.run('INSERT OR IGNORE INTO live_purchases VALUES (?, ?, ?)', course.id, uid, call.now);
    });
    return null;
  },
};
