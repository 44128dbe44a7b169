/*
 * Takes one group through its life in a test world: its maker can't leave while it is open, then
 * dismisses it, leaves it and is no longer let in.
 */
import { expect, it } from 'vitest';
import { testWorld } from '../test-world.ts';
import { openChat } from './members.ts';

const [leader, member, former] = [1001, 1002, 1003];

it('lets also whoever made a group leave it once it was dismissed, and counts who is still here', async () => {
  const { ask, db, clock } = testWorld();
  const group = { chat_type: '2', name: '夜盘小组', image: '0', uid: leader } as const;
  const wgroup_id = openChat(db, group, [leader, member, former]);
  // Only the account closes here, not the membership, so three members give a `join_num` of 2.
  db.run('UPDATE users SET closed_at = ? WHERE uid = ?', clock.now, former);
  const detail = () => ask(leader, 'wchat/wgroup/get_group', { wgroup_id });
  expect(await detail()).toMatchObject({ is_admin: '1', join_num: 2 });
  await expect(ask(leader, 'wchat/wgroup/quit_group', { wgroup_id })).rejects.toThrow('解散');
  // A repeated request has to answer null like the first one, not fail.
  const twice = async (route: 'wchat/wgroup/dismiss_group' | 'wchat/wgroup/quit_group') =>
    expect([await ask(leader, route, { wgroup_id }), await ask(leader, route, { wgroup_id })]).toEqual([null, null]);
  await twice('wchat/wgroup/dismiss_group');
  expect(await detail()).toMatchObject({ is_admin: '0' });
  await twice('wchat/wgroup/quit_group');
  await expect(detail()).rejects.toThrow('不在这个会话中');
});
