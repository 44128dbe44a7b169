import { storage } from '../../../utils/storage';
import { keepNewMarks } from './new-marks';

const before = { attention_aid: '5', new_aid: '5', reward_aid: '0', good_aid: '5' };

it.each([
  ['new', ['998', '1002', '77'], 'newBadge', { new_aid: '1002' }],
  ['good', [], 'articleBadge', { good_aid: 0 }],
  ['attention', [], 'attentionBadge', { attention_aid: '0' }],
  ['hot', ['1002'], '', {}],
])('marks what was seen in "%s"', (column, ids, badge, changes) => {
  storage.write('article_new', before);
  const posts = ids.map((id) => ({ id }));
  expect(keepNewMarks(column, posts)).toBe(badge);
  expect(storage.read('article_new')).toEqual({ ...before, ...changes });
});
