import type { userGoods } from '../../contract/achievement/user_goods.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { ownGroup } from '../community/groups/manage/leading.ts';

export const userGoodsHandlers: HandlersOf<typeof userGoods> = {
  'achievement/user_goods/get': ({ type }, call) =>
    call.db.all<{ id: string; image: string; expansion_num: string }>(
      `SELECT CAST(id AS TEXT) AS id, image, CAST(amount AS TEXT) AS expansion_num FROM user_goods
       WHERE uid = ? AND type = ? AND used_at IS NULL ORDER BY id`,
      call.user(),
      type,
    ),

  /** Each card once. Using it again for the same circle is the same request, whose answer got lost. */
  'achievement/user_goods/do_use_goods': ({ user_goods_id, group_id }, call) => {
    const { db, now } = call;
    db.transaction(() => {
      const { id } = ownGroup(call, group_id);
      const card = db.get<{ amount: number; used_at: number | null; used_for: number | null }>(
        `SELECT * FROM user_goods WHERE id = ? AND uid = ? AND type = 'expansion'`,
        user_goods_id,
        call.user(),
      );
      if (!card) throw new Refusal(['没有这张扩容卡', '沒有這張擴容卡', 'There is no such card']);
      if (card.used_at !== null && card.used_for === id) return;
      if (card.used_at !== null)
        throw new Refusal(['这张扩容卡已经用过了', '這張擴容卡已經用過了', 'This card has been used']);
      db.run('UPDATE user_goods SET used_at = ?, used_for = ? WHERE id = ?', now, id, user_goods_id);
      db.run('UPDATE groups SET places = places + ? WHERE id = ?', card.amount, id);
    });
    return null;
  },
};
