/*
 * Follows the money of one payer when the expert he paid closes his account. He buys two questions
 * and two courses, the expert answers one question and leaves, and the due work then returns the
 * other three payments. Balances, notices and the course list are checked afterwards.
 */
import { expect, test } from 'vitest';
import { doWhatIsDue } from '../../due.ts';
import { testWorld } from '../../test-world.ts';

const [payer, expert, other] = [1001, 1002, 1003];

test('closing an account gives back what others have paid for and will never get, once, and tells them', async () => {
  const { db, world, clock, ask } = testWorld();
  db.run("UPDATE answerers SET is_charge = '1', price = 99 WHERE uid = ?", expert);
  db.run('UPDATE questions SET price = 0');
  db.run('UPDATE users SET coins = 100000 WHERE uid = ?', payer);
  // Balances are stored in hundredths, so the 100000 set above reads as 1000.
  const coins = () => db.count('SELECT coins FROM users WHERE uid = ?', payer) / 100;
  const paid = {
    invited_uid: expert,
    type: '1',
    dianquan: '99',
    password: 'vant2027',
    is_anonymous: '0',
    is_visit: '0',
  };
  const question = (content: string) =>
    ask(payer, 'qa/question/add', { ...paid, content, description: '', request_id: content });
  const { id } = await question('这个问题有人回答吗');
  await ask(expert, 'qa/answer/edit', { question_id: Number(id), content: '有', is_visit: '0' });
  const lost = await question('这个问题没人回答吗');

  const rid = db.count('SELECT rid FROM live_rooms WHERE uid = ?', expert);
  // Ends the courses the room already had, so that only those made below are open.
  db.run('UPDATE live_courses SET end_at = 1 WHERE rid = ?', rid);
  const session = { rid, uid: expert, category: 'gold', description: '', image: '', added_at: 0, price: 300 };
  const live = (title: string, begin_at: number) =>
    db.insert('live_courses', { ...session, title, begin_at, end_at: begin_at + 3600 });
  // They last an hour each: one is long over, one began a minute ago and one starts in a day.
  const [over, running, tomorrow] = [
    live('昨天', 10),
    live('正在讲', clock.now - 60),
    live('明天', clock.now + 86_400),
  ];
  for (const arrangement_id of [running, tomorrow])
    await ask(payer, 'live/buy_course/add', { arrangement_id, password: 'vant2027', dianquan: '300' });
  // 1000 - 198 - 600 leaves 202.
  expect(coins()).toBe(1000 - 2 * 99 - 2 * 300);

  await ask(expert, 'members/close_account/send_sms', {});
  const code = db.get<{ code: string }>("SELECT code FROM sms_codes WHERE purpose = 'close_account'")?.code ?? '';
  await ask(expert, 'members/close_account/go_close', { verification_code: code });
  expect(db.count('SELECT COUNT(*) FROM group_members WHERE uid = ?', expert), 'nobody pays for him there').toBe(0);
  doWhatIsDue(world);
  // The second run must find nothing left to pay back.
  doWhatIsDue(world);
  // Only the answered question stays paid, so 901 remain.
  expect(coins()).toBe(1000 - 99);
  expect(await ask(payer, 'qa/question/info', { id: Number(lost.id) })).toMatchObject({ is_expert_gone: '1' });
  const notices = await ask(payer, 'common/message/community_type_message', { type: '', page: 1, pageSize: 4 });
  // Sorted, because the order of the notices doesn't matter here. Each refund names what it was
  // for.
  expect(notices.map(({ type, description, content }) => `${type} ${description || content}`).sort()).toEqual([
    '8 已解散',
    'payment_back +300 金币 · 明天',
    'payment_back +300 金币 · 正在讲',
    'payment_back +99 金币 · 这个问题没人回答吗',
  ]);
  const courses = await ask(payer, 'live/course/get', { teacher_uid: expert, page: 1, pageSize: 9 });
  // The course that never began is gone from the list; the one that had begun stays, though its
  // price went back.
  expect(courses.map((course) => course.id)).toEqual([running, over].map(String));
  const late = { arrangement_id: tomorrow, password: 'vant2027', dianquan: '300' };
  await expect(ask(other, 'live/buy_course/add', late)).rejects.toThrow('已结束');
});
