import { type CommentSelection, type CommentTarget, isSamePlace } from './comments';

/** A half-written comment and whom it answers. */
export interface CommentDraft extends CommentTarget {
  id: string;
  text: string;
  replyto: CommentSelection | null;
}

const kept = 20;
let drafts: readonly CommentDraft[] = [];

/** The last text that was begun there, or that was begun as an answer to the same comment. */
export const readDraft = (target: CommentTarget, replyto: CommentSelection | null): CommentDraft | undefined =>
  drafts.findLast(
    (draft) =>
      draft.comment_type === target.comment_type &&
      draft.target_id === target.target_id &&
      (!replyto || isSamePlace(replyto, draft.replyto)),
  );

/** An empty one is forgotten. */
export function keepDraft(draft: CommentDraft): void {
  const others = drafts.filter(({ id }) => id !== draft.id);
  if (draft.text || others.length < drafts.length) drafts = (draft.text ? [...others, draft] : others).slice(-kept);
}
