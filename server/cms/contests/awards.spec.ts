/*
 * Checks how a guess is read from a post, and that a final pays its side prizes once. The long
 * test writes posts as three people, lets the final end by moving the clock, runs the due work
 * twice and then looks at the coin moves and the published document. The order matters: the
 * guesses rest on the leaderboard read at the start.
 */
import { expect, it, test } from 'vitest';
import { contestNamed } from '../../base/contests/entries.ts';
import { guessIn } from '../../base/contests/guesses.ts';
import { day } from '../../base/durations.ts';
import { doWhatIsDue } from '../../due.ts';
import { testWorld } from '../../test-world.ts';
import { documentOf } from './document.ts';

const [reader, economist, newcomer] = [1001, 1002, 1005];
const code = 'trade_final_1';

// A label decides the place wherever it stands, a missing place stays empty, and names without a
// label fill the free places in turn. 阿鲸 is also the beginning of 阿鲸二号, so the longer name must
// not be taken for the shorter.
it.each([
  ['第一名：阿鲸\n第二名：Echo\n第三名：磐石\n#总决赛竞猜#', ['阿鲸', 'Echo', '磐石']],
  ['第三名 磐石！第1名: 阿鲸', ['阿鲸', '', '磐石']],
  ['第一名：echo', ['Echo', '', '']],
  ['1st: 磐石\n2nd:\n3rd: Echo', ['磐石', '', 'Echo']],
  ['我押磐石，然后是阿鲸二号和阿鲸', ['磐石', '阿鲸二号', '阿鲸']],
  ['第一名：\n第二名：\n第三名：磐石 阿鲸二号、Echo', ['磐石', '阿鲸二号', 'Echo']],
  ['第一名：磐石 阿鲸\n第二名：Echo\n第三名：', ['磐石', 'Echo', '阿鲸']],
  ['第一名：\n第二名：\n第三名：', undefined],
  ['猜中前三名，请全店喝奶茶', undefined],
])('reads the guess %j', (content, guess) => {
  expect(guessIn(content, ['阿鲸', '阿鲸二号', 'Echo', '磐石'])).toEqual(guess);
});

test('at the end the first guess, wishes and the best posts bring their coins, once', async () => {
  const { ask, db, clock, world } = testWorld();
  // Without levels the due work closes none of these positions, so the ranking guessed below still
  // holds at the end.
  db.run('UPDATE trade_orders SET take_profit = 0, stop_loss = 0 WHERE close_at IS NULL');
  const [one = '', two = '', three = ''] = (await ask(0, 'cms/plan_join/leaderboard', { proposal_code: code })).map(
    ({ nickname }) => nickname,
  );
  // Goes into request_id, so that each post counts as a request of its own.
  let posts = 0;
  const write = async (uid: number, content: string) => {
    clock.now += 60;
    const post = { content, title: '', images: [], vote_option: [], request_id: `post ${++posts}` };
    await ask(uid, 'community/article/add', post);
  };
  const guess = (...names: string[]) =>
    `第一名：${names[0]}\n第二名：${names[1]}\n第三名：${names[2]}\n#第一届年度总决赛# #总决赛竞猜#`;
  await write(reader, guess(one, two, three));
  // He can't guess again without it, and it still means the same person under another name.
  const first = db.count('SELECT MAX(id) FROM posts');
  await ask(reader, 'community/article/delete_article', { aid: first });
  await write(reader, guess(three, one, two));
  const renamed = `${one} again`;
  db.run('UPDATE users SET nickname = ? WHERE nickname = ?', renamed, one);
  // Only the middle place is right, so this wins guess1. The economist's next post has all three
  // right but comes second and changes nothing.
  await write(economist, guess(three, two, one));
  await write(economist, guess(one, two, three));
  await write(newcomer, '早睡。#第一届年度总决赛# #总决赛许愿池#');
  expect((await ask(reader, 'cms/proposal/get_proposal_details', { code }))[0]?.guess).toEqual([renamed, two, three]);

  const won = (uid: number) =>
    db
      .all<{ amount: number }>(`SELECT amount FROM coin_moves WHERE to_uid = ? AND reason = 'contest'`, uid)
      .map(({ amount }) => amount);
  expect(won(reader)).toEqual([]);
  clock.now += 20 * day;
  doWhatIsDue(world);
  // This guess comes after the end and the coins are already paid, so the second round must leave
  // all amounts as they are.
  await write(newcomer, guess(one, two, three));
  doWhatIsDue(world);
  // Amounts are a hundred times the coins: 50 for three right places give 5000, 10 for one give
  // 1000, and 50 for the newcomer's wish give 5000.
  expect([reader, economist, newcomer].map(won)).toEqual([[5000], [1000], [5000]]);

  const { details } = await ask(reader, 'members/withdraw/currency_details', { type: 0 });
  expect(details.map(({ description }) => description)).toContain('比赛奖励《第一届年度总决赛》');

  const contest = contestNamed(db, code);
  const ranks = contest && documentOf(db, clock.now, contest).final_rank;
  const names = (people: { uid: string }[] = []) => people.map(({ uid }) => Number(uid));
  expect(names(ranks?.guess?.guess3)).toEqual([reader]);
  expect(names(ranks?.guess?.guess1)).toContain(economist);
  expect(names(ranks?.wish)).toContain(newcomer);
  expect(names(ranks?.trade).length).toBeGreaterThan(0);
});
