/*
 * Keeps the posts a user has collected and lists them, the latest collected first. The list passes
 * through the isListedAsKept filter before it is cut into pages.
 */
import type { collect } from '../../contract/community/collect.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { pageOf } from '../base/paging.ts';
import { isListedAsKept, listedRows } from '../base/post-row.ts';
import { did } from '../base/rewards/deeds.ts';
import { recordsOf } from './posts/records.ts';
import { postToRead } from './posts/rights.ts';

const collectedIds = ({ db }: Call, uid: number) =>
  db
    .all<{ id: number }>(
      'SELECT post_id AS id FROM collected_posts WHERE uid = ? ORDER BY collected_at DESC, post_id DESC',
      uid,
    )
    .map(({ id }) => id);

export const collectHandlers: HandlersOf<typeof collect> = {
  'community/collect/do_collect': ({ aid }, call) => {
    const uid = call.user();
    // A post must be readable for the user before he can collect it.
    const { id } = postToRead(call, aid);
    call.db.run('INSERT OR IGNORE INTO collected_posts VALUES (?, ?, ?)', uid, id, call.now);
    did(call, 'collect', id);
    return null;
  },

  'community/collect/del_collect': ({ aid }, call) => {
    // Asks for no right to read, so a post that has since become unreadable can still be taken off
    // the list.
    call.db.run('DELETE FROM collected_posts WHERE uid = ? AND post_id = ?', call.user(), aid);
    return null;
  },

  'community/collect/get': (query, call) => {
    // Used twice: on the whole collection to number the pages, and on the ids of one page to get
    // the rows for the records.
    const rowsOf = (ids: readonly number[]) => listedRows(call, ids, isListedAsKept);
    // Those that the viewer doesn't see would leave gaps on the pages.
    const idsNow = () => rowsOf(collectedIds(call, query.uid || call.user())).map(({ id }) => id);
    return { list: recordsOf(call, rowsOf(pageOf(call, 'collected', query, idsNow))) };
  },
};
