/*
 * Follows titles through a test world: refused while not held, then awarded, then chosen for show
 * one after the other.
 */
import { expect, it } from 'vitest';
import { testWorld } from '../../test-world.ts';
import { awardTitle, shownTitles } from './titles.ts';

const uid = 1001;
const route = 'achievement/user_title/select_to_one_show';

it('shows one title at a time, and only one that was earned', async () => {
  const { db, world, said, ask } = testWorld();
  const shown = () => shownTitles({ db, language: 'zh_CN' }, uid);
  // Clears whatever the test world gave this user, so that title 2 is surely not held.
  db.run('DELETE FROM user_titles');
  await expect(ask(uid, route, { title_id: 2 })).rejects.toThrow('还没有获得');
  for (const title of [2, 5]) awardTitle(world, uid, title);
  expect(said).toMatchObject([{ to: uid, action: 'user_title_tips', action_type: 'open_lottie' }, {}]);
  // An awarded title starts with `shown` at 0 and stays hidden until it is chosen.
  expect(shown()).toEqual([]);
  for (const title_id of ['2', '5']) {
    await ask(uid, route, { title_id });
    expect(shown()).toMatchObject([{ id: title_id }]);
  }
});
