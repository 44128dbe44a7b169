import { Injectable, type WritableSignal } from '@angular/core';
import { Subject } from 'rxjs';
import type { CommentFloor, CommentReply } from '../../../../contract/community/article';
import { escaped } from '../../utils/escaped';
import { storage } from '../../utils/storage';

/** A reply under a comment. Like posts, comments are changed, never copied. */
export interface Reply extends CommentReply {
  isLiked: boolean;
}

/** A comment with the replies under it. */
export interface Floor extends CommentFloor {
  isLiked: boolean;
  comments?: Reply[];
  /** Goes up with every change of the comment or its replies, and redraws them. */
  readonly revision: WritableSignal<number>;
}

export interface CommentTarget {
  comment_type: string;
  target_id: string;
}

/**
 * Whom a comment answers: the floor and the very record that was tapped. Some callers know just a name, and messages
 * name the comment alone.
 */
export interface CommentSelection {
  floorid?: string;
  reply_id?: string;
  nickname?: string;
  data?: { id?: string; uid?: string; nickname?: string };
}

export interface CommentSubmit extends CommentTarget {
  floorid: string;
  reply_id: string;
  content: string;
}

/** A comment that the server has taken. */
export interface SentComment extends CommentSubmit {
  id: string;
  replyto?: CommentSelection;
  /** The words as others see them, with the mentions apart. */
  delivered?: Partial<Pick<CommentReply, 'at' | 'content'>>;
}

/** Tells every open list of comments what the reader has just sent, from wherever. */
@Injectable({ providedIn: 'root' })
export class SentComments extends Subject<SentComment> {}

export const isSameTarget = (one: CommentTarget, other: CommentTarget): boolean =>
  one.comment_type === other.comment_type && one.target_id === other.target_id;

export const nameOf = (replyto: CommentSelection | null | undefined): string =>
  replyto?.data?.nickname ?? replyto?.nickname ?? '';

/** Where an answer belongs; "0" and "0" begin a new floor. */
export function placeOf(replyto: CommentSelection | null | undefined): { floorid: string; reply_id: string } {
  const floorid = replyto?.floorid ?? replyto?.reply_id ?? '0';
  const answered = replyto?.data?.id;
  return { floorid, reply_id: floorid !== '0' && answered && answered !== floorid ? answered : '0' };
}

export function isSamePlace(one: CommentSelection | null, other: CommentSelection | null): boolean {
  const [here, there] = [placeOf(one), placeOf(other)];
  return here.floorid === there.floorid && here.reply_id === there.reply_id;
}

/** What the reader has just written, as the server will deliver it. */
export function ownComment(sent: SentComment): Reply | undefined {
  const user = storage.read('userinfo');
  if (!sent.id || !user) return undefined;
  const now = Date.now() / 1000;
  const isFloor = sent.floorid === '0';
  // Under a floor it goes without saying that the floor is answered.
  const answered = sent.reply_id === '0' ? undefined : sent.replyto?.data;
  return {
    id: sent.id,
    aid: sent.target_id,
    content: sent.delivered?.content ?? escaped(sent.content),
    uid: user.uid,
    nickname: user.nickname,
    mzqheadimg: user.mzqheadimg,
    avatar_frame: user.avatar_frame,
    gid: user.gid,
    sex: user.sex,
    is_signal: user.is_signal,
    exp_level: user.exp_level,
    institution: user.institution,
    qualification_name: user.qualification_name,
    addtime: String(isFloor ? Math.round(now - 5) : Math.floor(now)),
    like: '0',
    lcount: '0',
    at: sent.delivered?.at ?? [],
    accept: '0',
    is_author: '1',
    isLiked: false,
    ...(answered && { reply_to: { uid: answered.uid ?? '', nickname: answered.nickname ?? '' } }),
  };
}

/** False when it was liked, or not, already: the bus tells everybody twice. */
export function likeComment(comment: Reply, isLiked: boolean): boolean {
  if (comment.isLiked === isLiked) return false;
  const count = (before: string) => String(Math.max(0, (Number(before) || 0) + (isLiked ? 1 : -1)));
  comment.isLiked = isLiked;
  comment.like = count(comment.like);
  if (comment.lcount) comment.lcount = count(comment.lcount);
  return true;
}

export const changedFloor = (floor: Floor): void => floor.revision.update((revision) => revision + 1);
