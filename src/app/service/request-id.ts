import { type Observable, tap } from 'rxjs';
import { keepOwn, ownItems, presentWriter } from '../utils/own-items';
import { storage } from '../utils/storage';
import { alreadyDone } from './api.interceptor';

const kept = 50;
/** The server takes the same work for a new one long before, and says so. */
const forgottenAfter = 86_400_000;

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
  return send(id).pipe(tap(({ errcode }) => settled.includes(errcode) && forget(id)));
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

const unanswered = () => ownItems('unanswered_requests').filter(({ sentAt }) => Date.now() - sentAt < forgottenAfter);

/** Ids that the phone had no room for. */
const held = new Map<string, string>();
const heldName = (work: string) => `${presentWriter()} ${work}`;

function idOf(work: string): string {
  const requests = unanswered();
  const known = held.get(heldName(work)) ?? requests.find(({ name }) => name === work)?.id;
  if (known) return known;
  const sentAt = Date.now();
  const id = `${sentAt} ${Math.random()}`;
  const isKept = keepOwn('unanswered_requests', [...requests, { name: work, id, sentAt }].slice(-kept));
  if (!isKept) held.set(heldName(work), id);
  return id;
}

/** By its id: somebody else may be signed in by now. */
function forget(id: string): void {
  for (const [name, one] of held) if (one === id) held.delete(name);
  const others = storage.read('unanswered_requests').filter((request) => request.id !== id);
  storage.write('unanswered_requests', others);
}
