/*
 * Lets users follow and unfollow one another and lists both directions. The table follows holds
 * the present state, while follow_history gets a row for each real change. Both lists come from
 * one query with its two columns swapped, and mark whom the viewer himself follows.
 */
import type { attention, FollowListItem } from '../../contract/community/attention.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { countryName } from '../base/countries.ts';
import { notify } from '../base/notices.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isFollowed, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { did } from '../base/rewards/deeds.ts';
import { userNamed } from '../base/users.ts';

/**
 * Steps of 1 and -1 are added and never changed here, so their sum over a period tells how many
 * followers somebody has won or lost.
 */
const note = ({ db, now }: Call, uid: number, followed_uid: number, step: 1 | -1) =>
  db.insert('follow_history', { uid, followed_uid, step, done_at: now });

interface FollowRow extends PersonRow {
  country: string;
  followed_at: number;
  is_followed: number;
}

/** A page of those whom somebody follows, or of those who follow him; the newest first. */
function followPage(
  call: Call,
  query: { page: number; pageSize: number; uid: number },
  list: 'followed' | 'fans',
): { list: FollowListItem[] } {
  // For user 7, followed picks rows with uid 7 and shows their followed_uid; fans picks rows with
  // followed_uid 7 and shows their uid. The names go into the SQL as text, which works because
  // they come from these two fixed pairs.
  const [shown, whose] = list === 'followed' ? ['followed_uid', 'uid'] : ['uid', 'followed_uid'];
  // A uid of 0 means the caller's own list. Closed accounts drop out before paging, so they leave
  // no gaps, and the uid settles the order of equal times.
  const rows = call.db.all<FollowRow>(
    `SELECT ${personColumns}, u.country, f.followed_at,
       ${isFollowed('u.uid', '?2')} AS is_followed
     FROM follows f JOIN users u ON u.uid = f.${shown} WHERE f.${whose} = ?1 AND u.closed_at IS NULL
     ORDER BY f.followed_at DESC, u.uid`,
    query.uid || call.user(),
    viewerOf(call),
  );
  // pageOf chooses the ids of the page, and inOrder then fetches their rows in that same sequence.
  const ids = pageOf(call, list, query, () => rows.map(({ uid }) => uid));
  return {
    list: inOrder(ids, rows, ({ uid }) => uid).map((row) => ({
      ...personOf(row),
      fansid: String(row.uid),
      country: countryName(call.language, row.country),
      attention_to: row.is_followed ? '1' : '0',
      addtime: String(row.followed_at),
    })),
  };
}

export const attentionHandlers: HandlersOf<typeof attention> = {
  'community/attention/do_attention': ({ uid: followed }, call) => {
    const viewer = call.user();
    if (followed === viewer) throw new Refusal(['不能关注自己', '不能關注自己', "You can't follow yourself"]);
    // The result isn't used; the call is there to stop a follow of somebody who doesn't exist.
    userNamed(call.db, followed);
    call.db.transaction(() => {
      const { changes } = call.db.run('INSERT OR IGNORE INTO follows VALUES (?, ?, ?)', viewer, followed, call.now);
      // Following again changes no row, so it adds no history, sends no second notice and reports
      // no deed.
      if (!changes) return;
      note(call, viewer, followed, 1);
      notify(call, { type: 'attention_me', to: followed, from: viewer });
      did(call, 'follow', followed);
    });
    return null;
  },

  'community/attention/del_attention': ({ uid: followed }, call) => {
    const viewer = call.user();
    call.db.transaction(() => {
      const { changes } = call.db.run('DELETE FROM follows WHERE uid = ? AND followed_uid = ?', viewer, followed);
      // The history gets its -1 just when a row was deleted; otherwise the sum would drift below
      // the true number.
      if (changes) note(call, viewer, followed, -1);
    });
    return null;
  },

  'community/attention/get_attention': (query, call) => followPage(call, query, 'followed'),
  'community/attention/get_fans': (query, call) => followPage(call, query, 'fans'),
};
