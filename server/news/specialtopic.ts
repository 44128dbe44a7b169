/*
 * Answers requests for special topics, either a single one by its id or a searchable, paged list,
 * newest first. Only topics whose time has come are counted or returned.
 */
import type { SpecialTopic, specialtopic } from '../../contract/news/specialtopic.ts';
import type { HandlersOf } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { found } from '../base/search.ts';

interface TopicRow {
  id: number;
  title: string;
  image: string;
  summary: string;
  hot_words: string;
  links: string;
  readings: number;
  added_at: number;
}

/**
 * Two columns hold JSON text, and a malformed one throws and fails the whole answer.
 */
const recordOf = (row: TopicRow): SpecialTopic => ({
  id: String(row.id),
  title: row.title,
  image: row.image,
  readtimes: String(row.readings),
  addtime: String(row.added_at),
  summary: row.summary,
  topics: (JSON.parse(row.hot_words) as string[]).map((title) => ({ title })),
  outlinks: JSON.parse(row.links) as SpecialTopic['outlinks'],
});

export const specialtopicHandlers: HandlersOf<typeof specialtopic> = {
  'news/specialtopic/get': (query, call) => {
    const { db, now } = call;
    const { specialtopic_id: id } = query;
    // Runs before the rows are read, so the number returned includes this reading. An id of 0 asks
    // for the list and counts nothing.
    if (id) db.run('UPDATE special_topics SET readings = readings + 1 WHERE id = ? AND added_at <= ?', id, now);
    const all = db.all<TopicRow>(
      'SELECT * FROM special_topics WHERE added_at <= ?1 AND (?2 = 0 OR id = ?2) ORDER BY added_at DESC, id DESC',
      now,
      id,
    );
    const rows = found(all, query.keyword || query.title, ({ title, summary }) => [title, summary]);
    const ids = pageOf(call, 'special topics', query, () => rows.map((row) => row.id));
    return inOrder(ids, rows, (row) => row.id).map(recordOf);
  },
};
