import { type Observable, tap } from 'rxjs';
import { alreadyDone } from '../utils/error-codes';
import { keepOwn, ownItems, presentWriter } from '../utils/own-items';
import { storage } from '../utils/storage';

const kept = 50;
/** More than anybody pays or creates before he does the same again, and an id has room for. */
const latest = 7;

/**
 * It is done, or was before on other terms. Everything else says nothing about an earlier try whose answer got lost: an
 * expired login, a fault of the server, a wrong password.
 */
export const settled: readonly string[] = ['0', alreadyDone];

/**
 * Sends what creates or pays something, so that it happens once: until the server has done it, the same `work` goes under
 * the same id, also after a refusal, another login or a restart. `work` names what one is doing and never its words or
 * amounts: who corrects a letter after a lost answer still means the same comment, and the server changes the first one.
 * It's made of what is written or paid for ("tip 12"); where one may do it twice, of an id that is kept with the draft and
 * renewed when the draft is emptied, as `KeptForm` does.
 *   sendOnce(this.form.work, (request_id) => this.http.post('?route=common/user_action/do_comment', { ...comment, request_id }))
 */
export function sendOnce<Answer extends { errcode: string }>(
  work: string,
  send: (request_id: string) => Observable<Answer>,
): Observable<Answer> {
  const id = idOf(work);
  return send(id).pipe(tap(({ errcode }) => settled.includes(errcode) && noteHeard(id)));
}

/** Whether the server may have done it already. */
export const maybeDone = (work: string): boolean =>
  held.has(heldName(work)) || unanswered().some(({ name }) => name === work);

/** For work that was sent in vain and then put away, such as in a draft, from which it may be sent again. */
export function renameWork(from: string, to: string): void {
  const id = held.get(heldName(from));
  if (id) held.set(heldName(to), id);
  keepOwn(
    'unanswered_requests',
    unanswered().map((request) => (request.name === from ? { ...request, name: to } : request)),
  );
}

const unanswered = () => ownItems('unanswered_requests');

/** Ids that the phone had no room for. */
const held = new Map<string, string>();
const heldName = (work: string) => `${presentWriter()} ${work}`;

/** What was heard of as done lately, also on a phone without room. */
let heardHere: readonly string[] = [];
const heard = () => [...new Set([...heardHere, ...storage.read('heard_requests')])].slice(-latest);

function idOf(work: string): string {
  const requests = unanswered();
  const known = held.get(heldName(work)) ?? requests.find(({ name }) => name === work)?.id;
  if (known) return known;
  // So the server can tell who wants the same again from who only doesn't know that it's done.
  const id = [newId(), ...(heard().length ? [heard().join()] : [])].join(' after ');
  const isKept = keepOwn('unanswered_requests', [...requests, { name: work, id }].slice(-kept));
  if (!isKept) held.set(heldName(work), id);
  return id;
}

const newId = () => Math.random().toString(36).slice(2, 12);

/** By its id: somebody else may be signed in by now. */
function noteHeard(id: string): void {
  for (const [name, one] of held) if (one === id) held.delete(name);
  const others = storage.read('unanswered_requests').filter((request) => request.id !== id);
  storage.write('unanswered_requests', others);
  const [own = ''] = id.split(' after ');
  heardHere = [...heard(), own].slice(-latest);
  storage.write('heard_requests', heardHere);
}
