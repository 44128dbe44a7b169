import { grouped } from './grouped';

/** A number and what it counts, as in "3 views": English words of that kind lose their "s" after 1. */
export const counted = (count: number | string, words: string): string =>
  grouped(count) + (Number(count) === 1 ? words.replace(/^( ?[a-z]+)s\b/, '$1') : words);
