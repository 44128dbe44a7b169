/*
 * Sets `takeTurn` against a holder in another process, then against calls in this one, and reads
 * the outcome from the shared `order`.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect, it } from 'vitest';
import { takeTurn } from './turns.mjs';

const turns = new URL('turns.mjs', import.meta.url).href;

it('lets one work at a time, and waits for nobody who was killed', async () => {
  const holder = `import { takeTurn } from '${turns}'; await takeTurn('spec'); console.log('has it'); setInterval(() => 0, 9999);`;
  const killed = spawn(process.execPath, ['--input-type=module', '-e', holder]);
  // The holder prints only once it has its turn, so `first` can't get in before it.
  await once(killed.stdout, 'data');
  const order: string[] = [];
  const work = async (name: string) => {
    const end = await takeTurn('spec');
    order.push(`${name} begins`);
    await new Promise((resolve) => setTimeout(resolve, 20));
    order.push(`${name} ends`);
    end();
  };
  const first = work('first');
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(order).toEqual([]);
  killed.kill('SIGKILL');
  await first;
  await Promise.all([work('second'), work('third')]);
  expect(order.slice(0, 2)).toEqual(['first begins', 'first ends']);
  // Second and third may come in either order, so names are dropped: begins and ends must
  // alternate, which they wouldn't if two turns overlapped.
  expect(order.map((line) => line.split(' ')[1])).toEqual(Array(3).fill(['begins', 'ends']).flat());
});
