/*
 * Gives the notes of one version in the caller's language: the version asked for, even before its
 * release, or else the newest one already out.
 */
import type { version } from '../../contract/sys/version.ts';
import type { HandlersOf } from '../base/call.ts';
import { dayIn } from '../base/days.ts';

export const versionHandlers: HandlersOf<typeof version> = {
  /** All platforms have the same versions. */
  'sys/version/search_current_version': (asked, { db, now, language, timeZone }) => {
    // The comparison yields 1 or 0, so an exact match sorts before any newer release.
    const notes = db.get<{ version: string; description: string; released_at: number }>(
      `SELECT version, description, released_at FROM version_notes
       WHERE lang = ?2 AND (version = ?1 OR released_at <= ?3)
       ORDER BY version = ?1 DESC, released_at DESC LIMIT 1`,
      asked.version.trim().replace(/^v/i, ''),
      language,
      now,
    );
    if (!notes) return null;
    const { released_at, ...shown } = notes;
    return { ...shown, effective_time: dayIn(timeZone, released_at) };
  },
};
