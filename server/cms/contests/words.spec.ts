/*
 * Checks that the English version of three contests has no Chinese characters left, apart from
 * nicknames, titles and topics. A text added without its translation makes this fail.
 */
import { expect, it } from 'vitest';
import { testWorld } from '../../test-world.ts';
import { contestNamed } from '../../base/contests/entries.ts';
import { documentOf } from './document.ts';
import { contestWords } from './words.ts';

it.each(['summer_final', 'spring_league', 'first_loss'])('%s speaks English but for its names', (code) => {
  const { db, clock } = testWorld();
  const contest = contestNamed(db, code)!;
  const document = documentOf(db, clock.now, contest);
  const names = new Set(db.all<{ nickname: string }>('SELECT nickname FROM users').map(({ nickname }) => nickname));
  const said: string[] = [contest.info, contest.rules];
  // JSON.stringify serves only to visit every value, and its result is thrown away.
  JSON.stringify(document, (_key, value: unknown) => {
    if (typeof value === 'string' && !names.has(value)) said.push(value);
    return value;
  });
  // Translation comes first, then the title and anything between # signs are cut out, since those
  // stay Chinese.
  const own = said.map((text) =>
    contestWords
      .inHtml('en_US', text)
      .replaceAll(contest.title, '')
      .replace(/#[^#]+#/g, ''),
  );
  expect(own.filter((text) => /\p{Script=Han}/u.test(text))).toEqual([]);
});
