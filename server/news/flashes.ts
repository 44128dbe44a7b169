/*
 * Reads the stream of short news from the database and finds the figures still to be added to it.
 * A flash either brings its own titles or points to a release; in that case its title and figures
 * are worked out again in the reader's language whenever it is read. untoldFigures stores nothing:
 * it offers a release again until a flash with its id is in news_flashes.
 */
import type { CalendarDataItem } from '../../contract/news/calendar.ts';
import type { FlashNewsItem } from '../../contract/news/flash.ts';
import { hour } from '../base/durations.ts';
import { type Language, textIn } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { effectIn } from './names.ts';
import { effectOf, indicatorsOf, latestRelease, releaseById, releaseOf, releaseRecord } from './releases.ts';
import { timeText } from './rhythm.ts';

/** A piece of the stream of short news. */
export interface Flash {
  type: string;
  importance: string;
  title: string;
  /** In the other languages. Without them everybody reads the first one. */
  title_tw?: string;
  title_en?: string;
  /** More about it, as HTML. */
  content?: string;
  content_tw?: string;
  content_en?: string;
  /**
   * What it favours and what it weighs on, as "黄金|美元|", or empty; it is translated when read.
   */
  analysis: string;
  /** Of the type "118": which figure it tells. */
  release_id: number | null;
  /**
   * A time still to come is allowed: flashPage hides the flash until then.
   */
  published_at: number;
}

type FlashRow = Flash & { id: number };

/**
 * An empty translation falls back to the first title just as a missing one does.
 */
const titleIn = (language: Language, { title, title_tw, title_en }: Flash): string =>
  textIn(language, [title, title_tw || title, title_en || title]);

const titleWith = ({ TITLE, ACTUAL_PRICE, SURVEY_PRICE }: CalendarDataItem, language: Language): string =>
  textIn(language, [
    `${TITLE} ${ACTUAL_PRICE}，预期 ${SURVEY_PRICE}`,
    `${TITLE} ${ACTUAL_PRICE}，預期 ${SURVEY_PRICE}`,
    `${TITLE}: ${ACTUAL_PRICE}, forecast ${SURVEY_PRICE}`,
  ]);

export function flashRecord(db: Database, row: FlashRow, language: Language = 'zh_CN'): FlashNewsItem {
  const release = row.release_id === null ? undefined : releaseById(db, row.release_id);
  // Seen from the moment of the release and not from now, so the record doesn't depend on when it
  // is read.
  const figures = release && releaseRecord(release, { now: release.time, language });
  return {
    NEWSID: String(row.id),
    NEWSTYPE: row.type,
    IMPT_LEVEL: row.importance,
    PUBLISHTIME: timeText(row.published_at),
    NEWS_TITLE: figures ? titleWith(figures, language) : titleIn(language, row),
    NEWS_ANAL: effectIn(language, row.analysis),
    PREV_VAL: figures?.PREVIOUS_PRICE ?? '',
    FOCST_VAL: figures?.SURVEY_PRICE ?? '',
    CURR_VAL: figures?.ACTUAL_PRICE ?? '',
  };
}

/** The newest first. */
export const flashPage = (
  db: Database,
  now: number,
  page: number,
  pageSize: number,
  language?: Language,
): FlashNewsItem[] =>
  db
    .all<FlashRow>(
      'SELECT * FROM news_flashes WHERE published_at <= ? ORDER BY published_at DESC, id DESC LIMIT ? OFFSET ?',
      now,
      pageSize,
      (page - 1) * pageSize,
    )
    .map((row) => flashRecord(db, row, language));

/**
 * How far back untold figures are still picked up. After a longer pause, the older ones stay
 * untold.
 */
const lately = 36 * hour;

/** The figures that have come out and of which the stream doesn't tell yet, the oldest first. */
export function untoldFigures({ db, now }: { db: Database; now: number }): Flash[] {
  return indicatorsOf(db)
    .flatMap((indicator) => {
      // The release before the last is looked at as well, in case both came out within that time.
      const last = latestRelease(indicator, now);
      return [releaseOf(indicator, last.index - 1), last];
    })
    .filter(({ time }) => time > now - lately)
    .filter(({ id }) => !db.get('SELECT 1 FROM news_flashes WHERE release_id = ?', id))
    .sort((one, other) => one.time - other.time)
    .map((release) => {
      const figures = releaseRecord(release, { now });
      return {
        type: '118',
        importance: figures.IDX_RELEVANCE,
        title: titleWith(figures, 'zh_CN'),
        analysis: effectOf(release),
        release_id: release.id,
        published_at: release.time,
      };
    });
}
