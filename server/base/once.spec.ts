import { beforeEach, expect, test } from 'vitest';
import { testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  world = testWorld();
});

const report = (uid: number, request_id: string, content: string) =>
  world.ask(uid, 'members/feedback_info/insert', { aaa: 1, zzz: 1, type: 4, content, request_id });
const stored = () => world.db.all<{ content: string }>('SELECT content FROM feedback').map(({ content }) => content);

test('a request that comes again creates nothing new, whoever else uses its id', async () => {
  await report(1001, 'a', '第一条');
  await report(1001, 'a', '第一条');
  await report(1002, 'a', '别人的');
  await report(1001, 'b', '第二条');
  await report(1001, '', '旧版本');
  await report(1001, '', '旧版本');
  expect(stored()).toEqual(['第一条', '别人的', '第二条', '旧版本', '旧版本']);
});

test('changed words replace the first ones, for a day', async () => {
  await report(1001, 'a', '第一条');
  await report(1001, 'a', '第一条，改过');
  expect(stored()).toEqual(['第一条，改过']);
  world.clock.now += 86_401;
  await expect(report(1001, 'a', '早就读过了')).rejects.toThrow('已经成功');
});

test('what failed on its way can be sent again, and a flood ends', async () => {
  world.db.execute('CREATE TRIGGER full BEFORE INSERT ON creations BEGIN SELECT RAISE(ABORT, "disk full"); END');
  await expect(report(1001, 'a', '第一条')).rejects.toThrow();
  expect(stored()).toEqual([]);
  world.db.execute('DROP TRIGGER full');

  const flood = Array.from({ length: 100 }, (_, index) => report(1001, `flood ${index}`, '又一条'));
  const answers = await Promise.allSettled(flood);
  expect(answers.filter(({ status }) => status === 'fulfilled').length).toBeLessThan(30);
  await report(1001, 'flood 0', '又一条');
  await report(1002, 'c', '别人');
  world.clock.now += 10;
  await report(1001, 'd', '慢慢来');
  expect(stored().slice(-2)).toEqual(['别人', '慢慢来']);
});
