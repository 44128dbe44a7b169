import type { ChatFriend } from '../../../../../contract/wchat/friend';

/** Friends by the first letter of their names; "other" has the names without one. All 27 groups are always there. */
export interface ContactIndex {
  top: ChatFriend[];
  list: Record<string, ChatFriend[]>;
}

export const letters: readonly string[] = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ', 'other'];

/** In the server's order. Who is pinned stands above the letters alone. */
export function parseData(friends: readonly ChatFriend[]): ContactIndex {
  const list = Object.fromEntries(letters.map((letter) => [letter, [] as ChatFriend[]]));
  const top: ChatFriend[] = [];
  for (const friend of friends) {
    const letter = (friend.name_pinyin?.[0] ?? '').toUpperCase();
    const group = friend.friend_top === '1' ? top : list[letter === '#' ? 'other' : letter];
    group?.push(friend);
  }
  return { top, list };
}
