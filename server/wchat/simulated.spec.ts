import { expect, it } from 'vitest';
import { testWorld } from '../test-world.ts';
import { chatBack } from './simulated.ts';

it('accepts requests for the people of the demo, and for nobody who has registered', async () => {
  const { db, world, clock, ask } = testWorld();
  const registered = { nickname: '新来的', phone: '13912345678', password: null, registered_at: clock.now };
  const newcomer = db.insert('users', registered);
  for (const friend_uid of [newcomer, 1530]) await ask(1005, 'wchat/friend/add_friend_apply', { friend_uid });
  clock.now += 60;
  for (let moment = 0; moment < 3; moment++) chatBack(world);
  const friends = db.all('SELECT friend_uid FROM friends WHERE uid = 1005 AND friend_uid IN (?, 1530)', newcomer);
  expect(friends).toEqual([{ friend_uid: 1530 }]);
});
