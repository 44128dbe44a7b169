import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { attempt } from './base/attempt.ts';
import type { World } from './base/call.ts';
import type { Database } from './db/database.ts';
import { doWhatIsDue } from './due.ts';
import { answer } from './http/answer.ts';
import { shareLines } from './http/lines.ts';
import { isWelcome } from './http/visitors.ts';
import { kinds } from './kinds.ts';
import { closeCardReader } from './members/bank-cards/reading.ts';
import { aliveEvery, openDatabase, stillAlive } from './open.ts';
import { SocketServer } from './sockets/sockets.ts';

interface ServerOptions {
  /** 0 takes a free one. */
  port: number;
  /** Only this machine reaches the server, unless this names another of its addresses. */
  host?: string | undefined;
  /** A file's path, ":memory:", or one that is open already. */
  database: string | Database;
  uploads: string;
  /** The built client. */
  client: string;
  /** Unix seconds that the server's clock starts with; it goes on from there. */
  clock?: number;
  log?: (text: string) => void;
}

export interface RunningServer {
  url: string;
  world: World;
  close: () => Promise<void>;
}

const lastAnswersWithin = 1000;
const seconds = () => Math.floor(Date.now() / 1000);

export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const ahead = options.clock === undefined ? 0 : options.clock - seconds();
  const now = () => seconds() + ahead;
  const { database } = options;
  const db = typeof database === 'string' ? await openDatabase(database, now()) : database;
  const log = options.log ?? (() => undefined);
  const welcomes = (request: IncomingMessage) => isWelcome(request, options.host !== undefined);
  const http = createServer((request, response) => {
    if (welcomes(request)) void answer(world, options.client, request, response);
    else response.writeHead(403).end();
  });
  shareLines(http);
  const sockets = new SocketServer(http, { db, now, log }, welcomes);
  const world: World = { db, sockets, kinds, now, uploads: options.uploads, log };

  await listen(http, options).catch((reason: unknown) => {
    db.close();
    throw reason;
  });
  const sayAlive = () => attempt(world, 'alive', () => stillAlive(db, now()));
  const alive = setInterval(() => {
    void sayAlive();
    doWhatIsDue(world);
  }, aliveEvery * 1000);
  const { port } = http.address() as AddressInfo;
  const close = async () => {
    clearInterval(alive);
    // A film that is paused would hold its line for ever.
    setTimeout(() => http.closeAllConnections(), lastAnswersWithin).unref();
    await sockets.close();
    await closeCardReader();
    await sayAlive();
    db.close();
  };
  return { url: `http://${nameOf(options.host)}:${port}`, world, close };
}

/** Every address of this machine. */
export const everywhere = ['0.0.0.0', '::'];

/** How the machine itself reaches the server. */
function nameOf(host?: string): string {
  if (host === undefined || everywhere.includes(host)) return 'localhost';
  return host.includes(':') ? `[${host}]` : host;
}

const listen = (http: Server, { port, host = '127.0.0.1' }: ServerOptions): Promise<void> =>
  new Promise((listening, failed) => http.once('error', failed).listen(port, host, listening));
