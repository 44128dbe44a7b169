import type { Analyst, analyst } from '../../contract/news/analyst.ts';
import type { HandlersOf } from '../base/call.ts';

export const analystHandlers: HandlersOf<typeof analyst> = {
  'news/analyst/get': ({ page, pageSize }, { db }) =>
    db.all<Analyst>(
      `SELECT CAST(uid AS TEXT) AS uid, avatar AS image, nickname AS cn_name, mood FROM users
       WHERE gid = '4' AND closed_at IS NULL ORDER BY exp_level DESC, uid LIMIT ? OFFSET ?`,
      pageSize,
      (page - 1) * pageSize,
    ),
};
