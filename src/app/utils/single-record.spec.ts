import { TestBed } from '@angular/core/testing';
import { Observable, type Subscriber } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { tellServerIsBack } from './coming-back';
import { only } from './only';
import { SingleRecord } from './single-record';
import { storage } from './storage';
import { noteDeed, upToDate } from './up-to-date';

type Answer = ApiResponse<string>;
const found = (data: string): Answer => ({ errcode: '0', msg: '', data });
const refused: Answer = { errcode: '00098', msg: 'sign in', data: null };

/** A record whose answers the test gives by hand, in any order. */
function recordWithAnswers(looked = (request: Observable<Answer>) => request) {
  const requests: Subscriber<Answer>[] = [];
  const request = () => looked(new Observable<Answer>((reader) => void requests.push(reader)));
  const shown = TestBed.runInInjectionContext(() => new SingleRecord(request));
  const answer = (which: number, said: Answer) => (requests[which]?.next(said), requests[which]?.complete());
  return { shown, requests, answer };
}

beforeEach(() => storage.write('token', 'first'));

it('shows nothing of the one before: neither his answer that comes late, nor his record when the next one has none', () => {
  const { shown, answer } = recordWithAnswers();
  shown.load();
  storage.write('token', 'second');
  shown.renew();
  answer(0, found('card of the first'));
  expect(shown.record()).toBeUndefined();
  answer(1, found('card of the second'));
  expect(shown.record()).toBe('card of the second');

  storage.write('token', 'third');
  shown.load();
  answer(2, refused);
  expect(shown.record()).toBeUndefined();
});

it('says why there is none, and ends the pull that has asked for it, also when another request takes its place', () => {
  const { shown, answer } = recordWithAnswers();
  const pulled = () => ({ target: { complete: vi.fn() } as unknown as EventTarget & { complete: () => void } });
  const [first, second] = [pulled(), pulled()];
  shown.load(first);
  shown.load(second);
  expect(first.target.complete).toHaveBeenCalledOnce();
  expect(second.target.complete).not.toHaveBeenCalled();
  answer(1, refused);
  expect(second.target.complete).toHaveBeenCalledOnce();
  expect([shown.state(), shown.refusal()]).toEqual(['shown', 'sign in']);
  shown.load();
  answer(2, found('there'));
  expect(shown.refusal()).toBe('');
});

it('asks again when the reader has done something before the answer came, but not for ever', () => {
  const { shown, requests, answer } = recordWithAnswers();
  shown.load();
  noteDeed();
  answer(0, found('for sale'));
  expect(shown.state()).toBe('loading');
  answer(1, found('bought'));
  expect(shown.record()).toBe('bought');

  shown.load();
  for (const place of [2, 3, 4]) {
    noteDeed();
    answer(place, found(`answer ${place}`));
  }
  expect(requests.length).toBe(5);
  expect(shown.record()).toBe('answer 4');
});

it('asks no oftener when its request looks for itself, as one for shared records does', () => {
  const { shown, requests, answer } = recordWithAnswers((request) =>
    request.pipe(
      upToDate(),
      only((word) => `${word} by everybody`),
    ),
  );
  shown.load();
  noteDeed();
  answer(0, found('kept'));
  answer(1, found('bought'));
  expect([shown.record(), requests.length]).toEqual(['bought by everybody', 2]);
});

it('asks once more for what is missing when the server is back, and keeps what it has on a lost line', () => {
  const { shown, requests, answer } = recordWithAnswers();
  shown.load();
  requests[0]?.error(new Error('no line'));
  expect(shown.state()).toBe('failed');
  tellServerIsBack();
  tellServerIsBack();
  expect(requests.length).toBe(2);
  answer(1, found('there'));
  tellServerIsBack();
  shown.load();
  requests[2]?.error(new Error('no line'));
  expect([shown.record(), requests.length]).toEqual(['there', 3]);
});

it('asks once more without a word for what was refused when the server is back, or somebody has signed in', () => {
  const { shown, answer } = recordWithAnswers();
  shown.load();
  answer(0, refused);
  tellServerIsBack();
  expect([shown.state(), shown.refusal()]).toEqual(['shown', 'sign in']);
  answer(1, found('there'));
  expect([shown.record(), shown.refusal()]).toEqual(['there', '']);
});

it('keeps what a card has shown until the lost line is back, and hears of no answer once its page is gone', () => {
  const { shown, requests, answer } = recordWithAnswers();
  shown.record.set('from the card');
  shown.load();
  requests[0]?.error(new Error('no line'));
  expect(shown.record()).toBe('from the card');
  tellServerIsBack();
  expect(requests.length).toBe(2);
  TestBed.resetTestingModule();
  answer(1, found('too late'));
  expect(shown.record()).toBe('from the card');
});

it('looks again without a word: what stands there stays, and is the same unless something has changed', () => {
  const requests: Subscriber<ApiResponse<{ likes: number }>>[] = [];
  const shown = TestBed.runInInjectionContext(
    () =>
      new SingleRecord(() => new Observable<ApiResponse<{ likes: number }>>((reader) => void requests.push(reader))),
  );
  const answer = (likes: number) => {
    requests.at(-1)?.next({ errcode: '0', msg: '', data: { likes } });
    requests.at(-1)?.complete();
  };
  shown.load();
  answer(1);
  const before = shown.record();
  shown.lookAgain();
  shown.lookAgain();
  expect([requests.length, shown.state()]).toEqual([2, 'shown']);
  answer(1);
  expect(shown.record()).toBe(before);
  shown.lookAgain();
  requests.at(-1)?.error(new Error('no line'));
  expect([shown.record(), shown.state()]).toEqual([before, 'shown']);
  shown.lookAgain();
  answer(2);
  expect(shown.record()).toEqual({ likes: 2 });
});
