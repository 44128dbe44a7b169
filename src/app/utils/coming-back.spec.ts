import { TestBed } from '@angular/core/testing';
import { whenNewDay } from './coming-back';

afterEach(() => vi.useRealTimers());

it('hears of each midnight once, also when the phone has slept through it', () => {
  vi.useFakeTimers({ now: new Date(2027, 0, 6, 23, 59) });
  const react = vi.fn();
  TestBed.runInInjectionContext(() => whenNewDay(react));
  document.dispatchEvent(new Event('visibilitychange'));
  expect(react).not.toHaveBeenCalled();
  vi.advanceTimersByTime(60_000);
  expect(react).toHaveBeenCalledOnce();
  vi.setSystemTime(new Date(2027, 0, 9, 8));
  document.dispatchEvent(new Event('visibilitychange'));
  expect(react).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(15 * 3_600_000);
  expect(react).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(3_600_000);
  expect(react).toHaveBeenCalledTimes(3);
});
