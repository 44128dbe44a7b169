/*
 * Works out the level of somebody who runs a circle, and what the next level asks of him. Nothing
 * of this is stored: roleIn checks the membership, counts the work with the queries in countOf and
 * climbs the matching ladder until a step isn't fully reached. The tasks and the progress are then
 * taken from that step. A measure needs an entry in both ladders and countOf to take part.
 */
import type { GroupOwnerLevel } from '../../../contract/community/group.ts';
import type { Call } from '../../base/call.ts';

type Measure = 'members' | 'posts' | 'own_posts' | 'comments';

interface Task {
  measure: Measure;
  done: number;
  needed: number;
}

/** What somebody does for a circle, and how far he is with it. */
export interface GroupRole extends GroupOwnerLevel {
  /** Those that lead to the next level; the rewards for them are told elsewhere. */
  tasks: Task[];
}

/** What each level wants, from the newcomer's on. */
export const ladders: Record<'creator' | 'manager', Partial<Record<Measure, number[]>>> = {
  creator: { members: [5, 20, 50, 100, 200, 500], posts: [1, 5, 20, 60, 150, 400] },
  manager: { own_posts: [0, 3, 10, 30, 60, 120], comments: [0, 10, 40, 120, 300, 600] },
};
/**
 * The ladders have six steps, 0 to 5, so somebody at the highest level still gets the numbers of
 * step 5 as his tasks.
 */
const highest = 5;

/**
 * All are run with the same three values: group, user, present time. Where the user doesn't
 * matter, a bare ?2 keeps the parameter in use and holds true for a uid other than 0.
 */
const countOf: Record<Measure, string> = {
  members: 'SELECT COUNT(*) FROM group_members WHERE group_id = ?1 AND joined_at <= ?3 AND ?2',
  posts: `SELECT COUNT(*) FROM post_groups JOIN posts ON id = post_id
    WHERE group_id = ?1 AND deleted_at IS NULL AND published_at <= ?3 AND ?2`,
  own_posts: `SELECT COUNT(*) FROM post_groups JOIN posts ON id = post_id
    WHERE group_id = ?1 AND deleted_at IS NULL AND published_at <= ?3 AND uid = ?2`,
  comments: `SELECT COUNT(*) FROM comments c JOIN post_groups ON post_id = target_id
    WHERE comment_type = 'community_article' AND group_id = ?1 AND deleted_at IS NULL AND added_at <= ?3 AND uid = ?2`,
};

/** Who runs a circle or helps to; undefined for all others. */
export function roleIn({ db, now }: Pick<Call, 'db' | 'now'>, groupId: number, uid: number): GroupRole | undefined {
  const member = db.get<{ is_admin: string; is_owner: number }>(
    `SELECT is_admin, g.uid = m.uid AS is_owner FROM group_members m JOIN groups g ON g.id = group_id
     WHERE group_id = ? AND m.uid = ?`,
    groupId,
    uid,
  );
  // The owner needs the admin mark on his own member row too; without it he has no role here.
  if (member?.is_admin !== '1') return undefined;
  const role = member.is_owner ? 'creator' : 'manager';
  const steps = Object.entries(ladders[role]).map(([name, needed]) => {
    const measure = name as Measure;
    return { measure, needed, done: db.count(countOf[measure], groupId, uid, now) };
  });
  // Every measure must be reached at once. A step that the ladder doesn't have counts as
  // infinitely far.
  const isReached = (level: number) => steps.every(({ needed, done }) => done >= (needed[level] ?? Infinity));
  let level = 0;
  // A manager's first step asks for 0 of both, so he passes it at once and starts at level 1. That
  // also keeps the division below from meeting a goal of 0.
  while (level < highest && isReached(level)) level++;
  const tasks = steps.map(({ measure, needed, done }) => ({ measure, done, needed: needed[level] ?? 0 }));
  // Each task counts alike and at most fully. A creator with 20 members and 3 posts is at level 1,
  // where 20 and 5 are needed: (1 + 0.6) / 2 gives 80%.
  const share = tasks.reduce((sum, { done, needed }) => sum + Math.min(1, done / needed), 0) / tasks.length;
  return {
    group_role: role === 'creator' && !level ? 'newbie_creator' : role,
    owner_level: level,
    is_finish: share < 1 ? 0 : 1,
    progress_bar: `${Math.floor(share * 100)}%`,
    tasks,
  };
}
