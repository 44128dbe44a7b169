import { TestBed } from '@angular/core/testing';
import { KeptSoon } from './kept-soon';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('stores while somebody types without a pause, at once when nobody looks any more, and nothing twice', () => {
  const store = vi.fn();
  const copy = TestBed.runInInjectionContext(() => new KeptSoon(store, 500));
  for (let letter = 0; letter < 12; letter++) {
    copy.note();
    vi.advanceTimersByTime(100);
  }
  expect(store).toHaveBeenCalledTimes(2);

  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  document.dispatchEvent(new Event('visibilitychange'));
  vi.advanceTimersByTime(1000);
  expect(store).toHaveBeenCalledTimes(3);

  copy.note();
  TestBed.resetTestingModule();
  vi.advanceTimersByTime(1000);
  expect(store).toHaveBeenCalledTimes(3);
});
