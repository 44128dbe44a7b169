import type { Call } from './call.ts';
import { minute } from './durations.ts';

/** Paying, signing in and looking up something elsewhere take a while, and then the reading goes on. */
const pause = 30 * minute;

/** Whether somebody who opens a piece of an author's work reads it anew. Authors don't count as their own readers. */
export function isNewReading(call: Call, kind: 'post' | 'question', id: number, author: number): boolean {
  const { db, now, viewer } = call;
  if (viewer === author) return false;
  const reader = String(viewer ?? call.device);
  const last = db.count(
    'SELECT MAX(read_at) FROM last_readings WHERE kind = ? AND target_id = ? AND reader IN (?, ?)',
    kind,
    id,
    reader,
    call.device,
  );
  db.run('INSERT OR REPLACE INTO last_readings VALUES (?, ?, ?, ?)', kind, id, reader, now);
  return last <= now - pause;
}
