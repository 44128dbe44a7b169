import type { Call } from '../base/call.ts';
import { type Message, textIn } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';

export const isRoomMuted = (db: Database, rid: number): boolean =>
  !!db.count('SELECT is_muted FROM live_rooms WHERE rid = ?', rid);

/** Tells the viewer that he may not write in this room; 0 when he may. */
export function muteOf({ db, viewer, now, language, timeZone }: Call, rid: number): string | 0 {
  const mute = db.get<{ end_at: number | null }>(
    'SELECT end_at FROM live_mutes WHERE rid = ?1 AND uid = ?2 AND (end_at IS NULL OR end_at > ?3)',
    rid,
    viewer ?? 0,
    now,
  );
  if (!mute) return 0;
  const until = mute.end_at && new Date(mute.end_at * 1000).toLocaleString('sv-SE', { timeZone });
  const texts: Message = until
    ? [`您已被禁言至 ${until}`, `您已被禁言至 ${until}`, `You can't write here until ${until}`]
    : ['您已被禁言', '您已被禁言', "You can't write here anymore"];
  return textIn(language, texts);
}
