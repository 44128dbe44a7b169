import type { Person } from '../../contract/members/person.ts';
import type { UserRow } from '../base/users.ts';

export type PersonRow = Pick<
  UserRow,
  | 'uid'
  | 'nickname'
  | 'avatar'
  | 'avatar_frame'
  | 'gid'
  | 'institution_id'
  | 'exp_level'
  | 'sex'
  | 'is_signal'
  | 'qualification'
>;

/** What `personOf` reads, for a query in which the users are called "u". */
export const personColumns = `u.uid, u.nickname, u.avatar, u.avatar_frame, u.gid, u.institution_id, u.exp_level, u.sex,
  u.is_signal, u.qualification`;

/** Somebody's record in an answer. Further members follow it: `{ ...personOf(row), fans: String(row.fans) }`. */
export const personOf = (row: PersonRow): Person => ({
  uid: String(row.uid),
  nickname: row.nickname,
  mzqheadimg: row.avatar,
  avatar_frame: row.avatar_frame,
  gid: row.gid,
  institution: row.institution_id === null ? null : { id: String(row.institution_id) },
  exp_level: row.exp_level,
  sex: row.sex,
  is_signal: row.is_signal,
  qualification_name: row.qualification,
});

/**
 * SQL: whether the reader, `?1`, hasn't blocked somebody. Belongs into every list in which people speak or are offered to
 * him, and into `blocked.spec.ts` with it:
 *   `SELECT … FROM comments c WHERE ${isUnblocked('c.uid')}`
 * Lists that say how things stand have everybody: members, fans, rankings, orders, chats.
 */
export const isUnblocked = (uid: string, reader = '?1'): string =>
  `NOT EXISTS (SELECT 1 FROM blocks own_block WHERE own_block.uid = ${reader} AND own_block.blocked_uid = ${uid})`;

/** SQL: whether the reader follows somebody. */
export const isFollowed = (uid: string, reader = '?1'): string =>
  `EXISTS (SELECT 1 FROM follows own_follow WHERE own_follow.uid = ${reader} AND own_follow.followed_uid = ${uid})`;
