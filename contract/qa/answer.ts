import { operation, text } from '../define.ts';

export const answer = {
  'qa/answer/do_delete': operation<null>()({ id: text }),
};
