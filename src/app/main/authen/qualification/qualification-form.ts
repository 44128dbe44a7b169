import type { BodyOf } from '../../../../../contract';
import type { Qualification } from '../../../../../contract/members/creator_auth';

export type QualificationSaveRequest = BodyOf<'members/creator_auth/qualification_edit'>;

export interface Typed {
  name: string;
  certify_name: string;
  introduce_content: string;
}
export type Pictures = Record<'hyperlinks' | 'trade_log' | 'file_url' | 'img', readonly string[]>;

/** What is missing first, as the key of the sentence that asks for it. */
export function complaintAbout({ name, certify_name, introduce_content }: Typed): string | undefined {
  if (!name) return 'authen.label.inputName';
  if (!certify_name) return 'authen.label.selectCode';
  return introduce_content ? undefined : 'authen.label.inputIntroduce';
}

const numbered = (name: string, addresses: readonly string[]) =>
  Object.fromEntries(addresses.map((address, index) => [`${name}${index + 1}`, address]));

/** The body of both ways to save: what was loaded goes back as it came, and each picture under a name of its own. */
export function saveRequest(typed: Typed, pictures: Pictures, before?: Qualification): QualificationSaveRequest {
  const { id = '', uid = '', status = '', endtime = null, addtime = null, opinion = null } = before ?? {};
  const { is_del = '', is_show = '' } = before ?? {};
  const { name, certify_name, introduce_content } = typed;
  return {
    ...{ id, name, certify_name, introduce_content, uid, status, endtime, addtime, opinion, is_del, is_show },
    ...numbered('hyperlinks', pictures.hyperlinks),
    ...numbered('trade_log', pictures.trade_log),
    ...numbered('file_url', pictures.file_url),
    ...numbered('img', pictures.img),
  };
}
