import type { UnsavedPost } from '../../utils/records';
import { storage } from '../../utils/storage';
import { writerOf } from './writer';

const kept = 5;

/**
 * What an editor's user is writing, for the case that the client ends before the server has it, or that somebody else
 * signs in: then the editor has to `leave`, and his work waits for him.
 *   private readonly unsaved = new UnsavedPosts('unsaved_posts', () => this.leave());
 */
export class UnsavedPosts {
  private readonly writer: () => string;

  constructor(
    private readonly key: 'unsaved_posts' | 'community_article_draft_haowen',
    leave?: () => void,
  ) {
    this.writer = writerOf(leave);
  }

  /**
   * What the same user was writing when the client ended: behind the same address, or behind any when a new post is begun
   * with nothing.
   */
  take(address: string): UnsavedPost | undefined {
    const own = storage.read(this.key).filter(({ uid }) => !uid || uid === this.writer());
    return own.findLast((post) => post.address === address) ?? (address ? undefined : own.at(-1));
  }

  keep(post: Omit<UnsavedPost, 'uid'>): void {
    const others = storage.read(this.key).filter(({ id }) => id !== post.id);
    storage.write(this.key, [...others, { ...post, uid: this.writer() }].slice(-kept));
  }

  forget(id: string): void {
    const posts = storage.read(this.key);
    const others = posts.filter((post) => post.id !== id);
    if (others.length < posts.length) storage.write(this.key, others);
  }
}
