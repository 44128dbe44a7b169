import { operation } from '../define.ts';

/** How an institution asked to be certified, and what became of it. */
export interface InstitutionApplication {
  name: string;
  icon: string;
  cover: string;
  /** The code of an `InstitutionType`; "1" is a broker, who has a regulator. */
  type: string;
  regulator: string;
  official_linkurl: string;
  contact_address: string;
  documents: string;
  contact_name: string;
  contact_phone_area: string;
  contact_phone: string;
  /** Unix seconds. */
  addtime: string;
  /** What the reviewer says. */
  comment: string;
  status: 'waiting' | 'reject' | 'pass';
}

export interface InstitutionType {
  code: string;
  title: string;
}

export const institutionApply = {
  /** Those of the institution for which the user works, newest first. */
  'institution/apply/get': operation<InstitutionApplication[]>()({}),
  'institution/index/institution_types': operation<InstitutionType[]>()({}),
};
