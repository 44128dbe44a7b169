import { NEVER, of, throwError } from 'rxjs';
import { sendOnce } from './request-id';

beforeEach(() => localStorage.clear());

it('sends the same words under the same id until there is an answer, and changed ones under another', () => {
  const lost = () => throwError(() => new Error('no answer'));
  const idOf = (what: unknown, answer = lost) => {
    let id = '';
    sendOnce(what, (request_id) => ((id = request_id), answer())).subscribe({ error: () => undefined });
    return id;
  };
  const first = idOf({ content: '好', zzz: 1 });
  expect(idOf({ content: '好', zzz: 2 }, () => NEVER)).toBe(first);
  expect(idOf({ content: '好的' })).not.toBe(first);
  expect(idOf({ content: '好' }, () => of('') as never)).toBe(first);
  expect(idOf({ content: '好' })).not.toBe(first);
});
