/*
 * Registers questions, answers and the comments on answers with the shared user actions, giving
 * each kind its table, its counters and the checks that run first.
 */
import { commentsOn, type Kinds } from '../base/kinds.ts';
import { viewerOf } from '../base/post-row.ts';
import { noticeNamed } from './notices.ts';
import { commentOnAnswer, isThere, reactOnce, seeAnswer, seeQuestion } from './rights.ts';

export const qaKinds: Kinds = {
  qa_question: {
    table: 'questions',
    counts: { like: 'likes', dislike: 'dislikes' },
    see: seeQuestion,
    like: reactOnce('dislikes', 'hit_type'),
    dislike: reactOnce('likes', 'like_type'),
    // The viewer is bound as ?1 for the isThere condition, which is why the id is ?2.
    quote: (call, id) =>
      call.db.get(
        `SELECT title, question_type, '' AS image FROM questions q WHERE id = ?2 AND ${isThere}`,
        viewerOf(call),
        id,
      ),
  },
  qa_answer: {
    table: 'answers',
    counts: { like: 'likes', comment: 'replies' },
    see: seeAnswer,
    comment: commentOnAnswer,
    commented: noticeNamed,
  },
  qa_answer_comment: commentsOn('qa_answer'),
};
