/*
 * Answers which circles somebody runs and what he still has to do in them. The two list handlers
 * share rolesOf, which finds the circles in SQL and then asks roleIn about each one, so levels are
 * counted afresh on each request. The task handler asks roleIn about a single circle and puts its
 * numbers into words through taskOf.
 */
import type { groupMember, GroupRoleTask, GroupTaskItem } from '../../../contract/community/group_member.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { type Message, Refusal, textIn } from '../../base/refusal.ts';
import { type GroupRole, roleIn } from './role.ts';

const names: Record<GroupRole['tasks'][number]['measure'], Message> = {
  members: ['成员达到 {} 人', '成員達到 {} 人', 'Reach {} members'],
  posts: ['圈内帖子达到 {} 篇', '圈內貼文達到 {} 篇', 'Reach {} posts in the group'],
  own_posts: ['在圈内发布 {} 篇帖子', '在圈內發布 {} 篇貼文', 'Publish {} posts in the group'],
  comments: ['在圈内写下 {} 条评论', '在圈內寫下 {} 則評論', 'Write {} comments in the group'],
};

/** The circles that the viewer owns, or helps to run, and how far he is there. */
function rolesOf(call: Call, isOwner: boolean): GroupRoleTask[] {
  // The inner comparison yields 0 or 1, so the flag has to be bound as a number: 1 picks the
  // circles he owns, 0 those he helps to run.
  const groups = call.db.all<{ id: number; name: string }>(
    `SELECT g.id, g.name FROM group_members m JOIN groups g ON g.id = group_id
     WHERE m.uid = ?1 AND is_admin = '1' AND (g.uid = ?1) = ?2 AND status = '1' ORDER BY m.joined_at`,
    call.viewer ?? 0,
    Number(isOwner),
  );
  return groups.flatMap(({ id, name }) => {
    // This runs several counting queries for each circle, so the cost grows with the length of the
    // list.
    const role = roleIn(call, id, call.viewer ?? 0);
    if (!role) return [];
    const { group_role, owner_level, is_finish } = role;
    return {
      group_id: String(id),
      group_name: name,
      group_role,
      group_owner_level: isOwner ? `owner_level${owner_level}` : '',
      group_admin_level: isOwner ? '' : `admin_level${Math.max(1, owner_level)}`,
      is_finish: Number(is_finish),
    };
  });
}

/**
 * Progress stops at the goal: 23 members of 20 needed read "20/20", while 3 posts of 5 read "3/5"
 * and stay unfinished.
 */
const taskOf = ({ language }: Call, { measure, done, needed }: GroupRole['tasks'][number]): GroupTaskItem => ({
  name: textIn(language, names[measure]).replace('{}', String(needed)),
  is_finished: Number(done >= needed),
  progress: `${Math.min(done, needed)}/${needed}`,
  measure,
});

export const roleTaskHandlers = {
  'community/group_member/group_owner_task': (_body, call) => rolesOf(call, true),
  'community/group_member/group_admin_task': (_body, call) => rolesOf(call, false),
  'community/group_member/role_task': ({ group_id }, call) => {
    const role = roleIn(call, group_id, call.user());
    if (!role) throw new Refusal(['你不管理这个圈子', '你不管理這個圈子', "You don't run this group"]);
    return role.tasks.map((task) => taskOf(call, task));
  },
} satisfies Partial<HandlersOf<typeof groupMember>>;
