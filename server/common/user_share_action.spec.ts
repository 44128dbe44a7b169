/*
 * Sends shares through a test world and compares the rows stored before and after, to pin down the
 * hourly limit for each sender.
 */
import { expect, it } from 'vitest';
import { testWorld } from '../test-world.ts';

it('counts no more shares of one sender than people make', async () => {
  const { db, ask, clock } = testWorld();
  const stored = () => db.count('SELECT COUNT(*) FROM shares');
  const share = async (viewer: number, times: number) => {
    const before = stored();
    for (let time = 0; time < times; time++)
      await ask(viewer, 'common/user_share_action/user_share_log', {
        moulde: 'community_article',
        target_id: 1,
        type: '2',
      });
    return stored() - before;
  };
  // The last 100 requests succeed without leaving a row.
  expect(await share(0, 1100)).toBe(1000);
  expect(await share(1001, 1)).toBe(1);
  // An hour later the guest's count begins again.
  clock.now += 3600;
  expect(await share(0, 1)).toBe(1);
});
