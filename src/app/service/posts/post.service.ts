import { inject, Injectable } from '@angular/core';
import type { CommunityArticle, PreviewComment } from '../../../../contract/community/article';
import { plainText } from '../../utils/plain-text';
import { storage } from '../../utils/storage';
import { CommonService } from '../common.service';
import { CommunityService } from '../community.service';
import { EventService } from '../event.service';
import { MembershipChanges } from '../groups/membership-changes';
import { HttpService } from '../http.service';
import { changed, type Shared, SharedRecords, watch } from '../shared-records';
import { SentComments } from './comments';

/** A post on the phone. */
export interface Post extends CommunityArticle, Shared {
  isLiked: boolean;
  /** Topics at both ends of the text, with their # signs; `content` is without them from then on. */
  topics?: string[];
  /** The reader has unfolded the text. Cards come and go while a list scrolls, so what they know stands here. */
  isUnfolded?: boolean;
  /** The newest comment that has come since the post was fetched. */
  liveComment?: PreviewComment;
  /** The group whose list shows the post. */
  groupId?: string;
}

/** Entries of the community home that are no posts carry this flag; their ids are a numbering of their own. */
export type PostEntry = Post | { id: string; liveItem: true };
export const isPost = (entry: PostEntry): entry is Post => !('liveItem' in entry);

export const isInGroup = ({ group_list }: Post, id: string): boolean => group_list.some((group) => group.id === id);

/** Of a quoted post that is gone, and of a reader who has left, a later answer says nothing. */
const passing = ['topics', 'review', 'liveComment', 'quote', 'show_off_order', 'voteoption', 'ban_end'] as const;

/** Some servers leave out the lists that are empty. */
const listsOf = ({ at, comments, group_list, images }: Partial<CommunityArticle>) => ({
  at: at ?? [],
  comments: comments ?? [],
  group_list: group_list ?? [],
  images: images ?? [],
});

/** The records of all open lists, what the phone adds to them, and who may do what with a post. */
@Injectable({ providedIn: 'root' })
export class PostService {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly http = inject(HttpService);
  private readonly records = new SharedRecords<Post>(({ id }) => id, passing);
  /** For templates: the post, read anew after every change. */
  readonly watch = watch<Post>;
  /** One's own comments are told of twice: when they are sent, and with everybody else's. */
  private readonly countedComments = new Set<string>();

  constructor() {
    this.listen(inject(EventService));
    inject(SentComments).subscribe(({ id, comment_type, target_id }) => {
      if (comment_type === 'community_article') this.countComment(id, this.find(target_id));
    });
    inject(MembershipChanges).subscribe(({ id, isMember }) => {
      const isMeant = (post: Post) => isInGroup(post, id) && !this.isOwn(post);
      this.records.set(isMeant, { join_group: isMember ? '1' : '0' });
    });
  }

  /** Takes fetched posts over: a post that another list shows already stays the same record, brought up to date. */
  take(fetched: CommunityArticle[]): Post[] {
    return fetched.map((article) => this.takeOne(article));
  }

  takeOne(article: CommunityArticle): Post {
    const isLiked = this.communityService.isLike('community_article', article.id);
    return this.records.take({ ...article, ...listsOf(article), isLiked });
  }

  /** The record of an open list, so that a post opens with its text at once. */
  find(id: string): Post | undefined {
    return this.records.find(id);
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
    const isRefused = !!post.deleted || isUnpaid || post.join_group === '0';
    const whyNot = isUnpaid ? 'community.resMsg.unpaid' : 'modal.label.operation';
    const reason = post.deleted ? 'community.text.deletedPost' : whyNot;
    if (isRefused) this.common.openErrToast(this.common.getLangByPath(reason));
    return !isRefused;
  }

  /** Outside the client; the server hears of what was really shared. */
  share({ id, type, title, content, share_url, nickname }: Post): void {
    const what = { moulde: 'community_article', id, content_type: type } as const;
    this.communityService.share(title, content, share_url, nickname, what);
  }

  /** The reader's choice in the vote of a post. Every view of the post then shows the counts, also after an earlier vote. */
  vote(post: Post, option_id: string): void {
    this.http.post('?route=community/article/vote', { aid: post.id, option_id }).subscribe({
      next: ({ data }) => data && this.change(post, data),
      error: () => undefined,
    });
  }

  /** What the reader has done with a post, as the server has it by now. */
  change({ id }: Post, done: Partial<Post>): void {
    this.records.set((post) => post.id === id, done);
  }

