import type { question } from '../../contract/qa/question.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const questionHandlers: HandlersOf<typeof question> = {
  'qa/question/do_delete': soon,
  'qa/question/recommend_answer_c': soon,
};
