/*
 * Keeps a person's private notes on the chapters of a course. Reading and deleting both match on
 * the uid, so nobody reaches the notes of another, and a new note is written through once with the
 * client's request id.
 */
import type { courseChapterNotes } from '../../contract/edu/course_chapter_notes.ts';
import type { HandlersOf } from '../base/call.ts';
import { once } from '../base/once.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { viewerOf } from '../base/post-row.ts';
import { noCourse } from './records.ts';

interface NoteRow {
  id: number;
  notes: string;
  added_at: number;
}

export const courseChapterNotesHandlers: HandlersOf<typeof courseChapterNotes> = {
  'edu/course_chapter_notes/search_my_notes': (query, call) => {
    const rows = call.db.all<NoteRow>(
      'SELECT id, notes, added_at FROM course_notes WHERE uid = ? AND chapter_id = ? ORDER BY added_at DESC, id DESC',
      viewerOf(call),
      query.chapter_id,
    );
    // All the notes on the chapter are read at once: pageOf chooses among their ids, inOrder finds
    // the rows for the chosen ones, and the count is simply the number of rows.
    const ids = pageOf(call, 'course notes', query, () => rows.map(({ id }) => id));
    const list = inOrder(ids, rows, ({ id }) => id).map(({ id, notes, added_at }) => ({
      id: String(id),
      notes,
      create_time: String(added_at),
    }));
    return { list, count: String(rows.length) };
  },

  'edu/course_chapter_notes/insert': ({ chapter_id, notes, request_id }, call) => {
    const { db } = call;
    // The chapter is checked right before the insert, so an unknown one leaves no note behind.
    const make = () => {
      if (!db.get('SELECT 1 FROM course_chapters WHERE id = ?', chapter_id)) throw noCourse();
      return db.insert('course_notes', { chapter_id, uid: call.user(), notes, added_at: call.now });
    };
    once(call, 'course note', request_id, make, {
      // Another note may be typed over the first one, which stands in the list already.
      terms: [chapter_id, notes],
      // Tells whether the note made earlier still exists; after a deletion this is false.
      isThere: (id) => !!db.get('SELECT 1 FROM course_notes WHERE id = ?', id),
    });
    return null;
  },

  'edu/course_chapter_notes/delete': ({ id }, call) => {
    // The id alone isn't enough: for somebody else's note nothing is deleted, and the answer is
    // null all the same.
    call.db.run('DELETE FROM course_notes WHERE id = ? AND uid = ?', id, call.user());
    return null;
  },
};
