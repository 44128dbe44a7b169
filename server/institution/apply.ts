/*
 * Answers two calls around applications of institutions. One lists what was applied for under the
 * caller's institution, newest first, and reads that institution from the user behind the call.
 * The other needs no database: it gives the constant types with titles in the language of the
 * call.
 */
import type { InstitutionApplication, institutionApply } from '../../contract/institution/apply.ts';
import type { HandlersOf } from '../base/call.ts';
import { type Message, textIn } from '../base/refusal.ts';
import { isInstitutionLogin } from '../base/rights.ts';
import { userNamed } from '../base/users.ts';

/**
 * Object.entries gives keys like these in ascending order, however they are written here, so the
 * list runs from 1 to 4.
 */
const types: Record<string, Message> = {
  '1': ['经纪商', '經紀商', 'Broker'],
  '2': ['研究机构', '研究機構', 'Research institute'],
  '3': ['基金公司', '基金公司', 'Fund company'],
  '4': ['财经媒体', '財經媒體', 'Financial media'],
};

export const institutionApplyHandlers: HandlersOf<typeof institutionApply> = {
  'institution/apply/get': (_body, call) => {
    const { gid, institution_id } = userNamed(call.db, call.user());
    // Other logins get an empty list instead of a refusal.
    if (!isInstitutionLogin(gid)) return [];
    return call.db.all<InstitutionApplication & object>(
      `SELECT name, icon, cover, type, regulator, official_linkurl, contact_address, documents, contact_name,
         contact_phone_area, contact_phone, CAST(added_at AS TEXT) AS addtime, comment, status
       FROM institution_applications WHERE institution_id = ? ORDER BY added_at DESC, id DESC`,
      institution_id,
    );
  },

  'institution/index/institution_types': (_body, { language }) =>
    Object.entries(types).map(([code, titles]) => ({ code, title: textIn(language, titles) })),
};
