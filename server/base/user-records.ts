import type { RecommendedUser } from '../../contract/members/members.ts';
import type { Call } from './call.ts';
import { inOrder } from './paging.ts';
import { isFollowed, type PersonRow, personColumns, personOf } from './people.ts';
import { isListed, viewerOf } from './post-row.ts';
import { fansOf } from './profiles.ts';

/** People as lists show them, with their fans and posts and whether the reader follows them, in the order of the ids. */
export function userRecords(call: Call, ids: readonly number[]): RecommendedUser[] {
  const rows = call.db.all<PersonRow & { fans: number; articles: number; is_followed: number }>(
    `SELECT ${personColumns}, ${fansOf('u.uid')} AS fans,
       (SELECT COUNT(*) FROM posts p WHERE p.uid = u.uid AND ${isListed}) AS articles,
       ${isFollowed('u.uid')} AS is_followed
     FROM users u WHERE u.uid IN (SELECT value FROM json_each(?3))`,
    viewerOf(call),
    call.now,
    JSON.stringify(ids),
  );
  return inOrder(ids, rows, ({ uid }) => uid).map((user) => ({
    ...personOf(user),
    fans: String(user.fans),
    article: String(user.articles),
    attention_to: user.is_followed ? '1' : '0',
  }));
}
