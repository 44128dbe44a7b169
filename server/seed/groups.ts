/*
 * Builds the circles out of a text table: for each row the circle itself, the owner's pledge, its
 * members, the memberships they paid for and their ratings. People have to be known before, and
 * the map of ids that comes back serves those who refer to circles by name. Chance comes from
 * generators seeded by the row's index or the circle's id, so the order of rows and of draws is
 * part of the result.
 */
import type { GroupSubscriptionType } from '../../contract/community/group.ts';
import { pay } from '../base/coins/ledger.ts';
import { day, hour } from '../base/durations.ts';
import { pledges } from '../community/groups/manage/conditions.ts';
import { circleMoves, endOf } from '../community/groups/membership.ts';
import type { Database } from '../db/database.ts';
import { coverAddress, type SceneKind } from '../files/addresses.ts';
import { random } from '../files/drawings/random.ts';
import { groupTable, questions, remarks } from './groups/table.ts';
import { assistant } from './people.ts';
import { type Person, registeredAt } from './people/person.ts';
import { seconds } from './posts/parse.ts';

/**
 * A row's details: "fee=600/200/68/25" for ever, by the year, the quarter and the month; "sale=499,-3d,5d" a promotion that
 * began three days ago and goes on for five; "days=140" its age; "private", "official", "full", and "status=0".
 */
const reader = 1001;
/**
 * The reader is in these whatever the draw says.
 */
const firstGroups = ['黄金日内交流圈', '新手村', '定投打卡群', '宏观早餐会'];

/** Gives the groups' ids by their names. */
export function seedGroups(db: Database, now: number, people: readonly Person[]): Map<string, number> {
  const rows = groupTable.trim().split('\n');
  const groups = new Map(rows.map((row, index) => seedGroup(db, now, people, row, index)));
  // seedGroup gives members to every circle whatever its status, so those with '2' are emptied
  // afterwards, owner included.
  db.run(`DELETE FROM group_members WHERE group_id IN (SELECT id FROM groups WHERE status = '2')`);
  // These two wait for an answer. They may have been drawn as members, so that row goes first, and
  // nobody is member and applicant at once.
  for (const [uid, name] of [
    [1506, '宏观早餐会'],
    [1509, '黄金日内交流圈'],
  ] as const) {
    const group_id = groups.get(name) as number;
    db.run('DELETE FROM group_members WHERE group_id = ? AND uid = ?', group_id, uid);
    const answers = JSON.stringify(questions.slice(0, 1).map((question) => ({ question, answer: '想系统地学一学' })));
    db.insert('group_applications', { group_id, uid, answers, applied_at: now - 6 * hour });
  }
  return groups;
}

