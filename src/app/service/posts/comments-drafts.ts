import type { CommentDraft } from '../../utils/records';
import { keepOwn, ownItems } from '../../utils/own-items';
import { type CommentSelection, type CommentTarget, isSamePlace, isSameTarget } from './comments';

const kept = 20;

/** The last text that was begun there, or that was begun as an answer to the same comment. */
export const readDraft = (target: CommentTarget, replyto: CommentSelection | null): CommentDraft | undefined =>
  ownItems('comment_drafts').findLast(
    (draft) => isSameTarget(draft, target) && (!replyto || isSamePlace(replyto, draft.replyto)),
  );

/** An empty one is forgotten. */
export function keepDraft({ replyto, ...draft }: Omit<CommentDraft, 'uid'>): void {
  const drafts = ownItems('comment_drafts');
  const others = drafts.filter(({ id }) => id !== draft.id);
  if (!draft.text && others.length === drafts.length) return;
  const latest = draft.text ? [...others, { ...draft, replyto: briefly(replyto) }] : others;
  keepOwn('comment_drafts', latest.slice(-kept));
}

/** Who is answered, without all that he has said. */
function briefly(replyto: CommentSelection | null): CommentSelection | null {
  const { id, uid, nickname } = replyto?.data ?? {};
  return replyto && { ...replyto, data: replyto.data && { id, uid, nickname } };
}
