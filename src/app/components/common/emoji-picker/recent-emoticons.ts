import type { Emoticon } from '../../../utils/records';
import { storage } from '../../../utils/storage';

const kept = 8;

/** Puts an emoticon first in the list that all pickers share. */
export function rememberEmoticon(picked: Emoticon): void {
  const others = storage.read('emoticon_list').filter((emoticon) => emoticon && emoticon.url !== picked.url);
  storage.write('emoticon_list', [picked, ...others].slice(0, kept));
}
