import type { Group, group } from '../../contract/community/group.ts';
import { found } from '../common/search.ts';
import { suggestions } from '../common/suggestions.ts';
import type { Call, HandlersOf } from '../call.ts';
import { inOrder, pageOf } from '../paging.ts';
import { viewerOf } from './posts/post-row.ts';

interface GroupRow {
  id: number;
  name: string;
  cover: string;
  description: string;
  topic_type: string;
  uid: number;
  nickname: string;
  members: number;
  posts: number;
  is_member: number;
  is_waiting: number;
}

const recommendedGroups = 8;

function groupRecords({ db, now, viewer }: Call, ids: readonly number[]): Group[] {
  const rows = db.all<GroupRow>(
    `SELECT g.id, g.name, g.cover, g.description, g.topic_type, g.uid, u.nickname,
       (SELECT COUNT(*) FROM group_members m WHERE m.group_id = g.id) AS members,
       (SELECT COUNT(*) FROM post_groups JOIN posts p ON p.id = post_id
        WHERE group_id = g.id AND deleted_at IS NULL AND private = '' AND published_at <= ?3) AS posts,
       EXISTS (SELECT 1 FROM group_members m WHERE m.group_id = g.id AND m.uid = ?1) AS is_member,
       EXISTS (SELECT 1 FROM group_applications a WHERE a.group_id = g.id AND a.uid = ?1) AS is_waiting
     FROM groups g JOIN users u USING (uid) WHERE g.id IN (SELECT value FROM json_each(?2))`,
    viewer ?? 0,
    JSON.stringify(ids),
    now,
  );
  return inOrder(ids, rows, ({ id }) => id).map((row) => ({
    id: String(row.id),
    cover: row.cover,
    name: row.name,
    description: row.description,
    join_number: String(row.members),
    add_article_times: String(row.posts),
    joined: row.is_member ? '1' : '0',
    apply_status: row.is_waiting ? '0' : '1',
    topic_type: row.topic_type,
    create_uid: String(row.uid),
    create_uinfo: { nickname: row.nickname },
  }));
}

export const groupHandlers: HandlersOf<typeof group> = {
  'community/group/get': (query, call) => {
    const order = query.sort_type === 'hot' ? 'members DESC' : 'added_at DESC';
    // Whoever is a member may post.
    const isOwn = query.join === '1' || query.type_mine === 'add_article';
    const idsNow = () => {
      const groups = call.db.all<{ id: number; name: string; description: string }>(
        `SELECT id, name, description, added_at,
           (SELECT COUNT(*) FROM group_members m WHERE m.group_id = g.id) AS members FROM groups g
         WHERE NOT ?1 OR EXISTS (SELECT 1 FROM group_members m WHERE m.group_id = g.id AND m.uid = ?2)
         ORDER BY ${order}, id`,
        Number(isOwn),
        viewerOf(call),
      );
      return found(groups, query.keyword, ({ name, description }) => [name, description]).map(({ id }) => id);
    };
    return groupRecords(call, pageOf(call, 'groups', query, idsNow));
  },

  'community/group/recommend_group': ({ click_to_update }, call) => {
    const others = call.db.all<{ id: number }>(
      `SELECT g.id FROM groups g WHERE NOT EXISTS (SELECT 1 FROM group_members m WHERE m.group_id = g.id AND m.uid = ?)
       ORDER BY (SELECT COUNT(*) FROM group_members m WHERE m.group_id = g.id) DESC, g.id`,
      viewerOf(call),
    );
    const ids = others.map(({ id }) => id);
    return groupRecords(call, suggestions(call, 'group', ids, recommendedGroups, click_to_update === '1'));
  },
};
