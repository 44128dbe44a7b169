import type { attention } from '../../contract/community/attention.ts';
import type { Call, HandlersOf } from '../call.ts';
import { userRow } from '../members/users.ts';
import { notify } from '../notices.ts';
import { inOrder, pageOf } from '../paging.ts';
import { type PersonRow, personColumns, personOf } from '../people.ts';
import { Refusal } from '../refusal.ts';

const note = ({ db, now }: Call, uid: number, followed_uid: number, step: 1 | -1) =>
  db.insert('follow_history', { uid, followed_uid, step, done_at: now });

export const attentionHandlers: HandlersOf<typeof attention> = {
  'community/attention/do_attention': ({ uid: followed }, call) => {
    const viewer = call.user();
    if (followed === viewer) throw new Refusal(['不能关注自己', '不能關注自己', 'You cannot follow yourself']);
    if (!userRow(call.db, followed)) throw new Refusal(['用户不存在', '用戶不存在', 'There is no such user']);
    call.db.transaction(() => {
      const { changes } = call.db.run('INSERT OR IGNORE INTO follows VALUES (?, ?, ?)', viewer, followed, call.now);
      if (!changes) return;
      note(call, viewer, followed, 1);
      notify(call, { type: 'attention_me', to: followed, from: viewer });
    });
    return null;
  },

  'community/attention/del_attention': ({ uid: followed }, call) => {
    const viewer = call.user();
    call.db.transaction(() => {
      const { changes } = call.db.run('DELETE FROM follows WHERE uid = ? AND followed_uid = ?', viewer, followed);
      if (changes) note(call, viewer, followed, -1);
    });
    return null;
  },

  'community/attention/get_attention': (query, call) => {
    const uid = query.uid || call.user();
    const followed = call.db.all<PersonRow & { country: string }>(
      `SELECT ${personColumns}, u.country FROM follows f JOIN users u ON u.uid = f.followed_uid WHERE f.uid = ? AND u.closed_at IS NULL
       ORDER BY f.followed_at DESC, u.uid`,
      uid,
    );
    const page = pageOf(call, 'followed', query, () => followed.map((user) => user.uid));
    return {
      list: inOrder(page, followed, (user) => user.uid).map((user) => ({
        ...personOf(user),
        fansid: String(user.uid),
        country: user.country,
      })),
    };
  },
};
