import { type Kinds, open } from '../base/kinds.ts';

export const liveKinds: Kinds = {
  live_arrangement: {
    table: 'live_courses',
    counts: {},
    see: open('live_courses', 'TRUE'),
    quote: ({ db }, id) =>
      db.get(
        `SELECT title, image, '' AS live_url, CAST(rid AS TEXT) AS rid, CAST(begin_at AS TEXT) AS btime,
           CAST(end_at AS TEXT) AS etime FROM live_courses WHERE id = ?`,
        id,
      ),
  },
};
