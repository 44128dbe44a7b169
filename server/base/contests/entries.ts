import type { Database } from '../../db/database.ts';
import type { Call } from '../call.ts';
import { Refusal } from '../refusal.ts';

export type ContestKind = 'plain' | 'final' | 'articles';

export interface ContestRow {
  id: number;
  code: string;
  title: string;
  image: string;
  kind: ContestKind;
  has_pool: 0 | 1;
  topic: string;
  side_name: string;
  apply_topic: string;
  info: string;
  rules: string;
  join_from_at: number;
  join_until_at: number;
  warm_at: number;
  begin_at: number;
  end_at: number;
  counted_at: number | null;
  awarded_at: number | null;
}

export const contestNamed = (db: Database, code: string): ContestRow | undefined =>
  db.get<ContestRow>('SELECT * FROM contests WHERE code = ?', code);

export interface RunningContest extends ContestRow {
  /** 1: he trades in it. */
  is_own: 0 | 1;
}

/** The one that people trade in now: of several that in which somebody takes part, or else the latest. */
export const runningContest = ({ db, now, viewer = 0 }: Pick<Call, 'db' | 'now' | 'viewer'>) =>
  db.get<RunningContest>(
    `SELECT c.*, e.uid IS NOT NULL AS is_own FROM contests c
     LEFT JOIN contest_entries e ON e.contest_id = c.id AND e.uid = ?2 AND e.status = '2'
     WHERE kind <> 'articles' AND begin_at <= ?1 AND end_at > ?1 ORDER BY is_own DESC, begin_at DESC`,
    now,
    viewer,
  );

interface Entry {
  account_id: number | null;
  status: string;
}

/** Signs somebody up with an account of his. The same wish once more changes nothing. */
export function enter(db: Database, now: number, contest: ContestRow, uid: number, account_id: number): void {
  const entry = db.get<Entry>(
    'SELECT account_id, status FROM contest_entries WHERE contest_id = ? AND uid = ?',
    contest.id,
    uid,
  );
  if (entry?.account_id === account_id && Number(entry.status) < 3) return;
  refuseUnlessOpen(contest, now);
  if (entry && (entry.account_id !== null || entry.status !== '1'))
    throw new Refusal([
      '你已经报过名了，每人只能用一个账户参加一次',
      '你已經報過名了，每人只能用一個帳戶參加一次',
      "You've already signed up. Each person takes part once, with one account",
    ]);
  const account = db.get<{ is_simulate_account: string }>(
    'SELECT is_simulate_account FROM trade_accounts WHERE id = ? AND uid = ?',
    account_id,
    uid,
  );
  if (!account)
    throw new Refusal(['请选择你绑定的账户', '請選擇你綁定的帳戶', 'Choose an account that you have linked']);
  if (account.is_simulate_account === '1')
    throw new Refusal([
      '这是真实账户的比赛，模拟账户不能参加',
      '這是真實帳戶的比賽，模擬帳戶不能參加',
      "This contest is for accounts with real money. A demo account can't take part",
    ]);
  if (db.get('SELECT 1 FROM contest_entries WHERE contest_id = ? AND account_id = ?', contest.id, account_id))
    throw new Refusal([
      '这个账户已经参加过这场比赛',
      '這個帳戶已經參加過這場比賽',
      'This account has already taken part in this contest',
    ]);
  db.run(
    `INSERT INTO contest_entries (contest_id, uid, account_id, joined_at) VALUES (?, ?, ?, ?)
     ON CONFLICT (contest_id, uid) DO UPDATE SET account_id = excluded.account_id`,
    contest.id,
    uid,
    account_id,
    now,
  );
}

function refuseUnlessOpen({ kind, join_from_at, join_until_at }: ContestRow, now: number): void {
  if (kind === 'articles')
    throw new Refusal([
      '这个活动要写专栏参加',
      '這個活動要寫專欄參加',
      'Write an article to take part in this activity',
    ]);
  if (now <= join_from_at) throw new Refusal(['报名还没有开始', '報名還沒有開始', "Sign-up hasn't begun yet"]);
  if (now >= join_until_at) throw new Refusal(['报名已经结束', '報名已經結束', 'Sign-up has closed']);
}

/** A post with the topic of a sign-up, published in its time, signs its author up: with his first account, if he has one. */
export function enterByPost(db: Database, uid: number, postId: number, publishedAt: number): void {
  db.run(
    `INSERT OR IGNORE INTO contest_entries (contest_id, uid, joined_at)
     SELECT c.id, ?1, ?2 FROM contests c JOIN topics t ON t.title = c.apply_topic JOIN post_topics p ON p.topic_id = t.id
     WHERE p.post_id = ?3 AND c.join_from_at < ?2 AND c.join_until_at > ?2`,
    uid,
    publishedAt,
    postId,
  );
  useFirstAccount(db, uid, publishedAt);
}

/** Whoever has signed up and has no account there takes part with the first one that he binds, unless it's for practice. */
export function useFirstAccount(db: Database, uid: number, now: number): void {
  db.run(
    `UPDATE OR IGNORE contest_entries SET account_id =
       (SELECT a.id FROM trade_accounts a WHERE a.uid = ?1 AND is_simulate_account = '0' AND NOT EXISTS
          (SELECT 1 FROM contest_entries e WHERE e.contest_id = contest_entries.contest_id AND e.account_id = a.id)
        ORDER BY a.id LIMIT 1)
     WHERE uid = ?1 AND account_id IS NULL AND status = '1'
       AND contest_id IN (SELECT id FROM contests WHERE end_at > ?2)`,
    uid,
    now,
  );
}

/** Without his account nobody takes part any more. Before a contest begins he may still take another one. */
export function quitWith(db: Database, accountId: number, now: number): void {
  db.run(
    `UPDATE contest_entries SET account_id = NULL
     WHERE account_id = ?1 AND status = '1' AND contest_id IN (SELECT id FROM contests WHERE begin_at > ?2)`,
    accountId,
    now,
  );
  db.run(
    `UPDATE contest_entries SET status = '3', ended_at = ?2, place = NULL
     WHERE account_id = ?1 AND status IN ('1', '2') AND contest_id IN (SELECT id FROM contests WHERE end_at > ?2)`,
    accountId,
    now,
  );
}
