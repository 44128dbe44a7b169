/*
 * Counts readings, likes, replies and shares by day, with days as they are in the caller's time
 * zone. `idsOf` first picks the caller's posts and courses, then one query collects what was done
 * to them and adds it up by quarter of an hour. `countsOn` puts those quarters into local days and
 * answers in the order of the days it was given.
 */
import type { ContentCounts, ContentKind } from '../../../contract/members/content_count.ts';
import type { Call } from '../../base/call.ts';
import { beginOf, dayIn } from '../../base/days.ts';
import { countedKinds } from './contents.ts';

/** All time zones differ by whole quarters of an hour. */
const quarter = 900;

/** What was done to content, and when: to posts (?1) and to courses (?2), since ?3. */
const deeds = `
  SELECT 'readnum' AS name, hour_at AS at, readings AS count FROM post_readings
    WHERE post_id IN (SELECT value FROM json_each(?1)) AND hour_at >= ?3
  UNION ALL SELECT 'likenum', liked_at, 1 FROM likes
    WHERE like_type = 'community_article' AND target_id IN (SELECT value FROM json_each(?1)) AND liked_at >= ?3
  UNION ALL SELECT 'replynum', added_at, 1 FROM comments
    WHERE comment_type = 'community_article' AND target_id IN (SELECT value FROM json_each(?1))
      AND deleted_at IS NULL AND added_at >= ?3
  UNION ALL SELECT 'sharenum', shared_at, 1 FROM shares
    WHERE module = 'community_article' AND target_id IN (SELECT value FROM json_each(?1)) AND shared_at >= ?3
  UNION ALL SELECT 'readnum', first_at, 1 FROM course_students
    WHERE course_id IN (SELECT value FROM json_each(?2)) AND first_at >= ?3
  UNION ALL SELECT 'likenum', collected_at, 1 FROM collected_courses
    WHERE course_id IN (SELECT value FROM json_each(?2)) AND collected_at >= ?3
  UNION ALL SELECT 'replynum', rated_at, 1 FROM course_ratings
    WHERE course_id IN (SELECT value FROM json_each(?2)) AND rated_at >= ?3
  UNION ALL SELECT 'sharenum', shared_at, 1 FROM shares
    WHERE module = 'edu_course' AND target_id IN (SELECT value FROM json_each(?2)) AND shared_at >= ?3`;

/**
 * Shared by whoever needs zeros, so it must not be changed: `countsOn` copies it for each day
 * before adding.
 */
export const noCounts: ContentCounts = { readnum: 0, likenum: 0, replynum: 0, sharenum: 0 };

/** How the caller's content was received on each of these days, which follow one another. */
export function countsOn(call: Call, days: readonly string[], type: ContentKind = '', id = 0): ContentCounts[] {
  const { db, now, timeZone } = call;
  // Times are rounded down to their quarter, so 1000 becomes 900. As local midnight falls on a
  // quarter, no group spans two days, and the database needn't know the time zone. The rounding
  // comes after the limits, which compare exact times.
  const rows = db.all<{ name: keyof ContentCounts; at: number; count: number }>(
    `SELECT name, at - at % ${quarter} AS at, SUM(count) AS count FROM (${deeds}) WHERE at <= ?4 GROUP BY 1, 2`,
    idsOf(call, 'posts', type, id),
    idsOf(call, 'courses', type, id),
    beginOf(timeZone, days[0] ?? ''),
    now,
  );
  // Days without deeds keep their zeros, and a Map keeps its order, so callers may match results
  // to days by index. A day given twice would merge into one and shift the rest.
  const counts = new Map(days.map((day) => [day, { ...noCounts }]));
  for (const { name, at, count } of rows) {
    const day = counts.get(dayIn(timeZone, at));
    // The query runs up to now, even if the days end earlier. What lies outside them is dropped
    // here.
    if (day) day[name] += count;
  }
  return [...counts.values()];
}

/** The caller's own, as JSON. */
function idsOf(call: Call, table: 'posts' | 'courses', type: ContentKind, id: number): string {
  const { from, types = [] } = type ? countedKinds[type] : { from: table };
  // A kind lies in one table, so the other gets an empty list: "4" gives no posts, and "2" no
  // courses.
  if (from !== table) return '[]';
  // Someone else's id gives an empty list, not an error. Without types, the condition on ?3 is
  // true anyway and keeps the parameter in the statement, so that the same three values can be
  // bound.
  return (
    call.db.get<{ ids: string }>(
      `SELECT json_group_array(id) AS ids FROM ${table} WHERE uid = ?1 AND deleted_at IS NULL AND ?2 IN (0, id)
         ${types.length ? 'AND type IN (SELECT value FROM json_each(?3))' : 'AND ?3 IS NOT NULL'}`,
      call.user(),
      id,
      JSON.stringify(types),
    )?.ids ?? '[]'
  );
}
