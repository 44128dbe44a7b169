/*
 * Lists the cards that a user can still use and applies one of them. A card is a row of user_goods
 * joined with its goods, which give its type and amount; `uses` holds the effect for each type
 * that can be spent here. Using a card checks it, applies the effect and marks it as used, all in
 * one transaction.
 */
import type { userGoods } from '../../contract/achievement/user_goods.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { day } from '../base/durations.ts';
import { type Message, Refusal, textIn } from '../base/refusal.ts';
import { activeBoost, goodsFor, type GoodsType, usableCards } from '../base/rewards/goods.ts';
import { ownGroup } from '../community/groups/manage/leading.ts';

/**
 * Type and amount come from the goods, the rest from the user's own row. An end_at of null never
 * expires, and used_at is null until the card is spent. used_for holds the circle that an
 * expansion went to and stays null for a boost.
 */
interface Card {
  id: number;
  type: GoodsType;
  amount: number;
  end_at: number | null;
  used_at: number | null;
  used_for: number | null;
}

const noSecondBoost = () =>
  new Refusal([
    '一张加速卡正在生效，用完再用下一张',
    '一張加速卡正在生效，用完再用下一張',
    'Another boost card is still working',
  ]);

/** What a card does that is used here. Others are spent where they are needed: those for a name or a photo with the profile. */
const uses: Partial<Record<GoodsType, (call: Call, card: Card, groupId: number) => void>> = {
  expansion: (call, { id, amount }, groupId) => {
    const group = ownGroup(call, groupId);
    // Remembering the circle lets do_use_goods recognise a repeated request later.
    call.db.update('user_goods', id, { used_for: group.id });
    call.db.run('UPDATE groups SET places = places + ? WHERE id = ?', amount, group.id);
  },
  boost: ({ db, now, viewer = 0 }) => {
    if (activeBoost(db, now, viewer)) throw noSecondBoost();
  },
};

export const userGoodsHandlers: HandlersOf<typeof userGoods> = {
  'achievement/user_goods/get': ({ type }, call) => {
    // usableCards supplies the rest of the query and takes the three parameters in this order. The
    // one amount fills both expansion_num and multiple. Days are rounded up, so 36 hours left read
    // as "2", and a card without an end gets "".
    const cards = call.db
      .all<{ id: string; name: string; image: string; amount: string; end_at: number | null }>(
        `SELECT CAST(c.id AS TEXT) AS id, name, g.images ->> 0 AS image, CAST(g.amount AS TEXT) AS amount, c.end_at
         ${usableCards}`,
        call.user(),
        type,
        call.now,
      )
      .map(({ id, name, image, amount, end_at }) => ({
        id,
        name: textIn(call.language, JSON.parse(name) as Message),
        image,
        expansion_num: amount,
        multiple: amount,
        expiration_days: end_at === null ? '' : String(Math.ceil((end_at - call.now) / day)),
      }));
    return new Envelope(cards, { extras: { goods_id: goodsFor(call.db, type) } });
  },

  /** Each card once. Using it again for the same circle is the same request, whose answer got lost. */
  'achievement/user_goods/do_use_goods': ({ user_goods_id, group_id }, call) => {
    const { db, now } = call;
    db.transaction(() => {
      const card = db.get<Card>(
        `SELECT c.id, end_at, used_at, used_for, type, amount FROM user_goods c JOIN goods g ON g.id = goods_id
         WHERE c.id = ? AND uid = ?`,
        user_goods_id,
        call.user(),
      );
      // Undefined both for a card that this user doesn't have and for a type that isn't spent
      // here, so both get the same refusal.
      const use = card && uses[card.type];
      if (!use) throw new Refusal(['没有这张卡', '沒有這張卡', "This card doesn't exist"]);
      // Must come before the refusals below. A card spent on circle 7 and sent again for 7 ends
      // quietly as a success, even if it has expired since; for circle 8 it is refused. A group_id
      // of 0 counts as null, which matches a used boost.
      if (card.used_at !== null && card.used_for === (group_id || null)) return;
      if (card.used_at !== null) throw new Refusal(['这张卡已经用过了', '這張卡已經用過了', 'This card has been used']);
      // A card is already expired in the very second of end_at.
      if (card.end_at !== null && card.end_at <= now)
        throw new Refusal(['这张卡已经过期了', '這張卡已經過期了', 'This card has expired']);
      use(call, card, group_id);
      // Marked only after the effect, so a card whose effect is refused stays unused.
      db.update('user_goods', card.id, { used_at: now });
    });
    return null;
  },
};
