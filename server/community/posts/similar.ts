import type { Call } from '../../base/call.ts';
import { isFollowed } from '../../base/people.ts';
import { isListed, viewerOf } from '../../base/post-row.ts';

/** After so many posts of followed people comes one of somebody else. */
const between = 7;

/** Mixes posts by others into those of the people whom a reader follows: each on a topic that has just come up. */
export function withSimilar(call: Call, ids: readonly number[]): number[] {
  const topicsOf = topicsByPost(call, ids);
  const others = call.db.all<{ id: number; topic_id: number }>(
    `SELECT p.id, t.topic_id FROM posts p JOIN users u USING (uid) JOIN post_topics t ON t.post_id = p.id
     WHERE ${isListed} AND p.uid <> ?1 AND NOT ${isFollowed('p.uid')}
     ORDER BY p.published_at DESC, p.id DESC`,
    viewerOf(call),
    call.now,
  );
  const mixed: number[] = [];
  const used = new Set<number>();
  for (let start = 0; start < ids.length; start += between) {
    const lately = ids.slice(start, start + between);
    mixed.push(...lately);
    const topics = new Set(lately.flatMap((id) => topicsOf.get(id) ?? []));
    const similar = others.find(({ id, topic_id }) => topics.has(topic_id) && !used.has(id));
    if (lately.length < between || !similar) continue;
    used.add(similar.id);
    mixed.push(similar.id);
  }
  return mixed;
}

function topicsByPost({ db }: Call, ids: readonly number[]): Map<number, number[]> {
  const rows = db.all<{ post_id: number; topic_id: number }>(
    'SELECT post_id, topic_id FROM post_topics WHERE post_id IN (SELECT value FROM json_each(?))',
    JSON.stringify(ids),
  );
  const groups = Map.groupBy(rows, ({ post_id }) => post_id);
  return new Map([...groups].map(([id, topics]) => [id, topics.map(({ topic_id }) => topic_id)]));
}
