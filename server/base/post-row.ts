import type { Call } from './call.ts';
import { inOrder } from './paging.ts';
import { isFollowed, isUnblocked, type PersonRow, personColumns } from './people.ts';

/** A post with its author and with what the viewer has to do with it. */
export interface PostRow extends PersonRow {
  id: number;
  type: string;
  category: string;
  title: string;
  content: string;
  images: string;
  video: string;
  top: number;
  quote_module: string | null;
  quote_id: number | null;
  vote_title: string | null;
  vote_end_at: number | null;
  price: number;
  support_preview: string;
  bounty: number | null;
  bounty_left: number | null;
  bounty_share: number | null;
  bounty_end_at: number | null;
  added_at: number;
  updated_at: number;
  published_at: number;
  review_end_at: number | null;
  likes: number;
  replies: number;
  readings: number;
  is_followed: number;
  is_collected: number;
  is_bought: number;
  /** Whether the post lies in groups, and whether the viewer is in one of them. */
  in_groups: number;
  in_own_group: number;
  /** Also by an author who has closed his account. Those who bought it go on reading it. */
  deleted_at: number | null;
}

/** Nobody, for the places where a viewer's id stands. */
export const guest = 0;
export const viewerOf = (call: Call): number => call.viewer ?? guest;

const columns = `p.*, COALESCE(p.deleted_at, u.closed_at) AS deleted_at, ${personColumns},
  ${isFollowed('p.uid')} AS is_followed,
  EXISTS (SELECT 1 FROM collected_posts c WHERE c.uid = ?1 AND c.post_id = p.id) AS is_collected,
  EXISTS (SELECT 1 FROM post_purchases b WHERE b.uid = ?1 AND b.post_id = p.id) AS is_bought,
  EXISTS (SELECT 1 FROM post_groups g WHERE g.post_id = p.id) AS in_groups,
  EXISTS (SELECT 1 FROM post_groups g JOIN group_members m USING (group_id)
          WHERE g.post_id = p.id AND m.uid = ?1) AS in_own_group`;

/** Groups whose posts are for their members alone; c is the group. */
export const isClosedGroup = `(c.pay_type = '1' OR c.privacy_type = 'private')`;

const inClosedGroup = `SELECT 1 FROM post_groups g JOIN groups c ON c.id = g.group_id
  WHERE g.post_id = p.id AND ${isClosedGroup}`;

/**
 * Who may read which post, in SQL: the one rule, for lists, counts, quotes, comments, pushes and whatever else tells of
 * a post. p is the post, u its author; the viewer and the time are given as SQL.
 */
export const isThereFor = (viewer: string, now: string): string => `(
  p.deleted_at IS NULL AND u.closed_at IS NULL AND (p.uid = ${viewer} OR (
    p.published_at <= ${now} AND p.private = '' AND (
      NOT EXISTS (${inClosedGroup} AND g.group_preview = '0')
      OR EXISTS (${inClosedGroup} AND g.group_id IN (SELECT group_id FROM group_members WHERE uid = ${viewer})))))
  OR EXISTS (SELECT 1 FROM post_purchases b WHERE b.uid = ${viewer} AND b.post_id = p.id))`;

/** What exists for a viewer. ?1 is the viewer, ?2 the time. */
export const isThere = isThereFor('?1', '?2');

const isWelcome = `${isUnblocked('p.uid')}
  AND NOT EXISTS (SELECT 1 FROM uninteresting_posts n WHERE n.uid = ?1 AND n.post_id = p.id)`;
const isWanted = `${isThere} AND p.deleted_at IS NULL AND u.closed_at IS NULL AND ${isWelcome}`;

/** The same for what somebody keeps: there the viewer finds what he has bought also after its author has deleted it. */
export const isListedAsKept = `${isThere} AND p.published_at <= ?2 AND ${isWelcome}`;

/** What his lists show and count of it: nothing of people whom he blocked, nothing that he finds uninteresting. */
export const isListed = `${isWanted} AND p.published_at <= ?2`;

/** On his own home also what is reviewed, or was refused. */
export const isListedAtHome = `${isWanted} AND (p.published_at <= ?2 OR (p.uid = ?1 AND p.review_end_at IS NOT NULL))`;

/** Posts by their ids, in the order of the ids; what the viewer's lists don't show is missing. */
export function listedRows(call: Call, ids: readonly number[], isShown = isListedAtHome): PostRow[] {
  const rows = call.db.all<PostRow>(
    `SELECT ${columns} FROM posts p JOIN users u USING (uid)
     WHERE p.id IN (SELECT value FROM json_each(?3)) AND ${isShown}`,
    viewerOf(call),
    call.now,
    JSON.stringify(ids),
  );
  return inOrder(ids, rows, ({ id }) => id);
}

/** One post by its id, for its own page and for what is done with it. */
export const postRow = (call: Call, id: number): PostRow | undefined =>
  call.db.get<PostRow>(
    `SELECT ${columns} FROM posts p JOIN users u USING (uid) WHERE p.id = ?3 AND ${isThere}`,
    viewerOf(call),
    call.now,
    id,
  );
