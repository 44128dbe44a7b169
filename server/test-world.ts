import type { z } from 'zod';
import { type Contract, contract, type DataOf, type Route } from '../contract/index.ts';
import { Call, Counted, type Handler, type World } from './call.ts';
import { openDatabase } from './db/open.ts';
import { handlers } from './handlers.ts';
import type { MainMessage } from './sockets/sockets.ts';

export const testTime = 1_800_000_000;

/** A world of its own for a test, whose clock the test moves, and which notes what its sockets say. */
export async function testWorld() {
  const db = await openDatabase(':memory:', testTime);
  const clock = { now: testTime };
  const said: MainMessage[] = [];
  const sockets = {
    send: (uid: number, message: MainMessage) => said.push({ ...message, to: uid }),
    sendToAll: (message: MainMessage) => said.push(message),
  } as unknown as World['sockets'];
  const world: World = { db, sockets, now: () => clock.now, uploads: '', log: () => undefined };

  /** Asks as the client does; a viewer of 0 is a guest. */
  async function ask<R extends Route>(
    viewer: number,
    route: R,
    body: z.input<Contract[R]['body']>,
  ): Promise<DataOf<R>> {
    const installId = `phone of ${viewer}`;
    const request = { token: '', installId, viewer: viewer || undefined, timeZone: 'Asia/Shanghai' };
    const call = new Call(world, { ...request, language: 'zh_CN' });
    const answer = await (handlers[route] as Handler<R>)(contract[route].body.parse(body) as never, call);
    return (answer instanceof Counted ? answer.data : answer) as DataOf<R>;
  }
  return { db, world, clock, said, ask };
}
