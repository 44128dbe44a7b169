/*
 * Decides whether an account may open a circle, and sets the pledge each kind costs. conditionsOf
 * turns one account query and two looks at the circles the account already owns into flags, where
 * '1' means met. The same flags serve for display and for refuseUnfit, so what a user is shown and
 * what is enforced can't drift apart.
 */
import type { GroupConditionFlags } from '../../../../contract/community/group_manage.ts';
import type { Call } from '../../../base/call.ts';
import { day } from '../../../base/durations.ts';
import { roleIn } from '../role.ts';
import { refusal } from './leading.ts';

/**
 * Lower bounds that still pass: 20 posts are enough, 19 are not. The members bound applies to the
 * first fee-based circle of the owner.
 */
const least = { level: 5, posts: 20, fans: 100, creatorLevel: 3, ownerLevel: 4, members: 100 };
/** Gold coins that the house keeps while the circle exists. */
export const pledges = { '0': 500, '1': 2000 } as const;

interface Account {
  exp_level: number;
  coins: number;
  is_real_name: string;
  is_creator: string;
  creator_level: number;
  violated_at: number | null;
  posts: number;
  fans: number;
}

const flag = (is: unknown) => (is ? '1' : '0');

/** What the signed-in account has of all that a new circle wants. */
export function conditionsOf(call: Call): GroupConditionFlags {
  const { db, now } = call;
  const uid = call.user();
  // Coins are stored in hundredths, so 50000 in the table is 500 here and just covers the free
  // pledge. Posts count if they are neither deleted nor private and were published within the last
  // 30 days; a publishing time still ahead doesn't count.
  const account = db.get<Account>(
    `SELECT exp_level, coins / 100.0 AS coins, is_real_name, is_creator, creator_level, violated_at,
       (SELECT COUNT(*) FROM posts p WHERE p.uid = u.uid AND deleted_at IS NULL AND private = ''
        AND published_at BETWEEN ?2 AND ?3) AS posts,
       (SELECT COUNT(*) FROM follows WHERE followed_uid = u.uid) AS fans
     FROM users u WHERE uid = ?1`,
    uid,
    now - 30 * day,
    now,
  ) as Account;
  // ban_status is '1' when all is well: an account without a violation counts as time 0 and
  // passes, while one from exactly ten days ago still fails.
  return {
    level_status: flag(account.exp_level >= least.level),
    article_status: flag(account.posts >= least.posts),
    fans_status: flag(account.fans >= least.fans),
    ban_status: flag((account.violated_at ?? 0) < now - 10 * day),
    free_gold_status: flag(account.coins >= pledges['0']),
    card_status: flag(account.is_real_name === '1'),
    creator_apply_status: flag(account.is_creator === '1'),
    creative_level_status: flag(account.creator_level >= least.creatorLevel),
    gold_status: flag(account.coins >= pledges['1']),
    master_level_status: flag(runsFreeOne(call, uid)),
    join_number_status: flag(firstPaidIsLarge(call, uid)),
    free_pledge: String(pledges['0']),
    pay_pledge: String(pledges['1']),
  };
}

/**
 * Circles still waiting for approval or dissolved don't count. One circle at the needed owner
 * level is enough, and a missing role counts as level 0.
 */
function runsFreeOne(call: Call, uid: number): boolean {
  const own = call.db.all<{ id: number }>(
    `SELECT id FROM groups WHERE uid = ? AND status = '1' AND pay_type = '0'`,
    uid,
  );
  return own.some(({ id }) => (roleIn(call, id, uid)?.owner_level ?? 0) >= least.ownerLevel);
}

/** Only a second one asks for it. */
function firstPaidIsLarge({ db }: Call, uid: number): boolean {
  // The oldest fee-based circle that isn't dissolved decides, even if later ones are larger. With
  // 99 members it blocks the next one, with 100 it doesn't; without any such circle the condition
  // is met.
  const first = db.get<{ members: number }>(
    `SELECT (SELECT COUNT(*) FROM group_members WHERE group_id = g.id) AS members FROM groups g
     WHERE uid = ? AND status <> '2' AND pay_type = '1' ORDER BY added_at, id LIMIT 1`,
    uid,
  );
  return !first || first.members >= least.members;
}

const ofFree = ['level_status', 'article_status', 'fans_status', 'ban_status'] as const;
const ofPaid = [
  'card_status',
  'creator_apply_status',
  'creative_level_status',
  'master_level_status',
  'join_number_status',
] as const;

/** Whoever pays for his members' trust has more to show. A fee-based circle wants all that a free one does. */
export function refuseUnfit(call: Call, pay_type: '0' | '1'): void {
  // The flags are read anew, so an earlier look at the conditions gives no right to create.
  const has = conditionsOf(call);
  // A free circle needs five flags, a fee-based one eleven.
  const coins =
    pay_type === '1' ? ([...ofPaid, 'free_gold_status', 'gold_status'] as const) : (['free_gold_status'] as const);
  if ([...ofFree, ...coins].every((name) => has[name] === '1')) return;
  throw refusal('还不满足创建条件', '還不滿足建立條件', "You don't meet all the conditions yet");
}
