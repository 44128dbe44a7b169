import type { ban } from '../../contract/members/ban.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { countryName } from '../base/countries.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { type PersonRow, personColumns, personOf } from '../base/people.ts';
import { Refusal } from '../base/refusal.ts';
import { userNamed } from '../base/users.ts';
import { tellContacts } from '../wchat/contacts.ts';
import { tellWaiting } from '../wchat/friend-requests.ts';
import { chatOfTwo } from '../wchat/members.ts';

/** Their open conversation closes, or goes on; the other one's request to be a friend goes, or is there again. */
function tellBoth(call: Call, other: number): void {
  tellWaiting(call.world, call.user());
  const chat = chatOfTwo(call.db, call.user(), other);
  if (chat) tellContacts(call.world, [call.user(), other], chat);
}

export const banHandlers: HandlersOf<typeof ban> = {
  'members/ban/do_ban': ({ uid }, call) => {
    if (uid === call.user()) throw new Refusal(['不能屏蔽自己', '不能封鎖自己', "You can't block yourself"]);
    userNamed(call.db, uid);
    call.db.run('INSERT OR IGNORE INTO blocks VALUES (?, ?, ?)', call.user(), uid, call.now);
    tellBoth(call, uid);
    return null;
  },

  'members/ban/del_ban': ({ uid }, call) => {
    call.db.run('DELETE FROM blocks WHERE uid = ? AND blocked_uid = ?', call.user(), uid);
    tellBoth(call, uid);
    return null;
  },

  'members/ban/get': (query, call) => {
    const rows = call.db.all<PersonRow & { country: string; blocked_at: number }>(
      `SELECT ${personColumns}, u.country, b.blocked_at FROM blocks b JOIN users u ON u.uid = b.blocked_uid
       WHERE b.uid = ? AND u.closed_at IS NULL ORDER BY b.blocked_at DESC, u.uid`,
      call.user(),
    );
    const ids = pageOf(call, 'blocked', query, () => rows.map(({ uid }) => uid));
    return inOrder(ids, rows, ({ uid }) => uid).map((row) => ({
      ...personOf(row),
      banuid: String(row.uid),
      country: countryName(call.language, row.country),
      addtime: String(row.blocked_at),
    }));
  },
};
