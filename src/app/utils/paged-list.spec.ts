import { TestBed } from '@angular/core/testing';
import { of, Subject } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { PagedList, type PagedListOptions } from './paged-list';

interface Row {
  id: string;
}
const rows = (...ids: number[]): ApiResponse<Row[]> => ({
  errcode: '0',
  msg: '',
  data: ids.map((id) => ({ id: String(id) })),
});
const refused: ApiResponse<Row[]> = { errcode: '99', msg: 'no', data: null };

/** A list whose answers the test gives by hand, in any order. */
function listWithAnswers(options: Partial<PagedListOptions<Row>> = {}) {
  const requests: { page: number; answer: (answer: ApiResponse<Row[]>) => void; fail: () => void }[] = [];
  const list = TestBed.runInInjectionContext(
    () =>
      new PagedList<Row>({
        idOf: ({ id }) => id,
        load: (page) => {
          const answers = new Subject<ApiResponse<Row[]>>();
          requests.push({
            page,
            answer: (answer) => (answers.next(answer), answers.complete()),
            fail: () => answers.error(new Error('time-out')),
          });
          return answers;
        },
        ...options,
      }),
  );
  const ids = () => list.items().map(({ id }) => Number(id));
  return { list, requests, ids };
}

const gesture = () => {
  const complete = vi.fn();
  return { complete, event: { target: { complete } as unknown as EventTarget } };
};

describe('PagedList', () => {
  it('asks for one page at a time and completes every gesture', () => {
    const { list, requests, ids } = listWithAnswers();
    list.start();
    const early = gesture();
    list.next(early.event);
    expect(early.complete).toHaveBeenCalledTimes(1);
    requests[0]?.answer(rows(1, 2));

    const [first, second] = [gesture(), gesture()];
    list.next(first.event);
    list.next(second.event);
    expect(requests.map(({ page }) => page)).toEqual([1, 2]);
    expect([first.complete.mock.calls.length, second.complete.mock.calls.length]).toEqual([0, 1]);
    requests[1]?.answer(rows(2, 3));
    expect(first.complete).toHaveBeenCalledTimes(1);
    expect(ids()).toEqual([1, 2, 3]);
  });

  it('asks for a failed page again, and counts an empty one', () => {
    const { list, requests } = listWithAnswers();
    list.start();
    requests[0]?.answer(rows(1));
    list.next();
    requests[1]?.fail();
    expect(list.more()).toBe('failed');
    list.next();
    requests[2]?.answer(refused);
    list.next();
    requests[3]?.answer(rows());
    list.next();
    expect(requests.map(({ page }) => page)).toEqual([1, 2, 2, 2, 3]);
  });

  it('asks no further than it is told, until it is refreshed', () => {
    const { list, requests } = listWithAnswers({ isWhole: (items) => items.length >= 3 });
    list.start();
    requests[0]?.answer(rows(1, 2));
    list.next();
    requests[1]?.answer(rows(3));
    const vain = gesture();
    list.next(vain.event);
    expect([requests.length, vain.complete.mock.calls.length]).toEqual([2, 1]);
    list.refresh();
    expect(requests.at(-1)?.page).toBe(1);
  });

  it('drops what belongs to an older list', () => {
    const { list, requests, ids } = listWithAnswers();
    list.start();
    requests[0]?.answer(rows(1));
    list.next();
    list.start({ clear: true });
    expect(ids()).toEqual([]);
    requests[2]?.answer(rows(7));
    requests[1]?.answer(rows(2));
    expect(ids()).toEqual([7]);
  });

  it('keeps its rows while a pulled refresh waits, and lets no scroll in between', () => {
    vi.useFakeTimers();
    const { list, requests, ids } = listWithAnswers({ refreshDelay: 1500 });
    list.start();
    requests[0]?.answer(rows(1));
    list.refresh();
    list.next();
    expect(requests).toHaveLength(1);
    vi.advanceTimersByTime(1500);
    requests[1]?.answer(refused);
    expect([ids(), list.state()]).toEqual([[1], 'shown']);
    vi.useRealTimers();
  });

  it('brings others when most rows were taken out, until there are none', () => {
    const { list, requests, ids } = listWithAnswers();
    list.start();
    requests[0]?.answer(rows(...Array.from({ length: 20 }, (_, id) => id)));
    list.remove(({ id }) => Number(id) > 12);
    expect(requests).toHaveLength(1);
    list.remove(({ id }) => Number(id) > 0);
    list.remove(({ id }) => id === '0');
    expect([requests.length, list.state()]).toEqual([2, 'loading']);
    requests[1]?.answer(rows(20));
    expect([ids(), list.state()]).toEqual([[20], 'shown']);
    list.remove(({ id }) => id === '20');
    requests[2]?.answer(rows());
    expect([requests.length, list.state()]).toEqual([3, 'shown']);
  });

  it('asks for the loaded pages again without moving a row', () => {
    const { list, requests, ids } = listWithAnswers();
    list.start();
    requests[0]?.answer(rows(1));
    list.next();
    requests[1]?.answer(rows(2));
    list.renew();
    requests[2]?.answer(rows(7));
    requests[3]?.answer(rows(8));
    expect([requests.map(({ page }) => page), ids()]).toEqual([
      [1, 2, 1, 2],
      [1, 2],
    ]);
  });

  it('says that it failed while there is nothing to show, and asks again when the network is back', () => {
    const { list, requests } = listWithAnswers();
    list.start();
    requests[0]?.fail();
    expect(list.state()).toBe('failed');
    dispatchEvent(new Event('online'));
    requests[1]?.answer(rows(1));
    list.next();
    requests[2]?.fail();
    dispatchEvent(new Event('online'));
    expect(requests.map(({ page }) => page)).toEqual([1, 1, 2, 2]);
  });
});

