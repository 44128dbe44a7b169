import { type Observable, of, Subject, throwError } from 'rxjs';
import type { UserInfo } from '../../../contract/members/userinfo';
import { storage } from '../utils/storage';
import { renameWork, sendOnce } from './request-id';

beforeEach(() => {
  localStorage.clear();
  storage.write('userinfo', { uid: '7' } as UserInfo);
});
afterEach(() => vi.restoreAllMocks());

const lost = throwError(() => new Error('no answer'));
const answered = (errcode: string) => of({ errcode });

function idOf(work: string, answer: Observable<{ errcode: string }> = lost): string {
  let id = '';
  sendOnce(work, (request_id) => ((id = request_id), answer)).subscribe({ error: () => undefined });
  return id;
}

it.each([
  ['a lost answer', lost, true],
  ['an expired login', answered('00098'), true],
  ['a fault of the server', answered('99'), true],
  ['a refusal, such as of a wrong password', answered('01'), true],
  ['success', answered('0'), false],
  ['the news that it was done before, on other terms', answered('03'), false],
])('after %s the same work goes under the same id: %j', (_case, answer, isSame) => {
  const first = idOf('tip 12', answer);
  expect(idOf('tip 13')).not.toBe(first);
  expect(idOf('tip 12') === first).toBe(isSame);
});

it('names with a new wish what it has heard of as done, and nothing that is still unclear', () => {
  const done = idOf('withdrawal', answered('0'));
  const unclear = idOf('circle 1');
  const next = idOf('withdrawal');
  const heard = next.split(' after ')[1]?.split(',') ?? [];
  expect(heard).toContain(done.split(' after ')[0]);
  expect(heard).not.toContain(unclear.split(' after ')[0]);
  for (let work = 0; work < 20; work++) idOf(`tip ${work}`, answered('0'));
  // The server takes no longer ones.
  expect(idOf('tip 20').length).toBeLessThanOrEqual(100);
});

it('still means the same weeks later', () => {
  vi.useFakeTimers({ now: 0 });
  const first = idOf('question 5');
  vi.setSystemTime(30 * 86_400_000);
  expect(idOf('question 5')).toBe(first);
  vi.useRealTimers();
});

it('is done with what is answered after somebody else has signed in', () => {
  const answer = new Subject<{ errcode: string }>();
  const first = idOf('tip 12', answer);
  storage.write('userinfo', { uid: '8' } as UserInfo);
  answer.next({ errcode: '0' });
  storage.write('userinfo', { uid: '7' } as UserInfo);
  expect(idOf('tip 12')).not.toBe(first);
});

it('knows work that was put away under its new name', () => {
  const first = idOf('post 5');
  renameWork('post 5', 'post of draft 7');
  expect(idOf('post of draft 7')).toBe(first);
  expect(idOf('post 5')).not.toBe(first);
});

it('remembers the id on a phone without room, and when somebody else is signed in meanwhile', () => {
  const first = idOf('tip 12');
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  const second = idOf('tip 13');
  expect(idOf('tip 13')).toBe(second);
  vi.restoreAllMocks();

  storage.forget('user', '7');
  storage.write('userinfo', { uid: '8' } as UserInfo);
  expect([first, second]).not.toContain(idOf('tip 12', answered('0')));
  expect([first, second]).not.toContain(idOf('tip 13'));
  storage.write('userinfo', { uid: '7' } as UserInfo);
  expect([idOf('tip 12'), idOf('tip 13', answered('0'))]).toEqual([first, second]);
  expect(idOf('tip 13')).not.toBe(second);
});
