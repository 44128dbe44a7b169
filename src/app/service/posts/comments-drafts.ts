import type { CommentSelection, CommentTarget } from './comments';

/** A half-written comment and whom it answers. */
export interface CommentDraft {
  text: string;
  replyto: CommentSelection | null;
}

const kept = 20;
const drafts = new Map<string, CommentDraft>();
const keyOf = ({ comment_type, target_id }: CommentTarget) => `${comment_type}/${target_id}`;

export const readDraft = (target: CommentTarget): CommentDraft | undefined => drafts.get(keyOf(target));

/** The newest ones stay; an empty one goes. */
export function keepDraft(target: CommentTarget, draft: CommentDraft): void {
  drafts.delete(keyOf(target));
  if (draft.text) drafts.set(keyOf(target), draft);
  if (drafts.size > kept) drafts.delete(drafts.keys().next().value as string);
}
