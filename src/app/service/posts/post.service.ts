import { computed, inject, Injectable, type Signal, signal, type WritableSignal } from '@angular/core';
import type { CommunityArticle, PreviewComment } from '../../../../contract/community/article';
import { plainText } from '../../utils/plain-text';
import { storage } from '../../utils/storage';
import { CommonService } from '../common.service';
import { CommunityService } from '../community.service';
import { EventService } from '../event.service';
import { HttpService } from '../http.service';

/** A post on the phone. Several views hold the same record, so it is changed, never copied. */
export interface Post extends CommunityArticle {
  isLiked: boolean;
  /** Topics found in the text, with their # signs; `content` is without them from then on. */
  topics?: string[];
  /** The reader has unfolded the text. Cards come and go while a list scrolls, so what they know stands here. */
  isUnfolded?: boolean;
  /** The newest comment that has come since the post was fetched. */
  liveComment?: PreviewComment;
  /** The group whose list shows the post. */
  groupId?: string;
  /** Goes up with every change and redraws just the cards of this post. */
  readonly revision: WritableSignal<number>;
}

/** Entries of the community home that are no posts carry this flag; their ids are a numbering of their own. */
export type PostEntry = Post | { id: string; liveItem: true };
export const isPost = (entry: PostEntry): entry is Post => !('liveItem' in entry);

const remembered = 2000;

/** Not every answer has them. What an earlier one said is over then: a quoted post is gone, another reader has signed in. */
const passing = ['topics', 'liveComment', 'quote', 'show_off_order', 'voteoption'] as const;

/** The records of all open lists, what the phone adds to them, and who may do what with a post. */
@Injectable({ providedIn: 'root' })
export class PostService {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly http = inject(HttpService);
  private readonly records = new Map<string, Post>();

  constructor() {
    // Here and not in the cards: those of a long list stand in the document only near the screen.
    inject(EventService)
      .getArticleComment()
      .subscribe(({ extras }) => {
        const comment = extras?.[0];
        const post = comment && this.records.get(String(comment.aid));
        if (post) changed(Object.assign(post, { liveComment: comment }));
      });
  }

  /** Takes fetched posts over: a post that another list shows already stays the same record, brought up to date. */
  take(fetched: CommunityArticle[]): Post[] {
    return fetched.map((article) => this.takeOne(article));
  }

  takeOne(article: CommunityArticle): Post {
    const known = this.records.get(article.id);
    const post = known ?? ({ revision: signal(0) } as Post);
    for (const member of passing) delete post[member];
    Object.assign(post, article, { isLiked: this.communityService.isLike('community_article', article.id) });
    this.records.delete(article.id);
    this.records.set(article.id, post);
    if (this.records.size > remembered) this.records.delete(this.records.keys().next().value as string);
    if (known) changed(known);
    return post;
  }

  /** The record of an open list, so that a post opens with its text at once. */
  find(id: string): Post | undefined {
    return this.records.get(id);
  }

  /** For templates: the post, read anew after every change. */
  watch(post: Signal<Post>): Signal<Post>;
  watch(post: Signal<Post | undefined>): Signal<Post | undefined>;
  watch(post: Signal<Post | undefined>): Signal<Post | undefined> {
    return computed(() => (post()?.revision(), post()), { equal: () => false });
  }

  isOwn(post: Pick<Post, 'uid'>): boolean {
    return storage.read('userinfo')?.uid === post.uid;
  }

  /** A paid post that this reader has not bought; the author reads the own one. */
  isLocked(post: Post): boolean {
    return Number(post.payvalue) > 0 && post.is_buy === '0' && !this.isOwn(post);
  }

  /**
   * The one test of what a reader may do, for every view. Liking and forwarding want a member of the post's group,
   * commenting also a buyer. Says why when it refuses.
   */
  canInteract(post: Post, action: 'like' | 'share' | 'comment'): boolean {
    const isUnpaid = action === 'comment' && this.isLocked(post);
    const isRefused = isUnpaid || post.join_group === '0';
    const reason = isUnpaid ? 'community.resMsg.unpaid' : 'modal.label.operation';
    if (isRefused) this.common.openErrToast(this.common.getLangByPath(reason));
    return !isRefused;
  }

  /** The reader's choice in the vote of a post. Every view of the post then shows the new counts. */
  vote(post: Post, option_id: string): void {
    this.http.post('?route=community/article/vote', { aid: post.id, option_id }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) changed(Object.assign(post, data));
      },
      error: () => undefined,
    });
  }

  /** What a reader sees of the text: no markup. */
  plainText(post: Pick<Post, 'content'>): string {
    return plainText(post.content);
  }
}

/** Tells every view of this post that something about it has changed. */
export const changed = (post: Post): void => post.revision.update((revision) => revision + 1);

/** Splits the #topics# off a text. Signs inside of tags, such as colours, begin none. */
export function takeTopics(post: Post): string[] {
  if (post.topics) return post.topics;
  const tags: string[] = [];
  const withoutTags = post.content.replace(/<[^<>]+>/g, (tag) => `\u0000${tags.push(tag) - 1}\u0000`);
  const topics: string[] = [];
  const rest = withoutTags.replace(/#(.*?)#/g, (topic) => {
    topics.push(topic.replace(/\u0000\d+\u0000/g, ''));
    return (topic.match(/\u0000\d+\u0000/g) ?? []).join('');
  });
  post.topics = topics;
  if (topics.length)
    post.content = rest.replace(/\u0000(\d+)\u0000/g, (_mark, index: string) => tags[Number(index)] ?? '');
  return topics;
}
