import type { answer } from '../../contract/qa/answer.ts';
import type { HandlersOf } from '../base/call.ts';
import { deleteOwn } from '../base/delete-own.ts';

export const answerHandlers: HandlersOf<typeof answer> = {
  'qa/answer/do_delete': ({ id }, call) => deleteOwn(call, 'answers', id),
};
