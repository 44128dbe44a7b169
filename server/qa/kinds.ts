import { commentsOn, type Kinds, open } from '../base/kinds.ts';

export const qaKinds: Kinds = {
  qa_question: {
    table: 'questions',
    counts: {},
    see: open('questions', 'deleted_at IS NULL'),
    quote: ({ db }, id) =>
      db.get(`SELECT title, question_type, '' AS image FROM questions WHERE id = ? AND deleted_at IS NULL`, id),
  },
  qa_answer: {
    table: 'answers',
    counts: { like: 'likes', comment: 'replies' },
    see: open('answers', 'deleted_at IS NULL'),
    comment: open('answers', 'deleted_at IS NULL'),
  },
  qa_answer_comment: commentsOn('qa_answer'),
};
