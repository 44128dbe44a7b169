/*
 * Reads topics and shapes them for the community's answers. `topicRecords` is the base: the other
 * two take its records and add fields. `wholeTopic` starts from a title and checks that the topic
 * has appeared, while `topicRecords` looks at ids alone, so whoever calls it directly decides
 * which topics may be shown.
 */
import type { Topic } from '../../contract/community/topic.ts';
import { attempt } from '../base/attempt.ts';
import type { Call } from '../base/call.ts';
import { inOrder } from '../base/paging.ts';
import { isListed, listedRows, viewerOf } from '../base/post-row.ts';
import { idsFor, listQuery } from './posts/feeds.ts';
import { recordsOf } from './posts/records.ts';
import { votesOf } from './votes.ts';

interface TopicRow {
  id: number;
  title: string;
  cover: string;
  content: string;
  readings: number;
  posts: number;
}

/** Topics by their ids, in the order of the ids, with counts as they are now. */
export function topicRecords(call: Call, ids: readonly number[]): Topic[] {
  // A topic's readings are its own plus those of its listed posts: 40 stored, with two posts read
  // 10 and 5 times, gives 55 readings and 2 posts. The LEFT JOIN keeps a topic without listed
  // posts, and COALESCE makes its missing sums 0.
  const rows = call.db.all<TopicRow>(
    `SELECT t.id, t.title, t.cover, t.content, t.readings + COALESCE(listed.readings, 0) AS readings,
       COALESCE(listed.posts, 0) AS posts
     FROM topics t LEFT JOIN
       (SELECT topic_id, SUM(p.readings) AS readings, COUNT(*) AS posts
        FROM post_topics JOIN posts p ON p.id = post_id JOIN users u USING (uid)
        WHERE topic_id IN (SELECT value FROM json_each(?3)) AND ${isListed} GROUP BY topic_id) listed
       ON listed.topic_id = t.id
     WHERE t.id IN (SELECT value FROM json_each(?3))`,
    viewerOf(call),
    call.now,
    JSON.stringify(ids),
  );
  return inOrder(ids, rows, ({ id }) => id).map((row) => ({
    id: String(row.id),
    title: `#${row.title}#`,
    topic_title: `#${row.title}#`,
    cover: row.cover,
    content: row.content,
    readtimes: String(row.readings),
    article_count: String(row.posts),
  }));
}

/** One topic for its own page: with its vote, its latest news and its activities. */
export function wholeTopic(call: Call, title: string): Topic[] {
  const { db } = call;
  // The title is compared bare, without the # signs that `topicRecords` puts around it. Before
  // `added_at` the topic is found for its own `uid` alone.
  const row = db.get<{ id: number; news_word: string; vote_end_at: number | null }>(
    'SELECT id, news_word, vote_end_at FROM topics WHERE title = ?1 AND (added_at <= ?2 OR uid = ?3)',
    title,
    call.now,
    viewerOf(call),
  );
  if (!row) return [];
  const votes = votesOf(call, 'topic', [row.id]);
  const voteoption = votes.options(row.id);
  const records = topicRecords(call, [row.id]);
  // The records are already read, so this visit shows from the next answer on: 40 now, 41 then.
  void attempt(call.world, 'readings', () => db.run('UPDATE topics SET readings = readings + 1 WHERE id = ?', row.id));
  // Without vote options the spread adds nothing, and the field is absent. An empty news word
  // finds no articles. A contest's code is given while it runs, from `begin_at` until just before
  // `end_at`, and not for the kind "articles".
  return records.map((record) => ({
    ...record,
    ...(voteoption.length && {
      voteoption: { voteoption, voted: votes.voted(row.id), vote_endtime: row.vote_end_at ?? 0 },
    }),
    new_article: db.all<{ ptime: string; title: string }>(
      `SELECT CAST(published_at AS TEXT) AS ptime, title FROM news_articles
       WHERE ?1 <> '' AND instr(title, ?1) > 0 AND published_at <= ?2 ORDER BY published_at DESC LIMIT 3`,
      row.news_word,
      call.now,
    ),
    proposal: db.all<NonNullable<Topic['proposal']>[number]>(
      `SELECT CAST(id AS TEXT) AS id, image, title, CAST(begin_at AS TEXT) AS btime, CAST(end_at AS TEXT) AS etime,
         IIF(kind <> 'articles' AND begin_at <= ?2 AND end_at > ?2, code, '') AS code
       FROM contests WHERE topic = ?1`,
      title,
      call.now,
    ),
  }));
}

/** The hot topics of the community home, each with the beginning of its newest post. */
export const topicsWithPosts = (call: Call, ids: readonly number[]): Topic[] =>
  topicRecords(call, ids).map((topic) => {
    // `topic.title` carries its # signs here. The slice leaves one id or none, so `article` may be
    // empty.
    const newest = idsFor(call, listQuery({ sort: 'new', topic_title: topic.title })).slice(0, 1);
    // A title of "0" means that the post has none, and its content stands in.
    const article = recordsOf(call, listedRows(call, newest)).map((post) => ({
      mzqheadimg: post.mzqheadimg,
      nickname: post.nickname,
      article_content: post.title === '0' ? post.content : post.title,
    }));
    return { ...topic, article };
  });
