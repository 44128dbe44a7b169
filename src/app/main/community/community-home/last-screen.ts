import { afterFirstScreen } from '../../../utils/first-screen';
import type { LastFirstScreen } from '../../../utils/records';
import { storage } from '../../../utils/storage';

const keptPosts = 10;
const reader = () => storage.read('userinfo')?.uid ?? '';

/** What this reader saw first the last time. */
export function lastScreen(): Partial<LastFirstScreen> {
  const last = storage.read('first_screen');
  return last.uid === reader() ? last : {};
}

/** For the next start, once this one is over. */
export function keepForNextStart({ posts, bundle }: Partial<LastFirstScreen>): void {
  const uid = reader();
  void afterFirstScreen().then(() => {
    if (posts) storage.change('first_screen', { uid, posts: posts.slice(0, keptPosts) });
    if (bundle) storage.change('first_screen', { uid, bundle });
  });
}
