/*
 * Answers requests about topics: one topic by its title, a searched and sorted list, the caller's
 * own topics, and votes on a topic. Both lists work alike: a function yields the ids in order,
 * pageOf picks the page, and topicRecords builds the records.
 */
import type { Topic, topic } from '../../contract/community/topic.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { pageOf } from '../base/paging.ts';
import { Refusal } from '../base/refusal.ts';
import { found } from '../base/search.ts';
import { topicRecords, wholeTopic } from './topics.ts';
import { vote } from './votes.ts';

/**
 * Turns '#gold#' into 'gold'. A title of nothing but # signs and spaces becomes empty, and the
 * request then gets the list.
 */
const bare = (title: string) => title.replaceAll('#', '').trim();

const newest = 'topics.added_at DESC';
/** While people trade in a contest, its topic is the first one. */
const hottest = `topics.title = (SELECT topic FROM contests WHERE kind <> 'articles' AND begin_at <= ?1 AND end_at > ?1
  ORDER BY begin_at DESC LIMIT 1) DESC, COUNT(p.id) * 8 + topics.readings / 50 DESC`;

/** The ids of topics whose names or descriptions hold the typed words. */
export function topicIds({ db, now }: Call, orderBy: string, keyword: string): number[] {
  // The conditions on posts stand in the join and not in WHERE, so a topic without a countable
  // post is still listed. Posts count if they are public and from the last 2,592,000 seconds,
  // which is 30 days. In the hot order 10 such posts and 500 readings make 10 * 8 + 500 / 50 = 90.
  // The topic's id settles ties.
  const topics = db.all<{ id: number; title: string; content: string }>(
    `SELECT topics.id, topics.title, topics.content FROM topics
     LEFT JOIN post_topics ON topic_id = topics.id
     LEFT JOIN posts p ON p.id = post_id AND p.deleted_at IS NULL AND p.private = ''
       AND p.published_at BETWEEN ?1 - 2592000 AND ?1
     WHERE topics.added_at <= ?1 GROUP BY topics.id ORDER BY ${orderBy === 'hot' ? hottest : newest}, topics.id`,
    now,
  );
  return found(topics, keyword, ({ title, content }) => [title, content]).map(({ id }) => id);
}

/**
 * Private posts and those still waiting count as well, as the list is for their author. Grouping
 * names a topic once, placed by its latest post.
 */
const ownTopicIds = ({ db }: Call, uid: number) =>
  db
    .all<{ id: number }>(
      `SELECT topic_id AS id FROM post_topics JOIN posts ON posts.id = post_id
       WHERE uid = ? AND deleted_at IS NULL GROUP BY topic_id ORDER BY MAX(published_at) DESC, topic_id`,
      uid,
    )
    .map(({ id }) => id);

export const topicHandlers: HandlersOf<typeof topic> = {
  'community/topic/get': (query, call): Topic[] => {
    // A title leads to a single topic, so later pages are empty; otherwise a client that pages on
    // would get it again.
    if (bare(query.title)) return query.page === 1 ? wholeTopic(call, bare(query.title)) : [];
    return topicRecords(
      call,
      pageOf(call, 'topics', query, () => topicIds(call, query.order_by, query.keyword)),
    );
  },

  'community/topic/my_topics': (query, call) => {
    const uid = call.user();
    return topicRecords(
      call,
      pageOf(call, 'own topics', query, () => ownTopicIds(call, uid)),
    );
  },

  'community/topic/vote': ({ topic_id, option_id }, call) => {
    call.user();
    // vote_end_at may be null, and is handed on to vote as it stands.
    const asked = call.db.get<{ id: number; vote_end_at: number | null }>(
      'SELECT id, vote_end_at FROM topics WHERE id = ?',
      topic_id,
    );
    if (!asked) throw new Refusal(['话题不存在', '話題不存在', "This topic doesn't exist"]);
    return vote(call, 'topic', asked.id, option_id, asked.vote_end_at);
  },
};
