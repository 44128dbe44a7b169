/*
 * Describes live courses as a kind of content that other posts can quote.
 */
import { type Kinds, open } from '../base/kinds.ts';
import { courseRows, mayWatch } from './records.ts';
import { streamAddress } from './stream.ts';

export const liveKinds: Kinds = {
  live_arrangement: {
    table: 'live_courses',
    counts: {},
    see: open('live_courses', 'TRUE'),
    // Gives undefined when the course isn't found. The quote itself is open to everybody, but the
    // stream's address is filled in only for who may watch.
    quote: (call, id) => {
      const [course] = courseRows(call, [id]);
      if (!course) return undefined;
      const { title, image, rid, begin_at, end_at } = course;
      const live_url = mayWatch(course, call) ? streamAddress(course, call.now) : '';
      return { title, image, live_url, rid: String(rid), btime: String(begin_at), etime: String(end_at) };
    },
  },
};
