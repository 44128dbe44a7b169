import type { answer } from '../../contract/qa/answer.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const answerHandlers: HandlersOf<typeof answer> = {
  'qa/answer/do_delete': soon,
};
