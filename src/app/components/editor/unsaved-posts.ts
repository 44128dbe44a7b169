import type { UnsavedPost } from '../../utils/records';
import { storage } from '../../utils/storage';

const kept = 5;
const present = () => storage.read('userinfo')?.uid ?? '';

/**
 * What an editor's user is writing, for the case that the client ends before the server has it:
 *   private readonly unsaved = new UnsavedPosts('unsaved_posts');
 */
export class UnsavedPosts {
  constructor(private readonly key: 'unsaved_posts' | 'community_article_draft_haowen') {}

  /**
   * What the same user was writing when the client ended: behind the same address, or behind any when a new post is begun
   * with nothing.
   */
  take(address: string): UnsavedPost | undefined {
    const own = storage.read(this.key).filter(({ uid }) => uid === present());
    return own.findLast((post) => post.address === address) ?? (address ? undefined : own.at(-1));
  }

  keep(post: Omit<UnsavedPost, 'uid'>): void {
    const others = storage.read(this.key).filter(({ id }) => id !== post.id);
    storage.write(this.key, [...others, { ...post, uid: present() }].slice(-kept));
  }

  forget(id: string): void {
    const posts = storage.read(this.key);
    const others = posts.filter((post) => post.id !== id);
    if (others.length < posts.length) storage.write(this.key, others);
  }
}
