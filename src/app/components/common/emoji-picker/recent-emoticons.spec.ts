/*
 * Picks faces one after another and compares the names in the stored list, newest first.
 */
import { storage } from '../../../utils/storage';
import { rememberEmoticon } from './recent-emoticons';

const face = (name: string) => ({ name, url: `/face/${name}.gif` });
const pick = (names: string) => {
  for (const name of names.split(' ')) rememberEmoticon(face(name));
  return storage
    .read('emoticon_list')
    .map(({ name }) => name)
    .join(' ');
};

it('keeps the last eight faces, the newest first and none twice', () => {
  localStorage.clear();
  expect(pick('1 2 3')).toBe('3 2 1');
  expect(pick('1')).toBe('1 3 2');
  // Five new faces before the three old ones make exactly eight; the next one pushes out the 2.
  expect(pick('4 5 6 7 8')).toBe('8 7 6 5 4 1 3 2');
  expect(pick('9')).toBe('9 8 7 6 5 4 1 3');
  // A list that can't be parsed counts as empty.
  localStorage.setItem('emoticon_list', '{broken');
  expect(pick('1')).toBe('1');
});