it('puts what has come since into its place, and leaves the others there', () => {
  const { list, requests, ids } = listWithAnswers();
  list.start();
  requests[0]?.answer(rows(9, 5, 4));
  list.addNewest();
  // The first one is pinned.
  requests[1]?.answer(rows(9, 6, 5));
  expect(ids()).toEqual([9, 6, 5, 4]);
});

it('begins anew after a long sleep, as soon as the phone has a line again and only for who stands at the top', () => {
  const { list, requests, ids } = listWithAnswers();
  let isAtTop = true;
  list.start();
  requests[0]?.answer(rows(2, 1));
  list.wakeUp(() => isAtTop);
  requests[1]?.fail();
  dispatchEvent(new Event('online'));
  requests[2]?.answer(rows(3, 2));
  expect(ids()).toEqual([3, 2]);
  dispatchEvent(new Event('online'));
  list.wakeUp(() => isAtTop);
  isAtTop = false;
  requests[3]?.answer(rows(4, 3));
  expect(ids()).toEqual([3, 2]);
});

it('leaves who wakes up the rows that are as they were', () => {
  const load = vi.fn(() => of(rows(2, 1)));
  const { list } = listWithAnswers({ load });
  list.start();
  const before = list.items();
  load.mockReturnValueOnce(of(rows(3, 2)));
  list.wakeUp(() => true);
  // As a refresh: some lists count their pages by it.
  expect(load).toHaveBeenLastCalledWith(1, true);
  expect(list.items()).toHaveLength(2);
  expect(list.items()[1]).toBe(before[0]);
});

it('leaves out what was taken out while the answer was on its way', () => {
  const { list, requests, ids } = listWithAnswers();
  list.start();
  requests[0]?.answer(rows(1, 2, 3));
  list.refresh();
  list.addNewest();
  list.remove(({ id }) => id === '2');
  requests[2]?.answer(rows(1, 2, 3));
  expect(ids()).toEqual([1, 3]);
  requests[1]?.answer(rows(1, 2, 3));
  expect(ids()).toEqual([1, 3]);
  list.refresh();
  requests[3]?.answer(rows(1, 2, 3));
  expect(ids()).toEqual([1, 2, 3]);
});

it('puts what is true now into the place of all loaded pages, and leaves the rows that are as they were', () => {
  const { list, requests, ids } = listWithAnswers();
  list.start();
  requests[0]?.answer(rows(5, 4));
  list.next();
  requests[1]?.answer(rows(3, 2));
  const before = list.items();

  list.lookAgain();
  // Something has happened since.
  list.lookAgain();
  requests[2]?.answer(rows(5, 4));
  requests[3]?.answer(rows(6, 5));
  requests[4]?.answer(rows(4, 2));
  expect([requests.map(({ page }) => page), ids()]).toEqual([
    [1, 2, 1, 1, 2],
    [6, 5, 4, 2],
  ]);
  expect(list.items().slice(1)).toEqual([before[0], before[1], before[3]]);
  expect(list.items()[1]).toBe(before[0]);
  expect(list.keepsPlace).toBe(true);
  list.next();
  expect(requests.at(-1)?.page).toBe(3);
});

it('looks again in vain when a page fails or its reader has gone on, and tries a failed list once more', () => {
  const { list, requests, ids } = listWithAnswers();
  list.start();
  requests[0]?.fail();
  list.lookAgain();
  requests[1]?.answer(rows(2, 1));
  list.lookAgain();
  requests[2]?.answer(refused);
  list.lookAgain();
  list.next();
  requests[4]?.answer(rows(0));
  requests[3]?.answer(rows(9));
  expect([ids(), list.state()]).toEqual([[2, 1, 0], 'shown']);
});
