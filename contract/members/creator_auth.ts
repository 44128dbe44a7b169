import { z } from 'zod';
import { type Flag, id, operation, optionalText, requestId, text, textUpTo } from '../define.ts';

/** "null" never applied, "0" not yet decided, "1" certified, "2" and "3" not granted. */
export type CertificationState = 'null' | '0' | '1' | '2' | '3';

export interface CertificationStatus {
  /** "0": the face check is still to be done. */
  identity_status: CertificationState;
  qualification_status: CertificationState;
  creator_status: CertificationState;
  institution_status: CertificationState;
}

/** Something that somebody can do or is, with its proofs. */
export interface Qualification {
  id: string;
  uid: string;
  name: string;
  /** A code of the qualification table. */
  certify_name: string;
  /** As typed. */
  introduce_content: string;
  /** "0" under review, "1" approved, "2" rejected, "3" expired, "4" wants more material. */
  status: '0' | '1' | '2' | '3' | '4';
  /** What the reviewer says, as HTML. */
  opinion: string | null;
  /** Unix seconds. */
  endtime: string | null;
  addtime: string;
  is_del: Flag;
  /** "1" for the one that stands beside its owner's name. */
  is_show: Flag;
  hyperlinks: string[];
  trade_log: string[];
  file_url: string[];
  img1: string;
  img2: string;
  img3: string;
  img4: string;
  img5: string;
}

/** Pictures that a group of proofs takes. */
const mostProofs = 5;
type Place = 1 | 2 | 3 | 4 | 5;

/** One member for each picture of a group: img1, img2 and so on. */
const numbered = <Name extends string>(name: Name) =>
  Object.fromEntries(Array.from({ length: mostProofs }, (_, index) => [`${name}${index + 1}`, optionalText])) as Record<
    `${Name}${Place}`,
    typeof optionalText
  >;

/** What the phone only sends back: the server goes by its own record. */
const sentBack = z.union([z.string(), z.number(), z.null()]).optional();

const qualification = {
  /** "" for a new one. */
  id: optionalText,
  name: text,
  certify_name: text,
  introduce_content: textUpTo(20_000),
  uid: sentBack,
  status: sentBack,
  endtime: sentBack,
  addtime: sentBack,
  opinion: sentBack,
  is_del: sentBack,
  is_show: sentBack,
  ...numbered('hyperlinks'),
  ...numbered('trade_log'),
  ...numbered('file_url'),
  ...numbered('img'),
};

export const creatorAuth = {
  'members/creator_auth/certification_list': operation<CertificationStatus>()({}),
  /** `status` "" means all. */
  'members/creator_auth/qualification_list': operation<Qualification[]>()({ status: optionalText }),
  'members/creator_auth/get_qualification': operation<Qualification>()({ id }),
  'members/creator_auth/qualification_apply': operation<null>()({ ...qualification, request_id: requestId }),
  'members/creator_auth/qualification_edit': operation<null>()(qualification),
  'members/creator_auth/do_del': operation<null>()({ id }),
  /** At most one is shown. */
  'members/creator_auth/do_show': operation<null>()({ id, is_show: z.enum(['0', '1']) }),
  'members/creator_auth/creator_apply': operation<null>()({ auth_type: optionalText }),
};
