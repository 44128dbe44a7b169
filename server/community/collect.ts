import type { collect } from '../../contract/community/collect.ts';
import type { HandlersOf } from '../call.ts';
import { postFor } from './posts/rights.ts';

export const collectHandlers: HandlersOf<typeof collect> = {
  'community/collect/do_collect': ({ aid }, call) => {
    const uid = call.user();
    const { id } = postFor(call, aid);
    call.db.run('INSERT OR IGNORE INTO collected_posts VALUES (?, ?, ?)', uid, id, call.now);
    return null;
  },

  'community/collect/del_collect': ({ aid }, call) => {
    call.db.run('DELETE FROM collected_posts WHERE uid = ? AND post_id = ?', call.user(), aid);
    return null;
  },
};