function seedGroup(db: Database, now: number, people: readonly Person[], row: string, index: number) {
  const [name = '', cover = '', owner = '', fame = '', topic_type = '', more = '', description = ''] = row
    .split('|')
    .map((cell) => cell.trim());
  // "fee=600/200 private" gives `fee` a value and `private` none. Bare words are therefore asked
  // for with `has`, as `get` gives undefined for them too.
  const details = new Map(more.split(' ').map((detail) => detail.split('=', 2) as [string, string]));
  const [kind, picture] = cover.split(':');
  const { uid } = people.find(({ nickname }) => nickname === owner) ?? { uid: 0 };
  // Without "days" the age grows with the row: index 2 is 40 + 2 * 23 = 86 days old.
  const added_at = now - Number(details.get('days') ?? 40 + index * 23) * day;
  const fees = (details.get('fee') ?? '').split('/').map(Number);
  const isPaid = details.has('fee');
  const id = db.insert('groups', {
    name,
    cover: coverAddress(kind as SceneKind, Number(picture), 'square'),
    description,
    topic_type,
    uid,
    status: details.get('status') ?? '1',
    privacy_type: details.has('private') ? 'private' : 'public',
    is_official: details.has('official') ? '1' : '0',
    pay_type: isPaid ? '1' : '0',
    ...(isPaid && pricesOf(fees, details.get('sale'), now)),
    questions: JSON.stringify(isPaid ? [] : questions.slice(0, index % 4)),
    added_at,
  });
  if (details.get('status') === undefined) payPledge(db, added_at, id, uid, isPaid ? '1' : '0');
  // One generator serves the whole circle. The filter takes one draw for each person, the
  // assistant too because isMember is asked first, and only then are the times of joining drawn.
  // Another order would change who is in.
  const draw = random(index + 900);
  const circle = { name, uid, added_at, fame: Number(fame), isPaid };
  const members = people
    .filter((person) => isMember(person, circle, draw) && person.uid !== assistant.uid)
    .map((member) => [member.uid, member.uid === uid ? added_at : joinedAt(member, circle, now, draw)]);
  // Writes all members with one statement: each element of the JSON list is a pair of uid and
  // time, and the owner's uid makes an admin.
  db.run(
    `INSERT INTO group_members (group_id, uid, is_admin, joined_at)
     SELECT ?1, value ->> 0, IIF(value ->> 0 = ?2, '1', '0'), value ->> 1 FROM json_each(?3)`,
    id,
    uid,
    JSON.stringify(members),
  );
  const others = members.map(([member = 0]) => member).filter((member) => member !== uid);
  // Updates the rows just inserted, so it can't come earlier. `place` leaves out the owner, who
  // pays nothing.
  if (isPaid) others.forEach((member, place) => sellMembership(db, now, id, member, fees, place));
  // As many places as members, so none is free.
  if (details.has('full')) db.run('UPDATE groups SET places = ? WHERE id = ?', members.length, id);
  // Somebody helps to run a large circle.
  if (members.length > 40)
    db.run(`UPDATE group_members SET is_admin = '1' WHERE group_id = ? AND uid = ?`, id, others[5] ?? 0);
  // Comes last because it goes by joined_at, which sellMembership rewrites.
  rate(db, now, id);
  return [name, id] as const;
}

interface Circle {
  name: string;
  /** Its owner. */
  uid: number;
  added_at: number;
  /** Of a hundred people so many are in. */
  fame: number;
  isPaid: boolean;
}

/** Where the reader pays, memberships.ts says. */
function isMember({ uid }: Person, circle: Circle, draw: () => number): boolean {
  // Drawn before the reader is looked at, so that each person uses up one number. With a fame of
  // 35 a draw of 0.34 joins and 0.35 does not.
  const joins = draw() * 100 < circle.fame;
  if (uid === reader) return firstGroups.includes(circle.name) || (joins && !circle.isPaid);
  return joins || uid === circle.uid;
}

/** The accounts to sign in with were among the first. */
function joinedAt(member: Person, { added_at }: Circle, now: number, draw: () => number): number {
  const since = Math.max(added_at, registeredAt(member, now));
  // Uids below 1100 fall into the first tenth of the time: in a circle 100 days old, within its
  // first ten days if they were registered by then.
  return since + Math.floor(draw() * (member.uid < 1100 ? 0.1 : 1) * (now - since));
}

/** The coins that the house keeps while a circle exists. One without them is never approved. */
export function payPledge(db: Database, at: number, subject: number, owner: number, pay_type: '0' | '1'): void {
  const coins = pledges[pay_type];
  // The owner first receives the same sum that the next line takes, so the pledge leaves the
  // balance as it was.
  pay(db, at, { to: owner, coins, reason: 'recharge', requestId: `coins for pledge ${subject}` });
  pay(db, at, { from: owner, coins, reason: circleMoves.pledge, subject, requestId: `pledge of ${subject}` });
}

/**
 * Takes the fees in the order of the table: for ever, year, quarter, month. Those left out become
 * 0, and without a sale its three columns are not set.
 */
