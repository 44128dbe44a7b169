import { z } from 'zod';
import { id, operation } from '../define.ts';

export const groupMember = {
  'community/group_member/remove': operation<null>()({ group_id: id, uid: id }),
  'community/group_member/set_admin': operation<null>()({ group_id: id, uid: id, is_admin: z.enum(['0', '1']) }),
};
