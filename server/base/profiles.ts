/*
 * Builds the record that a user gets of himself and the one that others get, both on the base of
 * `profileOf`, whose figures are counted by queries on each call and leave as strings. `ownRecord`
 * starts from a row that the caller holds and adds contact details, coins and rights.
 * `publicRecord` loads the row by `uid` and adds how the viewer stands to that user.
 */
import type { PublicUserInfo, UserInfo } from '../../contract/members/userinfo.ts';
import type { Call } from './call.ts';
import { coinText } from './coins/ledger.ts';
import { personOf } from './people.ts';
import { isListed, isListedAsKept, viewerOf } from './post-row.ts';
import { rightsOf } from './rights.ts';
import { type UserRow, userNamed } from './users.ts';

/** Fans of a user who are still here; `uid` is SQL. */
export const fansOf = (uid: string): string =>
  `(SELECT COUNT(*) FROM follows f JOIN users w ON w.uid = f.uid WHERE f.followed_uid = ${uid} AND w.closed_at IS NULL)`;

/** What stands on somebody's home; the figures are the lengths of the lists that the viewer finds there. */
function profileOf(call: Call, user: UserRow) {
  const { uid } = user;
  // Three values are bound in a fixed order: ?1 the viewer, ?2 the time, ?3 the user of the
  // profile. A `condition` is SQL and has to name the user as ?3.
  const posts = (condition: string, isShown = isListed) =>
    call.db.count(
      `SELECT COUNT(*) FROM posts p JOIN users u USING (uid) WHERE ${isShown} AND ${condition}`,
      viewerOf(call),
      call.now,
      uid,
    );
  return {
    ...personOf(user),
    regdate: String(user.registered_at),
    mood: user.mood,
    bg_image: user.bg_image,
    article: String(posts('p.uid = ?3')),
    collect_article: String(posts('p.id IN (SELECT post_id FROM collected_posts WHERE uid = ?3)', isListedAsKept)),
    collect_edu_course: String(
      call.db.count(
        `SELECT COUNT(*) FROM collected_courses c JOIN courses e ON e.id = c.course_id
         WHERE c.uid = ? AND deleted_at IS NULL`,
        uid,
      ),
    ),
    attention: String(
      call.db.count(
        `SELECT COUNT(*) FROM follows f JOIN users u ON u.uid = f.followed_uid WHERE f.uid = ? AND closed_at IS NULL`,
        uid,
      ),
    ),
    fans: String(call.db.count(`SELECT ${fansOf('?')}`, uid)),
  };
}

/** The user's own record. */
export const ownRecord = (call: Call, user: UserRow): UserInfo => ({
  ...profileOf(call, user),
  username: user.username ?? '',
  area_code: user.area_code,
  phone: masked(user.phone ?? ''),
  email: user.email,
  first_name: user.first_name,
  last_name: user.last_name,
  country: user.country,
  had_nick: user.had_nick,
  dianquan: coinText(user.coins),
  has_trade_account: call.db.get('SELECT 1 FROM trade_accounts WHERE uid = ?', user.uid) ? '1' : '0',
  page_authority: { create: rightsOf(user) },
});

/**
 * Keeps three digits in front and four at the end, with four stars for however many lie between:
 * 12345678901 becomes 123****8901. Only a text of eight digits or more matches; an empty one stays
 * empty.
 */
const masked = (phone: string) => phone.replace(/^(\d{3})\d+(\d{4})$/, '$1****$2');

/** What others may know of somebody. */
export function publicRecord(call: Call, uid: number): PublicUserInfo {
  const user = userNamed(call.db, uid);
  // This lookup and the next go from the viewer to `uid`: whether he follows or blocks that user,
  // not the reverse.
  const isFollowed = call.db.get('SELECT 1 FROM follows WHERE uid = ? AND followed_uid = ?', viewerOf(call), uid);
  const isBlocked = call.db.get('SELECT 1 FROM blocks WHERE uid = ? AND blocked_uid = ?', viewerOf(call), uid);
  // A stored sex of 2 goes out as 0; other values pass as they are.
  return {
    ...profileOf(call, user),
    is_blocked: isBlocked ? '1' : '0',
    sex: user.sex === '2' ? '0' : user.sex,
    attention_to: isFollowed ? '1' : '0',
  };
}
