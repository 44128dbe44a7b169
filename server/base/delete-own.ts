import type { Call } from './call.ts';
import { Refusal } from './refusal.ts';

/** Deletes what the viewer himself has made. Its row stays, marked. */
export function deleteOwn(call: Call, table: 'questions' | 'answers' | 'courses', id: string): null {
  const { changes } = call.db.run(
    `UPDATE ${table} SET deleted_at = ? WHERE id = ? AND uid = ? AND deleted_at IS NULL`,
    call.now,
    Number(id),
    call.user(),
  );
  if (!changes) throw new Refusal(['只能删除自己的内容', '只能刪除自己的內容', 'You can only delete your own content']);
  return null;
}
