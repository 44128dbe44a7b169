import type { bankCard } from '../../../contract/members/bank_card.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { once } from '../../base/once.ts';
import { Refusal } from '../../base/refusal.ts';
import { isCardNumber } from './card-number.ts';
import { dropPhoto, type Photo } from './photos.ts';
import { withdraw } from './withdrawals.ts';

interface Confirmed {
  upload_id: number;
  card_number: string;
  bank_name: string;
  bank_name2: string;
}

const noCard = () => new Refusal(['没有这张银行卡', '沒有這張銀行卡', "This bank card doesn't exist"]);

export const bankCardHandlers: HandlersOf<typeof bankCard> = {
  'members/userinfo/find_my_bank_card': (_body, call) =>
    call.db.all<{ id: string; name: string; num: string }>(
      `SELECT CAST(id AS TEXT) AS id, name, '**** **** **** ' || num AS num FROM bank_cards
       WHERE uid = ? AND removed_at IS NULL ORDER BY bank_cards.id DESC`,
      call.user(),
    ),

  'members/userinfo/confirm_bank_card': ({ request_id, ...card }, call) => {
    const name = request_id || `photo ${card.upload_id}`;
    once(call, 'bank card', name, () => bind(call, card), {
      terms: card.card_number.slice(-4),
      isThere: (id) => !!call.db.get('SELECT 1 FROM bank_cards WHERE id = ? AND removed_at IS NULL', id),
    });
    return null;
  },

  'members/userinfo/del_bank_card': ({ id }, call) => {
    const isNeeded = call.db.get(
      `SELECT 1 FROM withdrawals WHERE bank_card_id = ? AND uid = ? AND status IN ('1', '2')`,
      id,
      call.user(),
    );
    if (isNeeded) {
      throw new Refusal([
        '有一笔提现正转入这张卡，到账后再删除',
        '有一筆提領正轉入這張卡，到帳後再刪除',
        'A withdrawal to this card is on its way. Remove it once that has arrived.',
      ]);
    }
    call.db.run('UPDATE bank_cards SET removed_at = ? WHERE id = ? AND uid = ?', call.now, id, call.user());
    return null;
  },

  'members/userinfo/user_tixian': ({ bank_id, value, request_id }, call) => {
    const make = () => {
      const isOwn = 'SELECT 1 FROM bank_cards WHERE id = ? AND uid = ? AND removed_at IS NULL';
      if (!call.db.get(isOwn, bank_id, call.user())) throw noCard();
      return withdraw(call, bank_id, value);
    };
    once(call, 'withdrawal', request_id, make, {
      terms: [bank_id, value],
      isThere: (id) => !call.db.get(`SELECT 1 FROM withdrawals WHERE id = ? AND status = '4'`, id),
      seldom: [bank_id, value],
    });
    return null;
  },
};

/** Of the number only the last four digits are kept; the photo goes. */
function bind(call: Call, { upload_id, card_number, bank_name, bank_name2 }: Confirmed): number {
  const { db, now } = call;
  const uid = call.user();
  const photo = db.get<Photo>('SELECT * FROM bank_card_photos WHERE id = ? AND uid = ?', upload_id, uid);
  if (!photo) throw new Refusal(['请重新拍摄银行卡', '請重新拍攝銀行卡', 'Please take the photo again']);
  const number = card_number.replace(/\s/g, '');
  const name = bank_name.trim().slice(0, 40);
  if (!isCardNumber(number)) {
    throw new Refusal(['卡号不正确，请核对', '卡號不正確，請核對', "This card number isn't right. Please check it."]);
  }
  if (!name) throw new Refusal(['请填写开户银行', '請填寫開戶銀行', 'Enter the name of the bank']);
  const row = { uid, name, num: number.slice(-4) };
  const sql = 'SELECT 1 FROM bank_cards WHERE uid = ? AND name = ? AND num = ? AND removed_at IS NULL';
  if (db.get(sql, ...Object.values(row))) {
    throw new Refusal(['这张卡已经绑定了', '這張卡已經綁定了', 'This card is linked already']);
  }
  const id = db.insert('bank_cards', { ...row, branch: bank_name2.trim().slice(0, 80), bound_at: now });
  dropPhoto(call.world, photo);
  return id;
}
