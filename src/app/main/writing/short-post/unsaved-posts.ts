import type { UnsavedPost } from '../../../utils/records';
import { storage } from '../../../utils/storage';

const kept = 5;
const present = () => storage.read('userinfo')?.uid ?? '';

/**
 * What the same user was writing when the client ended: behind the same address, or behind any when a new post is begun
 * with nothing.
 */
export function takeUnsaved(address: string): UnsavedPost | undefined {
  const own = storage.read('unsaved_posts').filter(({ uid }) => uid === present());
  return own.findLast((post) => post.address === address) ?? (address ? undefined : own.at(-1));
}

export function keepUnsaved(post: Omit<UnsavedPost, 'uid'>): void {
  const others = storage.read('unsaved_posts').filter(({ id }) => id !== post.id);
  storage.write('unsaved_posts', [...others, { ...post, uid: present() }].slice(-kept));
}

export function forgetUnsaved(id: string): void {
  const posts = storage.read('unsaved_posts');
  if (posts.some((post) => post.id === id))
    storage.write(
      'unsaved_posts',
      posts.filter((post) => post.id !== id),
    );
}
