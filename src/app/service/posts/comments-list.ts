import { inject, signal } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import type { BodyOf } from '../../../../contract';
import type { CommentFloor, CommentReply } from '../../../../contract/community/article';
import type { ApiResponse } from '../../../../contract/define';
import { whenServerBack } from '../../utils/coming-back';
import { listening } from '../../utils/listening';
import { only } from '../../utils/only';
import { PagedList } from '../../utils/paged-list';
import { storage } from '../../utils/storage';
import { CommunityService } from '../community.service';
import type { LikeType } from '../event-payloads';
import { EventService } from '../event.service';
import { HttpService } from '../http.service';
import {
  changedFloor,
  type CommentTarget,
  type Floor,
  isSameTarget,
  likeComment,
  ownComment,
  type Reply,
  type SentComment,
  SentComments,
} from './comments';

type CommentQuery = BodyOf<'common/general/get_comment'>;

/** Asks for floors or replies, and adds what only the phone knows: which of them the reader likes. */
export function commentsFrom(): (query: CommentQuery, likeType: LikeType) => Observable<ApiResponse<Floor[]>> {
  const http = inject(HttpService);
  const communityService = inject(CommunityService);
  return (query, likeType) => {
    const marked = (comment: CommentReply): Reply => ({
      ...comment,
      isLiked: communityService.isLike(likeType, comment.id),
    });
    const take = (floor: CommentFloor): Floor => ({
      ...floor,
      ...marked(floor),
      comments: floor.comments?.map(marked),
      revision: signal(0),
    });
    return http.post('?route=common/general/get_comment', query).pipe(only((floors) => floors.map(take)));
  };
}

/** The comments under one thing, the newest first. What the reader writes stands there at once. */
export class CommentList extends PagedList<Floor> {
  /** What others have written since, and isn't shown yet. */
  readonly unseen = signal<readonly string[]>([]);

  constructor(target: CommentTarget, likeType: LikeType, pageSize = 50) {
    const ask = commentsFrom();
    super({
      renews: 'itself',
      idOf: ({ id }) => id,
      load: (page) =>
        ask({ ...target, floorid: '', page, pageSize }, likeType).pipe(tap(({ data }) => this.addReplies(data ?? []))),
    });
    // Who was away, or had no line, hears now of what was written meanwhile. Shown at once it would move what he reads.
    whenServerBack(() => this.askAside(false, (floors) => this.hearAll(floors)));
    const listen = listening();
    listen(inject(SentComments), (sent) => {
      if (isSameTarget(sent, target)) this.insert(sent);
    });
    const events = inject(EventService);
    listen(
      events.getBanuser(),
      ({ code, method, uid }) => code === '0' && method === 'ban' && uid && this.removeAllOf(uid),
    );
    listen(events.getLike(), ({ code, type, method, target_id }) => {
      const floor = code === '0' && type === likeType ? this.items().find(({ id }) => id === target_id) : undefined;
      if (floor && likeComment(floor, method === 'like')) changedFloor(floor);
    });
  }

  /**
   * Somebody has written here. The first comment is shown at once: "no comments yet" would stand below their number. So
   * are the reader's own, which he may have written on another phone.
   */
  hear({ id, uid }: Pick<CommentReply, 'id' | 'uid'>): void {
    if (!this.items().length || uid === storage.read('userinfo')?.uid) this.addNewest();
    else this.unseen.update((ids) => [...new Set([...ids, id])]);
  }

  /** The newest floors: what stands before the first known one has come since. */
  private hearAll(floors: readonly Floor[]): void {
    const known = new Set(this.items().map(({ id }) => id));
    const place = floors.findIndex(({ id }) => known.has(id));
    const missed = place < 0 ? floors : floors.slice(0, place);
    // With one that is shown at once come all of them.
    const own = missed.find(({ uid }) => uid === storage.read('userinfo')?.uid);
    const atOnce = known.size ? own : missed[0];
    for (const floor of atOnce ? [atOnce] : missed) this.hear(floor);
  }

  showUnseen(): void {
    this.unseen.set([]);
    this.addNewest();
  }

  /** What has come under floors that stand there already. */
  private addReplies(floors: readonly Floor[]): void {
    for (const { id, comments = [], count_floor } of floors) {
      const shown = this.items().find((floor) => floor.id === id);
      if (!shown || shown.count_floor === count_floor) continue;
      const known = new Set(shown.comments?.map((reply) => reply.id));
      shown.comments = [...comments.filter((reply) => !known.has(reply.id)), ...(shown.comments ?? [])];
      shown.count_floor = count_floor;
      changedFloor(shown);
    }
  }

  /** Whom the reader has blocked. */
  private removeAllOf(uid: string): void {
    this.remove((floor) => floor.uid === uid);
    for (const floor of this.items()) {
      const replies = floor.comments?.filter((reply) => reply.uid !== uid) ?? [];
      const gone = (floor.comments?.length ?? 0) - replies.length;
      if (!gone) continue;
      floor.comments = replies;
      floor.count_floor = String(Math.max(0, Number(floor.count_floor) - gone));
      changedFloor(floor);
    }
  }

  /** A reply to a floor that isn't loaded shows when the floors are. */
  private insert(sent: SentComment): void {
    const comment = ownComment(sent);
    if (!comment) return;
    if (sent.floorid === '0') {
      this.items.update((floors) => withOwn(floors, { ...comment, count_floor: '0', revision: signal(0) }));
      return;
    }
    const floor = this.items().find(({ id }) => id === sent.floorid);
    if (!floor) return;
    const { comments = [] } = floor;
    floor.comments = withOwn(comments, comment);
    floor.count_floor = String(Number(floor.count_floor) + floor.comments.length - comments.length);
    changedFloor(floor);
  }
}

/** The server may have told of it before it answered, or of a first try with other words. */
function withOwn<Shown extends Reply>(comments: readonly Shown[], own: Shown): Shown[] {
  const { id, content, at } = own;
  const isKnown = comments.some((one) => one.id === id);
  return isKnown ? comments.map((one) => (one.id === id ? { ...one, content, at } : one)) : [own, ...comments];
}
