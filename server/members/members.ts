/*
 * Lists other people for the viewer: a searchable directory, a short list of suggestions, and a
 * card for one user. Both lists start from the same SQL condition and order by number of fans, and
 * only ids are passed on until `userRecords` turns them into answers.
 */
import type { members } from '../../contract/members/members.ts';
import type { HandlersOf } from '../base/call.ts';
import { pageOf } from '../base/paging.ts';
import { isFollowed, isUnblocked } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { fansOf } from '../base/profiles.ts';
import { found } from '../base/search.ts';
import { suggestions } from '../base/suggestions.ts';
import { userRecords } from '../base/user-records.ts';
import { keepUserCard } from '../files/posters/user-card.ts';

const suggestedUsers = 8;
/** Open accounts of others whom the viewer hasn't blocked. */
const isOffered = `u.closed_at IS NULL AND u.uid <> ?1
  AND ${isUnblocked('u.uid')}`;
/**
 * Like the condition above, this is SQL text for a query that names the users table `u`.
 */
const fans = fansOf('u.uid');

export const membersHandlers: HandlersOf<typeof members> = {
  'members/members/get': (query, call) => {
    // The keyword is matched here against nickname and mood, after the query. The uid breaks ties,
    // so people with equally many fans keep a fixed order.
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
