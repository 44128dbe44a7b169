/*
 * Reads a member's row and turns it into the record he sees of himself. userRow finds the row of
 * an open account, and ownRecord adds counters that it queries anew each time, so there are none
 * to keep in step when posts or follows change. Numbers become text on the way out.
 */
import type { UserInfo } from '../../contract/members/userinfo.ts';
import type { Database } from '../db/database.ts';
import { coinText } from '../ledger.ts';
import { personOf } from '../people.ts';
import { rightsOf } from './rights.ts';

export interface UserRow {
  uid: number;
  nickname: string;
  username: string | null;
  area_code: string;
  /**
   * Null is possible here and in `username`; ownRecord turns both into empty text.
   */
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
  sign: string;
  country: string;
  coins: number;
  registered_at: number;
  /**
   * Null while the account is open.
   */
  closed_at: number | null;
}

/**
 * A closed account gives undefined, just like an unknown uid.
 */
export const userRow = (db: Database, uid: number): UserRow | undefined =>
  db.get<UserRow>('SELECT * FROM users WHERE uid = ? AND closed_at IS NULL', uid);

/** The user's own record, with counters as they are now. */
export function ownRecord(db: Database, user: UserRow): UserInfo {
  // Binds the uid to the one placeholder that each query must have. Where tables are joined,
  // `deleted_at` stands without a table name, so just one of them may have that column.
  const count = (sql: string) => String(db.count(sql, user.uid));
  return {
    ...personOf(user),
    username: user.username ?? '',
    area_code: user.area_code,
    phone: masked(user.phone ?? ''),
    email: user.email,
    had_nick: user.had_nick,
    dianquan: coinText(user.coins),
    attention: count('SELECT COUNT(*) FROM follows WHERE uid = ?'),
    fans: count('SELECT COUNT(*) FROM follows WHERE followed_uid = ?'),
    collect_article: count(
      `SELECT COUNT(*) FROM collected_posts c JOIN posts p ON p.id = c.post_id WHERE c.uid = ? AND deleted_at IS NULL`,
    ),
    collect_edu_course: count(
      `SELECT COUNT(*) FROM collected_courses c JOIN courses e ON e.id = c.course_id
       WHERE c.uid = ? AND deleted_at IS NULL`,
    ),
    article: count('SELECT COUNT(*) FROM posts WHERE uid = ? AND deleted_at IS NULL'),
    regdate: String(user.registered_at),
    sign: user.sign,
    page_authority: { create: rightsOf(user) },
  };
}

/**
 * 12345678901 becomes 123****8901, with four stars whatever the length. The pattern needs at least
 * eight digits; anything else is returned as it is.
 */
const masked = (phone: string) => phone.replace(/^(\d{3})\d+(\d{4})$/, '$1****$2');
