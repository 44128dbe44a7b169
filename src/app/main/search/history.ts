import { storage } from '../../utils/storage';

/** The ninth word leaves before another comes in. */
const keptWords = 8;

/** Puts a word in front of those that were searched before. */
export function setHistory(keyword: string): void {
  const words = storage.read('search_history').slice(0, keptWords);
  storage.write('search_history', [keyword, ...words.filter((word) => word !== keyword)]);
}
