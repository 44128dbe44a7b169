import { DestroyRef, inject } from '@angular/core';
import type { UnsavedPost } from '../../utils/records';
import { storage } from '../../utils/storage';
import { writerOf } from './writer';

const kept = 5;
/** A page that is loaded anew may come a moment before the end of the old one, in milliseconds. */
const releasedWithin = 400;

/**
 * What an editor's user is writing, for the case that the client ends before the server has it, or that somebody else
 * signs in: then the editor has to `leave`, and his work waits for him. What stands in another open editor, be it in
 * another tab, is left to that one.
 *   private readonly unsaved = new UnsavedPosts('unsaved_posts', () => this.leave());
 */
export class UnsavedPosts {
  private readonly writer: () => string;
  private readonly ends: Promise<void>;
  private copyId = String(Math.random());

  constructor(
    private readonly key: 'unsaved_posts' | 'community_article_draft_haowen',
    leave?: () => void,
  ) {
    this.writer = writerOf(leave);
    const destroyRef = inject(DestroyRef);
    this.ends = new Promise((resolve) => destroyRef.onDestroy(resolve));
    void this.claim(this.copyId);
  }

  /**
   * What the same user was writing when the client ended: behind the same address, or behind any when a new post is begun
   * with nothing.
   */
  async take(address: string): Promise<UnsavedPost | undefined> {
    for (const post of this.waiting(address)) {
      if (!(await this.claim(post.id))) continue;
      this.copyId = post.id;
      return post;
    }
    return undefined;
  }

  /** Whether there may be something to take. */
  isWaiting(address: string): boolean {
    return this.waiting(address).length > 0;
  }

  keep(post: Omit<UnsavedPost, 'uid' | 'id'>): void {
    const others = storage.read(this.key).filter(({ id }) => id !== this.copyId);
    storage.write(this.key, [...others, { ...post, id: this.copyId, uid: this.writer() }].slice(-kept));
  }

  forget(): void {
    const posts = storage.read(this.key);
    const others = posts.filter(({ id }) => id !== this.copyId);
    if (others.length < posts.length) storage.write(this.key, others);
  }

  private waiting(address: string): UnsavedPost[] {
    const own = storage.read(this.key).filter(({ uid }) => !uid || uid === this.writer());
    const same = own.filter((post) => post.address === address);
    const others = address ? [] : own.filter((post) => !same.includes(post));
    return [...same.reverse(), ...others.reverse()];
  }

  /** A lock lasts as long as the editor, and ends with its tab. Without a secure address there are none. */
  private claim(id: string): Promise<boolean> {
    const locks = (navigator as Partial<Navigator>).locks;
    if (!locks) return Promise.resolve(true);
    return new Promise((resolve) => {
      const hold = () => {
        resolve(true);
        return this.ends;
      };
      locks.request(`editor ${id}`, { signal: AbortSignal.timeout(releasedWithin) }, hold).catch(() => resolve(false));
    });
  }
}
