import type { Flag } from '../define.ts';

/** Somebody, as all that he writes and does shows him: records of authors, tippers, members and the like extend this. */
export interface Person {
  uid: string;
  nickname: string;
  /** Avatar address; "" or "0" means none. */
  mzqheadimg: string;
  avatar_frame: string;
  /** User group; "30" and "31" are institution accounts. */
  gid: string;
  institution: { id: string } | null;
  exp_level: number;
  sex: string;
  is_signal: Flag;
  qualification_name: string;
}
