import { operation, optionalText, text } from '../define.ts';

/** How an institution's customers reach it. */
export interface OnlineCsInfo {
  /** 0 when nobody answers. */
  can_contact: 0 | 1;
  /** Address of its web chat; "" means none. */
  online_cs_url: string;
  /** Its chat account in a host application. */
  online_cs_mzmzid: string;
}

export const institution = {
  'institution/institution/online_cs': operation<OnlineCsInfo>()({
    institution_id: text,
    institution_app_id: optionalText,
  }),
};
