/*
 * Lets an answerer read and change his own profile, with its text, tags and price, and lets others
 * look one up. Editing checks the input against the limits first, then the right to charge, and
 * writes the row last, so a refusal leaves the profile as it was.
 */
import type { setConfig } from '../../contract/qa/set_config.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { expiredLogin, Refusal } from '../base/refusal.ts';
import { answererRecord, answererRow, takesPaid } from './answerers.ts';

const most = { words: 200, tags: 5, tag: 15 };

const own = (call: Call) => {
  const row = answererRow(call, call.user());
  if (!row) throw expiredLogin();
  return row;
};

export const setConfigHandlers: HandlersOf<typeof setConfig> = {
  'qa/set_config/get': (_, call) => answererRecord(own(call), call),

  'qa/set_config/detail': ({ answer_uid }, call) => {
    // An unknown uid gives null here, whereas own treats a missing row as an expired login.
    const row = answererRow(call, answer_uid);
    return row ? answererRecord(row, call) : null;
  },

  'qa/set_config/edit': ({ content, is_charge, dianquan, tag }, call) => {
    const row = own(call);
    if (content.length > most.words) throw new Refusal(['简介最多 200 字', '簡介最多 200 字', 'Up to 200 characters']);
    if (tag.length > most.tags || tag.some(({ length }) => !length || length > most.tag)) {
      throw new Refusal([
        '最多五个标签，每个最多 15 个字',
        '最多五個標籤，每個最多 15 個字',
        'Up to five tags of up to 15 characters',
      ]);
    }
    // '1' and '9999' pass; '0', '007', '12.5' and '10000' don't. Without charging, a price that
    // fails is no error: the old one is kept.
    const isPrice = /^[1-9]\d{0,3}$/.test(dianquan);
    if (is_charge === '1' && !isPrice) {
      throw new Refusal([
        '价格应为 1 到 9999 的整数',
        '價格應為 1 到 9999 的整數',
        'A price is a number from 1 to 9999',
      ]);
    }
    // Asked only when charging is on, so somebody who has lost the right can still turn it off.
    if (is_charge === '1' && !takesPaid(row)) {
      throw new Refusal(['你还不能收费回答', '你還不能收費回答', "You can't charge for answers yet"]);
    }
    // REPLACE swaps a conflicting row for a new one: a column not listed here would fall to its
    // default.
    call.db.run(
      'INSERT OR REPLACE INTO answerers (uid, content, tags, is_charge, price) VALUES (?, ?, ?, ?, ?)',
      row.uid,
      content,
      JSON.stringify(tag),
      is_charge === '1' ? '1' : '0',
      isPrice ? Number(dianquan) : row.price,
    );
    return null;
  },
};
