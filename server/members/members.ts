import type { members, RecommendedUser } from '../../contract/members/members.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isFollowed, isUnblocked, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { isListed, viewerOf } from '../base/post-row.ts';
import { fansOf } from '../base/profiles.ts';
import { found } from '../base/search.ts';
import { suggestions } from '../base/suggestions.ts';
import { keepUserCard } from '../files/posters/user-card.ts';

const suggestedUsers = 8;
/** Open accounts of others whom the viewer hasn't blocked. */
const isOffered = `u.closed_at IS NULL AND u.uid <> ?1
  AND ${isUnblocked('u.uid')}`;
const fans = fansOf('u.uid');

function userRecords(call: Call, ids: readonly number[]): RecommendedUser[] {
  const rows = call.db.all<PersonRow & { fans: number; articles: number; is_followed: number }>(
    `SELECT ${personColumns}, ${fans} AS fans,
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

export const membersHandlers: HandlersOf<typeof members> = {
  'members/members/get': (query, call) => {
    const idsNow = () => {
      const people = call.db.all<{ uid: number; nickname: string; mood: string }>(
        `SELECT uid, nickname, mood FROM users u WHERE ${isOffered} ORDER BY ${fans} DESC, uid`,
        viewerOf(call),
      );
      return found(people, query.keyword, ({ nickname, mood }) => [nickname, mood]).map(({ uid }) => uid);
    };
    return userRecords(call, pageOf(call, 'people', query, idsNow));
  },

  'members/members/recommend_u': ({ status }, call) => {
    const others = call.db.all<{ uid: number }>(
      `SELECT uid FROM users u WHERE ${isOffered} AND exp_level >= 4 AND gid <> '21'
         AND NOT ${isFollowed('u.uid')}
       ORDER BY ${fans} DESC, uid`,
      viewerOf(call),
    );
    const ids = others.map(({ uid }) => uid);
    return userRecords(call, suggestions(call, 'user', ids, suggestedUsers, status === '1'));
  },

  'members/members/u_qrcode': ({ uid }, call) => keepUserCard(uid, call),
};
