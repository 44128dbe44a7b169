import type { course } from '../../contract/edu/course.ts';
import type { HandlersOf } from '../base/call.ts';
import { deleteOwn } from '../base/delete-own.ts';
import { Refusal } from '../base/refusal.ts';

export const courseHandlers: HandlersOf<typeof course> = {
  'edu/course/collect': ({ course_id }, call) => {
    const uid = call.user();
    const id = Number(course_id);
    if (!call.db.get('SELECT 1 FROM courses WHERE id = ? AND deleted_at IS NULL', id)) {
      throw new Refusal(['课程不存在', '課程不存在', 'There is no such course']);
    }
    call.db.run('INSERT OR IGNORE INTO collected_courses VALUES (?, ?, ?)', uid, id, call.now);
    return null;
  },

  'edu/course/uncollect': ({ course_id }, call) => {
    call.db.run('DELETE FROM collected_courses WHERE uid = ? AND course_id = ?', call.user(), Number(course_id));
    return null;
  },

  'edu/course/do_delete': ({ id }, call) => deleteOwn(call, 'courses', id),
};
