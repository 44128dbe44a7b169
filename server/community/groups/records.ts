/*
 * Reads circles in two ways. For showing, `groupRecords` gathers the rows, the viewer's own
 * membership and the counts, and two helpers shape them into records whose numbers and times are
 * strings. Those include circles that are dissolved or in review, with their status. For acting,
 * `openGroup` hands out the bare row and refuses such circles.
 */
import type { Group, GroupStatus } from '../../../contract/community/group.ts';
import type { Flag } from '../../../contract/define.ts';
import type { Call } from '../../base/call.ts';
import { inOrder } from '../../base/paging.ts';
import { viewerOf } from '../../base/post-row.ts';
import { Refusal } from '../../base/refusal.ts';
import type { Database } from '../../db/database.ts';
import { circleTopics } from './topics.ts';

/** A circle as its table has it. */
export interface GroupRow {
  id: number;
  name: string;
  cover: string;
  description: string;
  topic_type: string;
  uid: number;
  status: GroupStatus;
  privacy_type: string;
  pay_type: Flag;
  /**
   * This and the other prices are in whole gold coins; 0 is what `priceOf` gives for a period not
   * on offer.
   */
  payvalue: number;
  year_payvalue: number;
  quarter_payvalue: number;
  monthly_payvalue: number;
  sales_payvalue: number;
  /**
   * Where either bound is null, `priceOf` puts the current moment in its place and compares
   * strictly, so the promotion doesn't run.
   */
  sales_begin_at: number | null;
  sales_end_at: number | null;
  /**
   * A JSON array of strings; "[]" asks nothing.
   */
  questions: string;
  /**
   * The owner's membership counts against it, too.
   */
  places: number;
  is_official: Flag;
  chat_id: number | null;
  added_at: number;
}

interface SeenRow extends GroupRow {
  nickname: string;
  avatar: string;
  /**
   * JSON text, an array of uids as strings, which `placeOf` parses.
   */
  admins: string;
  members: number;
  posts: number;
  last_at: number | null;
  is_waiting: number;
  /**
   * Null when the viewer is no member; `joined` rests on this.
   */
  joined_at: number | null;
  accept_notice: Flag | null;
  top: Flag | null;
  is_admin: Flag | null;
  mute_end_at: number | null;
  applicants: number;
}

const hotOnes = 5;
/**
 * Fits only into a query that calls the circle `g` and binds the current time as ?2. A post dated
 * later counts from that time on, and private or deleted ones don't count.
 */
const postsOf = `FROM post_groups JOIN posts p ON p.id = post_id
  WHERE group_id = g.id AND deleted_at IS NULL AND private = '' AND published_at <= ?2`;

/** Circles by their ids, in the order of the ids, as the viewer sees them. */
export function groupRecords(call: Call, ids: readonly number[]): Group[] {
  // The LEFT JOIN keeps circles in which the viewer is no member; his columns are then null and
  // fall back to "0" below.
  const rows = call.db.all<SeenRow>(
    `SELECT g.*, u.nickname, u.avatar, m.joined_at, m.accept_notice, m.top, m.is_admin, m.mute_end_at,
       (SELECT COUNT(*) FROM group_members o WHERE o.group_id = g.id) AS members,
       (SELECT json_group_array(CAST(o.uid AS TEXT)) FROM group_members o
        WHERE o.group_id = g.id AND o.is_admin = '1') AS admins,
       (SELECT COUNT(*) ${postsOf}) AS posts, (SELECT MAX(published_at) ${postsOf}) AS last_at,
       EXISTS (SELECT 1 FROM group_applications a WHERE a.group_id = g.id AND a.uid = ?1 AND a.status = '0') AS is_waiting,
       (SELECT COUNT(*) FROM group_applications a WHERE a.group_id = g.id AND a.status = '0') AS applicants
     FROM groups g JOIN users u ON u.uid = g.uid LEFT JOIN group_members m ON m.group_id = g.id AND m.uid = ?1
     WHERE g.id IN (SELECT value FROM json_each(?3))`,
    viewerOf(call),
    call.now,
    JSON.stringify(ids),
  );
  // Ranks by members across the whole table, not just among `ids`, so a circle's flag doesn't
  // depend on what else was asked for.
  const hot = call.db.all<{ group_id: number }>(
    'SELECT group_id FROM group_members GROUP BY group_id ORDER BY COUNT(*) DESC LIMIT ?',
    hotOnes,
  );
  return inOrder(ids, rows, ({ id }) => id).map((row) => ({
    ...placeOf(row),
    topic_type: circleTopics.in(call.language, row.topic_type),
    ...pricesOf(row),
    hot: hot.some(({ group_id }) => group_id === row.id) ? '1' : '0',
    joined: row.joined_at === null ? '0' : '1',
    apply_status: row.is_waiting ? '0' : '1',
    accept_notice: row.accept_notice ?? '0',
    top: row.top ?? '0',
    is_admin: row.is_admin ?? '0',
    ban_end: endOfMute(row, call.now),
    apply_number: row.is_admin === '1' ? String(row.applicants) : '0',
  }));
}

/** "0" when he may write. */
export const endOfMute = ({ mute_end_at }: { mute_end_at: number | null }, now: number): string =>
  String((mute_end_at ?? 0) > now ? mute_end_at : 0);

const placeOf = (row: SeenRow) => ({
  id: String(row.id),
  cover: row.cover,
  name: row.name,
  description: row.description,
  privacy_type: row.privacy_type,
  status: row.status,
  pay_type: row.pay_type,
  refund_type: row.pay_type === '1' ? '1' : '',
  audit_type: '1',
  group_size: String(row.places),
  is_official: row.is_official,
  create_uid: String(row.uid),
  create_uinfo: { nickname: row.nickname, mzqheadimg: row.avatar },
  create_time: String(row.added_at),
  admin_person: JSON.parse(row.admins) as string[],
  join_number: String(row.members),
  add_article_times: String(row.posts),
  last_one_time: String(row.last_at ?? 0),
});

/**
 * A missing bound of the promotion goes out as "0".
 */
const pricesOf = (row: GroupRow) => ({
  payvalue: String(row.payvalue),
  year_payvalue: String(row.year_payvalue),
  quarter_payvalue: String(row.quarter_payvalue),
  monthly_payvalue: String(row.monthly_payvalue),
  sales_payvalue: String(row.sales_payvalue),
  btime: String(row.sales_begin_at ?? 0),
  etime: String(row.sales_end_at ?? 0),
});

/** For what is done in a circle. */
export function openGroup(db: Database, id: number): GroupRow {
  // The row is a snapshot: changes made after this call, such as a new price or more places, don't
  // show in it.
  const group = db.get<GroupRow>('SELECT * FROM groups WHERE id = ?', id);
  if (!group) throw new Refusal(['圈子不存在', '圈子不存在', "This group doesn't exist"]);
  if (group.status === '2') throw new Refusal(['圈子已解散', '圈子已解散', 'This group was closed']);
  if (group.status === '0') throw new Refusal(['圈子还在审核中', '圈子還在審核中', 'This group is still in review']);
  return group;
}
