import { id, operation, optionalText, page, pageSize, text } from '../define.ts';
import type { PublicUserInfo } from '../members/userinfo.ts';

/** How an institution's customers reach it. */
export interface OnlineCsInfo {
  /** 0 when nobody answers. */
  can_contact: 0 | 1;
  /** Address of its web chat; "" means none. */
  online_cs_url: string;
  /** Its chat account in a host application. */
  online_cs_mzmzid: string;
}

/** An institution's home: the public record of its account, and what others call it. */
export interface InstitutionProfile extends PublicUserInfo {
  icon: string;
  /** The account to follow. */
  admin_uid: string;
}

export interface ListedInstitution {
  id: string;
  /** Of its account. */
  uid: string;
  icon: string;
  name: string;
  /** Unix seconds. */
  addtime: string;
}

export const institution = {
  'institution/institution/get': operation<ListedInstitution[]>()({ page, pageSize }),
  'institution/institution/get_one': operation<InstitutionProfile>()({ institution_id: id }),
  'institution/institution/online_cs': operation<OnlineCsInfo>()({
    institution_id: text,
    institution_app_id: optionalText,
  }),
};
