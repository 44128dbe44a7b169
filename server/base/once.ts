import { randomUUID } from 'node:crypto';
import type { Call } from './call.ts';
import { Refusal } from './refusal.ts';

/** Far more than anybody writes by hand, also when a phone sends what waited for a network. */
const most = { creations: 20, seconds: 10 };

/**
 * Creates something for the signed-in user, once for each request. A phone that got no answer sends the same
 * `request_id` again and gets the id of what the first one made; `isNew` is false then, and nobody is told twice.
 * `make` stores the thing and gives its id, all in one transaction; what may refuse a creation belongs in there, too.
 */
export function once(call: Call, kind: string, requestId: string, make: () => number): { id: number; isNew: boolean } {
  const { db, now } = call;
  const uid = call.user();
  return db.transaction(() => {
    const known = db.get<{ id: number }>(
      'SELECT id FROM creations WHERE uid = ? AND kind = ? AND request_id = ?',
      uid,
      kind,
      requestId,
    );
    if (known) return { id: known.id, isNew: false };
    refuseHaste(call, kind);
    const id = make();
    db.insert('creations', { uid, kind, request_id: requestId || randomUUID(), id, created_at: now });
    return { id, isNew: true };
  });
}

function refuseHaste({ db, now, viewer = 0 }: Call, kind: string): void {
  const lately = db.count(
    'SELECT COUNT(*) FROM creations WHERE uid = ? AND kind = ? AND created_at > ?',
    viewer,
    kind,
    now - most.seconds,
  );
  if (lately < most.creations) return;
  throw new Refusal(['操作太快了，请稍等一下', '操作太快了，請稍等一下', 'One moment, please']);
}
