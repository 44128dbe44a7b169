import type { institution, OnlineCsInfo } from '../../contract/institution/institution.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';

const loopback = new Set(['localhost', '127.0.0.1']);

/** The client frames this address: anything but a web page could run in the reader's name. */
function isWebPage(address: string): boolean {
  const { protocol, hostname } = URL.parse(address) ?? {};
  return protocol === 'https:' || (protocol === 'http:' && loopback.has(hostname ?? ''));
}

/** How an institution wants to be reached; no web chat is "". */
export function changeSupport(db: Database, institutionId: number, support: OnlineCsInfo): void {
  const { online_cs_url } = support;
  if (online_cs_url && !isWebPage(online_cs_url)) {
    throw new Refusal([
      '客服地址必须以 https:// 开头',
      '客服地址必須以 https:// 開頭',
      'The address of the web chat must start with https://',
    ]);
  }
  db.run(
    `INSERT OR REPLACE INTO institution_support (institution_id, can_contact, online_cs_url, online_cs_mzmzid)
     VALUES (?, ?, ?, ?)`,
    institutionId,
    support.can_contact,
    online_cs_url,
    support.online_cs_mzmzid,
  );
}

/** A page of this server has the port at which the server is reached. */
function withPort(address: string, origin: string): string {
  const page = URL.parse(address);
  if (page?.hostname !== '127.0.0.1' || page.port || !origin) return address;
  page.port = new URL(origin).port;
  return page.href;
}

export const institutionHandlers: HandlersOf<typeof institution> = {
  'institution/institution/online_cs': ({ institution_id }, call) => {
    const support = call.db.get<OnlineCsInfo>(
      'SELECT can_contact, online_cs_url, online_cs_mzmzid FROM institution_support WHERE institution_id = ?',
      institution_id,
    ) ?? { can_contact: 0, online_cs_url: '', online_cs_mzmzid: '' };
    return { ...support, online_cs_url: withPort(support.online_cs_url, call.origin) };
  },
};
