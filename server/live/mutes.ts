import type { Call } from '../base/call.ts';
import { type Message, textIn } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';

export const isRoomMuted = (db: Database, rid: number): boolean =>
  !!db.count('SELECT is_muted FROM live_rooms WHERE rid = ?', rid);

interface Mute {
  end_at: number | null;
}

const muteIn = (db: Database, rid: number, uid: number, now: number): Mute | undefined =>
  db.get<Mute & object>(
    'SELECT end_at FROM live_mutes WHERE rid = ? AND uid = ? AND (end_at IS NULL OR end_at > ?)',
    rid,
    uid,
    now,
  );

/** Whether somebody other than the teacher has to be silent in a room. */
export const isSilenced = (db: Database, rid: number, uid: number, now: number): boolean =>
  isRoomMuted(db, rid) || !!muteIn(db, rid, uid, now);

/** Tells the viewer that he may not write in this room; 0 when he may. */
export function muteOf({ db, viewer, now, language, timeZone }: Call, rid: number): string | 0 {
  const mute = muteIn(db, rid, viewer ?? 0, now);
  if (!mute) return 0;
  const until = mute.end_at && new Date(mute.end_at * 1000).toLocaleString('sv-SE', { timeZone });
  const texts: Message = until
    ? [`您已被禁言至 ${until}`, `您已被禁言至 ${until}`, `You can't write here until ${until}`]
    : ['您已被禁言', '您已被禁言', "You can't write here anymore"];
  return textIn(language, texts);
}
