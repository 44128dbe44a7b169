import type { ChatFriend } from '../../../../../contract/wchat/friend';
import { parseData } from './contact-index';

it('files friends by letter, the pinned ones apart, and nobody under a digit', () => {
  const filed = [
    ['1', 'Li'],
    ['0', 'zhou'],
    ['0', '#'],
    ['0', '9'],
    ['0', ''],
    ['0', 'Z'],
  ];
  const friends = filed.map(
    ([friend_top, name_pinyin], index) => ({ friend_uid: String(index), friend_top, name_pinyin }) as ChatFriend,
  );
  const { top, list } = parseData(friends);
  const groups = Object.entries(list).filter(([, group]) => group.length);
  expect(Object.keys(list)).toHaveLength(27);
  expect(top.map(({ friend_uid }) => friend_uid)).toEqual(['0']);
  expect(groups.map(([letter, group]) => [letter, ...group.map(({ friend_uid }) => friend_uid)])).toEqual([
    ['Z', '1', '5'],
    ['other', '2'],
  ]);
});
