import type { VisitorCard } from '../../../../../contract/live/room';
import { DEFAULT_AVATAR_URL } from '../../../utils/constants';
import { storage } from '../../../utils/storage';

/** Without those that look alike. */
const letters = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz2345678';
const drawn = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(8)), (value) => letters[value % letters.length]).join('');

function knownGuest(): VisitorCard | undefined {
  try {
    const guest = JSON.parse(storage.read('streamTempUser')) as Partial<VisitorCard> | null;
    return guest?.nickname ? { mzqheadimg: guest.mzqheadimg ?? '', nickname: guest.nickname, gid: '' } : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Who somebody is in a live room. A guest keeps the name that he got at his first visit; `called` begins it, once the
 * texts are there.
 */
export function visitorCard(called: string): VisitorCard {
  const user = storage.read('userinfo');
  if (user?.uid) return { mzqheadimg: user.mzqheadimg, nickname: user.nickname, gid: user.gid };
  const guest = knownGuest() ?? { mzqheadimg: DEFAULT_AVATAR_URL, nickname: called + drawn(), gid: '' };
  if (called) storage.write('streamTempUser', JSON.stringify(guest));
  return guest;
}
