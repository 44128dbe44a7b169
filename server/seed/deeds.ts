/*
 * Seeds invitation codes, and gives the seeded users a past: experience that fits their level,
 * deeds worked out from the rows they already have, and the titles that those deeds earn. Nothing
 * is listed by hand for the deeds, so seedDeeds has to run after users, posts, likes, sign-ins and
 * the other tables it reads are filled. Within it, deeds come before titles, because titles are
 * counted from them.
 */
import { day } from '../base/durations.ts';
import type { Message } from '../base/refusal.ts';
import { type DeedName, deedNamed, deeds } from '../base/rewards/deed-table.ts';
import { footOf } from '../base/rewards/levels.ts';
import type { Database, Value } from '../db/database.ts';

const [reader, economist, service] = [1001, 1002, 1006];

/** What the accounts to sign in with have done so far counts as rewarded: they begin without a dozen presents at once. */
const earlier = [
  `SELECT uid, 'like', like_type || ' ' || target_id, liked_at FROM likes`,
  `SELECT uid, 'comment', id, added_at FROM comments`,
  `SELECT uid, 'share', module || ' ' || target_id, shared_at FROM shares`,
  `SELECT uid, 'follow', followed_uid, followed_at FROM follows`,
  `SELECT uid, 'collect', post_id, collected_at FROM collected_posts`,
  `SELECT uid, 'publish', id, added_at FROM posts`,
  `SELECT uid, 'answer', question_id, added_at FROM answers`,
  `SELECT uid, 'picture', '', added_at FROM posts WHERE images <> '[]'`,
  `SELECT uid, 'topic', '', added_at FROM posts JOIN post_topics ON post_id = id`,
  `SELECT uid, 'account', '', registered_at FROM trade_accounts JOIN users USING (uid)`,
  `SELECT uid, 'sign_in', day, signed_at FROM sign_ins`,
  `SELECT uid, 'avatar', '', registered_at FROM users WHERE avatar <> '0'`,
  `SELECT uid, 'nickname', '', registered_at FROM users WHERE had_nick = '1'`,
  `SELECT uid, 'mood', '', registered_at FROM users WHERE mood <> ''`,
  `SELECT uid, 'country', '', registered_at FROM users WHERE country <> ''`,
];

/** A code of every kind and state. */
const codes = (now: number): Record<string, Value>[] => [
  { uid: reader, code: 'XIAOMAN1', remain: 4, used: 1, award: 100, made_at: now - 40 * day },
  { uid: reader, code: 'PENGYOU8', remain: 0, used: 5, award: 100, made_at: now - 200 * day },
  {
    ...{ uid: reader, code: 'XINNIAN7', type: '2', remain: 20, award: 300, made_at: now - day, end_at: now + 6 * day },
    title: title(['新年邀请周', '新年邀請週', "New Year's week"]),
  },
  {
    ...{ uid: reader, code: 'JINQIU26', type: '2', remain: 7, used: 3, award: 200 },
    ...{ made_at: now - 90 * day, end_at: now - 60 * day },
    title: title(['金秋邀请周', '金秋邀請週', 'Autumn week']),
  },
  {
    ...{ uid: economist, code: 'HONGGUAN', type: '3', remain: 100, used: 12, award: 150, made_at: now - 120 * day },
    title: title(['讲师推广计划', '講師推廣計畫', 'Teachers invite']),
  },
];
/**
 * Stands below `codes`, which uses it. That works because `codes` is a function and runs only when
 * seedInvitations is called, after this line.
 */
const title = (texts: Message) => JSON.stringify(texts);

/** Years after which the calendar repeats itself, leap days included: her birthday is that of every start. */
const sameCalendar = (28 * 365 + 7) * day;

export function seedInvitations(db: Database, now: number): void {
  for (const code of codes(now)) db.insert('invitation_codes', code);
}

export function seedDeeds(db: Database, now: number): void {
  // One row per user lifts the experience to the foot of the level already stored: a user with
  // exp_level 5 gets footOf(5). Level 1 gets no row.
  for (let level = 2; level <= 10; level++) {
    db.run(
      `INSERT INTO experience (uid, amount, reason, granted_at) SELECT uid, ?, 'earlier', registered_at FROM users WHERE exp_level = ?`,
      footOf(level),
      level,
    );
  }
  // Each query must give uid, deed, subject and time in this order, as the names in `d` go by
  // position. Pictures, for example, give one row per post with the same empty subject; OR IGNORE
  // skips what would break a uniqueness rule instead of failing. Users without a phone get
  // nothing.
  for (const done of earlier) {
    db.run(
      `WITH d (uid, deed, subject, at) AS (${done})
       INSERT OR IGNORE INTO deeds (uid, deed, subject, done_at) SELECT uid, deed, subject, MIN(at, ?) FROM d JOIN users USING (uid) WHERE phone IS NOT NULL`,
      // The day's own tasks are still open.
      now - day,
    );
  }
  // `titles` maps a number of deeds to a title, and whoever has 12 deeds gets the titles for 12
  // and for less, dated by the latest deed. The keys come as text; without Number, SQLite would
  // rank any count below them and grant no title.
  for (const deed of Object.keys(deeds) as DeedName[]) {
    for (const [needed, title] of Object.entries(deedNamed(deed).titles ?? {})) {
      db.run(
        `INSERT OR IGNORE INTO user_titles
         SELECT uid, ?, 0, MAX(done_at) FROM deeds WHERE deed = ? GROUP BY uid HAVING COUNT(*) >= ?`,
        title,
        deed,
        Number(needed),
      );
    }
  }
  // 28 years with 7 leap days are 10,227 days, so month and day come out as today's. This holds
  // while no century year without a leap day lies between.
  db.run('UPDATE users SET born_at = ? WHERE uid = ?', now - sameCalendar, service);
}
