import type { ban } from '../../contract/members/ban.ts';
import type { HandlersOf } from '../call.ts';
import { Refusal } from '../refusal.ts';
import { userRow } from './users.ts';

export const banHandlers: HandlersOf<typeof ban> = {
  'members/ban/do_ban': ({ uid }, call) => {
    const blocked = Number(uid);
    if (blocked === call.user()) throw new Refusal(['不能拉黑自己', '不能封鎖自己', 'You cannot block yourself']);
    if (!userRow(call.db, blocked)) throw new Refusal(['用户不存在', '用戶不存在', 'There is no such user']);
    call.db.run('INSERT OR IGNORE INTO blocks VALUES (?, ?, ?)', call.user(), blocked, call.now);
    return null;
  },

  'members/ban/del_ban': ({ uid }, call) => {
    call.db.run('DELETE FROM blocks WHERE uid = ? AND blocked_uid = ?', call.user(), Number(uid));
    return null;
  },
};
