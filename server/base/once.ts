import { createHash, randomUUID } from 'node:crypto';
import type { Call } from './call.ts';
import { alreadyDone, tooFast } from './refusal.ts';

/** Far more than anybody writes by hand, also when a phone sends what waited for a network. */
const most = { creations: 20, seconds: 10 };
/** What stands for longer has been read, liked and answered as it is. A phone forgets the request by then. */
const changeableFor = 86_400;

/** What of a request may differ when it comes again. */
interface Again {
  /** What the user agrees to, such as a price and what he gets for it. With other terms he is refused. */
  terms?: unknown;
  /** All else that he may have changed since; `change` then takes it over. */
  words?: unknown;
  change?: (id: number) => void;
  /** Whether what the first one made still stands. Otherwise it's made anew. */
  isThere?: (id: number) => boolean;
}

/**
 * Creates something for the signed-in user, once for each request. A phone that got no answer sends the same
 * `request_id` again and gets the id of what the first one made; `isNew` is false then, and nobody is told twice.
 * `make` stores the thing, takes its price and gives its id, all in one transaction; what may refuse a creation belongs
 * in there, too.
 *   once(call, 'question', request_id, () => ask(call, question), { terms: [expert, price] });
 */
export function once(
  call: Call,
  kind: string,
  requestId: string,
  make: () => number,
  { terms, words, change, isThere = () => true }: Again = {},
): { id: number; isNew: boolean } {
  const { db, now } = call;
  const request = { uid: call.user(), kind, request_id: requestId };
  const prints = { terms: printOf(terms), words: printOf(words) };
  return db.transaction(() => {
    const known = db.get<{ id: number; terms: string; words: string; created_at: number }>(
      'SELECT id, terms, words, created_at FROM creations WHERE uid = ? AND kind = ? AND request_id = ?',
      ...Object.values(request),
    );
    if (known && known.terms !== prints.terms) throw alreadyDone();
    const first = known && isThere(known.id) ? known : undefined;
    if (first?.words === prints.words) return { id: first.id, isNew: false };
    const created_at = first?.created_at ?? now;
    if (now - created_at > changeableFor) throw alreadyDone();
    if (first) change?.(first.id);
    else refuseHaste(call, kind);
    const id = first?.id ?? make();
    if (known) db.run('DELETE FROM creations WHERE uid = ? AND kind = ? AND request_id = ?', ...Object.values(request));
    db.insert('creations', { ...request, request_id: requestId || randomUUID(), ...prints, id, created_at });
    return { id, isNew: !first };
  });
}

/** Short, also of a whole article. */
const printOf = (value: unknown = null) => createHash('sha256').update(JSON.stringify(value)).digest('base64url');

function refuseHaste({ db, now, viewer = 0 }: Call, kind: string): void {
  const lately = db.count(
    'SELECT COUNT(*) FROM creations WHERE uid = ? AND kind = ? AND created_at > ?',
    viewer,
    kind,
    now - most.seconds,
  );
  if (lately >= most.creations) throw tooFast();
}
