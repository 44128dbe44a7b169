import { type Observable, tap } from 'rxjs';
import { storage } from '../utils/storage';

const kept = 20;
/** By then the same words are meant anew. */
const forgottenAfter = 86_400_000;

/** Differ from one try to the next, and say nothing about what is sent. */
const passing = ['aaa', 'zzz', 'password'];

/**
 * Sends what creates something, so that it is created once: until the server has answered, the same `what` goes under
 * the same id, also after a restart; changed words are something new.
 *   sendOnce(comment, (request_id) => this.http.post('?route=common/user_action/do_comment', { ...comment, request_id }))
 */
export function sendOnce<Answer>(what: unknown, send: (request_id: string) => Observable<Answer>): Observable<Answer> {
  const name = JSON.stringify(what, (member, value: unknown) => (passing.includes(member) ? undefined : value));
  return send(idOf(name)).pipe(tap(() => forget(name)));
}

const unanswered = () =>
  storage.read('unanswered_requests').filter(({ sentAt }) => Date.now() - sentAt < forgottenAfter);

function idOf(name: string): string {
  const requests = unanswered();
  const known = requests.find((request) => request.name === name);
  if (known) return known.id;
  const sentAt = Date.now();
  const id = `${sentAt} ${Math.random()}`;
  storage.write('unanswered_requests', [...requests, { name, id, sentAt }].slice(-kept));
  return id;
}

function forget(name: string): void {
  const others = unanswered().filter((request) => request.name !== name);
  storage.write('unanswered_requests', others);
}
