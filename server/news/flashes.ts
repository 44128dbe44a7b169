import type { FlashNewsItem } from '../../contract/news/flash.ts';
import { hour } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { effectOf, indicatorsOf, latestRelease, releaseById, releaseOf, releaseRecord, titleOf } from './releases.ts';
import { timeText } from './rhythm.ts';

/** A piece of the stream of short news. */
export interface Flash {
  type: string;
  importance: string;
  title: string;
  /** More about it, as HTML. */
  content?: string;
  analysis: string;
  /** Of the type "118": which figure it tells. */
  release_id: number | null;
  published_at: number;
}

type FlashRow = Flash & { id: number };

export function flashRecord(db: Database, row: FlashRow): FlashNewsItem {
  const release = row.release_id === null ? undefined : releaseById(db, row.release_id);
  const figures = release && releaseRecord(release, { now: release.time });
  return {
    NEWSID: String(row.id),
    NEWSTYPE: row.type,
    IMPT_LEVEL: row.importance,
    PUBLISHTIME: timeText(row.published_at),
    NEWS_TITLE: row.title,
    NEWS_ANAL: row.analysis,
    PREV_VAL: figures?.PREVIOUS_PRICE ?? '',
    FOCST_VAL: figures?.SURVEY_PRICE ?? '',
    CURR_VAL: figures?.ACTUAL_PRICE ?? '',
  };
}

/** The newest first. */
export const flashPage = (db: Database, now: number, page: number, pageSize: number): FlashNewsItem[] =>
  db
    .all<FlashRow>(
      'SELECT * FROM news_flashes WHERE published_at <= ? ORDER BY published_at DESC, id DESC LIMIT ? OFFSET ?',
      now,
      pageSize,
      (page - 1) * pageSize,
    )
    .map((row) => flashRecord(db, row));

const lately = 36 * hour;

/** The figures that have come out and of which the stream doesn't tell yet, the oldest first. */
export function untoldFigures({ db, now }: { db: Database; now: number }): Flash[] {
  return indicatorsOf(db)
    .flatMap((indicator) => {
      const last = latestRelease(indicator, now);
      return [releaseOf(indicator, last.index - 1), last];
    })
    .filter(({ time }) => time > now - lately)
    .filter(({ id }) => !db.get('SELECT 1 FROM news_flashes WHERE release_id = ?', id))
    .sort((one, other) => one.time - other.time)
    .map((release) => {
      const { ACTUAL_PRICE, SURVEY_PRICE, IDX_RELEVANCE } = releaseRecord(release, { now });
      return {
        type: '118',
        importance: IDX_RELEVANCE,
        title: `${titleOf(release)} ${ACTUAL_PRICE}，预期 ${SURVEY_PRICE}`,
        analysis: effectOf(release),
        release_id: release.id,
        published_at: release.time,
      };
    });
}
