import { storage } from '../../utils/storage';
import { setHistory } from './history';

const words = ['一', '二', '三', '四', '五', '六', '七', '八', '九'];

describe('setHistory', () => {
  it.each([
    ['begins with the first word', [], '金', ['金']],
    ['drops the oldest of nine words for a new one', words, '金', ['金', ...words.slice(0, 8)]],
    ['is one shorter after a word of a full list', words, '三', ['三', '一', '二', '四', '五', '六', '七', '八']],
  ])('%s', (_what, before, word, after) => {
    storage.write('search_history', before);
    setHistory(word);
    expect(storage.read('search_history')).toEqual(after);
  });
});
