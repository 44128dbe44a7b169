/*
 * Lists open accounts with gid 4 that pass isUnblocked for the viewer, highest exp_level first.
 * The uid settles ties, so pages don't overlap; page 2 of 20 starts at offset 20.
 */
import type { Analyst, analyst } from '../../contract/news/analyst.ts';
import type { HandlersOf } from '../base/call.ts';
import { isUnblocked } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';

export const analystHandlers: HandlersOf<typeof analyst> = {
  'news/analyst/get': ({ page, pageSize }, call) =>
    call.db.all<Analyst>(
      `SELECT CAST(uid AS TEXT) AS uid, avatar AS image, nickname AS cn_name, mood FROM users
       WHERE gid = '4' AND closed_at IS NULL AND ${isUnblocked('users.uid')}
       ORDER BY exp_level DESC, uid LIMIT ?2 OFFSET ?3`,
      viewerOf(call),
      pageSize,
      (page - 1) * pageSize,
    ),
};
