/*
 * Looks up members by uid in the users table, leaving out closed accounts. userRow gives undefined
 * for nobody, while userNamed builds on it and throws a Refusal, for requests that can't go on
 * without the person.
 */
import type { Database } from '../db/database.ts';
import { Refusal } from './refusal.ts';

/**
 * The queries select every column and types are gone at run time, so a changed column must be
 * changed here too.
 */
export interface UserRow {
  uid: number;
  nickname: string;
  username: string | null;
  area_code: string;
  phone: string | null;
  email: string;
  password: string | null;
  avatar: string;
  avatar_frame: string;
  gid: string;
  institution_id: number | null;
  exp_level: number;
  sex: string;
  is_signal: '0' | '1';
  had_nick: '0' | '1';
  qualification: string;
  first_name: string;
  last_name: string;
  mood: string;
  country: string;
  bg_image: string;
  coins: number;
  is_real_name: string;
  is_creator: string;
  creator_level: number;
  registered_at: number;
  /**
   * Null as long as the account is open; userRow finds only such rows.
   */
  closed_at: number | null;
}

export const userRow = (db: Database, uid: number): UserRow | undefined =>
  db.get<UserRow>('SELECT * FROM users WHERE uid = ? AND closed_at IS NULL', uid);

/** Somebody whom a request names. */
export function userNamed(db: Database, uid: number): UserRow {
  const user = userRow(db, uid);
  if (!user) throw new Refusal(['用户不存在', '用戶不存在', "This user doesn't exist"]);
  return user;
}
