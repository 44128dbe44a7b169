import { effect, type Signal, signal } from '@angular/core';
import type { Post } from '../../../service/posts/post.service';

/** The longest that a timer can wait. */
const longest = 2 ** 31 - 1;

/** False while the bounty of a post runs; one timer, which waits for the end. */
export function untilDeadline(post: Signal<Post | undefined>): Signal<boolean> {
  const isOvertime = signal(true);
  effect((onCleanup) => {
    const { type, rewardend } = post() ?? {};
    let timer = 0;
    const look = () => {
      const left = type === '4' ? Number(rewardend) * 1000 - Date.now() : 0;
      isOvertime.set(!(left > 0));
      if (left > 0) timer = window.setTimeout(look, Math.min(left, longest));
    };
    look();
    onCleanup(() => clearTimeout(timer));
  });
  return isOvertime;
}
