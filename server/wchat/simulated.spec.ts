/*
 * Checks that the demo's people answer requests and messages by themselves, and that registered
 * users are left alone. The tests move the clock past the time for thinking and call chatBack by
 * hand.
 */
import { expect, it } from 'vitest';
import { testWorld } from '../test-world.ts';
import { serviceAnswer } from './customer-service.ts';
import { chatBack } from './simulated.ts';

it('accepts requests for the people of the demo, and for nobody who has registered', async () => {
  const { db, world, clock, ask } = testWorld();
  const registered = { nickname: '新来的', phone: '13912345678', password: null, registered_at: clock.now };
  const newcomer = db.insert('users', registered);
  for (const friend_uid of [newcomer, 1530]) await ask(1005, 'wchat/friend/add_friend_apply', { friend_uid });
  clock.now += 60;
  // One call accepts one request at most, so three calls leave room for a wrong one to show up.
  for (let moment = 0; moment < 3; moment++) chatBack(world);
  const friends = db.all('SELECT friend_uid FROM friends WHERE uid = 1005 AND friend_uid IN (?, 1530)', newcomer);
  expect(friends).toEqual([{ friend_uid: 1530 }]);
});

// The same question is answered differently depending on whether the institution keeps accounts.
it.each([
  ['你好，开户要什么材料？', true, /身份证.*银行卡/],
  ['請問開戶要多久', true, /身分證/],
  ['How do I open an account?', true, /identity card/],
  ['开户要什么材料？', false, /不开户/],
  ['明天黄金能买吗', true, /不能给投资建议/],
])('customer service answers "%s"', (question, keepsAccounts, answer) => {
  expect(serviceAnswer(question, keepsAccounts)).toMatch(answer);
});

it('answers for an institution what its customer asks, and for friends as friends do', async () => {
  const { db, world, clock, ask } = testWorld();
  // The number read here is no count but the uid of a friend who is played.
  const friend = db.count(
    'SELECT friend_uid FROM friends JOIN users u ON u.uid = friend_uid WHERE friends.uid = 1001 AND is_played',
  );
  const said = async (which: { institution_id: number } | { friend_uid: number }) => {
    await ask(1001, 'wchat/chats/get_one_chat', which);
    await ask(1001, 'wchat/wmsg/send_msg', { ...which, content: '出金多久到账' });
    // Ten seconds lie between the 3 and the 600 in which an answer may come.
    clock.now += 10;
    chatBack(world);
    return db.get<{ content: string }>('SELECT content FROM chat_messages ORDER BY id DESC LIMIT 1')?.content;
  };
  expect(await said({ institution_id: 2 })).toContain('本人名下的银行卡');
  const answered = await said({ friend_uid: friend });
  expect(answered).not.toMatch('银行卡|出金');
  // No friend any more by the time that he has thought of an answer.
  db.run('CREATE TRIGGER apart AFTER INSERT ON chat_messages BEGIN DELETE FROM friends; END');
  // The trigger has ended the friendship as the question was stored, so banOf stops the answer and
  // the question remains the newest message.
  expect(await said({ friend_uid: friend })).toContain('出金');
});
