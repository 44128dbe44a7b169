/*
 * Lists the accounts of institutions, shows one of them, and keeps and tells how each can be
 * reached. Both ways of finding an account share one SQL fragment, so a closed account is missing
 * from the list and from the single answer alike. A web chat address is checked when it is stored;
 * when it is read, it may be swapped for one made for the customer who asks.
 */
import type { institution, OnlineCsInfo } from '../../contract/institution/institution.ts';
import type { HandlersOf } from '../base/call.ts';
import { pageOf } from '../base/paging.ts';
import { publicRecord } from '../base/profiles.ts';
import { Refusal } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { playedWebChat, webChatFor } from './web-chat.ts';

const loopback = new Set(['localhost', '127.0.0.1']);

/** The client frames this address: anything but a web page could run in the reader's name. */
function isWebPage(address: string): boolean {
  // URL.parse gives null for what it can't read. Then protocol is undefined and the answer is
  // false.
  const { protocol, hostname } = URL.parse(address) ?? {};
  return protocol === 'https:' || (protocol === 'http:' && loopback.has(hostname ?? ''));
}

/** How an institution wants to be reached; no web chat is "". */
export function changeSupport(db: Database, institutionId: number, support: OnlineCsInfo): void {
  const { online_cs_url } = support;
  // An empty address skips the check, or a web chat could never be taken away again.
  if (online_cs_url && !isWebPage(online_cs_url)) {
    throw new Refusal([
      '客服地址必须以 https:// 开头',
      '客服地址必須以 https:// 開頭',
      'The address of the web chat must start with https://',
    ]);
  }
  // REPLACE drops the old row, so every column has to be given: one left out would lose its value.
  db.run(
    `INSERT OR REPLACE INTO institution_support (institution_id, can_contact, online_cs_url, online_cs_mzmzid)
     VALUES (?, ?, ?, ?)`,
    institutionId,
    support.can_contact,
    online_cs_url,
    support.online_cs_mzmzid,
  );
}

/** The accounts of institutions "u": the house's own stands on top. */
const accounts = `FROM users u WHERE gid = '30' AND institution_id IS NOT NULL AND closed_at IS NULL`;

export const institutionHandlers: HandlersOf<typeof institution> = {
  'institution/institution/get': (query, call) => {
    const uids = pageOf(call, 'institutions', query, () =>
      call.db.all<{ uid: number }>(`SELECT uid ${accounts} ORDER BY institution_id`).map(({ uid }) => uid),
    );
    return uids.map((uid) => {
      const { institution, mzqheadimg, nickname, regdate } = publicRecord(call, uid);
      return { id: institution?.id ?? '', uid: String(uid), icon: mzqheadimg, name: nickname, addtime: regdate };
    });
  },

  'institution/institution/get_one': ({ institution_id }, call) => {
    // The fragment ends inside its WHERE clause, which is why a further condition can simply
    // follow.
    const account = call.db.get<{ uid: number }>(`SELECT uid ${accounts} AND institution_id = ?`, institution_id);
    if (!account) throw new Refusal(['没有这家机构', '沒有這家機構', "This institution doesn't exist"]);
    const record = publicRecord(call, account.uid);
    return { ...record, icon: record.mzqheadimg, admin_uid: record.uid };
  },

  'institution/institution/online_cs': ({ institution_id }, call) => {
    const support = call.db.get<OnlineCsInfo>(
      'SELECT can_contact, online_cs_url, online_cs_mzmzid FROM institution_support WHERE institution_id = ?',
      institution_id,
    ) ?? { can_contact: 0, online_cs_url: '', online_cs_mzmzid: '' };
    // Only the exact address counts, and only while contact is allowed. Otherwise the row goes out
    // as stored, and webChatFor, which refuses the institution's own support, isn't called.
    const isPlayed = support.can_contact && support.online_cs_url === playedWebChat;
    return isPlayed ? { ...support, online_cs_url: webChatFor(call, Number(institution_id)) } : support;
  },
};
