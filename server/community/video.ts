/*
 * Answers with the replays that were held by now and whose person the viewer hasn't blocked, a
 * page at a time. All matching rows are read first; the page then picks ids, and the records are
 * built from the rows already at hand.
 */
import type { ReplayVideo, video } from '../../contract/community/video.ts';
import type { HandlersOf } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isUnblocked } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { pointsOf, talkLength } from '../files/video/talk.ts';

interface ReplayRow {
  id: number;
  uid: number | null;
  speaker: string;
  title: string;
  content: string;
  film: string;
  held_at: number;
  avatar: string | null;
}

/** As people of its time zone write it: "2026-12-30 20:00". */
const written = (at: number, timeZone: string) =>
  new Date(at * 1000).toLocaleString('sv', { timeZone, dateStyle: 'short', timeStyle: 'short' });

export const videoHandlers: HandlersOf<typeof video> = {
  'community/video/get': (query, call) => {
    // A replay may have no user. The LEFT JOIN keeps it, with a null avatar. The id settles the
    // order of replays held at the same second.
    const rows = call.db.all<ReplayRow>(
      `SELECT r.*, u.avatar FROM replays r LEFT JOIN users u USING (uid)
       WHERE r.held_at <= ?2 AND ${isUnblocked('r.uid')} ORDER BY r.held_at DESC, r.id`,
      viewerOf(call),
      call.now,
    );
    const ids = pageOf(call, 'replays', query, () => rows.map(({ id }) => id));
    // Without a user, the avatar and `expert_uid` are empty texts, but the name remains, as it is
    // stored with the replay.
    return inOrder(ids, rows, ({ id }) => id).map((row): ReplayVideo => ({
      id: String(row.id),
      video_url: row.film,
      title: row.title,
      nickname: row.speaker,
      mzqheadimg: row.avatar ?? '',
      expert_uid: String(row.uid ?? ''),
      webtime: written(row.held_at, call.timeZone),
      duration: String(talkLength(pointsOf(row.content), 'evening')),
    }));
  },
};
