/*
 * Lists a circle's members in two steps. The first settles which ids belong to the list and in
 * what order; the second turns a given set of ids into full records for the viewer. The order
 * travels only in the id array, so a caller can cut a page out of it in between.
 */
import type { GroupMember } from '../../../contract/community/group.ts';
import type { Call } from '../../base/call.ts';
import { inOrder } from '../../base/paging.ts';
import { isFollowed, type PersonRow, personColumns, personOf } from '../../base/people.ts';
import { viewerOf } from '../../base/post-row.ts';
import { found } from '../../base/search.ts';
import { endOfMute } from './records.ts';
import { roleIn } from './role.ts';

interface SeenMember extends PersonRow {
  is_admin: '0' | '1';
  is_owner: number;
  mute_end_at: number | null;
  is_followed: number;
  joined_at: number;
}

/**
 * The ids of a circle's members: the owner, who helps him, then the newest; or those whose names hold a keyword, or who may
 * not write (`ban_status` "1").
 */
export function memberIds(
  { db, now }: Call,
  groupId: number,
  { keyword = '', ban_status = '' }: { keyword?: string; ban_status?: string } = {},
): number[] {
  // SQLite's comparison gives 1 or 0, so DESC puts the owner on top; the uid at the end keeps the
  // order stable among equal joining times. A null `mute_end_at` fails the comparison and drops
  // out of the muted list.
  const members = db.all<{ uid: number; nickname: string }>(
    `SELECT m.uid, u.nickname FROM group_members m JOIN users u USING (uid) JOIN groups g ON g.id = m.group_id
     WHERE m.group_id = ?1 AND (?2 <> '1' OR m.mute_end_at > ?3)
     ORDER BY g.uid = m.uid DESC, m.is_admin DESC, m.joined_at DESC, m.uid`,
    groupId,
    ban_status,
    now,
  );
  return found(members, keyword, ({ nickname }) => [nickname]).map(({ uid }) => uid);
}

export function memberRecords(call: Call, groupId: number, ids: readonly number[]): GroupMember[] {
  const rows = call.db.all<SeenMember>(
    `SELECT ${personColumns}, m.is_admin, m.joined_at, g.uid = m.uid AS is_owner,
       m.mute_end_at, ${isFollowed('m.uid')} AS is_followed
     FROM group_members m JOIN users u USING (uid) JOIN groups g ON g.id = m.group_id
     WHERE m.group_id = ?2 AND m.uid IN (SELECT value FROM json_each(?3))`,
    viewerOf(call),
    groupId,
    JSON.stringify(ids),
  );
  // The query promises no order, so the rows are put back into that of `ids`.
  return inOrder(ids, rows, ({ uid }) => uid).map((row) => {
    // Spares plain members the lookup; their level falls back to 0.
    const role = row.is_admin === '1' ? roleIn(call, groupId, row.uid) : undefined;
    const ban_end = endOfMute(row, call.now);
    // One level feeds two fields: the owner has it in `owner_level`, anybody else in
    // `admin_level`, and the other field says "0".
    const level = String(role?.owner_level ?? 0);
    return {
      ...personOf(row),
      group_id: String(groupId),
      create_time: String(row.joined_at),
      creator: row.is_owner ? '1' : '0',
      is_admin: row.is_admin,
      owner_level: row.is_owner ? level : '0',
      admin_level: row.is_owner ? '0' : level,
      is_newbie: role?.group_role === 'newbie_creator' ? '1' : '0',
      ban_status: ban_end === '0' ? '0' : '1',
      ban_end,
      attention_author: row.is_followed ? '1' : '0',
    };
  });
}
