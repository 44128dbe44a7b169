import { boardOf } from '../base/contests/board.ts';
import { champion, countRanks } from '../base/contests/count.ts';
import { type ContestKind, contestNamed } from '../base/contests/entries.ts';
import { keepGuess } from '../base/contests/guesses.ts';
import { day, hour } from '../base/durations.ts';
import { settleContests } from '../cms/contests/awards.ts';
import type { Database } from '../db/database.ts';
import { coverAddress, type SceneKind } from '../files/addresses.ts';
import { info, rules } from './contests/texts.ts';
import { readers, traders } from './people.ts';
import type { Person } from './people/person.ts';

/** Nine in the morning in China, when contests begin and end: one at night in Greenwich. */
const nine = hour;

interface Written {
  code: string;
  title: string;
  image: [SceneKind, number];
  kind: ContestKind;
  has_pool?: 1;
  topic?: string;
  side_name?: string;
  apply_topic?: string;
  /** Days from now: sign-up begins, sign-up ends, the warm-up, the beginning, the end. */
  days: [joinFrom: number, joinUntil: number, warm: number, begin: number, end: number];
}

/** One in every stage: running, to come, warming up, ended, and one that asks for articles. */
const contests: readonly Written[] = [
  {
    code: 'trade_final_1',
    title: '第一届年度总决赛',
    image: ['board', 140],
    kind: 'final',
    has_pool: 1,
    topic: '第一届年度总决赛',
    side_name: '总决赛',
    apply_topic: '第一届年度总决赛',
    days: [-30, -10, -11, -9, 12],
  },
  {
    code: 'spring_league',
    title: '春季联赛',
    image: ['field', 141],
    kind: 'plain',
    has_pool: 1,
    topic: '春季联赛报名',
    apply_topic: '春季联赛报名',
    days: [-5, 39, 38, 40, 68],
  },
  {
    code: 'new_year_cup',
    title: '新年杯',
    image: ['sunrise', 142],
    kind: 'plain',
    topic: '新年杯',
    apply_topic: '新年杯',
    days: [-10, 6, -1, 7, 21],
  },
  {
    code: 'first_loss',
    title: '“我的第一次止损”征文',
    image: ['notes', 143],
    kind: 'articles',
    topic: '止损故事会',
    days: [-6, 20, -6, -6, 20],
  },
  {
    code: 'autumn_league',
    title: '秋季联赛',
    image: ['port', 144],
    kind: 'plain',
    has_pool: 1,
    topic: '秋季联赛',
    apply_topic: '秋季联赛',
    days: [-80, -63, -64, -62, -34],
  },
  {
    code: 'summer_final',
    title: '夏季总决赛',
    image: ['hall', 145],
    kind: 'final',
    has_pool: 1,
    topic: '夏季总决赛',
    side_name: '夏季总决赛',
    apply_topic: '夏季总决赛',
    days: [-140, -121, -122, -120, -99],
  },
];

/** Before the posts, which take part in some of them. */
export function seedContests(db: Database, now: number): void {
  const nineOfToday = now - ((now - nine) % day);
  for (const { days, image, ...contest } of contests) {
    const [join_from_at, join_until_at, warm_at, begin_at, end_at] = days.map(
      (ago) => nineOfToday + ago * day,
    ) as typeof days;
    db.insert('contests', {
      ...contest,
      image: coverAddress(...image, 'wide'),
      info: info(contest.kind, contest.title),
      rules: rules(contest.kind),
      ...{ join_from_at, join_until_at, warm_at, begin_at, end_at },
    });
  }
}

interface Entrants {
  code: string;
  /** With the account that they trade in. */
  trading: readonly Pick<Person, 'uid' | 'nickname'>[];
  /** Without one. */
  waiting?: readonly { uid: number }[];
}

const entrants: readonly Entrants[] = [
  { code: 'trade_final_1', trading: traders.slice(0, 27) },
  { code: 'spring_league', trading: traders.slice(20, 34), waiting: readers.slice(10, 58) },
  { code: 'new_year_cup', trading: traders.slice(4, 18), waiting: readers.slice(30, 41) },
  { code: 'autumn_league', trading: traders },
  { code: 'summer_final', trading: traders.slice(2, 26) },
];

/** Those for whom the running final is over, and for how many days. */
const endings: Record<string, { status: string; ago: number }> = {
  南半球的早盘: { status: '3', ago: 4 },
  右侧的阿昆: { status: '4', ago: 3 },
  '赵满仓（已改名）': { status: '5', ago: 2 },
};

/** After the accounts, for everybody's first one takes part. */
export function seedEntries(db: Database, now: number): void {
  for (const { code, trading, waiting = [] } of entrants) {
    const { id, join_from_at, join_until_at } = db.get<Record<string, number>>(
      'SELECT id, join_from_at, join_until_at FROM contests WHERE code = ?',
      code,
    ) as { id: number; join_from_at: number; join_until_at: number };
    const people = [...trading, ...waiting];
    const step = (Math.min(now, join_until_at) - join_from_at) / (people.length + 1);
    people.forEach(({ uid }, place) => {
      const trader = trading[place];
      const ending = code === 'trade_final_1' && trader && endings[trader.nickname];
      db.insert('contest_entries', {
        contest_id: id,
        uid,
        account_id: trader ? accountOf(db, uid) : null,
        joined_at: Math.round(join_from_at + (place + 1) * step),
        ...(ending && { status: ending.status, ended_at: now - ending.ago * day }),
      });
    });
  }
  countRanks({ db, now });
  crownWinners(db);
  nameGuessed(db);
  settleContests({ db, now });
}

/** Beside his name a winner shows what he has won, before all else. */
function crownWinners(db: Database): void {
  const winners = db.all<{ uid: number; awarded_at: number }>(
    `SELECT uid, MIN(end_at) AS awarded_at FROM contest_entries JOIN contests c ON c.id = contest_id
     WHERE place = 1 AND counted_at = end_at GROUP BY uid`,
  );
  for (const { uid, awarded_at } of winners) {
    db.run('UPDATE user_titles SET shown = 0 WHERE uid = ?', uid);
    db.insert('user_titles', { uid, title_id: champion, shown: 1, awarded_at });
  }
}

/** Some have guessed right in the summer: their posts name people by the places that they have in the end, as "{1}". */
function nameGuessed(db: Database): void {
  const { id } = contestNamed(db, 'summer_final') as { id: number };
  for (const { end_rank, nickname } of boardOf(db, id))
    db.run(
      `UPDATE posts SET content = replace(content, ?, ?) WHERE content LIKE '第一名：%'`,
      `{${end_rank}}`,
      nickname,
    );
  const guesses = db.all<{ id: number }>(
    `SELECT id FROM posts WHERE content LIKE '第一名：%' ORDER BY published_at, id`,
  );
  for (const post of guesses) keepGuess(db, post.id);
}

const accountOf = (db: Database, uid: number): number =>
  db.count('SELECT id FROM trade_accounts WHERE uid = ? ORDER BY id', uid);
