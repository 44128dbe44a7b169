import { createHash, randomUUID } from 'node:crypto';
import type { Database } from '../db/database.ts';
import type { Call } from './call.ts';
import { minute } from './durations.ts';
import { alreadyDone, isAlreadyDone, tooFast } from './refusal.ts';

/** Far more than anybody writes by hand, also when a phone sends what waited for a network. */
const most = { creations: 20, seconds: 10 };
/** Later he has found in his lists what the first try made, and means another one. */
const sameWishFor = 10 * minute;

/** What of a request may differ when it comes again. */
interface Again {
  /** What the user agrees to, such as a price and what he gets for it. With other terms he is told that it was done. */
  terms?: unknown;
  /** All else that he may have changed since; `change` then takes it over. */
  words?: unknown;
  change?: (id: number) => void;
  /** Whether what the first one made still stands. Otherwise it's made anew. */
  isThere?: (id: number) => boolean;
  /**
   * What hardly anybody wants twice, such as a circle of that name. When it comes under another id, as from a second
   * phone, he is told once that it was done, and what he sends then is another one.
   */
  seldom?: unknown;
}

interface Creation {
  id: number;
  terms: string;
  words: string;
  created_at: number;
}

/**
 * Creates something for the signed-in user, once for each request. A phone that got no answer sends the same
 * `request_id` again and gets the id of what the first one made; `isNew` is false then, and nobody is told twice.
 * `make` stores the thing, takes its price and gives its id, all in one transaction; what may refuse a creation belongs
 * in there, too.
 *   once(call, 'tip', request_id, () => tip(call, post), { terms: [post.id, coins] });
 */
export function once(
  call: Call,
  kind: string,
  requestId: string,
  make: () => number,
  { terms, words, change, isThere = () => true, seldom }: Again = {},
): { id: number; isNew: boolean } {
  const { db, now } = call;
  const request = { uid: call.user(), kind, request_id: requestId || randomUUID() };
  const prints = { terms: printOf(terms), words: printOf(words), seldom: seldom === undefined ? '' : printOf(seldom) };
  const makeOnce = () => {
    const known = creationOf(db, request);
    const first = known && isThere(known.id) ? known : undefined;
    const isSame = first?.words === prints.words;
    const isLate = !!first && now - first.created_at > sameWishFor && (terms !== undefined || !isSame);
    if (isLate || (first && first.terms !== prints.terms)) throw alreadyDone();
    if (first && isSame) return { id: first.id, isNew: false };
    if (!known && requestId && twinsOf(call, kind, prints.seldom).some(({ id }) => isThere(id))) throw alreadyDone();
    if (first) change?.(first.id);
    else refuseHaste(call, kind);
    const id = first?.id ?? make();
    db.run('DELETE FROM creations WHERE uid = ? AND kind = ? AND request_id = ?', ...Object.values(request));
    db.insert('creations', { ...request, ...prints, id, created_at: first?.created_at ?? now });
    return { id, isNew: !first };
  };
  try {
    return db.transaction(makeOnce);
  } catch (refusal) {
    if (isAlreadyDone(refusal)) noteTold(call, request, prints.seldom);
    throw refusal;
  }
}

interface Request {
  uid: number;
  kind: string;
  request_id: string;
}

const creationOf = (db: Database, { uid, kind, request_id }: Request) =>
  db.get<Creation>('SELECT * FROM creations WHERE uid = ? AND kind = ? AND request_id = ?', uid, kind, request_id);

/** The same that was done lately under other ids. */
const twinsOf = ({ db, now, viewer = 0 }: Call, kind: string, seldom: string): Creation[] =>
  db.all<Creation>(
    `SELECT * FROM creations WHERE uid = ? AND kind = ? AND seldom = ? AND seldom <> '' AND created_at > ?`,
    ...[viewer, kind, seldom, now - sameWishFor],
  );

/** He hears of what was done once, by whichever way: the next one is meant. */
const noteTold = ({ db }: Call, { uid, kind, request_id }: Request, seldom: string) =>
  db.run(
    `UPDATE creations SET seldom = '' WHERE uid = ? AND kind = ? AND (request_id = ? OR seldom = ?)`,
    ...[uid, kind, request_id, seldom],
  );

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
