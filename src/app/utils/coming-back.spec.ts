import { TestBed } from '@angular/core/testing';
import { whenNewDay } from './coming-back';

afterEach(() => vi.useRealTimers());

it('hears of each midnight once, also when the phone has slept through it', () => {
  vi.useFakeTimers({ now: new Date(2027, 0, 6, 23, 59) });
  document.dispatchEvent(new Event('visibilitychange'));
  const react = vi.fn();
  TestBed.runInInjectionContext(() => whenNewDay(react));
  document.dispatchEvent(new Event('visibilitychange'));
  TestBed.tick();
  expect(react).not.toHaveBeenCalled();
  const wait = (time: number) => {
    vi.advanceTimersByTime(time);
    TestBed.tick();
  };
  wait(60_000);
  expect(react).toHaveBeenCalledOnce();
  vi.setSystemTime(new Date(2027, 0, 9, 8));
  document.dispatchEvent(new Event('visibilitychange'));
  TestBed.tick();
  expect(react).toHaveBeenCalledTimes(2);
  wait(15 * 3_600_000);
  expect(react).toHaveBeenCalledTimes(2);
  wait(3_600_000);
  expect(react).toHaveBeenCalledTimes(3);
});
