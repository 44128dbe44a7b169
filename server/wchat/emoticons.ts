/*
 * Keeps each user's own stickers in order, with handlers to list, add, raise and delete them. The
 * order lives in `place`, where the highest number is shown first, and the statements are bound to
 * the caller's uid.
 */
import type { emoticons } from '../../contract/wchat/emoticons.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { ownPicture } from '../base/uploads.ts';

const most = 100;
/**
 * Both statements that embed this must bind the uid as ?2. With places 1, 2 and 5 it gives 6;
 * without stickers it gives 1.
 */
const nextPlace = '(SELECT COALESCE(MAX(place), 0) + 1 FROM stickers WHERE uid = ?2)';

export const emoticonsHandlers: HandlersOf<typeof emoticons> = {
  'wchat/emoticons/get_my_emoticons': (_body, call) =>
    call.db.all<{ id: string; url: string }>(
      'SELECT CAST(id AS TEXT) AS id, image AS url FROM stickers WHERE uid = ? ORDER BY place DESC',
      call.user(),
    ),

  'wchat/emoticons/add_emoticon': ({ url }, call) => {
    const uid = call.user();
    const image = ownPicture(call, url);
    // Looked up before the limit is checked, so repeating an addition succeeds even with 100
    // stickers.
    const known = call.db.count('SELECT id FROM stickers WHERE uid = ? AND image = ?', uid, image);
    // The answer to the first request may have got lost.
    if (known) return { id: String(known), url: image };
    if (call.db.count('SELECT COUNT(*) FROM stickers WHERE uid = ?', uid) >= most)
      throw new Refusal(['最多保存 100 个表情', '最多儲存 100 個貼圖', 'You can keep 100 stickers']);
    const { id } = call.db.run(`INSERT INTO stickers (image, uid, place) VALUES (?1, ?2, ${nextPlace})`, image, uid);
    return { id: String(id), url: image };
  },

  'wchat/emoticons/top_emoticon': ({ id }, call) => {
    // Gaps left in the numbers don't matter, as only their order counts.
    call.db.run(`UPDATE stickers SET place = ${nextPlace} WHERE id = ?1 AND uid = ?2`, id, call.user());
    return null;
  },

  'wchat/emoticons/del_emoticon': ({ id }, call) => {
    call.db.run('DELETE FROM stickers WHERE id = ? AND uid = ?', id, call.user());
    return null;
  },
};
