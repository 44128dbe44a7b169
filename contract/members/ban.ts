import { operation, text } from '../define.ts';

export const ban = {
  'members/ban/do_ban': operation<null>()({ uid: text }),
  'members/ban/del_ban': operation<null>()({ uid: text }),
};