  /** What a reader sees of the text: no markup. */
  plainText(post: Pick<Post, 'content'>): string {
    return plainText(post.content);
  }

  private countComment(id: string, post?: Post, total?: string): void {
    if (!post) return;
    const isNew = !this.countedComments.has(id);
    this.countedComments.add(id);
    const reply = total ?? String((Number(post.reply) || 0) + Number(isNew));
    if (reply !== post.reply) changed(Object.assign(post, { reply }));
  }

  /** Here and not in the cards: those of a long list stand in the document only near the screen. */
  private listen(events: EventService): void {
    events.getArticleComment().subscribe(({ extras }) => {
      const comment = extras?.[0];
      const post = comment && this.find(String(comment.aid));
      if (!post) return;
      this.countComment(comment.id, post, comment.reply);
      changed(Object.assign(post, { liveComment: comment }));
    });
    events.getAttention().subscribe(({ code, method, uid }) => {
      const attention_author = method === 'attention' ? '1' : '0';
      if (code === '0') this.records.set((post) => post.uid === uid, { attention_author });
    });
    // Whom the reader blocks falls silent on the cards, too.
    events.getBanuser().subscribe(({ code, method, uid }) => {
      if (code !== '0' || method !== 'ban') return;
      const isBlocked = (comment?: PreviewComment) => comment?.uid === uid;
      this.records.change(
        ({ comments, liveComment }) => isBlocked(liveComment) || comments.some(isBlocked),
        ({ comments, liveComment }) => ({
          comments: comments.filter((comment) => !isBlocked(comment)),
          liveComment: isBlocked(liveComment) ? undefined : liveComment,
        }),
      );
    });
    // Whoever has just changed his name or his photo finds it on what he has written.
    events.getAuthorize().subscribe(({ type, data }) => {
      if (type !== 'login' || !data) return;
      const { uid, nickname, mzqheadimg, avatar_frame } = data;
      this.records.set((post) => post.uid === uid, { nickname, mzqheadimg, avatar_frame });
    });
    events.getCollect().subscribe(({ code, module, method, aid }) => {
      const collect_article = method === 'collect' ? '1' : '0';
      if (code === '0' && module === 'community') this.records.set((post) => post.id === aid, { collect_article });
    });
    events.getLike().subscribe(({ code, type, method, target_id }) => {
      const post = code === '0' && type === 'community_article' ? this.find(target_id ?? '') : undefined;
      if (post) like(post, method === 'like');
    });
  }
}

/** The channel replays what it said last: a like counts once. */
function like(post: Post, isLiked: boolean): void {
  if (post.isLiked === isLiked) return;
  const count = Number(post.like) || 0;
  changed(Object.assign(post, { isLiked, like: String(Math.max(0, count + (isLiked ? 1 : -1))) }));
}

/** What stands between two topics at an end of a text: blanks, and tags by their marks. */
const gap = /^(?:\s|&nbsp;|\0\d+\0)*$/;
const marks = /\0(\d+)\0/g;

/** The topics of a post, apart from its text from then on. */
export function takeTopics(post: Post): string[] {
  if (!post.topics) Object.assign(post, topicsApart(post.content));
  return post.topics ?? [];
}

/**
 * Splits off the #topics# with which a text begins and ends; those in a sentence are words of it. Signs inside of tags,
 * such as colours, begin none.
 */
export function topicsApart(text: string): { topics: string[]; content: string } {
  const tags: string[] = [];
  const withoutTags = text.replace(/<[^<>]+>/g, (tag) => `\0${tags.push(tag) - 1}\0`);
  // Topics are every second piece.
  const pieces = withoutTags.split(/(#[^#\n]+#)/);
  const isGap = (piece: string) => gap.test(piece);
  const first = pieces.findIndex((piece, index) => index % 2 === 0 && !isGap(piece));
  const last = pieces.findLastIndex((piece, index) => index % 2 === 0 && !isGap(piece));
  const isTaken = (index: number) => index % 2 === 1 && (first < 0 || index < first || index > last);
  const topics = pieces.filter((_, index) => isTaken(index)).map((topic) => plainText(topic.replace(marks, '')));
  if (!topics.length) return { topics, content: text };
  const content = pieces
    .map((piece, index) => (isTaken(index) ? (piece.match(marks) ?? []).join('') : piece))
    .join('')
    .replace(marks, (_mark, index: string) => tags[Number(index)] ?? '');
  return { topics, content };
}
