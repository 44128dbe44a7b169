import type { broadcast, BroadcastItem } from '../../contract/edu/broadcast.ts';
import type { HandlersOf } from '../base/call.ts';

export const broadcastHandlers: HandlersOf<typeof broadcast> = {
  'edu/broadcast/getColumn': (_body, { db, now }) =>
    db.all<{ id: number; name: string }>('SELECT id, name FROM broadcast_columns ORDER BY id').map(({ id, name }) => ({
      column_id: String(id),
      column_name: name,
      list: db.all<BroadcastItem>(
        `SELECT CAST(id AS TEXT) AS id, title, image, audio, CAST(added_at AS TEXT) AS addtime FROM broadcasts
         WHERE column_id = ? AND added_at <= ? ORDER BY added_at DESC LIMIT 20`,
        id,
        now,
      ),
    })),
};
