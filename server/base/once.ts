import { createHash, randomUUID } from 'node:crypto';
import type { Database } from '../db/database.ts';
import type { Call } from './call.ts';
import { minute } from './durations.ts';
import { alreadyDone, tooFast } from './refusal.ts';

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
   * What hardly anybody wants twice, such as a circle of that name. When a phone asks for it that hasn't heard of the
   * first one, such as a second phone, he is told that it was done. What he sends then is another one.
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
  const { own, heard } = partsOf(requestId);
  const request = { uid: call.user(), kind, request_id: own || randomUUID() };
  const prints = { terms: printOf(terms), words: printOf(words), seldom: seldom === undefined ? '' : printOf(seldom) };
  let unheard: number | undefined;
  const makeOnce = () => {
    const known = creationOf(db, request);
    const first = known && isThere(known.id) ? known : undefined;
    const isSame = first?.words === prints.words;
    const isLate = !!first && now - first.created_at > sameWishFor && (terms !== undefined || !isSame);
    if (isLate || (first && first.terms !== prints.terms)) throw alreadyDone();
    if (first && isSame) return { id: first.id, isNew: false };
    if (!first && own) unheard = unheardOf(call, kind, prints.seldom, heard).find(isThere);
    if (unheard) throw alreadyDone();
    if (first) change?.(first.id);
    else refuseHaste(call, kind);
    const id = first?.id ?? make();
    keep(db, { ...request, ...prints, id, created_at: first?.created_at ?? now });
    return { id, isNew: !first };
  };
  try {
    return db.transaction(makeOnce);
  } catch (refusal) {
    // This answer may get lost, too: until it's heard, the same request gets it again.
    if (unheard) keep(db, { ...request, ...prints, terms: told, id: unheard, created_at: now });
    throw refusal;
  }
}

/** In the place of terms: the request has made nothing, its user was told of what another one had made. */
const told = '';

interface Request {
  uid: number;
  kind: string;
  request_id: string;
}

/** An id says which other requests its phone has heard of as done: "k3f9 after x7d2,p0q5". */
function partsOf(requestId: string): { own: string; heard: readonly string[] } {
  const [own = '', heard = ''] = requestId.split(' after ');
  return { own, heard: heard.split(',') };
}

const creationOf = (db: Database, { uid, kind, request_id }: Request) =>
  db.get<Creation>('SELECT * FROM creations WHERE uid = ? AND kind = ? AND request_id = ?', uid, kind, request_id);

function keep(db: Database, creation: Request & Creation & { seldom: string }): void {
  const { uid, kind, request_id } = creation;
  db.run('DELETE FROM creations WHERE uid = ? AND kind = ? AND request_id = ?', uid, kind, request_id);
  db.insert('creations', { ...creation });
}

/** What was made of the same lately, since this phone has last heard of such a one. */
function unheardOf({ db, now, viewer = 0 }: Call, kind: string, seldom: string, heard: readonly string[]): number[] {
  if (!seldom) return [];
  const lately = db.all<Request & Creation>(
    'SELECT * FROM creations WHERE uid = ? AND kind = ? AND seldom = ? AND created_at > ?',
    ...[viewer, kind, seldom, now - sameWishFor],
  );
  const heardAt = Math.max(
    0,
    ...lately.filter(({ request_id }) => heard.includes(request_id)).map(({ created_at }) => created_at),
  );
  return lately.filter(({ terms, created_at }) => terms !== told && created_at > heardAt).map(({ id }) => id);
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
