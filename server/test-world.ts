import { inject, vi } from 'vitest';
import type { z } from 'zod';
import { type Contract, contract, type DataOf, type ExtrasOf, type Route } from '../contract/index.ts';
import type { MainMessage } from '../contract/sockets/main.ts';
import { Call, Envelope, type Handler, type World } from './base/call.ts';
import type { Language } from './base/refusal.ts';
import { Database } from './db/database.ts';
import { handlers } from './handlers.ts';
import { kinds } from './kinds.ts';
import { type RunningServer, startServer } from './start.ts';
import { testTime } from './test-plant.ts';

export { testTime };

/** The demo world at `testTime`, for a test to change as it likes. */
export const testDatabase = (): Database => Database.ofImage(inject('planted'));

/** A server of its own for tests that need one. */
export const testServer = (options: { uploads?: string; client?: string } = {}): Promise<RunningServer> =>
  startServer({ port: 0, database: testDatabase(), clock: testTime, uploads: '', client: '', ...options });

/** Waits until a check holds, also on a busy machine: for what comes over a socket, or is done a moment later. */
export const soon = <Result>(check: () => Result): Promise<Result> => vi.waitFor(check, 15_000);

/** A message of any socket, and to whom it went when it was for one user. */
interface Said {
  action: string;
  to?: number;
  [member: string]: unknown;
}

/** A world of its own for a test, whose clock the test moves, and which notes what its sockets say. */
export function testWorld() {
  const db = testDatabase();
  const clock = { now: testTime };
  const said: Said[] = [];
  const everybody = {
    except: () => everybody,
    emit: (action: string, item: object) => said.push({ action, ...item }),
  };
  /** Phones in other languages hear the same. */
  const nobody = { emit: () => undefined };
  const sockets = {
    send: (uid: number, message: MainMessage) => said.push({ ...message, to: uid }),
    tell: (uid: number, messageIn: (language: Language) => MainMessage) =>
      said.push({ ...messageIn('zh_CN'), to: uid }),
    sendUnreadChats: () => undefined,
    leave: () => undefined,
    sendToAll: (message: MainMessage) => said.push({ ...message }),
    tellAll: (messageIn: (language: Language) => MainMessage) => said.push({ ...messageIn('zh_CN') }),
    of: () => ({
      to: (room: string) => (/zh_TW|en_US/.test(room) ? nobody : everybody),
      in: () => ({ disconnectSockets: () => undefined }),
    }),
  } as unknown as World['sockets'];
  const world: World = { db, sockets, kinds, now: () => clock.now, uploads: '', log: () => undefined };

  /** An answer with all that stands beside its data. */
  async function askWhole<R extends Route>(
    viewer: number,
    route: R,
    body: z.input<Contract[R]['body']>,
  ): Promise<Envelope<DataOf<R>, ExtrasOf<R>>> {
    const installId = `phone of ${viewer}`;
    const request = { token: '', installId, viewer: viewer || undefined, timeZone: 'Asia/Shanghai' };
    const call = new Call(world, { ...request, language: 'zh_CN' });
    const answer = await (handlers[route] as Handler<R>)(contract[route].body.parse(body) as never, call);
    return answer instanceof Envelope ? answer : new Envelope(answer as DataOf<R>, {});
  }

  /** Asks as the client does; a viewer of 0 is a guest. */
  const ask = async <R extends Route>(
    viewer: number,
    route: R,
    body: z.input<Contract[R]['body']>,
  ): Promise<DataOf<R>> => (await askWhole(viewer, route, body)).data;
  return { db, world, clock, said, ask, askWhole };
}