function pricesOf([payvalue = 0, year = 0, quarter = 0, monthly = 0]: number[], sale: string | undefined, now: number) {
  const [price = '0', from = '0m', until = '0m'] = sale?.split(',') ?? [];
  return {
    payvalue,
    year_payvalue: year,
    quarter_payvalue: quarter,
    monthly_payvalue: monthly,
    ...(sale && {
      sales_payvalue: Number(price),
      sales_begin_at: now + seconds(from),
      sales_end_at: now + seconds(until),
    }),
  };
}

/**
 * Days by subscription type less one: for ever, month, quarter, year. 0 stands for no end.
 */
const lengths = [0, 30, 90, 365];

/** Memberships of each kind that the circle offers: some paid yesterday, some about to end. */
function sellMembership(db: Database, now: number, group_id: number, uid: number, fees: number[], place: number): void {
  // Puts the fees into the order of the types: 600/200/68/25 becomes 600, 25, 68, 200. Prices of 0
  // are not offered, and at least one must remain, or there is no type to pick.
  const prices = [fees[0], fees[3], fees[2], fees[1]];
  const offered = ([1, 2, 3, 4] as const).filter((type) => prices[type - 1]);
  const type = offered[place % offered.length] as GroupSubscriptionType;
  const coins = prices[type - 1] ?? 0;
  // Between 0 and 0.95. As 7 and 19 have no common factor, nineteen members in a row get nineteen
  // different steps.
  const share = (((place * 7) % 19) + random(uid + group_id)()) / 20;
  const age = (now - db.count('SELECT added_at FROM groups WHERE id = ?', group_id)) / day - 1;
  // Goes back by a share of the length, or of the circle's age if that is shorter, so nobody joins
  // before it exists. A month reaches back at most 0.4 + 0.95 * 30 = 28.9 days and is still
  // running. Memberships without an end count as 400 days.
  const joined_at = now - Math.round((0.4 + share * Math.min(lengths[type - 1] || 400, age)) * day);
  pay(db, joined_at, { to: uid, coins, reason: 'recharge', requestId: `coins of ${uid} for group ${group_id}` });
  const payment = { from: uid, coins, reason: circleMoves.joined, subject: group_id };
  pay(db, joined_at, { ...payment, requestId: `group ${group_id}` });
  // Replaces the time of joining drawn before by the time of payment. Every second member renews,
  // except those who are in for ever.
  db.run(
    `UPDATE group_members SET subscription_type = ?, paid = ?, renew = ?, end_at = ?, joined_at = ?
     WHERE group_id = ? AND uid = ?`,
    type,
    coins,
    type > 1 && place % 2 ? 1 : 0,
    endOf(joined_at, type),
    joined_at,
    group_id,
    uid,
  );
}

/** Those who have been there for the longest time say what they think. */
function rate(db: Database, now: number, group_id: number): void {
  const draw = random(group_id * 61);
  const owner = db.count('SELECT uid FROM groups WHERE id = ?', group_id);
  // Circles whose id divides by 5 have no ratings; the others ask for 3 to 8, id 7 for 3 + 1 = 4.
  const count = group_id % 5 ? 3 + (group_id % 6) : 0;
  const members = db.all<{ uid: number }>(
    'SELECT uid FROM group_members WHERE group_id = ? AND uid NOT IN (?, ?) ORDER BY joined_at, uid LIMIT ?',
    group_id,
    owner,
    reader,
    count,
  );
  members.forEach(({ uid }, index) => {
    // Each circle starts three remarks further on than the one before, and the list begins again
    // at its end.
    const [stars = 5, comment = '', reply] = remarks[(group_id * 3 + index) % remarks.length] ?? [];
    const rated_at = now - Math.round((index + draw()) * 5 * day);
    // The rating goes in first, since the owner's reply is a comment that points to its id.
    const target_id = db.insert('group_ratings', { group_id, uid, stars, comment, rated_at });
    const answer = { comment_type: 'community_group_rate', target_id, uid: owner, content: reply ?? '' };
    if (reply) db.insert('comments', { ...answer, added_at: rated_at + hour });
  });
}
