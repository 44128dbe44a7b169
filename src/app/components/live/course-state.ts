import { computed, effect, type Signal, signal } from '@angular/core';
import { lookedAt } from '../../utils/looked-at';
import { isStreaming } from './live-courses';

/** A timer of more than some weeks would be over at once. */
const longestWait = 86_400_000;

/** What `isStreaming` says of a course, and anew when it begins and when it ends, also during a sleep. Made in a field. */
export function courseState(
  course: () => { btime: number; etime: number } | undefined,
): Signal<ReturnType<typeof isStreaming>> {
  const turns = signal(0);
  const times = computed(() => ({ btime: Number(course()?.btime), etime: Number(course()?.etime) }), {
    equal: (one, other) => one.btime === other.btime && one.etime === other.etime,
  });
  effect((restart) => {
    turns();
    lookedAt();
    const { btime, etime } = times();
    const waits = [btime, etime + 1].map((time) => time * 1000 - Date.now());
    const next = waits.find((wait) => wait > 0);
    if (!next) return;
    const timer = setTimeout(() => turns.update((turn) => turn + 1), Math.min(next, longestWait));
    restart(() => clearTimeout(timer));
  });
  return computed(() => (turns(), isStreaming(times())));
}
