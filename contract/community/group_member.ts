import { z } from 'zod';
import { id, operation } from '../define.ts';

/** A circle that the viewer runs or helps to run. */
export interface GroupRoleTask {
  group_id: string;
  group_name: string;
  group_role: string;
  /** "owner_level0" to "owner_level5" in his own circles, else "". */
  group_owner_level: string;
  /** "admin_level1" to "admin_level5" where he helps, else "". */
  group_admin_level: string;
  /** 1: he has done all that the next level wants. */
  is_finish: number;
}

export interface GroupTaskItem {
  name: string;
  /** 1 finished, 0 not. */
  is_finished: number;
  progress: string;
  /** What is counted. */
  measure?: 'members' | 'posts' | 'own_posts' | 'comments';
}

export const groupMember = {
  'community/group_member/group_owner_task': operation<GroupRoleTask[]>()({}),
  'community/group_member/group_admin_task': operation<GroupRoleTask[]>()({}),
  /** What one's role in a circle wants for the next level. */
  'community/group_member/role_task': operation<GroupTaskItem[]>()({ group_id: id }),
  'community/group_member/remove': operation<null>()({ group_id: id, uid: id }),
  'community/group_member/set_admin': operation<null>()({ group_id: id, uid: id, is_admin: z.enum(['0', '1']) }),
};
