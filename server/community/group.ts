/*
 * Serves the lists and homes of circles, and what a member sets for himself, such as pins and
 * notices. Lists are made in two steps: ids are found and cut to a page or a few suggestions, then
 * `groupRecords` turns them into records. The SQL pieces share their aliases: `g` is the circle
 * and `m` the viewer's own membership, NULL where he has none, so a query that uses them needs the
 * same join.
 */
import type { group } from '../../contract/community/group.ts';
import { type Call, type Handler, type HandlersOf } from '../base/call.ts';
import { pageOf } from '../base/paging.ts';
import { isUnblocked } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { found } from '../base/search.ts';
import { suggestions } from '../base/suggestions.ts';
import { groupDetail } from './groups/detail.ts';
import { dissolvingHandlers } from './groups/dissolving.ts';
import { joiningHandlers } from './groups/joining.ts';
import { memberIds, memberRecords } from './groups/members.ts';
import { memberOf } from './groups/membership.ts';
import { groupRecords } from './groups/records.ts';
import { circleTopics } from './groups/topics.ts';
import { mayPost } from './posts/places.ts';

const recommendedGroups = 8;

const members = '(SELECT COUNT(*) FROM group_members o WHERE o.group_id = g.id)';
/**
 * `m.top` is NULL for circles that the viewer isn't in, and SQLite sorts NULL last with DESC: his
 * pinned circles come first, then his others, then the rest.
 */
const orders: Record<string, string> = {
  hot: `${members} DESC`,
  top: `m.top DESC, ${members} DESC`,
  new: 'g.added_at DESC',
};

type Query = Parameters<Handler<'community/group/get'>>[0];

/** SQL: circles "g" that the viewer is in, or that nobody runs whom he has blocked. */
const isOffered = `(m.uid IS NOT NULL OR ${isUnblocked('g.uid')})`;

/** Dissolved ones are gone, and one under review is its owner's alone. */
function groupIds(call: Call, query: Query): number[] {
  // Conditions that weren't asked for are `false` and are filtered out before the join. ?1 is the
  // viewer, ?2 the present time, which holds back circles dated later, and ?3 the topic.
  const conditions = [
    `g.status <> '2' AND (g.status = '1' OR g.uid = ?1) AND g.added_at <= ?2 AND ?3 IN ('', g.topic_type)`,
    isOffered,
    query.join === '1' && 'm.uid IS NOT NULL',
    query.mine === '1' && 'g.uid = ?1',
    query.type_mine === 'add_article' && mayPost,
  ].filter(Boolean);
  // Only the fixed texts of `orders` reach ORDER BY, and another `sort_type` counts as new. The id
  // breaks ties, so equal circles keep their order.
  const groups = call.db.all<{ id: number; name: string; description: string }>(
    `SELECT g.id, g.name, g.description FROM groups g LEFT JOIN group_members m ON m.group_id = g.id AND m.uid = ?1
     WHERE ${conditions.join(' AND ')}
     ORDER BY ${orders[query.sort_type === 'hot' || query.sort_type === 'top' ? query.sort_type : 'new']}, g.id`,
    viewerOf(call),
    call.now,
    circleTopics.called(query.topic_type) ?? query.topic_type,
  );
  return found(groups, query.keyword, ({ name, description }) => [name, description]).map(({ id }) => id);
}

export const groupHandlers: HandlersOf<typeof group> = {
  'community/group/get': (query, call) => {
    // One id has one record, so page 2 is empty; otherwise a client that loads on would get the
    // same circle again and again.
    if (query.group_id) return groupRecords(call, query.page === 1 ? [query.group_id] : []);
    return groupRecords(
      call,
      pageOf(call, 'groups', query, () => groupIds(call, query)),
    );
  },

  'community/group/recommend_group': ({ click_to_update }, call) => {
    // The viewer's own circles are left out, so of `isOffered` only the check for blocked owners
    // still matters.
    const others = call.db.all<{ id: number }>(
      `SELECT g.id FROM groups g LEFT JOIN group_members m ON m.group_id = g.id AND m.uid = ?1
       WHERE m.uid IS NULL AND g.status = '1' AND ${isOffered} ORDER BY ${members} DESC, g.id`,
      viewerOf(call),
    );
    const ids = others.map(({ id }) => id);
    return groupRecords(call, suggestions(call, 'group', ids, recommendedGroups, click_to_update === '1'));
  },

  'community/group/get_detail_group': ({ group_id }, call) => groupDetail(call, group_id),

  'community/group/get_topic_type': ({ page, pageSize }, { language }) =>
    circleTopics.all(language).slice((page - 1) * pageSize, page * pageSize),

  'community/group/get_member': (query, call) => {
    refuseStrangers(call, query.group_id);
    const ids = pageOf(call, 'members', query, () => memberIds(call, query.group_id, query));
    return memberRecords(call, query.group_id, ids);
  },

  'community/group/accept_notice': ({ group_id, accept_notice }, call) => {
    const uid = refuseStrangers(call, group_id);
    call.db.run(
      'UPDATE group_members SET accept_notice = ? WHERE group_id = ? AND uid = ?',
      accept_notice,
      group_id,
      uid,
    );
    return null;
  },

  'community/group/top_group': ({ group_id, status }, call) => {
    const uid = refuseStrangers(call, group_id);
    // '1' pins, and another status, such as '2', is stored as '0'.
    const top = status === '1' ? '1' : '0';
    call.db.run('UPDATE group_members SET top = ? WHERE group_id = ? AND uid = ?', top, group_id, uid);
    return null;
  },

  ...joiningHandlers,
  ...dissolvingHandlers,
};

/**
 * Gives back the uid for the caller's own statement. It has to run before an UPDATE, which would
 * match no row for an outsider and still be answered like a success.
 */
function refuseStrangers(call: Call, groupId: number): number {
  const uid = call.user();
  if (!memberOf(call.db, groupId, uid))
    throw new Refusal(['只有圈子成员可以这样做', '只有圈子成員可以這樣做', 'Only members can do this']);
  return uid;
}
