import type { Call } from './call.ts';
import { Refusal } from './refusal.ts';

/**
 * Deletes what the viewer himself has made. Its row stays, marked. When an answer got lost, or another phone was faster,
 * it is done all the same.
 */
export function deleteOwn(
  call: Call,
  table: 'questions' | 'answers' | 'courses' | 'qualifications',
  id: string | number,
): null {
  const { changes } = call.db.run(
    `UPDATE ${table} SET deleted_at = COALESCE(deleted_at, ?) WHERE id = ? AND uid = ?`,
    call.now,
    Number(id),
    call.user(),
  );
  if (!changes) throw new Refusal(['只能删除自己的内容', '只能刪除自己的內容', 'You can only delete your own content']);
  return null;
}
